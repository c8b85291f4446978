namespace Tumblebox;

public partial class Item
{
    /// <summary>How an item behaves. Stored by name.</summary>
    public enum Type
    {
        NORMAL,
        COIN,
        RESERVED,
        CLOCK,
        GARBAGE_BIN,
        GARBAGE,
        COLOR_BOMB,
        LIGHTNING_BOLT,
        CRASH_CRATE,
        FAN_CHARGER,
        DUPLICATOR,
        KEY,
        MYSTERY_BOX,
        PINATA,
        BAT,
        CAGE,
        ENLARGER,
        SHRINKER,
        DYNAMITE,
        DETONATOR,
        METEOR,
        LASER,
        COMET_SHOWER,
        WEEKLY,
        TEAM_CHEST_KEYS,
        PICTURE_ITEMS,
        DECORATION_ITEM,
        PEARL,
        HOLIDAY_CHALLENGE_ITEMS,
    }

    /// <summary>What a level may put items into.</summary>
    public enum Container
    {
        NONE,
        CRATE,
        CAGE,
        SMALL_CHEST,
        LARGE_CHEST,
        MYSTERY_BOX_1,
        MYSTERY_BOX_2,
        MYSTERY_BOX_3,
        MYSTERY_BOX_4,
        MYSTERY_BOX_5,
        PINATA_1,
        PINATA_2,
        PINATA_3,
        PINATA_4,
        PINATA_5,
    }

    /// <summary>What an ordinary item does besides being one.</summary>
    public enum Modifier { NONE, ELIMINATOR, SPAMMER }
}
