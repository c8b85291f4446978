using static Tumblebox.Workshop.ScreenPictures;
using static Tumblebox.Workshop.ShopGoods;

namespace Tumblebox.Workshop;

/// <summary>
/// Chests that are opened with three keys, dressed for each theme of the sales: shut, and open. Their locks are pictures of their own, because they
/// fall off one by one. All are framed alike, so that a lock hangs on each.
/// </summary>
static class KeyChests
{
    const float WIDTH = 2.3f;

    /// <param name="sitting">Toys on the lid, from left to right. An open one takes them to its edges.</param>
    /// <param name="standing">Toys beside it: left, right.</param>
    readonly record struct Dress(string name, int wood, int metal, (string id, float height)[] sitting, (string id, float height)[] standing);

    static readonly Dress[] DRESSES =
    [
        new("sea", 0x12A594, 0xFFC21A, [("crown", .4f), ("parrot", .98f)], [("turtle", .62f), ("seashell", .5f)]),
        new("summer", 0x2FA8F0, 0xFFE27A, [("crab", .5f), ("flamingo", 1)], [("beachBall", .62f), ("iceCream", .86f)]),
        new("winter", 0x4C7BE8, 0xE6F0FF, [("penguin", .86f), ("snowGlobe", .66f)], [("snowman", .96f), ("giftSack", .66f)]),
        new("spring", 0x57B84A, 0xFFD95A, [("bunny1", .92f), ("chick", .56f)], [("tulip", .9f), ("wateringCan", .6f)]),
        new("autumn", 0xB4632A, 0xFFC21A, [("acorn", .44f), ("owl", .92f)], [("pumpkin", .62f), ("mushroom", .76f)]),
        new("spooky", 0x6A35C0, 0xFF9A2C, [("ghost", .92f), ("witchHat", .6f)], [("pumpkin", .66f), ("cat", .86f)]),
        new("party", 0xF2458F, 0xFFE27A, [("teddy", .92f), ("cupcake", .5f)], [("gift", .6f), ("birthdayCake", .66f)]),
        new("space", 0x3B4AA8, 0xC9D4F0, [("alien", .84f), ("rocket", .98f)], [("robot", .84f), ("planet", .6f)]),
        new("sweets", 0x9A4A2A, 0xFF9BC9, [("gummyBear", .78f), ("donut", .5f)], [("lollipop", .9f), ("macaron", .46f)]),
    ];

    public static IEnumerable<(string name, Func<Texture> draw)> pictures =>
        DRESSES.SelectMany(static dress => new (string, Func<Texture>)[]
        {
            ($"Shop/KeyChests/{dress.name}.png", () => Layer(Shut(dress), frame, 480, 10)),
            ($"Shop/KeyChests/{dress.name}Open.png", () => Layer(Open(dress), frame, 480, 10)),
        });

    /// <summary>What each of them has room in.</summary>
    static Part frame => Box(3.7f, 2.1f, 1.9f, .1f).At(0, 1.05f, .1f);

    static Part Shut(Dress dress) => Containers.Chest(WIDTH, dress.wood, dress.metal, 0) + Beside(dress)
        + Part.Group(dress.sitting.Select((toy, i) => Scenery.Stand(toy.id, toy.height, i == 0 ? -.5f : .5f, 1.01f, 0, i == 0 ? 10 : -10)));

    static Part Open(Dress dress) => OpenChest(dress.wood, dress.metal, Mix(dress.wood, BLACK, .4f), WIDTH) + Beside(dress)
        + Part.Group(dress.sitting.Select((toy, i) => Scenery.Stand(toy.id, toy.height, i == 0 ? -.62f : .62f, .86f, .06f, i == 0 ? 12 : -12)))
        + Face(0, 1.02f, .34f, .46f, 0, -22) + Gem(0xFF4FA0, -.24f, .9f, .4f, .2f) + Gem(0x35E0C8, .28f, .9f, .4f, .2f);

    /// <summary>Coins at its sides, and who guards them.</summary>
    static Part Beside(Dress dress) => Heap(.4f, .22f, 14, 2).At(-1.36f, 0, .46f) + Heap(.4f, .22f, 14, 6).At(1.36f, 0, .46f) + Face(1.06f, .2f, .84f, .36f, 8)
        + Scenery.Stand(dress.standing[0].id, dress.standing[0].height, -1.46f, .06f, .1f, 16)
        + Scenery.Stand(dress.standing[1].id, dress.standing[1].height, 1.46f, .06f, .1f, -16);
}
