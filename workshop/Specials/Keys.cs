namespace Tumblebox.Workshop;

/// <summary>Keys for the chests of the board and of the teams. Each has a bow of its own, as its lock has.</summary>
static class Keys
{
    public static Toy ChestKeyS() => new(Key(Outline.Circle(.3f), 0xC9D4E6, RED)) { size = 1.05f, leans = true };
    public static Toy ChestKeyL1() => new(Key(Outline.Star(5, .4f, .26f), GOLD, 0x2C86F5)) { size = 1.05f, leans = true };
    public static Toy ChestKeyL2() => new(Key(heart, GOLD, 0xF0343F)) { size = 1.05f, leans = true };
    public static Toy ChestKeyL3() => new(Key(Outline.Polar(a => .28f + .06f * Cos(a * 4), 40), GOLD, 0x35C94A)) { size = 1.05f, leans = true };
    public static Toy TeamChestKeyBronze() => new(Key(shield, 0xD98A3A, 0x16BFB0)) { size = 1.05f, leans = true };
    public static Toy TeamChestKey() => new(Key(shield, 0xFFC21A, 0x9249EA)) { size = 1.05f, leans = true };

    public static Outline heart { get; } = Outline.Smooth((0, -.36f), (0, -.36f), (.3f, -.06f), (.36f, .14f), (.22f, .3f), (.06f, .26f), (0, .17f), (0, .17f),
        (-.06f, .26f), (-.22f, .3f), (-.36f, .14f), (-.3f, -.06f));

    public static Outline shield { get; } = Outline.Smooth((0, -.38f), (0, -.38f), (.24f, -.18f), (.32f, .06f), (.32f, .3f), (.32f, .3f), (0, .34f),
        (-.32f, .3f), (-.32f, .3f), (-.32f, .06f), (-.24f, -.18f));

    /// <summary>The bow on top, with a gem in it; about one and a half units long.</summary>
    public static Part Key(Outline bow, int metal, int gem) =>
        Prism(bow, .24f, .08f).At(0, .46f).Color(metal, LACQUER)
        + Puff(bow, .36f).Scale(.56f, .56f, 1).At(0, .46f).Color(gem, LACQUER)
        + (Cylinder(.085f, .92f, .03f).At(0, -.28f) + Cylinder(.14f, .1f, .03f).At(0, .12f)
            + Box(.24f, .13f, .16f, .03f).At(.14f, -.62f) + Box(.18f, .13f, .16f, .03f).At(.12f, -.4f)).Color(metal, LACQUER);
}
