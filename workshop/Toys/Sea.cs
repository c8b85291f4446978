/*
 * Builds sea creatures and seaside objects as toys, one independent method each. Bodies are balls,
 * lathed or lofted shapes, or tubes whose points may carry their own radius as a fourth number.
 * Which mirror a method uses depends on where the animal looks: those facing +z double their sides
 * with Mirror, those seen in profile along x use MirrorBack. Parts repeated around a body are
 * first pushed out from the origin and then turned about it, so the order of At and Turn decides
 * the shape.
 */
namespace Tumblebox.Workshop;

sealed class Sea : Family
{
    public override string tag => "sea";

    /// <summary>
    /// The shark looks along +z, so fins drawn flat in x and y are turned by -90 until their x runs
    /// along its length. The belly line slopes with z: white ends at y .01 for z .5 but at -.11 for
    /// z -.5, higher at the nose than at the tail.
    /// </summary>
    Toy Shark() => new(
        (Clay.Ball(0, 0, .1f, .3f, .3f, .62f)
            + Clay.Rod((0, .02f, -.35f), (0, .06f, -.75f), .16f, .07f)).Fire().Paint(p => p.Y < -.05f
            + .12f * p.Z ? WHITE : 0x5B7FA8),
        Puff(Outline.Smooth((-.22f, 0), (-.22f, 0), (.26f, 0), (.26f, 0), (-.1f, .42f), (-.2f, .42f)), .14f).Turn(y: -90)
            .At(0, .22f, .02f).Color(0x5B7FA8),
        Puff(Outline.Smooth((.15f, 0), (-.22f, .42f), (-.34f, .36f), (-.16f, 0), (-.3f, -.28f), (-.2f, -.32f)), .13f).Turn(y: -90)
            .At(0, .07f, -.78f).Color(0x5B7FA8),
        Puff(Outline.Smooth((0, .14f), (.42f, -.1f), (.4f, -.2f), (0, -.12f)), .1f).Turn(x: 90, z: -25).At(.22f, -.1f, .15f).Mirror()
            .Color(0x5B7FA8),
        Eye(.24f, .1f, .42f, .05f).Mirror(),
        Tube(.03f, (-.2f, -.07f, .5f), (0, -.1f, .68f), (.2f, -.07f, .5f)).Color(0xD8344A)) { size = 1.04f, pose = (15, 60) };

    /// <summary>
    /// In the pattern, "and" binds tighter than "or", which gives two white bands, -.32 to -.12 and
    /// .14 to .34. The pupil lies further out in z than the white of the eye, or it would be hidden
    /// inside it.
    /// </summary>
    Toy Fish() => new(
        Ball(.56f, .38f, .24f).Paint(p => p.X is > -.32f and < -.12f or > .14f and < .34f ? WHITE : 0xFF7A14),
        Puff(Outline.Smooth((.04f, 0), (-.34f, .34f), (-.46f, .26f), (-.36f, 0), (-.46f, -.26f), (-.34f, -.34f)), .16f).At(-.56f, 0)
            .Color(0xFF7A14),
        Puff(Outline.Smooth((-.3f, 0), (.28f, 0), (.1f, .24f), (-.22f, .26f)), .12f).At(0, .3f).Color(0xFFB01F),
        (Puff(Outline.Smooth((.1f, .05f), (-.2f, .1f), (-.26f, -.1f), (.06f, -.08f)), .08f).Turn(y: -20).At(.02f, -.08f, .25f).Color(0xFFB01F)
            + Ball(.1f, .1f, .05f).At(.4f, .08f, .16f).Color(WHITE)
                + Ball(.06f, .06f, .04f).At(.42f, .08f, .2f).Color(BLACK, LACQUER)).MirrorBack());

    /// <summary>
    /// The tail rod starts inside the body ball, so the clay joins, and painting after Fire carries
    /// the belly line across both. The two spouts share their first points and then part evenly
    /// around x .08; Mirror would reflect them around x 0 instead, so both are written out.
    /// </summary>
    Toy Whale() => new(
        (Clay.Ball(0, 0, 0, .58f, .42f, .42f)
            + Clay.Rod((-.4f, .05f, 0), (-.72f, .34f, 0), .16f, .08f)).Fire().Paint(p => p.Y < -.1f ? 0xDDF1FF : 0x2468D8),
        Puff(Outline.Smooth((0, -.04f), (.28f, .12f), (.3f, .22f), (0, .14f), (-.3f, .22f), (-.28f, .12f)), .13f).Turn(y: 90)
            .Turn(z: 35).At(-.76f, .42f).Color(0x2468D8),
        Tube((.08f, .38f, 0, .04f), (.08f, .62f, 0, .045f), (.24f, .76f, 0, .05f), (.3f, .66f, 0, .05f)).Color(0x8FE3FF)
            + Tube((.08f, .38f, 0, .04f), (.08f, .62f, 0, .045f), (-.08f, .76f, 0, .05f), (-.14f, .66f, 0, .05f)).Color(0x8FE3FF),
        (Eye(.36f, .04f, .34f, .05f) + Ball(.2f, .06f, .12f).Turn(z: -25).At(.02f, -.18f, .42f).Color(0x1B4FA8)).MirrorBack());

    /// <summary>
    /// One side is built in full, claw, three legs and eye, and then mirrored. The claw is a disc
    /// with a wedge cut out, open at the top. The legs fan out, as their feet are .19 apart in z
    /// while their roots are .14 apart.
    /// </summary>
    Toy Crab() => new(
        Ball(.46f, .3f, .34f).Color(0xF4412A),
        (Tube(.06f, (.38f, .02f, .1f), (.64f, .1f, .16f), (.68f, .28f, .2f)).Color(0xF4412A)
            + Plate(Figure.Disc(0, 0, .2f) - Figure.Fill(Outline.Polygon((0, -.02f), (.13f, .3f), (-.13f, .3f))), .2f, .07f)
                .At(.68f, .46f, .2f).Color(0xFF5A35)
            + Part.Repeat(3, i => Tube(.045f, (.36f, -.1f, .12f - i * .14f), (.6f, -.1f, .16f - i * .17f),
                (.68f, -.3f, .17f - i * .19f))).Color(0xD42E1C)
            + Tube(.035f, (.14f, .22f, .16f), (.15f, .42f, .18f)).Color(0xF4412A)
                + Ball(.09f).At(.15f, .46f, .18f).Color(WHITE, LACQUER)
                + Ball(.055f).At(.14f, .47f, .24f).Color(BLACK, LACQUER)).Mirror(),
        Smile(.12f, -.02f, .35f));

    /// <summary>
    /// Arms and suckers use the same Around(8, 22), which keeps the suckers beneath the arms;
    /// change both calls together.
    /// </summary>
    Toy Octopus() => new(
        Ball(.4f, .42f, .38f).At(0, .24f).Color(0xA437E0),
        Tube((0, 0, .18f, .14f), (0, -.25f, .34f, .12f), (0, -.4f, .55f, .09f), (0, -.3f, .74f, .06f)).Around(8, 22).Color(0xA437E0),
        Ball(.05f, .035f, .05f).At(0, -.42f, .42f).Around(8, 22).Color(0xFFB3F0),
        GoggleEyes(.15f, .28f, .33f, .1f),
        Smile(.08f, .08f, .38f));

    /// <summary>
    /// Warp lifts points below y -.06 up to that height, so y -.2 becomes -.06 and the shell gets a
    /// flat underside. A plate is tilted and pushed out first, and the second Turn carries it
    /// around to 36, 108, 180, 252 or 324 degrees, leaving the front between two plates.
    /// </summary>
    Toy Turtle() => new(
        Ball(.5f, .34f, .54f).Warp(p => p with { Y = Max(p.Y, -.06f) }).Color(0x9C5A22),
        Part.Repeat(5, i => Ball(.17f, .07f, .17f).Turn(x: 48).At(0, .18f, .34f).Turn(y: i * 72 + 36)).Color(0xD38A35),
        Ball(.2f, .06f, .2f).At(0, .31f).Color(0xD38A35),
        Ball(.52f, .1f, .56f).At(0, -.08f).Color(0xF1DC8C),
        Ball(.2f, .19f, .22f).At(0, .06f, .68f).Color(0x6CCB3A),
        Eyes(.1f, .12f, .82f, .045f),
        (Ball(.27f, .07f, .14f).Turn(y: 30).At(.52f, -.1f, .36f)
            + Ball(.18f, .07f, .12f).Turn(y: -35).At(.42f, -.1f, -.42f)).Mirror().Color(0x6CCB3A)) { pose = (35, -35) };

    /// <summary>
    /// Branches start inside the trunk, and the twig at (.3, -.08, .06) starts on the right
    /// branch's middle point with a smaller radius, .08 against .1, so its end stays hidden. Move
    /// both points together.
    /// </summary>
    Toy Coral() => new(
        Tube((0, -.6f, 0, .17f), (.02f, -.2f, 0, .13f), (-.05f, .25f, 0, .1f), (.02f, .62f, 0, .1f)).Color(0xFF4F7E, SATIN),
        Tube((0, -.3f, 0, .12f), (.3f, -.08f, .06f, .1f), (.4f, .3f, .04f, .1f)).Color(0xFF4F7E, SATIN),
        Tube((0, -.18f, 0, .11f), (-.3f, .02f, -.05f, .1f), (-.42f, .42f, 0, .1f)).Color(0xFF4F7E, SATIN),
        Tube((.3f, -.08f, .06f, .08f), (.56f, .02f, .1f, .08f)).Color(0xFF4F7E, SATIN),
        Tube((-.02f, .12f, 0, .08f), (.16f, .3f, -.16f, .08f), (.2f, .48f, -.2f, .08f)).Color(0xFF4F7E, SATIN),
        Ball(.34f, .12f, .28f).At(0, -.62f).Color(0xFFD9A0, MATT));

    /// <summary>
    /// The inner Max keeps Pow from getting a negative base, which would give NaN, and the outer
    /// one holds the lower half at radius .1 before rippling. Straight up, the radius is .78 * .96,
    /// about .75. Warp repeats the 22 waves in depth so ridges meet the scalloped rim, and must
    /// precede At because its angle is measured from the outline's origin. Blend comes after At:
    /// the mix is 0 at y -.4 and would reach 1 at .6.
    /// </summary>
    Toy Seashell() => new(
        Puff(Outline.Polar(a => Max(.1f, .78f * Pow(Max(0, Sin(a)), .35f)) * (1 + .04f * Cos(22 * a)), 66), .46f, 1.7f)
            .Warp(p => p with { Z = p.Z * (1 + .22f * Cos(22 * Atan2(p.Y, p.X))) }).At(0, -.36f).Blend(p => Mix(0xFF7F6A, 0xFFE0C2, p.Y + .4f)),
        Ball(.2f, .1f, .15f).At(0, -.4f).Color(0xFF7F6A)) { size = .95f };

    /// <summary>
    /// The body is a single tube from curled tail to head, thickest at .21 in the belly. The
    /// crest's four balls turn from 30 to -30 while stepping back and down; the last drops an extra
    /// .03, to y .35.
    /// </summary>
    Toy Seahorse() => new(
        Tube((.06f, -.5f, 0, .05f), (.2f, -.48f, 0, .05f), (.24f, -.64f, 0, .06f), (.04f, -.76f, 0, .075f), (-.14f, -.56f, 0, .1f),
            (-.06f, -.28f, 0, .15f), (.08f, 0, 0, .21f), (0, .28f, 0, .16f), (.02f, .5f, 0, .17f)).Color(0xFFAA00),
        Tube((.1f, .5f, 0, .12f), (.3f, .43f, 0, .07f), (.44f, .4f, 0, .075f)).Color(0xFFAA00),
        Eye(.1f, .54f, .14f, .045f).MirrorBack(),
        Puff(Outline.Smooth((.1f, .1f), (-.2f, .2f), (-.24f, -.12f), (.06f, -.14f)), .1f).At(-.16f, .02f).Color(0xFF5F45),
        Part.Repeat(4, i => Ball(.07f, .09f, .06f).Turn(z: 30 - i * 20).At(-.05f - .05f * i, .68f - i * .1f - (i == 3 ? .03f : 0)))
            .Color(0xFF5F45));

    /// <summary>
    /// The outline has radius 1 with ten ripples of .04, and the loft points scale it at each
    /// height: .5 at y .02 gives a rim between .48 and .52.
    /// </summary>
    Toy Jellyfish() => new(
        Loft(Outline.Polar(a => 1 + .04f * Cos(10 * a), 40), (.42f, -.04f), (.5f, .02f), (.48f, .2f), (.3f, .42f), (.05f, .48f))
            .Color(0xFF86D8, LACQUER),
        Tube((.3f, .05f, 0, .06f), (.22f, -.2f, .06f, .05f), (.34f, -.45f, 0, .045f), (.26f, -.68f, .04f, .025f)).Around(6)
            .Color(0xC9A0FF),
        Tube((0, .05f, 0, .09f), (.05f, -.3f, 0, .08f), (-.04f, -.55f, 0, .04f)).Color(0xFFC6EC),
        Eyes(.14f, .14f, .44f, .05f),
        Smile(.06f, .04f, .48f, .018f));

    /// <summary>
    /// Three rows of five spikes tilt 42, 84 and 126 degrees from the top. Adding row * .5 shifts
    /// the middle row by 36 degrees, so its spikes fall between those of its neighbors. A spike
    /// starts at .4 from the center, sunk into the .44 ball.
    /// </summary>
    Toy Pufferfish() => new(
        Ball(.44f).Paint(p => p.Y < -.04f ? 0xFFF6D8 : 0xF2C21A),
        Part.Group(from row in Enumerable.Range(0, 3) from i in Enumerable.Range(0, 5)
                   select Cone(.07f, .006f, .2f, .005f).At(0, .5f).Turn(x: 42 + row * 42).Turn(y: (i + row * .5f) * 72)).Color(0xD9821B),
        GoggleEyes(.2f, .14f, .34f, .1f),
        Ring(.06f, .035f).At(0, -.04f, .44f).Color(0xFF7A6B),
        Ball(.06f, .12f, .14f).At(.5f, .02f).Mirror().Color(0xD9821B),
        Ball(.05f, .16f, .16f).At(0, .05f, -.52f).Color(0xD9821B));

    /// <summary>
    /// Grouping the pieces lets one Color call cover them all. The barb is turned before it is
    /// moved to the arm's tip near (.52, -.12), then mirrored to the other tip.
    /// </summary>
    Toy Anchor() => new(Part.Group([
        Ring(.15f, .06f).At(0, .58f),
        Tube(.085f, (0, .42f, 0), (0, -.5f, 0)),
        Tube(.07f, (-.3f, .26f, 0), (.3f, .26f, 0)),
        Tube((-.52f, -.12f, 0, .07f), (-.4f, -.44f, 0, .09f), (0, -.6f, 0, .11f), (.4f, -.44f, 0, .09f), (.52f, -.12f, 0, .07f)),
        Prism(Outline.Polygon((-.16f, 0), (.16f, 0), (0, .24f)), .14f, .03f).Turn(z: 12).At(.53f, -.16f)
            .Mirror()]).Color(0x2B4C9E, LACQUER));

    /// <summary>
    /// The red bands follow the tower's taper and stay slightly outside it: at y -.4 the wall is
    /// about .283 and the band .293. Changing the tower's profile means working out the band radii
    /// again, or they sink into the wall.
    /// </summary>
    Toy Lighthouse() => new(
        Turned(.03f, (.3f, -.55f), (.2f, .32f)).Color(WHITE),
        (Turned(.01f, (.293f, -.4f), (.27f, -.22f)) + Turned(.01f, (.25f, -.04f), (.227f, .14f))).Color(0xE8202E),
        Cylinder(.28f, .07f, .02f).At(0, .34f).Color(0x3A3F5E),
        Cylinder(.15f, .24f, .02f).At(0, .46f).Color(0xFFE45C, LACQUER),
        Turned(.01f, (.22f, .56f), (.02f, .78f)).Color(0xE8202E),
        Ball(.045f).At(0, .79f).Color(GOLD),
        Ball(.46f, .14f, .42f).At(0, -.56f).Color(0x7D8AA3, MATT),
        Box(.14f, .24f, .06f, .025f).At(0, -.4f, .27f).Color(0x3A3F5E));
}
