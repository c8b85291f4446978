/*
 * Models plants, weather and landscape pieces, one toy per method. Many draw a single petal, ray
 * or arm and copy it around an axis, so most of the symmetry comes from the copying call rather
 * than from listed points. Others bend or ripple a finished shape with Warp, or shade it by height
 * with Blend. The methods share no state. Copying happens about the origin, so a ring is completed
 * before At moves it into place.
 */
namespace Tumblebox.Workshop;

sealed class Nature : Family
{
    public override string tag => "nature";

    /// <summary>
    /// The outline's radius is about 1, so the first number of each loft pair acts as the real
    /// radius. The cosine adds nine ribs, with 45 samples giving five per rib.
    /// </summary>
    Toy Cactus() => new(
        Loft(Outline.Polar(a => 1 + .09f * Cos(9 * a), 45), (.2f, -.2f), (.23f, 0), (.24f, .3f), (.2f, .5f), (.08f, .62f), (0, .64f))
            .Color(0x27A650, SATIN),
        Tube(.09f, (.15f, .08f, 0), (.38f, .12f, 0), (.4f, .36f, 0)).Color(0x27A650, SATIN)
            + Tube(.08f, (-.15f, .18f, 0), (-.36f, .22f, 0), (-.38f, .44f, 0)).Color(0x27A650, SATIN),
        Turned(.03f, (.22f, -.6f), (.31f, -.28f), (.36f, -.26f), (.36f, -.16f)).Color(0xE2662E, SATIN),
        Ball(.08f, .05f, .08f).At(.07f, .66f).Around(5).Color(0xFF5CB8) + Ball(.06f).At(0, .68f).Color(YELLOW));

    /// <summary>
    /// Nine petals are copied 40 degrees apart around the origin, and only then raised to y .3;
    /// raising one first would swing it around the wrong centre.
    /// </summary>
    Toy Daisy() => new(
        Ball(.24f, .12f, .07f).At(.36f, 0).AroundClock(9).At(0, .3f).Color(0xFFFDF8),
        Ball(.2f, .2f, .14f).At(0, .3f).Color(0xFFC014, SATIN),
        Tube(.05f, (0, .3f, -.06f), (.03f, -.25f, -.06f), (0, -.85f, 0)).Color(0x35A53E),
        Leaf(.4f).At(.02f, -.45f)) { size = 1.02f };

    /// <summary>
    /// The outer petals are turned an extra 60 degrees, so they cover the gaps between the inner
    /// ones.
    /// </summary>
    Toy Tulip() => new(
        Part.Repeat(3, i => Ball(.25f, .36f, .14f).Turn(x: 10).At(0, .42f, .14f).Turn(y: i * 120 + 60)).Color(0xF03A6E),
        Part.Repeat(3, i => Ball(.2f, .36f, .1f).At(0, .44f, .1f).Turn(y: i * 120)).Color(0xFF6F95),
        Tube(.055f, (0, .2f, 0), (0, -.85f, 0)).Color(0x35A53E),
        Puff(Outline.Smooth((0, -.4f), (0, -.4f), (.16f, .1f), (.06f, .56f), (.06f, .56f), (-.06f, .1f)), .09f).Turn(z: -24)
            .At(.16f, -.35f).Mirror().Color(0x35A53E)) { size = 1.02f };

    /// <summary>
    /// Integer division i / 3 picks the tier and i % 3 the colour. For i = 4 the bauble sits at y
    /// .08, z .32, turned 530 degrees, which is 170.
    /// </summary>
    Toy PineTree() => new(
        Part.Repeat(3, i => Turned(.05f, (.5f - i * .12f, -.32f + i * .3f), (.06f, .16f + i * .32f))).Color(0x0F7F4A, SATIN),
        Cylinder(.12f, .34f, .02f).At(0, -.46f).Color(0x8A4B26, MATT),
        Part.Repeat(8, i => Ball(.06f).At(0, -.22f + i / 3 * .3f, .44f - i / 3 * .12f).Turn(y: i * 120 + i / 3 * 50)
            .Color(new[] { 0xE8202E, 0xFFD21F, 0x31A8FF }[i % 3], LACQUER)),
        Puff(Outline.Star(5, .15f, .07f), .09f).At(0, .86f).Color(0xFFD21F, LACQUER));

    /// <summary>
    /// The left half repeats the right in reverse order with x negated, so points have to be
    /// changed in pairs.
    /// </summary>
    Toy MapleLeaf() => new(
        Plate(Figure.Fill(Outline.Polygon((0, .75f), (.14f, .48f), (.28f, .56f), (.24f, .2f), (.4f, .38f), (.46f, .28f), (.68f, .3f),
            (.58f, .08f), (.66f, 0), (.3f, -.24f), (.34f, -.36f), (0, -.32f),
            (-.34f, -.36f),
            (-.3f, -.24f),
            (-.66f, 0),
            (-.58f, .08f),
            (-.68f, .3f),
            (-.46f, .28f),
            (-.4f, .38f),
            (-.24f, .2f),
            (-.28f, .56f),
            (-.14f, .48f))), .18f, .05f).Color(0xE8501C),
        Tube(.04f, (0, .3f, .07f), (0, -.35f, .07f), (.05f, -.72f, 0)).Color(0xA8330C));

    /// <summary>
    /// The warp scales points by .97 to 1.03 in a pattern of height and angle, which roughens the
    /// cap without changing its overall form.
    /// </summary>
    Toy Acorn() => new(
        Lathe((0, -.6f), (.04f, -.56f), (.26f, -.34f), (.36f, -.02f), (.34f, .12f), (0, .12f)).Color(0xC9812F),
        Lathe((0, .04f), (.4f, .06f), (.43f, .14f), (.3f, .34f), (0, .42f))
            .Warp(p => p * (1 + .03f * Sin(p.Y * 45) * Sin(9 * Atan2(p.X, p.Z)))).Color(0x6B3E1C, MATT),
        Tube(.05f, (0, .36f, 0), (.06f, .6f, 0)).Color(0x6B3E1C, MATT)) { size = .94f };

    Toy Rainbow()
    {
        // The six arcs index this array, so its length and the repeat count must agree.
        int[] colors = [0xE8202E, 0xFF8A1C, 0xFFD21F, 0x3CBF4A, 0x2C86F5, 0x8E44EC];
        // Radii shrink from .72 by .085 per arc, less than the tube's .124 width, so neighbouring
        // bands overlap and leave no gap. Nine points 22.5 degrees apart trace each half circle.
        return new(
            Part.Repeat(6, i => Tube(.062f, [.. Enumerable.Range(0, 9).Select(j => j * PI / 8)
                .Select(a => ((.72f - i * .085f) * Cos(a), (.72f - i * .085f) * Sin(a), 0f))]).Scale(1, 1, 1.8f).Color(colors[i])),
            (Ball(.17f).At(.42f, -.04f) + Ball(.19f).At(.6f, -.02f) + Ball(.14f).At(.77f, -.06f)).Mirror().Color(WHITE, SATIN));
    }

    /// <summary>
    /// Warp flattens the base at y -.26 and thins the depth to 85 percent, so the largest ball
    /// reaches z .306 and the face at .31 rests on it. Blend follows, with a weight of about .13 at
    /// the base that reaches 1 near y .22.
    /// </summary>
    Toy Cloud() => new(
        (Clay.Ball(-.38f, -.08f, 0, .27f)
            + Clay.Ball(-.08f, .12f, 0, .36f)
            + Clay.Ball(.32f, .02f, 0, .3f)
            + Clay.Ball(.58f, -.12f, 0, .18f)).Fire().Warp(p => p with { Y = Max(p.Y, -.26f), Z = p.Z * .85f })
                .Blend(p => Mix(0x9BC8FF, WHITE, p.Y * 1.8f + .6f), SATIN),
        Eyes(.13f, .04f, .31f, .045f), Smile(.06f, -.08f, .31f, .02f),
        Ball(.06f, .1f, .06f).At(-.3f, -.42f).Color(0x2F9BFF)
            + Ball(.06f, .1f, .06f).At(.05f, -.46f).Color(0x2F9BFF)
            + Ball(.06f, .1f, .06f).At(.38f, -.42f).Color(0x2F9BFF));

    Toy Sun() => new(
        Ball(.4f, .4f, .26f).Color(0xFFC914),
        Prism(Outline.Polygon((-.13f, .4f), (.13f, .4f), (0, .7f)), .2f, .04f).AroundClock(9).Color(0xFF8A14),
        Eyes(.14f, .07f, .23f, .05f), Smile(.11f, -.1f, .26f),
        Ball(.06f, .045f, .03f).At(.22f, -.05f, .21f).Mirror().Color(0xFF7F50));

    /// <summary>
    /// Each leaf is narrowed before copying, so four fit side by side; scaling after the copy would
    /// squash the whole clover instead.
    /// </summary>
    Toy Clover() => new(
        Puff(Outline.Smooth((0, 0), (0, 0), (.3f, .2f), (.3f, .44f), (.14f, .5f), (0, .4f), (0, .4f), (-.14f, .5f), (-.3f, .44f),
            (-.3f, .2f)), .26f).Scale(.72f, 1, 1).AroundClock(4, 45).At(0, .14f).Color(0x1FA84B),
        Tube(.05f, (0, .12f, 0), (.1f, -.35f, 0), (.04f, -.68f, 0)).Color(0x137A34));

    /// <summary>
    /// The bark cylinder ends at x .5; the pale disc reaches .52, where the ring lies on it.
    /// Mirroring the pair finishes the other end.
    /// </summary>
    Toy Log() => new(
        Cylinder(.28f, 1, .03f).Turn(z: 90).Color(0x7A4522, MATT),
        (Cylinder(.24f, .04f, .01f).Turn(z: 90).At(.5f, 0).Color(0xF2CD94, MATT)
            + Ring(.13f, .018f).Turn(y: 90).At(.52f, 0).Color(0xB97B42)).Mirror(),
        Tube((.1f, .2f, 0, .1f), (.2f, .44f, 0, .08f)).Color(0x7A4522, MATT),
        Ball(.07f, .03f, .07f).Turn(z: -22).At(.225f, .52f).Color(0xF2CD94),
        Leaf(.3f, LIME).At(.2f, .4f), Ball(.16f, .05f, .14f).At(-.25f, .27f).Color(0x6CC24A, MATT)) { pose = (10, -20) };

    /// <summary>
    /// The blade bends sideways by .25 times y squared, about .14 at the tip. The quill is not
    /// warped: its own points follow the bend, so change both together.
    /// </summary>
    Toy Feather() => new(
        Puff(Outline.Smooth((0, -.5f), (.2f, -.3f), (.3f, .1f), (.16f, .56f), (0, .74f), (-.16f, .5f), (-.24f, .3f), (-.12f, .2f),
            (-.27f, .06f), (-.2f, -.3f)), .18f).Warp(p => p with { X = p.X + .25f * p.Y * p.Y }).Blend(p => Mix(0x7C4DFF, 0x26D7E8, p.Y + .5f)),
        Tube((.22f, -.85f, 0, .03f), (.07f, -.5f, .03f, .035f), (0, 0, .08f, .03f), (.12f, .6f, .04f, .015f)).Color(WHITE));

    /// <summary>
    /// One branched arm is drawn and copied every 60 degrees; the six-sided centre is thicker than
    /// the arms and covers their meeting point.
    /// </summary>
    Toy Snowflake() => new(
        Plate(Figure.Stroke(.12f, (0, 0), (0, .62f)) + Figure.Stroke(.1f, (-.18f, .52f), (0, .34f), (.18f, .52f)), .2f, .05f)
            .AroundClock(6).Color(0xBDEBFF, LACQUER),
        Prism(Outline.Circle(.17f, 6), .28f, .05f).Color(0x6CCBFF, LACQUER));

    Toy Drop() => new(
        Lathe((0, -.5f), (.22f, -.45f), (.4f, -.15f), (.3f, .2f), (.1f, .52f), (0, .68f)).Color(0x18A0FF, LACQUER),
        Eyes(.13f, -.12f, .36f, .05f), Smile(.06f, -.26f, .37f, .02f)) { size = .9f };

    /// <summary>
    /// One lava stream runs down the front, moving out from z .18 to .47 as the slope widens, then
    /// is copied four times around the cone.
    /// </summary>
    Toy Volcano() => new(
        Lathe((0, -.45f), (.62f, -.45f), (.62f, -.45f), (.4f, -.1f), (.24f, .26f), (.24f, .26f), (.14f, .2f), (0, .16f))
            .Color(0x6D4A5E, MATT),
        Ball(.2f, .1f, .2f).At(0, .24f).Color(0xFF5A14, LACQUER),
        Tube((0, .22f, .18f, .08f), (0, .05f, .34f, .09f), (0, -.2f, .47f, .07f)).Around(4, 20).Color(0xFF5A14, LACQUER),
        Ball(.1f).At(.05f, .44f).Color(0xFFB01F) + Ball(.07f).At(-.1f, .54f, .04f).Color(0xFF5A14));
}
