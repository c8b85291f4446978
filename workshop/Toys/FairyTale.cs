/*
 * Builds storybook props and creatures, each as one Toy layered from solids that overlap slightly
 * at their joints. Many shapes get their character from a cosine of the angle round the y axis,
 * which waves a lofted outline or raises a rim. Colour is a plain value per part or a Paint test
 * on position; where Paint follows At, its limits are in the finished toy's coordinates and must
 * move with the part. The gold shade is the one value shared between toys.
 */
namespace Tumblebox.Workshop;

sealed class FairyTale : Family
{
    /// <summary>
    /// Shared by the crown, sword, shield and unicorn horn, so a change here recolours all four.
    /// </summary>
    const int GOLDEN = 0xFFBE1A;

    public override string tag => "fairyTale";

    /// <summary>
    /// The profile climbs the outside, turns over the rim at y .1 and descends inside to a floor at
    /// -.16. Above .04 the warp adds .13 + .19cos(5θ), lifting the rim to .42 at five points and
    /// lowering it to .04 between. A peak lies at angle 0, so the red balls placed from there by
    /// Around(5) land on the tips, and the blue ones, offset by 36 degrees, fall between.
    /// </summary>
    Toy Crown() => new(
        Loft(Outline.Circle(1), (.4f, -.26f), (.4f, -.26f), (.44f, 0), (.5f, .1f), (.5f, .1f), (.43f, .1f), (.4f, .02f), (.36f, -.16f), (0, -.16f))
            .Warp(p => p.Y > .04f ? p with { Y = p.Y + .13f + .19f * Cos(5 * Atan2(p.X, p.Z)) } : p).Color(GOLDEN, LACQUER),
        Ball(.075f).At(0, .43f, .49f).Around(5).Color(0xE8202E, LACQUER),
        Ball(.07f, .08f, .04f).At(0, -.12f, .42f).Around(5, 36).Color(0x2C6BF0, LACQUER)) { pose = (12, 0) };

    Toy MagicWand() => new(
        Tube(.055f, (0, .1f, 0), (0, -.9f, 0)).Color(0x8638E0, LACQUER),
        Puff(Outline.Star(5, .42f, .22f), .3f).At(0, .4f).Color(0xFFE32B, LACQUER),
        Tube(.035f, (0, .06f, 0), (.2f, -.1f, .05f), (.16f, -.34f, .05f)).Mirror().Color(0xFF5CB0)) { size = 1.03f };

    Toy Gem() => new(
        Loft(Outline.Circle(1, 8), (0, -.5f), (.52f, .1f), (.52f, .1f), (.34f, .32f), (.34f, .32f)).Crease(8)
            .Color(0xF0289A, LACQUER)) { size = .82f, pose = (20, 0) };

    /// <summary>
    /// The wave multiplies the radius, so it fades with height: the .5 hem swings from .45 to .55,
    /// the .24 level only from .216 to .264, and the closed top not at all.
    /// </summary>
    Toy Ghost() => new(
        Loft(Outline.Polar(a => 1 + .1f * Cos(6 * a), 48), (.5f, -.55f), (.5f, -.55f), (.42f, -.2f), (.36f, .2f), (.24f, .48f),
            (0, .58f)).Color(0xEDE6FF),
        Ball(.06f, .09f, .04f).At(.12f, .2f, .35f).Mirror().Color(0x4A3A8A, LACQUER),
        Ball(.07f, .09f, .04f).At(0, .02f, .38f).Color(0x4A3A8A),
        Ball(.06f, .04f, .03f).At(.22f, .08f, .34f).Mirror().Color(0xFF9AC8),
        Ball(.12f, .09f, .09f).At(.42f, -.06f, .08f).Mirror().Color(0xEDE6FF));

    /// <summary>
    /// Paint follows At, so the liquid's surface at y .06 is measured in the finished toy, where
    /// the flask spans -.56 to .24. The bubbles have to stay under that level; the highest reaches
    /// .02 + .04 = .06.
    /// </summary>
    Toy Potion() => new(
        Ball(.42f, .4f, .42f).At(0, -.16f).Paint(p => p.Y > .06f ? 0xD9F6FF : 0x38D430, LACQUER),
        Cylinder(.13f, .3f, .02f).At(0, .3f).Color(0xD9F6FF, LACQUER),
        Ring(.13f, .045f).Turn(x: 90).At(0, .42f).Color(0xD9F6FF, LACQUER),
        Cylinder(.11f, .2f, .03f).At(0, .52f).Color(0xA8682F, MATT),
        Ball(.06f).At(.12f, -.1f, .38f).Color(0xC2FF8A)
            + Ball(.04f).At(-.08f, .02f, .4f).Color(0xC2FF8A)
            + Ball(.045f).At(-.16f, -.24f, .37f).Color(0xC2FF8A));

    /// <summary>
    /// Each tower part takes its own colour before the group is mirrored, so one Mirror serves
    /// three colours. Roofs begin .01 below the tower tops, .32 against .33 and .54 against .55, to
    /// leave no gap.
    /// </summary>
    Toy Castle() => new(
        Box(.7f, .5f, .5f, .03f).At(0, -.22f).Color(0xC9BEE6),
        (Cylinder(.17f, .82f, .02f).At(.4f, -.08f, .16f).Color(0xDAD2F2)
            + Turned(.01f, (.24f, .32f), (.02f, .68f)).At(.4f, 0, .16f).Color(0xF0409A)
            + Ball(.045f, .07f, .03f).At(.4f, .1f, .32f).Color(0x4A3A8A)).Mirror(),
        Cylinder(.2f, .9f, .02f).At(0, .1f, -.08f).Color(0xDAD2F2)
            + Turned(.01f, (.28f, .54f), (.02f, .96f)).At(0, 0, -.08f).Color(0x2C6BF0),
        Prism(Outline.Smooth((-.12f, -.2f), (-.12f, -.2f), (.12f, -.2f), (.12f, -.2f), (.12f, .04f), (0, .16f),
            (-.12f, .04f)), .06f, .01f).At(0, -.27f, .24f).Color(0x7A4522)) { pose = (8, -15) };

    /// <summary>
    /// The guard's thickness hides the blade's square base at y -.2, and the pommel reaches up to
    /// -.59 to overlap the grip ending at -.6.
    /// </summary>
    Toy Sword() => new(
        Prism(Outline.Polygon((-.11f, -.2f), (.11f, -.2f), (.11f, .62f), (0, .84f), (-.11f, .62f)), .16f, .06f)
            .Color(0xC8E4F7, LACQUER),
        Tube((-.3f, -.2f, 0, .09f), (0, -.24f, 0, .075f), (.3f, -.2f, 0, .09f)).Color(GOLDEN, LACQUER),
        Tube(.065f, (0, -.3f, 0), (0, -.6f, 0)).Color(0x1F7A4A, SATIN),
        Ball(.11f).At(0, -.7f).Color(0xE8202E, LACQUER));

    Toy Shield()
    {
        // Both layers reuse this outline, so the gold border keeps its shape when the silhouette
        // is edited.
        var outline = Outline.Smooth((0, .52f), (0, .52f), (.42f, .44f), (.42f, .44f), (.42f, 0), (.26f, -.36f), (0, -.58f), (0, -.58f),
            (-.26f, -.36f), (-.42f, 0), (-.42f, .44f), (-.42f, .44f));
        // The inner prism is narrower but deeper, .24 against .18, so it stands .03 proud on each
        // face inside a gold border. The sign of x * (y - .02) splits it into quarters, blue at
        // upper right and lower left; the boss sits at the same (0, .02) to cover the crossing.
        return new(
            Prism(outline, .18f, .05f).Color(GOLDEN, LACQUER),
            Prism(outline, .24f, .04f).Scale(.82f, .84f, 1).Paint(p => p.X * (p.Y - .02f) > 0 ? 0x1C4FD0 : 0xF2F5FF, LACQUER),
            Ball(.1f, .1f, .06f).At(0, .02f, .12f).MirrorBack().Color(GOLDEN, LACQUER));
    }

    /// <summary>
    /// The foot's narrow top at -.2 reaches into the bowl, whose bottom is at -.24, and the lid
    /// starts at .18, under the bowl's top of .24.
    /// </summary>
    Toy MagicLamp() => new(
        Ball(.42f, .24f, .28f).Color(0xF5A214, LACQUER),
        Tube((.3f, 0, 0, .13f), (.6f, .1f, 0, .08f), (.8f, .3f, 0, .075f)).Color(0xF5A214, LACQUER),
        Loop(.05f, (-.34f, .1f, 0), (-.6f, .26f, 0), (-.72f, .04f, 0), (-.5f, -.1f, 0)).Color(0xF5A214, LACQUER),
        Turned(.02f, (.28f, -.4f), (.1f, -.2f)).Color(0xF5A214, LACQUER),
        Lathe((0, .18f), (.2f, .18f), (.14f, .3f), (.04f, .38f), (0, .4f)).Color(0x16A8B8, LACQUER),
        Ball(.06f).At(0, .43f).Color(0xE8202E, LACQUER),
        Ball(.07f, .08f, .04f).At(0, 0, .27f).MirrorBack().Color(0x16A8B8, LACQUER));

    /// <summary>
    /// The first tube point has radius .34 at y -.3, so its round end would hang far below the
    /// brim. Max stops it at -.36, within the brim's height of -.4 to -.32.
    /// </summary>
    Toy WitchHat() => new(
        Turned(.03f, (.6f, -.4f), (.56f, -.32f)).Color(0x5A2BA8, SATIN),
        Tube((0, -.3f, 0, .34f), (0, 0, 0, .24f), (.04f, .3f, 0, .13f), (.2f, .52f, 0, .05f), (.34f, .5f, 0, .03f))
            .Warp(p => p with { Y = Max(p.Y, -.36f) }).Color(0x5A2BA8, SATIN),
        Cylinder(.35f, .12f, .02f).At(0, -.25f).Color(0xFF8A14),
        Cylinder(.33f, .04f, .01f).At(0, -.39f).Color(0xFF8A14),
        Box(.17f, .17f, .08f, .02f).At(0, -.25f, .34f).Color(0xFFE14D, LACQUER)) { pose = (12, 0) };

    /// <summary>
    /// Nails are listed for both sides because the fifth lies on the centre line, where mirroring
    /// would double it. They sit at z .1, the surface of the .2 deep plate, and MirrorBack repeats
    /// them behind.
    /// </summary>
    Toy Horseshoe() => new(
        Plate(Figure.Curve(.24f, (-.26f, -.5f), (-.42f, -.16f), (-.36f, .26f), (0, .46f), (.36f, .26f), (.42f, -.16f),
            (.26f, -.5f)), .2f, .06f).Color(0x6E82B8, LACQUER),
        Part.Group(new[] { (-.42f, -.14f), (-.33f, .24f), (.42f, -.14f), (.33f, .24f), (0, .45f) }.Select(p => Ball(.05f, .05f, .03f)
            .At(p.Item1, p.Item2, .1f))).MirrorBack().Color(0x2A2F52)) { size = .95f };

    /// <summary>
    /// The mane runs down the neck from y .66 to .14 in steps of .13 and indexes the colour array
    /// by i, so the array needs at least as many entries as the repeat count. Hooves are the part
    /// of the legs below -.55, where the legs end at -.66.
    /// </summary>
    Toy Unicorn() => new(
        Ball(.3f, .28f, .42f).At(0, -.1f, -.08f).Color(WHITE),
        Tube((0, 0, .2f, .18f), (0, .34f, .34f, .15f)).Color(WHITE),
        Ball(.18f, .18f, .26f).Turn(x: 20).At(0, .44f, .46f).Color(WHITE),
        Ball(.13f, .12f, .1f).At(0, .36f, .66f).Color(0xFFC4DC),
        Cone(.065f, .005f, .36f, .005f).Turn(x: 25).At(0, .76f, .5f).Color(GOLDEN, LACQUER), Eyes(.15f, .5f, .52f, .045f),
        Part.Repeat(5, i => Ball(.08f, .13f, .13f).At(0, .66f - i * .13f, .28f - i * .06f)
            .Color(new[] { 0xFF5CB0, 0xB04FF0, 0x3FB4FF, 0x4FD98A, 0xFFD21F }[i])),
        Tube((0, 0, -.46f, .08f), (0, .08f, -.66f, .12f), (0, -.2f, -.74f, .08f), (0, -.4f, -.68f, .03f)).Color(0xFF5CB0),
        (Cylinder(.085f, .4f, .03f).At(.16f, -.46f, .16f)
            + Cylinder(.085f, .4f, .03f).At(.16f, -.46f, -.3f)).Mirror().Paint(p => p.Y < -.55f ? 0xB04FF0 : WHITE)) { pose = (5, -45) };
}
