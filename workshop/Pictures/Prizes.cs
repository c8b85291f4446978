using static Tumblebox.Workshop.ScreenPictures;
using static Tumblebox.Workshop.Trinkets;

namespace Tumblebox.Workshop;

/// <summary>What is opened over the whole screen: chests, each shut and open, gifts with a lid of their own, and trophies.</summary>
static class Prizes
{
    const int GOLD_METAL = 0xFFC21A, SILVER_METAL = 0xDCE6F6, BRONZE_METAL = 0xE08A4A;
    const int SIZE = 560;
    const float LEAN = 16, DETAIL = 1.3f;

    static readonly int[] METALS = [BRONZE_METAL, SILVER_METAL, GOLD_METAL];

    static readonly (string name, int color, int metal, Part sign)[] CHESTS =
    [
        ("star", 0xF0343F, GOLD_METAL, Star(0xFFF6DE).Scale(.46f)),
        ("level", 0x2C86F5, GOLD_METAL, Flag(0xF0343F).Scale(.34f).At(-.02f, 0)),
        ("team1", 0xA8622C, SILVER_METAL, Heart(0xFF6FB0).Scale(.42f)),
        ("team2", 0x3F9BF0, SILVER_METAL, Heart(0xFF6FB0).Scale(.42f)),
        ("team3", 0x9A3FE0, GOLD_METAL, Heart(0xFF6FB0).Scale(.42f)),
        ("tournament1", 0xA8622C, SILVER_METAL, Star(0xFFD84A).Scale(.46f)),
        ("tournament2", 0x3F9BF0, SILVER_METAL, Star(0xFFD84A).Scale(.46f)),
        ("tournament3", 0x9A3FE0, GOLD_METAL, Star(0xFFF6DE).Scale(.46f)),
        ("race", 0x1C4FB8, 0xFFFFFF, Buoy().Scale(.42f)),
        ("firstTry", 0x2FAE4E, GOLD_METAL, Crown().Scale(.36f)),
        .. Three("community", 0xE8467C, Button().Scale(.4f)),
        .. Three("christmas", 0xD92B3A, Tree().Scale(.42f)),
        .. Three("halloween", 0x6A35B8, Scenery.Stand("pumpkin", .5f, 0, -.25f, 0, 0)),
        .. Three("spring", 0x6CC644, Flower().Scale(.4f)),
        .. Three("summer", 0x2FB5C9, Buoy().Scale(.42f)),
    ];

    static readonly (string name, int box, int ribbon)[] GIFTS =
    [
        ("pink", 0xFF5AA8, 0xFFD029), ("blue", 0x3F9BF5, 0xFF5AB4), ("purple", 0x9A4BEA, 0x6FF0D0), ("red", 0xF0343F, 0xFFD029), ("green", 0x4CC95A, 0xFFF3D6),
        ("gold", 0xFFC02A, 0xF0343F), ("mint", 0x2CCDB8, 0xF0343F), ("parcel", 0xD19A5C, 0xE8404A),
    ];

    public static IEnumerable<(string name, Func<Texture> draw)> pictures =>
    [
        // All that belongs to a chest lies in its place when it lies over the rest. Whoever sits in it comes between the coins and its front.
        .. CHESTS.SelectMany(c => new (string, Func<Texture>)[]
        {
            ($"Prizes/{c.name}Shut.png", () => InChest(ShutChest(c.color, c.metal, c.sign))), ($"Prizes/{c.name}Back.png", () => InChest(Back(c.color, c.metal))),
            ($"Prizes/{c.name}Front.png", () => InChest(Front(c.color, c.metal, c.sign))),
        }),
        ("Prizes/coins.png", () => InChest(Coins())),
        .. GIFTS.SelectMany(g => new (string, Func<Texture>)[]
        {
            ($"Prizes/{g.name}Back.png", () => InGift(GiftBack(g.box))), ($"Prizes/{g.name}Front.png", () => InGift(GiftFront(g.box, g.ribbon))),
            ($"Prizes/{g.name}Lid.png", () => InGift(GiftLid(g.box, g.ribbon))),
        }),
        ("Prizes/cupGold.png", () => Show(Cup(GOLD_METAL), SIZE, 8, detail: DETAIL)),
        ("Prizes/cupSilver.png", () => Show(Cup(SILVER_METAL), SIZE, 8, detail: DETAIL)),
        ("Prizes/cupBronze.png", () => Show(Cup(BRONZE_METAL), SIZE, 8, detail: DETAIL)),
        ("Prizes/medal.png", () => Show(Medal(0x62C8FF, Star(WHITE)), SIZE, 0, detail: DETAIL)),
        .. new[] { GOLD_METAL, SILVER_METAL, BRONZE_METAL, 0x6FD6FF, 0x8BE36A, 0xFF9BC9 }.Select((metal, i) =>
            ($"Prizes/crown{i + 1}.png", (Func<Texture>)(() => Show(OnCushion(metal), SIZE, 14, detail: DETAIL)))),
    ];

    /// <summary>A gift as it waits, small and without a face, for the same to be opened.</summary>
    public static Part Closed(string name, float height = .7f)
    {
        var (_, box, ribbon) = GIFTS.Single(g => g.name == name);
        return Gift(box, ribbon, height);
    }

    static Texture InChest(Part part) => Layer(part, Back(WHITE, WHITE) + Front(WHITE, WHITE, Part.Group([])), 640, LEAN, DETAIL);

    static Texture InGift(Part part) => Layer(part, GiftBack(WHITE) + GiftFront(WHITE, WHITE) + GiftLid(WHITE, WHITE), 560, LEAN, DETAIL);

    static IEnumerable<(string, int, int, Part)> Three(string name, int color, Part sign) => METALS.Select((metal, i) => ($"{name}{i + 1}", color, metal, sign));

    static Part Buoy() => Ring(.44f, .2f).Paint(p => (int)Floor((Atan2(p.Y, p.X) / PI + 1) * 4) % 2 == 0 ? 0xF0343F : WHITE, LACQUER);

    static Part Button() => Coin(.62f, .16f, .06f).Color(WHITE, LACQUER) + Ring(.5f, .07f).At(0, 0, .08f).Color(0xFFD6E4, LACQUER)
        + Coin(.09f, .05f).At(.17f, .17f, .08f).AroundClock(4).Color(0x8C1F4A, SATIN);

    static Part Tree() => Part.Repeat(3, i => Puff(Outline.Polygon((-.5f + i * .1f, 0), (.5f - i * .1f, 0), (0, .52f - i * .04f)), .3f).At(0, -.46f + i * .28f)).Color(0x2FA84A, LACQUER)
        + Star().Scale(.3f).At(0, .6f, .06f);

    static Part Flower() => Ball(.24f, .3f, .12f).At(0, .36f).AroundClock(6).Color(0xFF7AB8, LACQUER) + Ball(.2f, .2f, .16f).Color(0xFFD029, LACQUER);

    static Part Rim(int metal) => Box(2.44f, .2f, .2f, .08f).At(0, .94f, .72f).Color(metal, LACQUER);

    static Part Body(int color, int metal, Part sign) =>
        Box(2.3f, .9f, 1.5f, .09f).At(0, .45f).Color(color, LACQUER) + Box(.2f, .98f, 1.58f, .05f).At(1.06f, .49f).Mirror().Color(metal, LACQUER)
        + Rim(metal).MirrorBack() + Box(.2f, .2f, 1.6f, .08f).At(1.12f, .94f).Mirror().Color(metal, LACQUER)
        + (Coin(.34f, .14f, .05f).Color(metal, LACQUER) + sign.At(0, 0, .1f)).At(0, .44f, .78f);

    /// <summary>What hides the feet of whoever stands in it.</summary>
    static Part Front(int color, int metal, Part sign) =>
        Box(2.3f, .9f, .2f, .08f).At(0, .45f, .65f).Color(color, LACQUER) + Box(.2f, .98f, .24f, .05f).At(1.06f, .49f, .67f).Mirror().Color(metal, LACQUER)
        + Rim(metal) + (Coin(.34f, .14f, .05f).Color(metal, LACQUER) + sign.At(0, 0, .1f)).At(0, .44f, .78f);

    /// <summary>Somebody looks out of it.</summary>
    static Part ShutChest(int color, int metal, Part sign) =>
        Body(color, metal, sign)
        + (Characters.Lid(2.3f, 1.5f, .5f, 0).Color(Mix(color, WHITE, .1f), LACQUER)
            + (Characters.Lid(.2f, 1.5f, .5f, .05f).At(1.06f, 0).Mirror() + Box(2.44f, .18f, 1.6f, .08f).At(0, .02f)).Color(metal, LACQUER))
            .At(0, 0, .75f).Turn(x: -20).At(0, 1.06f, -.75f)
        + Box(2, .7f, 1.1f, .06f).At(0, 1.1f, -.1f).Color(0x3A1230, MATT) + GoggleEyes(.3f, 1.22f, .5f, .2f);

    static Part Back(int color, int metal) =>
        OpenLid(color, metal) + Box(2.3f, .9f, 1.3f, .09f).At(0, .45f, -.1f).Color(color, LACQUER) + Box(2.1f, .1f, 1.3f, .03f).At(0, .9f).Color(0xE89A18, MATT)
        + Rim(metal).Scale(1, 1, -1) + Box(.2f, .2f, 1.6f, .08f).At(1.12f, .94f).Mirror().Color(metal, LACQUER);

    static Part Coins()
    {
        var random = new Random(4);
        return Part.Repeat(84, i =>
        {
            // In rows from the back to the front, so that no gap is left.
            var (x, z) = ((i % 12 - 5.5f) * .165f + (float)random.NextDouble() * .1f - .05f, (i / 12 - 3) * .19f + (float)random.NextDouble() * .08f);
            return (Cylinder(.2f, .07f, .02f).Color(0xFFC21A, LACQUER) + Cylinder(.14f, .085f, .01f).Color(0xFFE36E, LACQUER)).Coarse(.7f)
                .Turn(x: random.Next(0, 50), z: random.Next(-30, 30)).At(x, .99f + .4f * (1 - x * x) * (1 - z * z * 1.6f), z);
        });
    }

    static Part OpenLid(int color, int metal) =>
        (Characters.Lid(2.3f, 1.5f, .5f, 0).Color(Mix(color, WHITE, .1f), LACQUER) + Characters.Lid(.2f, 1.5f, .5f, .05f).At(1.06f, 0).Mirror().Color(metal, LACQUER)
            + (Box(2.42f, .16f, .2f, .06f).At(0, 0, .7f).MirrorBack() + Box(.2f, .16f, 1.6f, .06f).At(1.1f, 0).Mirror()).Color(metal, LACQUER)
            + Box(2.1f, .1f, 1.3f, .03f).At(0, -.02f).Color(Mix(color, BLACK, .45f), SATIN)
            + Part.Repeat(15, i => Ball(.05f).At((i % 5 - 2) * .42f, -.08f, (i / 5 - 1) * .42f).Color(metal, LACQUER)))
        .At(0, 0, .75f).Turn(x: -78).At(0, .98f, -.75f);

    static Part GiftBack(int box) => (Box(1.7f, 1.3f, .1f, .04f).At(0, .65f, -.8f) + Box(.1f, 1.3f, 1.6f, .04f).At(.8f, .65f).Mirror()).Color(box, LACQUER)
        + Box(1.6f, .1f, 1.6f, .02f).At(0, .9f).Color(Mix(box, BLACK, .5f), MATT);

    /// <summary>Its face looks forward to being opened.</summary>
    static Part GiftFront(int box, int ribbon) =>
        Box(1.7f, 1.3f, .1f, .04f).At(0, .65f, .8f).Color(box, LACQUER) + Box(.3f, 1.32f, .06f, .02f).At(.55f, .65f, .85f).Mirror().Color(ribbon, LACQUER)
        + Eyes(.22f, .72f, .86f, .11f) + Smile(.13f, .5f, .87f, .036f) + Ball(.08f, .055f, .03f).At(.36f, .56f, .86f).Mirror().Color(0xFF8FA8, SATIN);

    static Part GiftLid(int box, int ribbon) =>
        (Box(1.9f, .36f, 1.9f, .08f).Color(Mix(box, WHITE, .12f), LACQUER) + (Box(.3f, .39f, 1.94f, .05f).At(.55f, 0).Mirror()).Color(ribbon, LACQUER)
            + (Ring(.3f, .12f).Scale(1.2f, .85f, 1.4f).Turn(z: 24).At(.36f, .4f).Mirror() + Ball(.18f).At(0, .28f)).Color(ribbon, LACQUER)).At(0, 1.4f);

    static Part OnCushion(int metal) =>
        Ball(1, .3f, .7f).Coarse(1.5f).At(0, .2f).Color(0x8A3FE0, SATIN) + Ball(.1f).At(.98f, .2f, .1f).Mirror().Color(GOLD_METAL, LACQUER)
        + (Prism(Outline.Polygon((-.5f, -.34f), (.5f, -.34f), (.6f, .34f), (.27f, .02f), (0, .5f), (-.27f, .02f), (-.6f, .34f)), .3f, .07f).Color(metal, LACQUER)
            + (Ball(.11f).At(.6f, .38f).Mirror() + Ball(.12f).At(0, .54f)).Color(0xF0343F, LACQUER)
            + Box(1.04f, .14f, .36f, .05f).At(0, -.3f).Color(Mix(metal, BLACK, .18f), LACQUER)
            + Eyes(.16f, -.02f, .17f, .075f) + Smile(.08f, -.16f, .17f, .024f)).Scale(1.25f).At(0, .92f, .1f);
}
