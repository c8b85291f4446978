/*
 * Builds school supplies as toys, one independent method per item, by stacking and overlapping
 * simple solids. Neighboring parts are sized to sink into each other or stand slightly proud, so
 * moving one usually means checking the ones it touches. Paint picks a color from a point's
 * position, and its limits must follow when the painted part is moved or resized. Rows and grids
 * come from Repeat, whose index starts at 0 and is turned into positions and colors.
 */
namespace Tumblebox.Workshop;

sealed class School : Family
{
    public override string tag => "school";

    /// <summary>
    /// The six-sided prism is built along z, so Turn stands it upright from y -.5 to .5. The parts
    /// above and below overlap it: the wood cone starts at .49 and the metal band reaches up to
    /// -.485.
    /// </summary>
    Toy Pencil() => new(
        Prism(Outline.Circle(.14f, 6), 1, .02f).Turn(x: 90).Color(0xFFC914, LACQUER),
        Cone(.135f, .05f, .24f, .01f).At(0, .61f).Color(0xFFE2B5, MATT),
        Cone(.055f, .01f, .12f, .01f).At(0, .76f).Color(0x33283D),
        Cylinder(.145f, .13f, .02f).At(0, -.55f).Color(SILVER, LACQUER),
        Cylinder(.14f, .18f, .05f).At(0, -.68f).Color(0xFF6FA8, SATIN)) { size = 1.02f };

    /// <summary>
    /// Pages are .2 deep and reach z .1, just into the covers, which begin at .085. The star and
    /// title bar sit on the cover's outer face at .155, and MirrorBack repeats them on the back.
    /// </summary>
    Toy Book() => new(
        Box(.78f, 1, .07f, .03f).At(0, 0, .12f).MirrorBack().Color(0xE03A2E),
        Box(.1f, 1, .3f, .045f).At(-.37f, 0).Color(0xE03A2E),
        Box(.7f, .92f, .2f, .01f).At(.02f, 0).Color(0xFFF6E0, MATT),
        Puff(Outline.Star(5, .2f, .09f), .06f).At(.03f, .12f, .155f).MirrorBack().Color(0xFFD21F),
        Box(.4f, .07f, .04f, .015f).At(.03f, -.24f, .155f).MirrorBack().Color(0xFFD21F),
        Box(.08f, .22f, .03f, .01f).At(.2f, -.54f).Color(0x2C86F5)) { pose = (0, 15) };

    /// <summary>
    /// Long and short marks have different centers so that both end at x .145: .075 + .07 and .105
    /// + .04. Changing a length means moving its center too. Their .15 depth beats the ruler's .14,
    /// so they show on both faces.
    /// </summary>
    Toy Ruler() => new(
        Box(.3f, 1.3f, .14f, .03f).Color(0xFF9A1F, LACQUER),
        Part.Repeat(11, i => Box(i % 2 == 0 ? .14f : .08f, .025f, .15f, .005f).At(i % 2 == 0 ? .075f : .105f, -.55f + i * .11f).Color(0x5A2A10)));

    /// <summary>
    /// The pocket spans z .12 to .36 and sinks into the body, whose front is at .21. The shoulder
    /// straps take negative z, behind the pack.
    /// </summary>
    Toy Backpack() => new(
        Clay.Box(0, 0, 0, .74f, .92f, .42f, .18f).Fire().Color(0x21A67A, SATIN),
        Clay.Box(0, -.16f, .24f, .54f, .42f, .24f, .08f).Fire().Color(0xFFCB2E, SATIN),
        Tube(.03f, (-.34f, .2f, .14f), (0, .24f, .225f), (.34f, .2f, .14f)).Color(0xFFCB2E),
        Tube(.045f, (-.12f, .42f, 0), (-.1f, .58f, 0), (.1f, .58f, 0), (.12f, .42f, 0)).Color(0x10614A),
        Tube(.06f, (.22f, .36f, -.16f), (.27f, .2f, -.34f), (.27f, -.2f, -.34f), (.24f, -.36f, -.16f)).Mirror()
            .Color(0x10614A)) { size = .98f };

    /// <summary>
    /// One half runs from a handle on the right to a blade tip on the left, so mirroring it makes
    /// the halves cross at the pivot, where the coin sits.
    /// </summary>
    Toy Scissors() => new(
        (Ring(.18f, .065f).Scale(1, 1.25f, 1.2f).At(.24f, -.5f).Color(0xF02F8E, LACQUER) + Tube(.065f, (.17f, -.3f, 0), (.02f, 0, .03f))
            .Color(0xF02F8E, LACQUER)
            + Prism(Outline.Smooth((.06f, -.1f), (.06f, -.1f), (-.06f, -.06f), (-.2f, .72f), (-.2f, .72f), (-.06f, .4f)), .09f, .02f)
                .At(0, 0, .05f).Color(0xD3DCEA, LACQUER)).Mirror(),
        Coin(.06f, .24f, .02f).Color(0xFFD21F)) { size = 1.02f };

    /// <summary>
    /// The sleeve spans x -.5 to .06 and covers the eraser's left end at -.475. Its white stripe is
    /// set in final positions, since Paint follows At: -.32 to -.1 is near the sleeve's middle.
    /// </summary>
    Toy Eraser() => new(
        Box(.95f, .42f, .34f, .09f).Color(0xFF8FB8, MATT),
        Box(.56f, .45f, .37f, .03f).At(-.22f, 0).Paint(p => p.X is > -.32f and < -.1f ? WHITE : 0x2C6BF0, SATIN)) { size = .85f, pose = (25, 15) };

    /// <summary>
    /// Three sine waves are summed, and values above .7 become land: at the ball's center line, (0,
    /// 0, 0) gives .84 + 0 + .91 = 1.75. Paint comes before Turn and At, so the waves are measured
    /// from the ball's own center.
    /// </summary>
    Toy Globe() => new(
        Ball(.42f).Paint(p => Sin(p.X * 7 + 1) + Sin(p.Y * 6 + p.X * 3) + Sin(p.Z * 7 + 2) > .7f ? 0x46C046 : 0x1F8CF0).Turn(z: -20)
            .At(0, .14f),
        Tube(.045f, (-.17f, .62f, 0), (-.45f, .36f, 0), (-.48f, 0, 0), (-.28f, -.28f, 0), (0, -.38f, 0), (.16f, -.34f, 0))
            .Color(0xFFB514, LACQUER),
        Turned(.03f, (.3f, -.6f), (.07f, -.5f), (.06f, -.36f)).Color(0xB5602D));

    /// <summary>
    /// i % 3 is the column and i / 3 the row, so key 11 lies at x .2, y .08 - 3 * .165 = -.415. The
    /// last column gets the accent color. Keys are .24 deep against the case's .18 and so stick out
    /// on both faces.
    /// </summary>
    Toy Calculator() => new(
        Box(.72f, 1, .18f, .07f).Color(0x4D5A86, SATIN),
        Box(.56f, .22f, .2f, .03f).At(0, .32f).Color(0xB6F0B0, LACQUER),
        Part.Repeat(12, i => Box(.14f, .13f, .24f, .03f).At(-.2f + i % 3 * .2f, .08f - i / 3 * .165f)
            .Color(i % 3 == 2 ? 0xFF8A1C : WHITE))) { size = .96f };

    /// <summary>
    /// The body runs from y -.56 to .16, and the white label covers -.3 to .02 of it. The collar at
    /// .16 hides the joint between body and glue.
    /// </summary>
    Toy GlueStick() => new(
        Cylinder(.2f, .72f, .02f).At(0, -.2f).Paint(p => p.Y is > -.3f and < .02f ? WHITE : 0xFF3D2E),
        Cylinder(.23f, .14f, .03f).At(0, -.6f).Color(0x2449A8),
        Cylinder(.15f, .3f, .04f).At(0, .26f).Color(0xF4FAFF, SATIN),
        Cylinder(.22f, .08f, .02f).At(0, .16f).Color(0x2449A8));

    Toy Palette()
    {
        (float x, float y, int color)[] paints = [(-.34f, .14f, 0xE8202E), (-.14f, .32f, 0xFFD21F), (.14f, .32f, 0x3CBF4A),
            (.36f, .14f, 0x2C86F5), (-.36f, -.14f, 0xA437E0)];
        // Paint blobs sit at z .08, half the plate's .16 depth, and MirrorBack repeats them on the
        // back; the brush is left outside and stays in front. Its bristles turn by -42 to match
        // the handle, which runs .78 across and .87 up.
        return new(
            Plate(Figure.Fill(Outline.Smooth((-.6f, 0), (-.44f, .36f), (0, .5f), (.46f, .36f), (.62f, 0), (.42f, -.3f), (.18f, -.26f),
                (.08f, -.42f), (-.2f, -.46f), (-.48f, -.3f))) - Figure.Disc(.2f, -.04f, .1f), .16f, .05f).Color(0xD99A52, SATIN),
            Part.Group(paints.Select(p => Ball(.1f, .1f, .07f).At(p.x, p.y, .08f).Color(p.color, LACQUER))).MirrorBack(),
            (Tube(.035f, (-.3f, -.45f, .14f), (.48f, .42f, .2f)).Color(0x2B2140)
                + Ball(.06f, .12f, .06f).Turn(z: -42).At(.54f, .48f, .2f).Color(0xFF6FB4)));
    }

    /// <summary>
    /// The needle spans y -.68 to -.08, thin end down, so its top is buried in the head, which
    /// starts at -.1.
    /// </summary>
    Toy PushPin() => new(
        Turned(.03f, (.3f, .42f), (.3f, .54f)).Color(0x8BD52A, LACQUER),
        Lathe((0, -.1f), (.3f, -.12f), (.32f, -.02f), (.16f, .08f), (.14f, .3f), (.24f, .44f), (0, .46f)).Color(0x8BD52A, LACQUER),
        Cone(.01f, .05f, .6f, .005f).At(0, -.38f).Color(0xD3DCEA, LACQUER)) { size = .95f };

    /// <summary>
    /// One tube forms the whole clip. The last five points move forward to z .06 and .1, which lays
    /// the inner loop in front of the outer one where they would otherwise run through each other.
    /// </summary>
    Toy Paperclip() => new(
        Tube(.06f, (-.2f, -.36f, 0), (-.2f, .36f, 0), (0, .58f, 0), (.22f, .36f, 0), (.22f, -.46f, 0), (.02f, -.66f, 0),
            (-.04f, -.62f, 0), (-.08f, -.5f, .06f), (-.06f, .2f, .1f), (.02f, .3f, .1f), (.08f, .2f, .1f), (.08f, -.3f, .1f))
            .Color(0x17B9E6, LACQUER));

    /// <summary>
    /// The rectangle trims both legs flat at y -.51. In Paint the tip test must come first, or the
    /// left and right colors would cover the tips as well.
    /// </summary>
    Toy Magnet() => new(
        Plate(Figure.Curve(.28f, (-.36f, -.45f), (-.36f, .1f), (-.26f, .34f), (0, .46f), (.26f, .34f), (.36f, .1f), (.36f, -.45f))
            - Figure.Rectangle(0, -.66f, 2, .3f), .28f, .06f)
            .Paint(p => p.Y < -.26f ? 0xE8EEF8 : p.X > 0 ? 0x2C6BF0 : 0xE8202E, LACQUER)) { size = .98f };

    /// <summary>
    /// Arm and staple rail are moved up before Turn, so they tilt around the origin: the left end
    /// drops toward the hinge and the right end lifts off the level base.
    /// </summary>
    Toy Stapler() => new(
        Prism(Outline.Smooth((-.6f, .0f), (-.6f, .0f), (.6f, -.06f), (.6f, -.06f), (.62f, .08f), (.3f, .22f), (-.5f, .24f)), .28f, .07f)
            .At(0, .1f).Turn(z: 10).Color(0x13B5A4, LACQUER),
        Box(1.16f, .09f, .2f, .03f).At(0, .02f).Turn(z: 8).Color(0xD3DCEA, LACQUER),
        Box(1.3f, .12f, .34f, .05f).At(0, -.2f).Color(0x2B3560, SATIN),
        Cylinder(.1f, .34f, .02f).Turn(x: 90).At(-.52f, -.04f).Color(0x2B3560)) { pose = (15, -20) };

    Toy Abacus()
    {
        int[] colors = [0xE8202E, 0xFFD21F, 0x3CBF4A, 0x2C86F5];
        // Row i has i + 1 beads pushed left and the rest right. Row 0 puts its first bead at x
        // -.36 and the others at .085, .22 and .355; row 3 has all four on the left. With a half
        // width of .07 the beads just fit the frame's opening, which ends at .43.
        return new(
            Plate(Figure.Rectangle(0, 0, 1.1f, 1, .08f) - Figure.Rectangle(0, 0, .86f, .76f, .04f), .18f, .05f).Color(0xB5702F, SATIN),
            Part.Repeat(4, i => Tube(.022f, (-.45f, .27f - i * .18f, 0), (.45f, .27f - i * .18f, 0)).Color(SILVER)
                + Part.Repeat(4, j => Ball(.07f, .085f, .085f).At((j < i + 1 ? -.36f : -.05f) + j * .135f, .27f - i * .18f, 0)
                    .Color(colors[i], LACQUER))));
    }

    /// <summary>
    /// The fourth number of a Tube point is its radius. The barrel's three cylinders are stacked
    /// upright and tilted as one group, which keeps them on a common axis.
    /// </summary>
    Toy Microscope() => new(
        Box(.62f, .12f, .5f, .05f).At(0, -.6f).Color(0x2B3560),
        Tube((-.2f, -.55f, 0, .09f), (-.36f, -.2f, 0, .09f), (-.28f, .16f, 0, .09f), (-.06f, .3f, 0, .08f)).Color(WHITE),
        (Cylinder(.12f, .55f, .03f).At(0, .26f).Color(WHITE)
            + Cylinder(.09f, .2f, .02f).At(0, .6f).Color(0x2B3560)
            + Cylinder(.075f, .2f, .02f).At(0, -.08f).Color(0x2B3560)).Turn(z: -20).At(.02f, .06f),
        Box(.46f, .07f, .36f, .02f).At(.04f, -.28f).Color(0x1FC3E8),
        Cylinder(.1f, .34f, .03f).Turn(x: 90).At(-.34f, -.1f).Color(0x1FC3E8)) { size = 1.02f };
}
