namespace Tumblebox.Workshop;

/// <summary>Specials that do the player a favour when they are collected.</summary>
static class Helpers
{
    public static Figure bolt { get; } =
        Figure.Fill(Outline.Polygon((.1f, .7f), (-.42f, -.1f), (-.06f, -.08f), (-.2f, -.7f), (.42f, .18f), (.06f, .14f), (.3f, .7f)));

    public static Toy Clock() => new(
        Coin(.52f, .34f, .08f).Color(BLUE, LACQUER), Coin(.4f, .36f, .02f).Color(WHITE),
        Part.Repeat(4, i => Box(.06f, .11f, .04f, .015f).At(0, .3f, .18f).Turn(z: i * 90)).Color(BLUE),
        Tube(.035f, (0, .22f, .2f), (0, 0, .2f), (.15f, -.08f, .2f)).Color(BLACK),
        (Ball(.2f, .14f, .17f).Turn(z: -35).At(.34f, .52f).Color(GOLD, LACQUER)
            + Tube(.06f, (.28f, -.4f, 0), (.42f, -.6f, 0)).Color(GOLD)).Mirror(),
        Tube(.05f, (0, .5f, 0), (0, .7f, 0)).Color(GOLD) + Ball(.08f, .06f, .08f).At(0, .72f).Color(GOLD));

    public static Toy LightningBolt() => new(
        Plate(bolt, .26f, .08f).Color(0xFFD81F, LACQUER), Plate(bolt.Grow(-.1f), .32f, .03f).Color(0xFFF6AE, LACQUER),
        Plate(bolt.Grow(.07f), .16f, .06f).Color(0xFF8A14, LACQUER)) { size = 1.05f, view = (8, -14) };

    public static Toy FanCharger() => new(
        Ring(.52f, .075f).Color(WHITE, LACQUER),
        Puff(Outline.Smooth((.04f, .02f), (.2f, -.06f), (.42f, .06f), (.42f, .3f), (.2f, .34f), (.05f, .16f)), .15f).AroundClock(4).Color(0x16C7E8,
            LACQUER),
        Coin(.15f, .26f).Color(0xFFD029, LACQUER),
        Cylinder(.09f, .24f).At(0, -.64f).Color(WHITE) + Cylinder(.32f, .12f).At(0, -.78f).Color(0x16C7E8, LACQUER));

    public static Toy Enlarger() => Sizer(0x35C94A, 0xE9FF8A, inwards: false);

    public static Toy Shrinker() => Sizer(0x9249EA, 0xFFC4F2, inwards: true);

    static Toy Sizer(int color, int ball, bool inwards) => new(
        Ball(inwards ? .17f : .26f).Color(ball, LACQUER),
        Ring(.3f, .05f).Color(WHITE, LACQUER),
        (Prism(Outline.Smooth((-.25f, 0), (-.25f, 0), (.25f, 0), (.25f, 0), (0, .3f), (0, .3f)), .24f, .06f).Turn(z: inwards ? 180 : 0).At(0,
            inwards ? .58f : .36f)
            + Box(.17f, .2f, .2f, .04f).At(0, inwards ? .66f : .32f)).AroundClock(4, 45).Color(color, LACQUER)) { view = (10, -16) };

    public static Toy GoldCoin() => new(
        Coin(.52f, .2f, .05f).Color(0xFFC21A, LACQUER), Ring(.45f, .06f).Scale(1, 1, 2.1f).Color(0xFFDB52, LACQUER),
        Puff(Outline.Star(5, .29f, .15f), .12f).At(0, 0, .1f).MirrorBack().Color(0xFFF0A0, LACQUER)) { size = .85f, view = (8, -18) };

    public static Toy Pearl() => new(
        (Prism(Outline.Polar(a => .5f + .04f * Cos(a * 9), 54), .3f, .14f).Scale(1, .85f, 1).Turn(x: 90)
            .Warp(p => p with { Y = p.Y + .35f * (p.X * p.X + p.Z * p.Z) }).At(0, -.26f)
            + Prism(Outline.Polar(a => .5f + .04f * Cos(a * 9), 54), .2f, .09f).Scale(1, .85f, 1).Turn(x: -18).At(0, .2f, -.42f)).Color(0x18B7C9,
                LACQUER),
        Prism(Outline.Polar(a => .41f + .03f * Cos(a * 9), 54), .08f, .03f).Scale(1, .85f, 1).Turn(x: -18).At(0, .2f, -.32f).Color(0x9DF3EE, LACQUER),
        Ball(.3f).At(0, .06f, .06f).Color(0xFFF4FA, LACQUER)) { view = (14, 0) };

    public static Toy DecorationEventItem() => new(
        Cone(.34f, .42f, .62f, .04f).At(0, -.1f).Color(SILVER, LACQUER), Ring(.41f, .045f).Turn(x: 90).At(0, .2f).Color(WHITE, LACQUER),
        Cylinder(.38f, .06f).At(0, .2f).Color(0xFF4FB4, LACQUER),
        // Those behind begin below the rim, or they would look over it.
        Part.Repeat(8, i => Tube((0, .22f, .39f, .1f), (0, .08f - i % 2 * .14f, .42f, .1f), (0, -.02f - i % 2 * .16f, .42f, .12f)).Turn(y: -66
            + i % 4 * 44 + i / 4 * 180).At(0, i / 4 * -.07f)).Color(0xFF4FB4, LACQUER),
        // Spilt on its bottom, too: on its head in the heap it would be any grey tub.
        Loft(Outline.Polar(a => 1 + .2f * Cos(5 * a), 40), (.24f, -.43f), (.24f, -.39f)).Color(0xFF4FB4, LACQUER),
        Tube(.035f, (-.42f, .2f, 0), (-.34f, .56f, 0), (0, .7f, 0), (.34f, .56f, 0), (.42f, .2f, 0)).Color(SLATE)) { view = (20, -14) };

    /// <summary>Belongs to a live event and counts like an ordinary toy, but never turns up by chance.</summary>
    public static Toy GoldBar() => new(
        Loft(Outline.Rectangle(1.1f, .5f, .05f), (1, -.2f), (1, -.2f), (.84f, .2f), (.84f, .2f)).Color(0xFFC21A, LACQUER),
        Puff(Outline.Star(5, .16f, .08f), .06f).Turn(x: -90).At(0, .2f).Color(0xFFF0A0, LACQUER)) { pose = (40, -25), size = .95f };

    public static Toy Broom() => new(
        Tube(.055f, (0, .95f, 0), (0, -.1f, 0)).Color(0x2C86F5, LACQUER),
        Box(.7f, .16f, .24f, .06f).At(0, -.14f).Color(RED, LACQUER),
        Part.Repeat(7, i => Box(.115f, .34f, .22f, .04f).Turn(z: (i - 3) * 3).At((i - 3) * .105f, -.38f)).Color(0xFFD45E, SATIN));
}
