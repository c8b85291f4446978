/*
 * Builds hand tools, mostly in two ways: round parts as tubes and turned profiles along a handle,
 * and flat parts as a Figure that Plate gives its thickness. Figures are added and cut in the
 * plane first, since the holes and jaws have to exist before the plate is made. Lengthwise parts
 * are modelled along y and then turned about z where they should point sideways. STEEL is the
 * metal colour that several of the tools share.
 */
namespace Tumblebox.Workshop;

sealed class Tools : Family
{
    const int STEEL = 0xD3DCEA;

    public override string tag => "tools";

    /// <summary>
    /// The turn by 90 degrees sends the profile's y to negative x, so the wide end becomes the
    /// striking face at x .46. MirrorBack makes the second prong of the claw.
    /// </summary>
    Toy Hammer() => new(
        Tube((0, -.75f, 0, .09f), (0, -.4f, 0, .11f), (0, .45f, 0, .075f)).Paint(p => p.Y < -.15f ? 0xE8202E : 0xEBB56A, SATIN),
        Turned(.03f, (.17f, 0), (.17f, .12f), (.11f, .18f), (.11f, .4f)).Turn(z: 90).At(.46f, .5f).Color(STEEL, LACQUER),
        Box(.24f, .24f, .22f, .05f).At(0, .5f).Color(STEEL, LACQUER),
        Tube((-.08f, .52f, .05f, .1f), (-.3f, .5f, .08f, .075f), (-.48f, .34f, .1f, .035f)).MirrorBack()
            .Color(STEEL, LACQUER)) { size = 1.05f };

    /// <summary>
    /// Cuts come after the additions, because a disc added later would fill them again. The stroke
    /// for the jaw runs on to y 1, past the head's edge at .82, so that the jaw is open.
    /// </summary>
    Toy Wrench() => new(
        Plate(Figure.Disc(0, .55f, .27f) + Figure.Stroke(.2f, (0, .4f), (0, -.5f)) + Figure.Disc(0, -.55f, .22f)
            - Figure.Stroke(.24f, (.03f, .6f), (.1f, 1)) - Figure.Disc(0, -.55f, .1f), .2f, .05f).Color(0x2C86F5, LACQUER)) { size = 1.02f };

    Toy Screwdriver() => new(
        Loft(Outline.Polar(a => 1 + .08f * Cos(6 * a), 36), (.1f, -.78f), (.2f, -.72f), (.2f, -.3f), (.13f, -.14f), (.16f, -.04f),
            (.1f, 0)).Color(0x8BD52A, LACQUER),
        Cylinder(.055f, .62f, .01f).At(0, .3f).Color(STEEL, LACQUER),
        Box(.15f, .2f, .06f, .02f).At(0, .64f).Color(STEEL, LACQUER)) { size = 1.02f };

    /// <summary>
    /// The points must go round the blade in order: four corners, then the teeth from left to
    /// right. Odd indices drop by .07 and make nine teeth, while the base line climbs from -.2 to
    /// about 0, which narrows the blade towards its tip.
    /// </summary>
    Toy Saw() => new(
        Plate(Figure.Fill(Outline.Polygon([(.85f, .02f), (.85f, .16f), (-.2f, .26f), (-.2f, -.2f), .. Enumerable.Range(0, 19)
            .Select(i => (-.15f + i * .055f, -.2f + i * .011f - i % 2 * .07f))])), .09f, .015f).Color(STEEL, LACQUER),
        Plate(Figure.Fill(Outline.Smooth((-.12f, .3f), (-.12f, -.24f), (-.4f, -.36f), (-.66f, -.22f), (-.62f, .2f), (-.4f, .34f)))
            - Figure.Stroke(.17f, (-.38f, .1f), (-.42f, -.12f)), .2f, .06f).Color(0xFF7A14));

    /// <summary>
    /// Handle and jaw are coloured before they are joined, and Mirror then makes the other half.
    /// The coin covers the place where the halves cross.
    /// </summary>
    Toy Pliers() => new(
        (Tube((.05f, .12f, .03f, .1f), (.1f, -.15f, .03f, .08f), (.3f, -.45f, .03f, .09f), (.26f, -.8f, .03f, .075f)).Color(0xE8202E)
            + Tube((-.03f, 0, .03f, .1f), (.12f, .24f, .03f, .12f), (.1f, .44f, .03f, .09f), (.035f, .64f, .03f, .05f))
                .Color(STEEL, LACQUER)).Mirror(),
        Coin(.14f, .26f, .03f).At(0, .04f, .02f).Color(SLATE, LACQUER));

    /// <summary>
    /// Six corners at 60 degrees lie on a radius of .5, so the flats are about .43 from the centre.
    /// The two rings sit inside the hole, at z .07 and -.07.
    /// </summary>
    Toy Nut() => new(
        Plate(Figure.Fill(Outline.Polygon([.. Enumerable.Range(0, 6).Select(i => (.5f * Cos(i * PI / 3), .5f * Sin(i * PI / 3)))]))
            - Figure.Disc(0, 0, .26f), .3f, .06f).Color(0x4E9BEA, LACQUER),
        Ring(.265f, .035f).At(0, 0, .07f).MirrorBack().Color(0x2A63B0, LACQUER)) { size = .95f };

    /// <summary>
    /// A circle of six points is a hexagon, which gives the head. The rings are turned by 84
    /// degrees instead of 90, and this slant makes them look like a thread.
    /// </summary>
    Toy Bolt() => new(
        Prism(Outline.Circle(.34f, 6), .26f, .05f).Turn(x: 90).At(0, .5f).Color(0x8CA0C4, LACQUER),
        Cylinder(.16f, .95f, .05f).At(0, -.08f).Color(0xA9BAD6, LACQUER),
        Part.Repeat(6, i => Ring(.165f, .035f).Turn(x: 84).At(0, -.48f + i * .12f)).Color(0x8CA0C4, LACQUER)) { size = .95f };

    /// <summary>
    /// The parts follow one another along x: the body ends at .25, where the chuck begins, and the
    /// bit starts at .4, inside the chuck that ends at .45.
    /// </summary>
    Toy Drill() => new(
        Cylinder(.22f, .62f, .07f).Turn(z: 90).At(-.06f, .28f).Color(0x11B39A),
        Box(.2f, .52f, .2f, .07f).Turn(z: 10).At(-.2f, -.12f).Color(0x33283D, SATIN),
        Box(.42f, .2f, .3f, .05f).At(-.2f, -.46f).Color(0x11B39A),
        Turned(.02f, (.17f, 0), (.1f, .2f)).Turn(z: -90).At(.25f, .28f).Color(0x33283D),
        Tube((.4f, .28f, 0, .05f), (.85f, .28f, 0, .035f)).Color(STEEL, LACQUER),
        Box(.07f, .14f, .1f, .025f).At(-.05f, 0).Color(0xFF5A35));

    /// <summary>
    /// The edge of the paint is a wave between y .24 and .32.
    /// </summary>
    Toy Paintbrush() => new(
        Tube((0, -.82f, 0, .06f), (0, -.5f, 0, .085f), (0, -.15f, 0, .06f)).Color(0x8C4FE8),
        Box(.46f, .2f, .2f, .04f).At(0, -.02f).Color(STEEL, LACQUER),
        Prism(Outline.Smooth((-.22f, .06f), (-.22f, .06f), (.22f, .06f), (.22f, .06f), (.25f, .46f), (.1f, .56f), (-.06f, .5f),
            (-.22f, .54f), (-.25f, .4f)), .17f, .05f)
            .Paint(p => p.Y > .28f + .04f * Sin(p.X * 16) ? 0xFF3D8B : 0xFFE2A8, SATIN)) { size = 1.02f };

    /// <summary>
    /// The steel edge is bounded by a parabola about y .36, the middle of the blade: the limit is x
    /// .4 there and about .36 at y 0 and .72.
    /// </summary>
    Toy Axe() => new(
        Tube((.04f, -.8f, 0, .08f), (0, -.4f, 0, .075f), (.03f, .6f, 0, .075f)).Color(0xB5702F, SATIN),
        Prism(Outline.Smooth((-.12f, .5f), (-.12f, .3f), (.18f, .28f), (.48f, 0), (.48f, 0), (.58f, .36f), (.48f, .72f), (.48f, .72f),
            (.18f, .5f)), .17f, .05f)
            .Paint(p => p.X > .4f - .3f * (p.Y - .36f) * (p.Y - .36f) ? STEEL : 0xE8202E, LACQUER));

    /// <summary>
    /// The warp lifts the blade's sides forward by .5 times x squared, about .036 at x .27. The
    /// grip is a tube that ends at the point where it started.
    /// </summary>
    Toy Shovel() => new(
        Puff(Outline.Smooth((-.27f, .12f), (-.27f, .12f), (.27f, .12f), (.27f, .12f), (.27f, -.2f), (0, -.52f), (-.27f, -.2f)), .2f)
            .Warp(p => p with { Z = p.Z + .5f * p.X * p.X }).At(0, -.3f).Color(0x2FB84B),
        Tube(.06f, (0, -.2f, 0), (0, .66f, 0)).Color(0xF1C27A, SATIN),
        Tube(.065f, (0, .6f, 0), (-.17f, .74f, 0), (-.15f, .9f, 0), (.15f, .9f, 0), (.17f, .74f, 0), (0, .6f, 0))
            .Color(0x2FB84B)) { size = 1.04f };

    Toy Flashlight() => new(
        Turned(.03f, (.16f, -.7f), (.16f, .18f), (.28f, .4f), (.28f, .54f)).Paint(p => p.Y > .2f ? 0x33283D : 0xF2571E),
        Cylinder(.23f, .06f, .02f).At(0, .54f).Color(0xFFF6A8, LACQUER),
        Box(.1f, .18f, .08f, .03f).At(0, -.1f, .15f).Color(0x33283D),
        Ring(.165f, .025f).Turn(x: 90).At(0, -.55f).Color(0x33283D));

    /// <summary>
    /// The two coins are thicker than the case, .4 and .43 against .36, so they show on both sides.
    /// The marks on the tape repeat every .114, and about a quarter of that is dark.
    /// </summary>
    Toy TapeMeasure() => new(
        Box(.76f, .7f, .36f, .16f).Color(0xFFD21F),
        Coin(.24f, .4f).Color(0x33283D),
        Coin(.13f, .43f).Color(0xFFD21F),
        Box(.62f, .05f, .2f, .015f).At(.58f, -.3f).Paint(p => Sin(p.X * 55) > .75f ? 0x33283D : WHITE),
        Box(.05f, .18f, .22f, .015f).At(.89f, -.34f).Color(STEEL)) { pose = (12, -20) };
}
