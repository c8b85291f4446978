using static Tumblebox.Workshop.ScreenPictures;

namespace Tumblebox.Workshop;

/// <summary>What home wears through the year: what the level's number lies on, and what lies on the play button's edge.</summary>
static class Seasons
{
    static readonly int[] SPRINKLES = [0xFFD029, 0x4C9DFF, 0x35C94A, 0x9249EA, 0xFF8A1C];

    public static IEnumerable<(string name, Func<Texture> draw)> pictures =>
    [
        ("Seasons/heart.png", () => Show(Heart(), 260, 0, detail: 1.2f)), ("Seasons/icing.png", () => Show(Icing(), 640, 0)),
        ("Seasons/egg.png", () => Show(Egg(), 260, 0, detail: 1.2f)), ("Seasons/grass.png", () => Show(Grass(), 640, 6)),
        ("Seasons/sun.png", () => Show(Sun(), 270, 0, detail: 1.2f)), ("Seasons/sand.png", () => Show(Sand(), 640, 6)),
        ("Seasons/lifebuoy.png", () => Show(Lifebuoy(), 260, 0, detail: 1.2f)), ("Seasons/waves.png", () => Show(Waves(), 640, 0)),
        ("Seasons/pumpkin.png", () => Show(Pumpkin(), 270, 0, detail: 1.2f)), ("Seasons/slime.png", () => Show(Slime(), 640, 0)),
    ];

    static Part Heart() => Trinkets.Heart(0xFF4F8F);

    static Part Egg() => Ball(.9f, 1.08f, .9f).Coarse(2).Paint(p => Abs(p.Y - .62f) < .12f ? 0xFFF3C4 : Abs(p.Y + .72f) < .12f ? 0xFFF3C4 : 0x9A6BF0, LACQUER)
        + Part.Repeat(9, i => Ball(.1f, .1f, .04f).At(0, .86f, .62f).Turn(y: i * 40 - 160)).Color(0xFFD029, LACQUER);

    static Part Sun() => Part.Repeat(12, i => Cone(.2f, .04f, .4f, .03f).At(0, 1.08f).Turn(z: i * 30)).Color(0xFF9A1F, LACQUER)
        + Ball(.94f, .94f, .5f).Coarse(1.6f).Color(0xFFC62E, LACQUER);

    static Part Lifebuoy() => Coin(.86f, .1f).At(0, 0, -.1f).Color(0x2C86F5, SATIN)
        + Ring(.94f, .2f).Paint(p => Floor((Atan2(p.Y, p.X) / PI + 1.125f) * 4) % 2 == 0 ? 0xF03A4E : WHITE, LACQUER);

    static Part Pumpkin() => Scenery.Stand("pumpkin", 2.2f, 0, 0, 0, 0);

    /// <summary>A soft ridge from end to end, 5 wide, and higher here than there.</summary>
    static Part Ridge(float thick, int color, float gloss) => Tube((-2.5f, -.06f, 0, thick * .6f), (-1.7f, 0, 0, thick), (-.8f, .05f, 0, thick * 1.1f),
        (.2f, .01f, 0, thick), (1.1f, .06f, 0, thick * 1.12f), (1.9f, 0, 0, thick), (2.5f, -.06f, 0, thick * .6f)).Color(color, gloss);

    static Part Drips(int color) => Part.Repeat(11, i => Tube(.17f, ((i - 5) * .43f, 0, .16f), ((i - 5) * .43f, -.26f - i * 7 % 5 * .08f, .16f))).Color(color, LACQUER);

    static Part Icing() => Ridge(.38f, 0xFF7DB8, LACQUER) + Drips(0xFF7DB8)
        + Part.Repeat(26, i => Tube(.03f, (-.05f, 0, 0), (.05f, 0, 0)).Turn(z: i * 53).At((i - 12.5f) * .17f, i * 5 % 7 * .07f - .14f, .42f).Color(SPRINKLES[i % SPRINKLES.Length], LACQUER));

    static Part Grass() => Ridge(.28f, 0x49B93C, SATIN)
        + Part.Repeat(64, i => Cone(.07f, .01f, .34f + i * 7 % 5 * .05f, .01f).Turn(z: i * 11 % 5 * 9 - 18).At((i - 31.5f) * .077f, .2f, i % 3 * .08f)
            .Color(i % 2 == 0 ? 0x6FD552 : 0x3FAE38, SATIN))
        + Part.Repeat(5, i => Scenery.Stand("daisy", .56f, (i - 2) * .98f, .02f, .26f, 0));

    static Part Sand() => Ridge(.38f, 0xFFDD92, SATIN)
        + Part.Repeat(5, i => Scenery.Stand(i % 2 == 0 ? "seashell" : "star", .52f, (i - 2) * .94f, .02f, .4f, 0));

    /// <summary>They roll to the right, each with its foam before it.</summary>
    static Part Waves() => Ridge(.3f, 0x2C86F5, LACQUER)
        + Part.Repeat(8, i => (Ball(.4f, .25f, .3f).Turn(z: 24).Color(i % 2 == 0 ? 0x3FA6FF : 0x6CC4FF, LACQUER)
            + Part.Repeat(5, k => Ball(.12f - k * .012f).At(.3f - k * .14f, .24f - k * .045f, .2f)).Color(WHITE, SATIN)).At((i - 3.5f) * .62f, .12f, .08f));

    static Part Slime() => Ridge(.36f, 0x7B3BE8, LACQUER) + Drips(0x7B3BE8)
        + Part.Repeat(9, i => Ball(.06f + i % 3 * .025f).At((i - 4) * .52f, .12f + i % 2 * .1f, .34f).Color(0xA873FF, LACQUER));
}
