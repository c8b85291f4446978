/*
 * Builds fruit, whole or cut open, each as one Toy. Round bodies are spun from a profile of radius
 * and height or start as a stretched ball, and small repeated parts such as seeds, berries and
 * scales are generated from rows and angles. Cut faces are made by stacking thin layers: each
 * inner layer has a smaller radius but reaches slightly further out, so it shows as a ring of
 * colour. Changing one layer's depth therefore means checking its neighbours, or it may disappear
 * inside them.
 */
namespace Tumblebox.Workshop;

sealed class Fruit : Family
{
    public override string tag => "fruit";

    /// <summary>
    /// The profile starts and ends on the axis but inside its outer points: -.4 against -.5 below
    /// and .28 against .46 above. That forms the two dimples, and the stem at .33 stands in the
    /// upper one. The blend factor climbs with height, from -.3 at the bottom to about .85 at the
    /// shoulder.
    /// </summary>
    Toy Apple() => new(
        Lathe((0, -.4f), (.18f, -.5f), (.42f, -.36f), (.55f, 0), (.5f, .32f), (.26f, .46f), (.08f, .38f), (0, .28f))
            .Blend(p => Mix(0xE0202F, 0xFF5A3D, p.Y * 1.2f + .3f)),
        Stem(.4f).At(0, .33f),
        Leaf(.42f).At(.05f, .55f)) { size = 1.11f };

    /// <summary>
    /// Only the ends of the curve rise above y .33, to .46 on the left and .36 on the right, so one
    /// height test browns both tips and leaves the middle yellow.
    /// </summary>
    Toy Banana() => new(Tube(
        (-.82f, .46f, 0, .05f), (-.74f, .3f, 0, .06f), (-.5f, .02f, 0, .16f), (0, -.14f, 0, .19f),
        (.5f, .02f, 0, .16f), (.76f, .28f, 0, .08f), (.8f, .36f, 0, .05f))
        .Paint(p => p.Y > .33f ? BROWN : YELLOW, SATIN)) { pose = (-8, 7) };

    Toy Orange() => new(
        Ball(.5f, .47f, .5f).Color(0xFF8208, SATIN),
        Puff(Outline.Star(5, .2f, .08f), .07f).Turn(x: 90).At(0, .47f).Color(FOREST),
        Ball(.05f).At(0, .5f).Color(LIME),
        Ball(.05f, .02f, .05f).At(0, -.47f).Color(BROWN)) { size = 1.11f };

    /// <summary>
    /// Berries hang in levels of four, four, three and one, from y .3 down to -.44, and each level
    /// is rotated against its neighbour so the balls nest.
    /// </summary>
    Toy Grape()
    {
        (float x, float y, float z)[] berries =
        [
            (-.3f, .3f, 0), (0, .32f, .3f), (.3f, .3f, 0), (0, .32f, -.3f), (-.19f, .05f, .19f), (.19f, .05f, .19f),
            (-.19f, .05f, -.19f), (.19f, .05f, -.19f), (0, -.2f, .15f), (-.13f, -.2f, -.1f), (.13f, -.2f, -.1f), (0, -.44f, 0),
        ];
        return new(
            Part.Group(berries.Select(b => Ball(.21f).At(b.x, b.y, b.z).Color(0x7B35D8))),
            Stem(.3f).At(0, .5f),
            Leaf(.5f, LIME).At(.02f, .62f)) { size = 1.15f };
    }

    /// <summary>
    /// Three rows of seven seeds are pushed out to .24, .34 and .455 to follow the widening body,
    /// then turned about the axis. The row * .5 term shifts each row by half a step, about 26
    /// degrees. The leaf star is laid flat first because the droop reads x and z; a tip at radius
    /// .44 falls by about .1.
    /// </summary>
    Toy Strawberry() => new(
        Lathe((0, -.55f), (.12f, -.52f), (.33f, -.2f), (.47f, .12f), (.4f, .36f), (.15f, .42f), (0, .4f)).Color(0xF5264A),
        Part.Group(from row in Enumerable.Range(0, 3)
                   from i in Enumerable.Range(0, 7)
                   select Ball(.035f, .05f, .025f).At(0, 0, .24f + .1f * row + (row == 2 ? .015f : 0))
                       .Turn(y: (i + row * .5f) * 360 / 7).At(0, -.3f + row * .22f)).Color(LEMON),
        Puff(Outline.Star(6, .44f, .16f), .09f).Turn(x: 90).Warp(p => p with { Y = p.Y - .5f * (p.X * p.X + p.Z * p.Z) }).At(0, .45f)
            .Color(GREEN),
        Stem(.2f, .045f, FOREST).At(0, .46f));

    Toy Pear() => new(
        Lathe((0, -.5f), (.2f, -.52f), (.43f, -.25f), (.4f, .02f), (.24f, .28f), (.18f, .48f), (0, .56f))
            .Blend(p => Mix(0x9BD62B, 0xD8E63C, .5f + p.X)),
        Stem(.28f).At(0, .54f),
        Leaf(.34f, FOREST).At(.03f, .66f)) { size = 1.05f };

    /// <summary>
    /// The outline is spun upright and then laid on its side. The leaf is turned about a point near
    /// its base before the second At carries it to the fruit's end.
    /// </summary>
    Toy Lemon() => new(
        Lathe((0, -.62f), (.07f, -.58f), (.13f, -.48f), (.36f, -.22f), (.42f, 0), (.36f, .22f), (.13f, .48f), (.07f, .57f), (0, .6f))
            .Turn(z: 90).Color(0xFFF04A, SATIN),
        Leaf(.4f, FOREST).At(.02f, 0).Turn(z: 60).At(.56f, .02f));

    Toy Watermelon()
    {
        // Angles run from π to 2π, where sine is not positive, so this gives the lower half disc.
        // The + 1 includes both end points, and joining them forms the flat top edge. The outline
        // is a function of detail, so the number of points follows the level requested.
        Part Half(float radius, float depth) => Prism(new(detail => [.. Enumerable.Range(0, Scaled(16, detail, 8) + 1)
            .Select(i => PI + PI * i / Scaled(16, detail, 8)).Select(a => new Vector2(radius * Cos(a), radius * Sin(a)))]), depth, .03f);
        (float x, float y)[] seeds = [(-.42f, -.16f), (-.14f, -.2f), (.14f, -.2f), (.42f, -.16f), (-.25f, -.42f), (.02f, -.46f), (.27f, -.42f)];
        // Rind, pith and flesh shrink in radius while depth grows from .36 to .40 to .44, so each
        // shows .02 beyond the last. The small upward shifts do the same on the flat top. Seeds
        // sit at z .22, the flesh's surface.
        return new(
            Half(.8f, .36f).Color(0x188A3C),
            Half(.74f, .4f).At(0, .01f).Color(0xE6F7C0),
            Half(.67f, .44f).At(0, .02f).Color(0xFF4155),
            Part.Group(seeds.Select(s => Ball(.035f, .055f, .02f).At(s.x, s.y, .22f))).MirrorBack().Color(BLACK));
    }

    /// <summary>
    /// End rows use radius .3 and middle rows .36 to follow the ball. Seven scales are 51.4 degrees
    /// apart, so the 26 degree offset staggers rows by half a step. In the leaf tuples the third
    /// number serves twice, as the outward lean and as the starting angle of the ring.
    /// </summary>
    Toy Pineapple() => new(
        Ball(.38f, .5f, .38f).Color(0xE08A1E, SATIN),
        Part.Repeat(4, row => Ball(.115f, .12f, .06f).At(0, 0, row is 0 or 3 ? .3f : .36f).Around(7, row * 26).At(0, -.34f + row * .21f)).Color(GOLD),
        Part.Group(new[] { (6, .3f, 48f), (5, .42f, 25f), (1, .48f, 0f) }.Select(ring =>
            Tube((0, 0, 0, .06f), (0, ring.Item2 * .5f, 0, .07f), (0, ring.Item2, 0, .015f)).Turn(x: ring.Item3)
                .Around(ring.Item1, ring.Item3)))
            .At(0, .45f).Color(0x2BA84A)) { size = 1.05f };

    /// <summary>
    /// Each stalk starts .05 inside its cherry and both end at (.05, .52, 0), where the leaf covers
    /// the join; move all three together.
    /// </summary>
    Toy Cherry() => new(
        Ball(.27f).At(-.32f, -.3f, .05f).Color(0xB3122E, LACQUER),
        Ball(.27f).At(.3f, -.38f, -.05f).Color(0xB3122E, LACQUER),
        Tube(.035f, (-.32f, -.08f, .05f), (-.22f, .25f, 0), (.05f, .52f, 0)).Color(FOREST),
        Tube(.035f, (.3f, -.16f, -.05f), (.24f, .2f, 0), (.05f, .52f, 0)).Color(FOREST),
        Leaf(.5f).Turn(z: 190).At(.06f, .55f));

    /// <summary>
    /// Each coin is smaller but deeper than the one before, so rings of skin, flesh and core show
    /// on both faces. The seeds lie at z .195, half the .39 depth of the green coin they rest on.
    /// </summary>
    Toy Kiwi() => new(
        Coin(.5f, .34f, .1f).Color(0x9A6A35, MATT),
        Coin(.44f, .37f).Color(0xC6EA6A),
        Coin(.4f, .39f).Color(0x79CC1E),
        Coin(.13f, .41f).Color(0xF4F9D0),
        Ball(.028f, .06f, .02f).At(0, .24f, .195f).AroundClock(10).MirrorBack().Color(BLACK));

    /// <summary>
    /// Min flattens everything in front of z .08 to make the cut face. The white coin spans .035 to
    /// .085, so only .005 of it rises above the cut.
    /// </summary>
    Toy Coconut() => new(
        Ball(.52f).Warp(p => p with { Z = Min(p.Z, .08f) }).Color(0x6B4226, MATT),
        Ring(.43f, .07f).At(0, 0, .07f).Color(WHITE, SATIN),
        Coin(.42f, .05f).At(0, 0, .06f).Color(0xF4FBFF),
        Tube(.045f, (.1f, .1f, .05f), (.24f, .6f, .45f), (.42f, .66f, .5f)).Color(PINK),
        Ball(.09f, .04f, .09f).Turn(x: 60).At(-.2f, -.1f, .1f).Color(ROSE));

    Toy Blueberry() => new(
        Ball(.47f, .42f, .47f).Color(0x3457D5, SATIN),
        Puff(Outline.Star(6, .24f, .14f), .14f).Turn(x: 90).At(0, .4f).Color(0x24388F),
        Ball(.1f, .03f, .1f).At(0, .47f).Color(0x16225C),
        Leaf(.42f, LIME).Turn(z: -30).At(.3f, .36f)) { size = .85f };

    /// <summary>
    /// Green is chosen by horizontal distance from the axis, which treats every row and direction
    /// alike: scales root at .3 and end at .5, so only the tips beyond .44 turn green. The 36
    /// degree offset is half of the 72 between five scales.
    /// </summary>
    Toy DragonFruit() => new(
        Ball(.4f, .52f, .4f).Color(0xF0259B),
        Part.Repeat(3, row => Tube((0, 0, .3f, .1f), (0, .12f, .42f, .08f), (0, .34f, .5f, .02f)).Around(5, row * 36).At(0, -.32f + row * .26f))
            .Paint(p => new Vector2(p.X, p.Z).Length() > .44f ? LIME : 0xF0259B),
        Tube((0, .4f, 0, .1f), (.05f, .8f, 0, .02f)).Around(3).Color(LIME));

    Toy Avocado()
    {
        var half = Outline.Smooth((0, -.55f), (.36f, -.42f), (.42f, -.1f), (.24f, .3f), (.12f, .55f), (-.12f, .55f), (-.24f, .3f),
            (-.42f, -.1f), (-.36f, -.42f));
        // The skin is cut flat at z .06, and the two paler slabs, scaled from the same outline,
        // end at .09 and .11, so each leaves a rim of the one beneath. The stone stands out to
        // .25.
        return new(
            Puff(half, .62f, 2).Warp(p => p with { Z = Min(p.Z, .06f) }).Color(0x2F6B2A, SATIN),
            Prism(half, .06f, .02f).Scale(.9f, .9f, 1).At(0, 0, .06f).Color(0xA9D93B, SATIN),
            Prism(half, .06f, .02f).Scale(.74f, .78f, 1).At(0, -.01f, .08f).Color(0xF6F2A2, SATIN),
            Ball(.2f, .2f, .17f).At(0, -.16f, .08f).Color(0x8B4A1E, LACQUER));
    }
}
