/*
 * Builds sweets from solids whose stripes, waves and icing come from sine functions of position or
 * angle. Where a pattern runs round an axis, the angle has a whole factor, so it closes where
 * Atan2 jumps from 180 to -180 degrees. Repeated pieces get their place from the index in
 * Part.Repeat, and soft bodies are joined as Clay before Fire makes a part that can be coloured.
 * The finished toys reach ToyShop through the toys of the base class.
 */
namespace Tumblebox.Workshop;

sealed class Sweets : Family
{
    public override string tag => "sweets";

    /// <summary>Drawn aslant, as it lies in the first level.</summary>
    Toy Candy() => new((
        Ball(.34f, .23f, .23f).Paint(p => Sin(p.X * 14 + 2 * Atan2(p.Y, p.Z)) > 0 ? 0xFF4FA0 : WHITE, LACQUER)
        + Loft(Outline.Polar(a => 1 + .16f * Cos(8 * a), 32), (.05f, 0), (.09f, .1f), (.21f, .3f), (.16f, .31f)).Turn(z: -90)
            .At(.27f, 0).Mirror().Color(0xFF4FA0, LACQUER)).Turn(z: 45));

    /// <summary>
    /// The sign of the sine splits the disc into two arms of each colour. The radius shifts the
    /// angle by 5.5 radians per unit, so over the .46 of the disc an arm winds through about 145
    /// degrees.
    /// </summary>
    Toy Lollipop() => new(
        Coin(.46f, .2f, .09f).Paint(p => Sin(Atan2(p.Y, p.X) * 2 + new Vector2(p.X, p.Y).Length() * 11) > 0 ? 0xFFD93B : 0xFF3D6E, LACQUER),
        Tube(.05f, (0, -.4f, 0), (0, -1.1f, 0)).Color(WHITE, SATIN)) { size = 1.05f };

    /// <summary>
    /// Below y .1 the stripes count along the height, above it mostly along x to follow the hook.
    /// On the shaft's axis at x -.22 the two formulas give .1 and about .08 at the change, so the
    /// stripes run on nearly unbroken. The Atan2 term slants them round the shaft.
    /// </summary>
    Toy CandyCane() => new(
        Tube(.115f, (-.22f, -.72f, 0), (-.22f, -.3f, 0), (-.22f, .1f, 0), (-.16f, .38f, 0), (.06f, .5f, 0), (.27f, .38f, 0), (.32f, .16f, 0))
            .Paint(p => Sin((p.Y < .1f ? p.Y : p.Y * .3f + p.X * 1.6f + .4f) * 17 + Atan2(p.Z, p.X + .22f)) > 0 ? 0xE8202E : WHITE, LACQUER));

    /// <summary>
    /// The rings widen with the cone: at y -.55, -.31 and -.07 their radii are .15, .23 and .31,
    /// each .01 less than the cone's there.
    /// </summary>
    Toy IceCream() => new(
        Cone(.06f, .36f, .9f).At(0, -.4f).Color(0xE0A050, SATIN),
        Part.Repeat(3, i => Ring(.15f + i * .08f, .03f).Turn(x: 90).At(0, -.55f + i * .24f)).Color(0xC27C30, SATIN),
        Ball(.38f, .34f, .38f).At(0, .2f).Color(0xFFA9CF, SATIN),
        Part.Repeat(7, i => Ball(.12f, .09f, .1f).At(0, .07f, .31f).Turn(y: i * 360 / 7f)).Color(0xFFA9CF, SATIN),
        Ball(.28f, .26f, .28f).At(0, .53f).Color(0x9CF0D6, SATIN),
        Ball(.1f).At(.03f, .82f, .02f).Color(RED, LACQUER)) { size = 1.05f };

    Toy Popsicle() => new(
        Prism(Outline.Smooth((-.3f, -.4f), (-.3f, -.4f), (.3f, -.4f), (.3f, -.4f), (.3f, .3f), (.2f, .6f), (0, .68f), (-.2f, .6f),
            (-.3f, .3f)), .3f, .09f)
            .Paint(p => p.Y > .3f ? 0xFF4B5C : p.Y > -.05f ? 0xFFF1E2 : 0x2D8CFF, LACQUER),
        Tube(.055f, (0, -.35f, 0), (0, -.82f, 0)).Color(TAN, MATT));

    /// <summary>
    /// Three columns and two rows give six squares, doubled by MirrorBack. The wrapper, its hem and
    /// its band have depths of .2, .21 and .22, so that no two faces coincide.
    /// </summary>
    Toy Chocolate() => new(
        Box(.74f, 1.1f, .14f, .04f).Color(0x5A2E17),
        Part.Group(from x in Enumerable.Range(-1, 3) from y in new[] { .14f, .4f } select Box(.2f, .21f, .1f, .03f)
            .At(x * .235f, y, .08f)).MirrorBack().Color(0x71401F),
        Box(.8f, .6f, .2f, .03f).At(0, -.28f).Color(0xD4213D, LACQUER),
        Box(.84f, .14f, .21f, .03f).At(0, .02f).Color(0xF0E7D8, LACQUER),
        Box(.81f, .1f, .22f, .02f).At(0, -.3f).Color(GOLD, LACQUER));

    Toy GummyBear() => new(
        (Clay.Ball(0, -.2f, 0, .3f, .36f, .27f) + Clay.Ball(0, .32f, .02f, .26f)
            + Clay.Ball(.2f, .53f, 0, .1f).Mirror()
                + Clay.Rod((.2f, -.02f, .12f), (.22f, -.08f, .3f), .1f).Mirror()
                + Clay.Rod((.16f, -.5f, .05f), (.2f, -.52f, .26f), .13f).Mirror()
            + Clay.Ball(0, .27f, .25f, .11f)).Fire(.95f).Color(0x5FD62B, LACQUER)) { size = .95f };

    /// <summary>
    /// The lower shell is the upper one with y negated and the points in reverse, so both profiles
    /// run from bottom to top. The filling reaches .02 into each shell.
    /// </summary>
    Toy Macaron() => new(
        Lathe((0, .08f), (.46f, .08f), (.5f, .12f), (.46f, .26f), (.3f, .33f), (0, .35f)).Color(0xB97BEE, SATIN),
        Lathe((0, -.35f), (.3f, -.33f), (.46f, -.26f), (.5f, -.12f), (.46f, -.08f), (0, -.08f)).Color(0xB97BEE, SATIN),
        Cylinder(.44f, .2f, .08f).Color(0xFFF3D9, SATIN)) { size = .9f };

    /// <summary>
    /// The tuples hold x, y, z and radius. The blend factor grows with height, from about -.22 at
    /// the lowest point to 1.26 at the top, so Mix also gets values outside 0 to 1.
    /// </summary>
    Toy CottonCandy() => new(
        Part.Group(new[] { (0f, .6f, 0f, .3f), (.25f, .38f, .08f, .29f), (-.26f, .36f, .05f, .29f), (.05f, .34f, .27f, .27f),
            (-.03f, .36f, -.26f, .28f), (.12f, .12f, -.1f, .26f), (-.12f, .1f, .1f, .26f) }
            .Select(b => Ball(b.Item4).At(b.Item1, b.Item2, b.Item3))).Blend(p => Mix(0xFF9BD2, 0xA8D8FF, p.Y * 1.4f), MATT),
        Cone(.03f, .13f, .8f).At(0, -.4f).Color(WHITE, SATIN));

    Toy Pudding() => new(
        Loft(Outline.Polar(a => 1 + .035f * Cos(12 * a), 48), (.56f, -.32f), (.56f, -.32f), (.4f, .22f), (.4f, .22f)).Color(0xFFCF5C),
        Loft(Outline.Polar(a => 1 + .09f * Cos(6 * a), 36), (.44f, .08f), (.44f, .1f), (.42f, .24f), (.3f, .29f), (0, .3f))
            .Color(0x8A3D12, LACQUER),
        Ball(.1f).At(0, .36f).Color(RED, LACQUER),
        // The same from below, where it would be any yellow disc.
        Loft(Outline.Polar(a => 1 + .09f * Cos(6 * a), 36), (.42f, -.335f), (.42f, -.3f)).Color(0x8A3D12, LACQUER),
        Ball(.1f, .02f, .1f).At(0, -.335f).Color(RED, LACQUER)) { size = .95f };

    Toy GumballMachine()
    {
        // The modulus 6 in the colour index below must match the length of this array.
        int[] colors = [RED, YELLOW, GREEN, BLUE, 0xFF7AC0, ORANGE];
        // Whole division by 6 gives the row: six gumballs tilted 60 degrees down, six at 12 down
        // and four at 36 up, each row shifted by 30 degrees. The factor 5 walks backwards through
        // the colours, 0, 5, 4, 3, 2, 1, and the next row starts at 1. The gumballs reach .41 from
        // the centre and so show through the globe of .35.
        return new(
            Ball(.35f).At(0, .28f).Color(0xD9F4FF, LACQUER),
            Part.Repeat(16, i => Ball(.11f).At(0, 0, .3f).Turn(x: 60 - i / 6 * 48).Turn(y: i * 60 + i / 6 * 30).At(0, .28f)
                .Color(colors[(i * 5 + i / 6) % 6], LACQUER)),
            Turned(.03f, (.38f, -.62f), (.3f, -.1f)).Color(0xE2203A, LACQUER),
            Cylinder(.24f, .1f).At(0, .63f).Color(0xE2203A, LACQUER),
            Ball(.06f).At(0, .71f).Color(SILVER, LACQUER),
            Box(.24f, .2f, .1f, .03f).At(0, -.36f, .32f).Color(SILVER, LACQUER),
            Ball(.05f).At(0, -.34f, .39f).Color(BLACK));
    }

    /// <summary>
    /// Max lifts the back of the icing to a rim with seven waves between z -.02 and .08, so the
    /// dough shows behind it. A sprinkle is first turned about itself, then moved out, then turned
    /// by 137.5 degrees per index, which spreads the fourteen without visible rows.
    /// </summary>
    Toy Donut() => new(
        Ring(.42f, .23f).Color(0xE0A052, SATIN),
        Ring(.42f, .235f).Warp(p => p with { Z = Max(p.Z, .03f + .05f * Sin(7 * Atan2(p.Y, p.X))) }).At(0, 0, .015f)
            .Color(0xFF6FB4, LACQUER),
        Part.Repeat(14, i => Tube(.028f, (-.05f, 0, 0), (.05f, 0, 0)).Turn(z: i * 67).At(.42f + .1f * Sin(i * 5.1f), 0, .235f).Turn(z: i * 137.5f)
            .Color(new[] { WHITE, YELLOW, SKY, LIME }[i % 4])));

    Toy JellyBean() => new(
        Tube((-.36f, -.06f, 0, .25f), (0, .1f, 0, .27f), (.36f, -.06f, 0, .25f)).Color(0x19C6D8, LACQUER)) { size = .8f };
}
