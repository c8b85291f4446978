/*
 * Keeps one entry per kind of special element, with how many there were and how many were used.
 * Events raise the numbers during play, and GetEntryType chooses the entry for an item. Reset
 * starts afresh from the board, its chest and the cannons. Serialize and Deserialize carry the
 * numbers through a saved game, and one that can't be read falls back on Reset.
 */
namespace Tumblebox;

/// <summary>How many special elements of each kind a level held, and how many the player set off.</summary>
public sealed class ElementStats
{
    public sealed class Entry
    {
        /// <summary>Stored and reported by name: misspelt ones stay misspelt.</summary>
        public enum Type
        {
            /// <summary>
            /// Takes whatever is no special element, so that the lookup for an item finds an entry;
            /// Serialize leaves it out.
            /// </summary>
            UNKNOWN = -1,
            CLOCK,
            GARBAGE_BIN,
            COLOR_BOMB,
            LIGHTNING_BOLT,
            CRATE,
            FAN_CHARGER,
            DUPLICATOR,
            MYSTERY_BOX,
            PINATA,
            CAGE,
            ENLARGER,
            SHRINKER,
            DETONATOR,
            ELIMINATOR,
            SPAMMER,
            TREASURE_CHEST,
            METEOR_SRTIKE,
            LASER_BEAM,
            COMET_SHOWER,
            CANNON,
        }

        public int count { get; set; }

        /// <summary>Collected, opened or broken by the player.</summary>
        public int interactions { get; set; }
    }

    readonly Board m_board;
    readonly Cannons m_cannons;
    readonly OrderedDictionary<Entry.Type, Entry> m_entries = [];

    /// <summary>Counts for as long as the game runs.</summary>
    public ElementStats(Board board, Cannons cannons)
    {
        m_board = board;
        m_cannons = cannons;
        // Counts up from -1 through numbers without a gap, so CANNON must stay the last kind: one
        // added after it would have no entry.
        for (var type = Entry.Type.UNKNOWN; type <= Entry.Type.CANNON; type++)
            m_entries.Add(type, new());
        Board.OnItemAdded += item => m_entries[GetEntryType(item)].count++;
        Item.OnCollected += item => m_entries[GetEntryType(item)].interactions++;
        CrashCrate.OnBroken += _ => m_entries[Entry.Type.CRATE].interactions++;
        Pinata.OnOpened += _ => m_entries[Entry.Type.PINATA].interactions++;
        TreasureChest.OnOpened += _ => m_entries[Entry.Type.TREASURE_CHEST].interactions++;
    }

    /// <summary>
    /// Modifiers are tried first: a clock that is a spammer counts as SPAMMER, not as CLOCK. The
    /// chest and the cannons have no arm here; Reset counts them by itself.
    /// </summary>
    public static Entry.Type GetEntryType(Item? item) => item == null ? Entry.Type.UNKNOWN : (item.modifier, item.type) switch
    {
        (Item.Modifier.ELIMINATOR, _) => Entry.Type.ELIMINATOR,
        (Item.Modifier.SPAMMER, _) => Entry.Type.SPAMMER,
        (_, Item.Type.CLOCK) => Entry.Type.CLOCK,
        (_, Item.Type.GARBAGE_BIN) => Entry.Type.GARBAGE_BIN,
        (_, Item.Type.COLOR_BOMB) => Entry.Type.COLOR_BOMB,
        (_, Item.Type.LIGHTNING_BOLT) => Entry.Type.LIGHTNING_BOLT,
        (_, Item.Type.CRASH_CRATE) => Entry.Type.CRATE,
        (_, Item.Type.FAN_CHARGER) => Entry.Type.FAN_CHARGER,
        (_, Item.Type.DUPLICATOR) => Entry.Type.DUPLICATOR,
        (_, Item.Type.MYSTERY_BOX) => Entry.Type.MYSTERY_BOX,
        (_, Item.Type.PINATA) => Entry.Type.PINATA,
        (_, Item.Type.CAGE) => Entry.Type.CAGE,
        (_, Item.Type.ENLARGER) => Entry.Type.ENLARGER,
        (_, Item.Type.SHRINKER) => Entry.Type.SHRINKER,
        (_, Item.Type.DETONATOR) => Entry.Type.DETONATOR,
        (_, Item.Type.METEOR) => Entry.Type.METEOR_SRTIKE,
        (_, Item.Type.LASER) => Entry.Type.LASER_BEAM,
        (_, Item.Type.COMET_SHOWER) => Entry.Type.COMET_SHOWER,
        _ => Entry.Type.UNKNOWN,
    };

    /// <summary>Begins with what lies on the board.</summary>
    public void Reset()
    {
        Clear();
        foreach (var item in m_board.items ?? [])
            m_entries[GetEntryType(item)].count++;
        // A chest that is absent or already opened adds nothing, so its count here is 0 or 1.
        if (m_board.treasureChest != null && m_board.treasureChest.isActive)
            m_entries[Entry.Type.TREASURE_CHEST].count++;
        m_entries[Entry.Type.CANNON].count += m_cannons.count;
    }

    /// <summary>Without the kinds that the level doesn't have.</summary>
    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        foreach (var (type, entry) in m_entries)
        {
            // A kind is left out only when both numbers are below 1: a count of 0 with 1
            // interaction is still written.
            if (type == Entry.Type.UNKNOWN || entry is { count: < 1, interactions: < 1 })
                continue;
            var member = json[JSONUtils.EnumToKey(type)] = JsonNode.NewObject();
            member["count"] = entry.count;
            member["interactions"] = entry.interactions;
        }
        return json;
    }

    /// <summary>What makes no sense is counted anew.</summary>
    public void Deserialize(JsonNode json)
    {
        try
        {
            if (!json.isObject)
                throw new FormatException("The elements of a level are a JSON object.");
            // Clearing first leaves the kinds that the saved game doesn't name at zero.
            Clear();
            foreach (var (key, member) in json.members)
            {
                var entry = m_entries[JSONUtils.KeyToEnum<Entry.Type>(key)];
                entry.count = member["count"].asInt;
                entry.interactions = member["interactions"].asInt;
            }
        }
        catch (Exception error) when (error is FormatException or ArgumentException or KeyNotFoundException)
        {
            // A failure halfway may leave some entries read already. Reset wipes them and counts
            // the board as it stands now, so the board must be filled by then.
            Reset();
        }
    }

    void Clear()
    {
        // The entries stay and only their numbers go, so the event handlers still find one for
        // each kind.
        foreach (var entry in m_entries.Values)
            entry.count = entry.interactions = 0;
    }
}
