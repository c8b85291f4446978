/*
 * Describes kitchenware as solid models, one parameterless method per toy. Each method takes
 * primitives, positions them with calls such as Turn and At, colours them and hands them as parts
 * to a new Toy. The models share only the STEEL colour, so one can be reshaped without affecting
 * another. Order matters within a chain, because each step works on the shape the previous steps
 * left.
 */
namespace Tumblebox.Workshop;

sealed class Kitchen : Family
{
    const int STEEL = 0xD3DCEA;

    public override string tag => "kitchen";

    /// <summary>
    /// The lathe profile climbs the outside wall, then drops inside to a floor at y .2, which
    /// leaves the cup hollow. The drink is centred at .27, above that floor and below the .43 rim.
    /// </summary>
    Toy Mug() => new(
        Lathe((0, -.42f), (.34f, -.42f), (.4f, -.36f), (.4f, 0), (.4f, .38f), (.4f, .43f), (.34f, .43f), (.33f, .2f), (.33f, .2f),
            (0, .2f)).Color(0x8E44EC, LACQUER),
        Cylinder(.345f, .03f, .01f).At(0, .27f).Color(0x6B3A1E, LACQUER),
        Tube(.07f, (.36f, .24f, 0), (.64f, .2f, 0), (.62f, -.16f, 0), (.36f, -.24f, 0)).Color(0x8E44EC, LACQUER),
        Puff(Outline.Smooth((0, -.15f), (0, -.15f), (.16f, .04f), (.08f, .14f), (0, .08f), (0, .08f), (-.08f, .14f),
            (-.16f, .04f)), .08f).At(0, 0, .395f).Color(0xFFD21F)) { size = .95f };

    /// <summary>
    /// Points with four numbers carry their own radius, so the spout tapers from .12 to .06, while
    /// the handle keeps .055 throughout.
    /// </summary>
    Toy Teapot() => new(
        Ball(.46f, .38f, .46f).Color(0xFF86B6, LACQUER),
        Ball(.27f, .1f, .27f).At(0, .33f).Color(0xFFF3DC, LACQUER) + Ball(.075f).At(0, .46f).Color(0xFF86B6, LACQUER),
        Tube((.36f, -.12f, 0, .12f), (.58f, 0, 0, .09f), (.72f, .3f, 0, .06f)).Color(0xFFF3DC, LACQUER),
        Tube(.055f, (-.4f, .18f, 0), (-.68f, .16f, 0), (-.66f, -.14f, 0), (-.42f, -.18f, 0)).Color(0xFFF3DC, LACQUER),
        Ball(.11f, .11f, .05f).At(0, 0, .45f).MirrorBack().Color(WHITE) + Ball(.05f).At(0, 0, .48f).MirrorBack().Color(0xFFD21F));

    /// <summary>
    /// The pan is turned to face z, so its contents stack along z: base at .08, egg white at .11,
    /// yolk at .15.
    /// </summary>
    Toy FryingPan() => new(
        Turned(.03f, (.42f, -.08f), (.5f, .08f)).Turn(x: 90).Color(0x3B4260, SATIN),
        Coin(.42f, .04f).At(0, 0, .08f).Color(0x5B6484, SATIN),
        Box(.16f, .66f, .13f, .05f).At(0, .78f).Color(0xF24B2A, LACQUER),
        Coin(.17f, .08f, .03f).At(-.1f, -.08f, .11f).Color(WHITE)
            + Ball(.085f, .085f, .06f).At(-.1f, -.08f, .15f).Color(0xFFB20F)) { size = 1.05f };

    Toy CookingPot() => new(
        Turned(.05f, (.46f, -.3f), (.46f, .18f)).Color(0xF2571E, LACQUER),
        Ball(.47f, .16f, .47f).At(0, .18f).Color(STEEL, LACQUER),
        Ball(.085f).At(0, .38f).Color(0x33283D),
        Tube(.055f, (.42f, .06f, .14f), (.64f, .08f, .1f), (.64f, .08f, -.1f), (.42f, .06f, -.14f)).Mirror()
            .Color(0x33283D)) { size = .95f };

    Toy Fork() => new(
        Tube(.065f, (0, .1f, 0), (0, .72f, 0)).Color(STEEL, LACQUER),
        Tube(.065f, (0, .06f, 0), (.15f, .12f, 0), (.2f, .3f, 0), (.2f, .72f, 0)).Mirror().Color(STEEL, LACQUER),
        Tube(.075f, (0, .08f, 0), (0, -.3f, 0)).Color(STEEL, LACQUER),
        Tube((0, -.26f, 0, .085f), (0, -.78f, 0, .115f)).Color(0x18B26B, LACQUER));

    /// <summary>
    /// Warp runs before At, in the ball's own coordinates: it cuts the front flat at z .02, then
    /// shifts it to -.04. The darker disc, centred at -.045, shows just above that face.
    /// </summary>
    Toy Spoon() => new(
        Ball(.23f, .32f, .13f).Warp(p => p with { Z = Min(p.Z, .02f) - .06f }).At(0, .5f).Color(0xE09A45, SATIN),
        Ball(.17f, .25f, .03f).At(0, .5f, -.045f).Color(0xA5642A, SATIN),
        Tube((0, .25f, 0, .065f), (0, -.3f, 0, .07f), (0, -.78f, 0, .095f)).Color(0xE09A45, SATIN)) { size = 1.02f };

    /// <summary>
    /// Each loop already has wires on both sides of the axis, so four loops at 0, 45, 90 and 135
    /// degrees complete the cage.
    /// </summary>
    Toy Whisk() => new(
        Part.Repeat(4, i => Loop(.028f, (0, .02f, 0), (.2f, .35f, 0), (.24f, .6f, 0), (0, .84f, 0), (-.24f, .6f, 0), (-.2f, .35f, 0))
            .Turn(y: i * 45)).Color(STEEL, LACQUER),
        Tube((0, .04f, 0, .08f), (0, -.66f, 0, .1f)).Color(0xFF4F6D, LACQUER)) { size = 1.02f };

    /// <summary>
    /// The slots are subtracted while the blade is still a flat figure, so Plate cuts them through
    /// its full thickness.
    /// </summary>
    Toy Spatula() => new(
        Plate(Figure.Rectangle(0, .5f, .5f, .5f, .1f) - Figure.Stroke(.07f, (-.12f, .38f), (-.12f, .62f))
            - Figure.Stroke(.07f, (0, .38f), (0, .62f)) - Figure.Stroke(.07f, (.12f, .38f), (.12f, .62f)), .15f, .04f).Color(0x2D2A40, SATIN),
        Tube((0, .3f, 0, .055f), (0, -.3f, 0, .055f)).Color(STEEL, LACQUER),
        Tube(.1f, (0, -.3f, 0), (0, -.78f, 0)).Color(0x1FC3E8, LACQUER));

    /// <summary>
    /// The roller ends at x .46 and the handle starts at .44, an overlap that keeps them joined.
    /// </summary>
    Toy RollingPin() => new(
        Cylinder(.19f, .92f, .05f).Turn(z: 90).Color(0xE8AE6A, SATIN),
        (Tube((.44f, 0, 0, .06f), (.56f, 0, 0, .07f), (.74f, 0, 0, .09f)).Color(0xE8202E, LACQUER)).Mirror()) { size = 1.05f };

    /// <summary>
    /// The crumb is .12 deep against .1 for the crust, so it shows on both faces of each slice.
    /// </summary>
    Toy Toaster() => new(
        Box(.92f, .58f, .5f, .15f).Color(0x45D0C0, LACQUER),
        Box(.64f, .3f, .1f, .05f).At(0, .32f, .1f).MirrorBack().Color(0xD98B3A, SATIN)
            + Box(.54f, .24f, .12f, .04f).At(0, .32f, .1f).MirrorBack().Color(0xFFE3B0, MATT),
        Box(.07f, .07f, .22f, .03f).At(.49f, .08f).Color(0x33283D),
        Coin(.08f, .06f, .02f).At(.24f, -.08f, .26f).Color(WHITE),
        Box(.78f, .08f, .42f, .03f).At(0, -.29f).Color(0x33283D)) { size = .98f };

    /// <summary>
    /// Paint picks the colour by height: below y .22 the jar looks full, above it empty.
    /// </summary>
    Toy Blender() => new(
        Turned(.04f, (.32f, -.62f), (.24f, -.2f)).Color(0x2449A8, LACQUER),
        Turned(.02f, (.2f, -.2f), (.33f, .42f)).Paint(p => p.Y > .22f ? 0xD6F5FF : 0xFF5C9E, LACQUER),
        Turned(.03f, (.34f, .42f), (.28f, .52f), (.1f, .54f), (.1f, .62f)).Color(0x2449A8, LACQUER),
        Tube(.045f, (.26f, .32f, 0), (.48f, .28f, 0), (.42f, -.02f, 0), (.22f, -.06f, 0)).Color(0x2449A8),
        Coin(.085f, .08f, .02f).At(0, -.42f, .27f).Color(0xFFD21F)) { size = 1.02f };

    Toy PepperMill() => new(
        Lathe((0, -.7f), (.26f, -.7f), (.26f, -.62f), (.15f, -.3f), (.14f, 0), (.22f, .16f), (.22f, .24f), (0, .24f))
            .Color(0x8A3E1A, LACQUER),
        Lathe((0, .24f), (.2f, .26f), (.24f, .42f), (.14f, .58f), (0, .6f)).Color(0x8A3E1A, LACQUER),
        Cylinder(.19f, .06f, .01f).At(0, .25f).Color(STEEL, LACQUER),
        Ball(.075f).At(0, .66f).Color(STEEL, LACQUER)) { size = 1.02f };
}
