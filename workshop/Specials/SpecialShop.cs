using static Tumblebox.Workshop.Containers;
using static Tumblebox.Workshop.Explosives;
using static Tumblebox.Workshop.Helpers;
using static Tumblebox.Workshop.Keys;
using static Tumblebox.Workshop.Treasures;
using static Tumblebox.Workshop.Troublemakers;

namespace Tumblebox.Workshop;

/// <summary>All items with a life of their own, and the models of what holds and throws items.</summary>
static class SpecialShop
{
    const string TEMPLATES = "Items/Special", ELEMENTS = "Items/Special/Prefabs";

    /// <summary>Their order counts: the game takes the first clock, the second key of the teams, and a holiday's items step by step.</summary>
    public static IReadOnlyList<Special> items { get; } =
    [
        new("coin", "coin", GoldCoin()),
        new("pearl", "pearl", Pearl()),
        new("clock", "clock", Clock()),
        new("lightningBolt", "lightningBolt", LightningBolt()),
        new("fanCharger", "fanCharger", FanCharger()),
        new("enlarger", "enlarger", Enlarger()),
        new("shrinker", "shrinker", Shrinker()),
        .. bombs,
        new("dynamite", "dynamite", Dynamite()),
        new("detonator", "detonator", Detonator()),
        new("meteor", "meteor", Meteor()),
        new("laser", "laser", Laser()),
        new("cometShower", "cometShower", CometShower()),
        new("duplicator", "duplicator", Duplicator(), TEMPLATES + "/duplicator"),
        new("garbageBin", "garbageBin", GarbageBin(), TEMPLATES + "/garbageBin"),
        new("appleCore", "garbage", AppleCore()),
        new("fishBone", "garbage", FishBone()),
        new("tinCan", "garbage", TinCan()),
        new("bananaPeel", "garbage", BananaPeel()),
        new("mysteryBox", "mysteryBox", MysteryBox(), TEMPLATES + "/mysteryBox"),
        new("pinata", "pinata", Pinata(), TEMPLATES + "/pinata"),
        new("pinataBat", "bat", PinataBat()),
        new("cage", "cage", Cage(), ELEMENTS + "/cage"),
        new("crashCrate", "crashCrate", CrashCrate(), ELEMENTS + "/crashCrate"),
        new("chestKeyS", "key", ChestKeyS()),
        new("chestKeyL1", "key", ChestKeyL1()),
        new("chestKeyL2", "key", ChestKeyL2()),
        new("chestKeyL3", "key", ChestKeyL3()),
        new("teamChestKeyBronze", "teamChestKeys", TeamChestKeyBronze()),
        new("teamChestKey", "teamChestKeys", TeamChestKey()),
        new("goldBar", "reserved", GoldBar()),
        new("decorationEventItem", "decorationItem", DecorationEventItem()),
        new("pictureNail", "pictureItems", PictureNail()),
        new("picturePlank", "pictureItems", PicturePlank()),
        new("pictureRoller", "pictureItems", PictureRoller()),
        new("pictureSeeds", "pictureItems", PictureSeeds()),
        new("pictureRope", "pictureItems", PictureRope()),
        new("pictureBricks", "pictureItems", PictureBricks()),
        new("pictureGear", "pictureItems", PictureGear()),
        new("ticket", "reserved", Ticket()),
        new("cocoaMug", "reserved", CocoaMug()),
        new("marshmallow", "reserved", Marshmallow()),
        new("goldenEgg", "reserved", GoldenEgg()),
        .. WeekToys.Make(GoldenEgg()),
        new("snowball", "holidayChallengeItems", Snowball()),
        new("bauble", "holidayChallengeItems", Bauble()),
        new("jingleBells", "holidayChallengeItems", JingleBells()),
        new("wreath", "holidayChallengeItems", Wreath()),
        new("stocking", "holidayChallengeItems", Stocking()),
        new("hotCocoa", "holidayChallengeItems", HotCocoa()),
        new("iceSkate", "holidayChallengeItems", IceSkate()),
        new("santaHat", "holidayChallengeItems", SantaHat()),
        new("lantern", "holidayChallengeItems", Lantern()),
        new("snowman", "holidayChallengeItems", Snowman()),
        new("snowGlobe", "holidayChallengeItems", SnowGlobe()),
        new("reindeer", "holidayChallengeItems", Reindeer()),
        new("nutcracker", "holidayChallengeItems", Nutcracker()),
        new("sleigh", "holidayChallengeItems", Sleigh()),
        new("giftSack", "holidayChallengeItems", GiftSack()),
        .. Souvenirs.items,
    ];

    /// <summary>Models that keep their units and origin, because templates put them together.</summary>
    static IEnumerable<(string name, Part part)> parts =>
    [
        ("bin", bin),
        ("binLid", lid.At(0, -.255f, .39f)),
        ("smallChest", smallChest),
        ("largeChest", largeChest),
        ("cannon", cannon),
        ("spammer", spammer),
        ("spammerDoor", spammerDoor),
        ("broom", Broom().part),
        ("plank", plank),
    ];

    public static void MakeModels(string[] ids)
    {
        bool IsWanted(string id) => ids.Length == 0 || ids.Contains(id);
        Parallel.ForEach(items.Where(i => IsWanted(i.id)), i => Assets.Write($"Models/Items/{i.id}.model", i.toy.Make().Write));
        Parallel.ForEach(parts.Where(p => IsWanted(p.name)), p => Assets.Write($"Models/Special/{p.name}.model", Assembly.AsBuilt(p.part).Write));
        foreach (var item in items.Where(i => i.template == null))
            Assets.Write($"{TEMPLATES}/{item.id}.xml", $"<Toy name=\"{item.id}\" model=\"Items/{item.id}\"/>\n");
    }

    public static string TemplateOf(Special item) => item.template ?? $"{TEMPLATES}/{item.id}";
}
