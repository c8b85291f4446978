namespace Tumblebox.Workshop;

/// <summary>Everything that goes off: paint bombs, dynamite and what falls from the sky.</summary>
static class Explosives
{
    static readonly (string name, int color)[] PAINTS =
        [("Blue", 0x0091E5), ("Green", 0x12D836), ("Orange", 0xF98D01), ("Pink", 0xF646B4), ("Purple", 0x984CEC), ("Yellow", 0xF5DD3B), ("Multi", 0)];

    static readonly (string name, int knots)[] FUSES = [("Short", 1), ("Medium", 2), ("Long", 3)];

    public static IEnumerable<Special> bombs =>
        from paint in PAINTS
        from fuse in FUSES
        select new Special($"bomb{paint.name}{fuse.name}", "colorBomb", Bomb(paint.color, fuse.knots));

    /// <summary>A black bomb dipped in paint. The knots in its fuse tell how long it burns.</summary>
    static Toy Bomb(int paint, int knots)
    {
        int Paint(Vector3 p) => paint != 0 ? paint : PAINTS[(int)((Atan2(p.X, p.Z) / Tau + 1) * 12) % 6].color;
        bool IsWet(Vector3 p) => p.Y < .1f + .1f * Sin(Atan2(p.X, p.Z) * 5);
        var height = .3f + knots * .14f;
        return new(
            Ball(.5f).Paint(p => IsWet(p) ? Paint(p) : BLACK, LACQUER),
            Cylinder(.2f, .16f, .03f).At(0, .5f).Color(SILVER, LACQUER),
            Tube(.06f, (0, .5f, 0), (.02f, .5f + height * .5f, 0), (.1f, .5f + height, 0)).Color(TAN, MATT),
            Part.Repeat(knots, i => Ring(.08f, .045f).Turn(x: 90).At(.012f + i * .03f, .68f + i * .14f).Color(paint == 0 ? WHITE : paint)),
            Puff(Outline.Star(6, .2f, .09f), .2f).At(.11f, .54f + height).Color(0xFFB01A, LACQUER)
                + Puff(Outline.Star(6, .11f, .05f), .26f).At(.11f, .54f + height).Color(0xFFF3A0, LACQUER)) { view = (10, 0) };
    }

    public static Toy Dynamite() => new(
        Part.Repeat(3, i => (Cylinder(.17f, .95f, .04f).Color(RED, LACQUER) + Cylinder(.1f, 1, .02f).Color(0xFFC9A0))
            .At(i == 1 ? 0 : (i - 1) * .18f, 0, i == 1 ? .17f : -.12f)),
        (Cylinder(.37f, .13f, .03f).At(0, .17f) + Cylinder(.37f, .13f, .03f).At(0, -.2f)).Scale(1, 1, .92f).Color(BLACK, SATIN),
        Tube(.045f, (0, .48f, .1f), (.04f, .66f, .1f), (.2f, .74f, .06f), (.26f, .88f, 0)).Color(WHITE, MATT),
        Puff(Outline.Star(6, .16f, .07f), .18f).At(.27f, .94f).Color(GOLD, LACQUER));

    public static Toy Detonator() => new(
        Box(.9f, .56f, .6f, .07f).At(0, -.26f).Color(RED, LACQUER),
        Box(.96f, .12f, .66f, .04f).At(0, .02f).Color(0xB01E2C),
        Cylinder(.07f, .6f, .02f).At(0, .3f).Color(SILVER, LACQUER),
        Tube(.095f, (-.36f, .6f, 0), (.36f, .6f, 0)).Color(BLACK, SATIN),
        Puff(Outline.Star(7, .24f, .13f), .1f).At(0, -.28f, .31f).Color(YELLOW, LACQUER)) { size = .98f };

    public static Toy Meteor()
    {
        Part Crater(float x, float y, float size) => (Ring(.14f, .045f).Color(0x7A3F58, SATIN) + Ball(.13f, .13f, .03f).Color(0x54283F, MATT))
            .Scale(size).At(0, 0, .42f).Turn(x: y, y: x);
        return new(
            Ball(.44f, .42f, .42f).Color(0xA45C74, SATIN), Crater(-14, 24, 1.35f), Crater(26, -24, .75f), Crater(100, 0, 1), Crater(180, 20, 1.1f),
                Crater(-110, 10, 1),
            Tube((0, -.08f, -.06f, .5f), (.05f, .3f, -.08f, .4f), (.2f, .66f, -.06f, .2f), (.38f, .98f, 0, .04f)).Scale(1, 1, .78f)
                .Blend(p => Mix(0xFF3D14, 0xFFB81E, p.Y * 1.2f), LACQUER),
            Tube((-.3f, .06f, 0, .18f), (-.3f, .4f, 0, .12f), (-.2f, .7f, 0, .03f)).Color(0xFF8A14, LACQUER),
            Tube((.38f, .02f, 0, .14f), (.46f, .28f, 0, .09f), (.58f, .5f, 0, .03f)).Color(0xFF8A14, LACQUER)) { view = (6, 0) };
    }

    public static Toy CometShower()
    {
        Part Comet(float size) => (Ball(.26f).Color(0x35D6FF, LACQUER)
            + Lathe((0, -.24f), (.25f, -.08f), (.22f, .12f), (.1f, .5f), (0, .72f)).At(0, .03f, -.05f).Blend(p => Mix(0x59A8FF, WHITE, p.Y * 1.6f),
                LACQUER)
            + Puff(Outline.Star(5, .15f, .07f), .1f).At(0, 0, .25f).Color(WHITE, LACQUER)).Scale(size);
        return new(Comet(1.1f).At(0, -.22f, .08f), Comet(.85f).At(.42f, .14f), Comet(.85f).At(-.42f, .06f)) { view = (8, 0) };
    }

    public static Toy Laser() => new(
        Tube((-.5f, .16f, 0, .14f), (-.1f, .18f, 0, .24f), (.25f, .18f, 0, .17f), (.45f, .18f, 0, .09f)).Color(0x25D0C0, LACQUER),
        Part.Repeat(3, i => Ring(.17f - i * .035f, .045f).Turn(y: 90).At(.3f + i * .14f, .18f).Color(MAGENTA, LACQUER)),
        Ball(.13f).At(.72f, .18f).Color(0xFF3B6B, LACQUER),
        Box(.22f, .52f, .18f, .06f).Turn(z: 14).At(-.3f, -.2f).Color(WHITE),
        Tube(.04f, (-.16f, -.02f, 0), (0, -.16f, 0), (-.22f, -.24f, 0)).Color(MAGENTA),
        Prism(Outline.Smooth((-.42f, .3f), (-.42f, .3f), (-.1f, .38f), (-.34f, .62f), (-.34f, .62f)), .1f).Color(MAGENTA, LACQUER));
}
