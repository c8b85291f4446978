/*
 * Models food and drink, one toy per method, from primitives, lathed profiles, lofted outlines and
 * carved clay. Seeds, fries and fillings are placed by formulas on a loop index, while stripes and
 * waves are painted by testing a point's position. No method depends on another or keeps state, so
 * each call starts afresh. Clay shapes are combined first and then fired, before they are turned,
 * warped or coloured.
 */
namespace Tumblebox.Workshop;

sealed class Meals : Family
{
    public override string tag => "meals";

    /// <summary>
    /// Layers are stacked by y and overlap slightly, so no gaps show. The cheese is laid flat
    /// before its 20 degree spin, and its corners reach about .55, past the .47 patty. Seeds move
    /// outward from .1 to .352 and then turn 137.5 degrees per step about the axis, which scatters
    /// them.
    /// </summary>
    Toy Burger() => new(
        Lathe((0, -.36f), (.36f, -.36f), (.46f, -.28f), (.44f, -.17f), (0, -.17f)).Color(0xE59A42, SATIN),
        Cylinder(.47f, .17f, .07f).At(0, -.09f).Color(0x7A3F22, SATIN),
        Box(.78f, .78f, .05f, .02f).Turn(x: 90).Turn(y: 20).At(0, .015f).Color(YELLOW),
        Loft(Outline.Polar(a => .52f + .035f * Sin(9 * a), 40), (.9f, .02f), (1, .06f), (.9f, .1f)).Color(LIME, SATIN),
        Cylinder(.43f, .08f, .03f).At(0, .11f).Color(RED),
        Lathe((0, .13f), (.44f, .13f), (.5f, .2f), (.42f, .38f), (.22f, .48f), (0, .5f)).Color(0xEDA650, SATIN),
        Part.Repeat(10, i => Ball(.035f, .02f, .025f).At(.1f + .028f * i, .5f - .0014f * i * i - .012f * i, 0).Turn(y: i * 137.5f))
            .Color(CREAM, SATIN));

    Toy Pizza()
    {
        // Crust and cheese share this outline, so a change here reshapes both.
        var slice = Outline.Smooth((0, -.72f), (0, -.72f), (.46f, .34f), (.46f, .34f), (0, .42f), (-.46f, .34f), (-.46f, .34f));
        // Depth grows towards the viewer: the crust's face is at z .1, the cheese reaches .13 and
        // the pepperoni .17. Lowering a topping's z can bury it.
        return new(
            Prism(slice, .2f, .05f).Color(0xE09A45, SATIN),
            Prism(slice, .08f, .03f).Scale(.88f, .9f, 1).At(0, -.01f, .09f).Color(0xFFC933),
            Tube(.13f, (-.46f, .36f, .02f), (0, .46f, .02f), (.46f, .36f, .02f)).Color(0xC9772B, SATIN),
            Part.Group(new[] { (-.18f, .18f), (.18f, .14f), (0, -.14f) }.Select(p => Coin(.125f, .06f, .02f)
                .At(p.Item1, p.Item2, .14f))).Color(0xDB2B2B),
            Ball(.06f, .06f, .03f).At(.01f, .3f, .14f).Color(0x3D8F2E) + Ball(.05f, .05f, .03f).At(.05f, -.36f, .14f).Color(0x3D8F2E));
    }

    /// <summary>
    /// The mustard zigzags through 11 points with z alternating between .06 and -.06. Its height is
    /// .19 in the middle and .23 at the ends, following the dip of the sausage.
    /// </summary>
    Toy HotDog() => new(
        Tube(.2f, (-.5f, -.04f, 0), (0, -.08f, 0), (.5f, -.04f, 0)).Scale(1, .9f, 1.3f).At(0, -.05f).Color(0xE8A95A, SATIN),
        Tube(.15f, (-.62f, .1f, 0), (0, .04f, 0), (.62f, .1f, 0)).Color(0xC8371F, LACQUER),
        Tube(.035f, [.. Enumerable.Range(0, 11).Select(i => (-.5f + i * .1f, .19f + .0016f * (i - 5) * (i - 5), i % 2 == 0
            ? .06f : -.06f))]).Color(0xFFD91F, LACQUER));

    /// <summary>
    /// Tilts run from 12.8 to -12.8 degrees and are applied before At, so each fry leans about its
    /// own centre. The term i * 5 % 3 cycles 0, 2, 1, giving heights .25, .39 and .32.
    /// </summary>
    Toy Fries() => new(
        Part.Repeat(9, i => Box(.11f, .75f, .11f, .02f).Turn(z: (4 - i) * 3.2f)
            .At(-.3f + i * .075f, .25f + .07f * (i * 5 % 3), i % 2 * .14f - .07f)).Color(0xFFCF3D, SATIN),
        Loft(Outline.Rectangle(.78f, .36f, .07f), (.78f, -.6f), (.78f, -.6f), (1, .12f), (1, .12f)).Color(0xE51F2C, LACQUER),
        Ball(.16f, .16f, .05f).At(0, -.22f, .16f).Color(YELLOW, LACQUER)) { size = 1.02f };

    Toy Taco()
    {
        var half = Outline.Smooth((-.6f, -.3f), (-.6f, -.3f), (.6f, -.3f), (.6f, -.3f), (.52f, .02f), (.3f, .24f), (0, .32f),
            (-.3f, .24f), (-.52f, .02f));
        // One shell half is tilted, pushed to z .17 and then mirrored, so the two halves lean
        // opposite ways. The filling follows a sine arch, from about .10 at the ends to .26 near
        // the middle.
        return new(
            Prism(half, .08f, .03f).Turn(x: 12).At(0, 0, .17f).MirrorBack().Color(0xF2B541, SATIN),
            Tube(.14f, (-.5f, -.2f, 0), (0, -.22f, 0), (.5f, -.2f, 0)).Color(0x7A3F22, MATT),
            Part.Repeat(8, i => Ball(.12f, .1f, .1f).At(-.46f + i * .13f, .06f + .2f * Sin((i + .5f) * PI / 8), i % 2 * .08f - .04f)
                .Color(new[] { 0x6ECB2F, 0xE8262E, 0x6ECB2F, 0xFFE58A }[i % 4])));
    }

    /// <summary>
    /// The topping droops with the square of x, about .05 at its ends. The pale stripes are narrow
    /// because a sine exceeds .72 for only about a quarter of its wave.
    /// </summary>
    Toy Sushi() => new(
        Clay.Box(0, -.12f, 0, .95f, .34f, .46f, .15f).Fire(.9f).Color(0xFFFCF2, MATT),
        Clay.Box(0, .12f, 0, 1.08f, .2f, .5f, .09f).Fire(.9f).Warp(p => p with { Y = p.Y - .18f * p.X * p.X })
            .Paint(p => Sin(p.X * 15 + p.Z * 7) > .72f ? 0xFFD2BC : 0xFF6A3A, LACQUER),
        Box(.2f, .5f, .56f, .04f).At(0, -.04f).Color(0x1E3D32));

    Toy FriedEgg() => new(
        Loft(Outline.Polar(a => .5f + .06f * Sin(3 * a) + .035f * Sin(5 * a + 1), 32), (.9f, -.07f), (1, -.03f), (.85f, .05f),
            (.4f, .08f)).Turn(x: 90).Color(0xFFFEF8, LACQUER),
        Ball(.23f, .23f, .15f).At(.05f, .02f, .07f).Color(0xFFB20F, LACQUER),
        Ball(.21f, .21f, .08f).At(.05f, .02f, -.07f).Color(0xFFDF8A));

    /// <summary>
    /// The holes use coordinates from before the turn: the slab's z becomes its height, so a ball
    /// at z .3 bites into the top face at .28.
    /// </summary>
    Toy Cheese() => new(
        (Clay.Slab(Figure.Fill(Outline.Polygon((-.62f, 0), (.5f, -.42f), (.5f, .42f))), .56f, .05f)
            - Clay.Ball(.2f, .02f, .3f, .15f) - Clay.Ball(.5f, .1f, .02f, .16f) - Clay.Ball(.42f, -.24f, .28f, .1f)
                - Clay.Ball(.02f, -.26f, -.02f, .12f)
            - Clay.Ball(.05f, .24f, .06f, .12f) - Clay.Ball(.5f, -.2f, -.14f, .1f) - Clay.Ball(.25f, 0, -.3f, .15f)).Fire(1.3f)
                .Turn(x: -90).Color(0xFFC21A, SATIN)) { size = .95f };

    Toy Drumstick() => new(
        Lathe((0, -.5f), (.2f, -.48f), (.36f, -.2f), (.3f, .12f), (.14f, .36f), (.09f, .46f), (0, .48f)).Color(0xC2691F),
        Tube(.075f, (0, .3f, 0), (0, .78f, 0)).Color(0xFFF5E3),
        Ball(.11f).At(.08f, .84f).Mirror().Color(0xFFF5E3)) { size = 1.02f };

    Toy Ketchup() => new(
        Lathe((0, -.6f), (.27f, -.6f), (.3f, -.5f), (.3f, .1f), (.24f, .32f), (.16f, .4f), (0, .4f)).Color(0xD8171F, LACQUER),
        Turned(.02f, (.18f, .36f), (.16f, .52f), (.06f, .56f), (.03f, .82f)).Color(WHITE),
        Cylinder(.31f, .36f, .02f).At(0, -.18f).Color(0xFFF3DC),
        Ball(.13f, .13f, .05f).At(0, -.18f, .3f).MirrorBack().Color(0xD8171F),
        Ball(.05f, .03f, .04f).At(0, -.05f, .33f).MirrorBack().Color(GREEN)) { size = 1.02f };

    /// <summary>
    /// Sin(6 * angle) changes sign every 30 degrees, which gives six blue and six white stripes.
    /// </summary>
    Toy Soda() => new(
        Turned(.04f, (.28f, -.6f), (.38f, .32f)).Paint(p => Sin(6 * Atan2(p.X, p.Z)) > 0 ? 0x1F6FF2 : WHITE),
        Turned(.03f, (.42f, .3f), (.4f, .42f)).Color(0xF4FBFF, LACQUER),
        Tube(.045f, (.05f, .3f, 0), (.08f, .75f, 0), (.12f, .88f, 0), (.34f, .98f, 0)).Color(0xFF3D6E, LACQUER)) { size = 1.02f };

    Toy Milk() => new(
        Box(.56f, .78f, .56f, .04f).At(0, -.2f).Paint(p => p.Y < -.28f + .07f * Sin(p.X * 11 + p.Z * 11) ? 0x2FA2F2 : WHITE),
        Prism(Outline.Polygon((-.28f, .16f), (.28f, .16f), (.03f, .46f), (-.03f, .46f)), .56f, .03f).Turn(y: 90).Color(0x2FA2F2),
        Box(.56f, .16f, .06f, .02f).At(0, .52f).Color(WHITE));

    /// <summary>
    /// Dividing .41 by the larger of |cos| and |sin| traces a square: .41 at a side's middle, about
    /// .58 at a corner. Kernels form tiers of one, four and six.
    /// </summary>
    Toy Popcorn() => new(
        Loft(Outline.Polar(a => .41f / Max(Abs(Cos(a)), Abs(Sin(a))), 40), (.72f, -.55f), (.72f, -.55f), (1, .16f), (1, .16f))
            .Paint(p => Sin(10 * Atan2(p.X, p.Z)) > 0 ? 0xE8202E : WHITE, SATIN),
        Part.Repeat(11, i => Ball(.15f, .13f, .15f).At(i == 0 ? 0 : i < 5 ? .18f : .33f, i == 0 ? .4f : i < 5 ? .32f : .2f, 0)
            .Turn(y: i * 137.5f)).Color(0xFFEFB5, MATT));

    /// <summary>
    /// Six points 60 degrees apart at radius .2 form the hexagonal label, starting at (.2, 0).
    /// </summary>
    Toy Honey() => new(
        Lathe((0, -.45f), (.3f, -.45f), (.42f, -.32f), (.44f, 0), (.36f, .22f), (.3f, .28f), (0, .28f)).Color(0xF79A0E, LACQUER),
        Cylinder(.34f, .16f, .04f).At(0, .33f).Color(0xFFF0C9, SATIN),
        Tube(.05f, (.1f, .3f, 0), (.3f, .85f, 0)).Color(BROWN, MATT),
        Plate(Figure.Fill(Outline.Polygon([.. Enumerable.Range(0, 6)
            .Select(i => (.2f * Cos(i * PI / 3), .2f * Sin(i * PI / 3)))])), .1f, .02f).At(0, -.08f, .4f).MirrorBack().Color(0xFFE25A));
}
