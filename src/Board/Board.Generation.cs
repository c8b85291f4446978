/*
 * Builds the heap in two stages. Generate first sorts everything to be created, from goals, events
 * and the level's own list, into a table with one list per container, then turns each list into
 * loose items, crates, cages, boxes, piñatas or a chest's contents. Loose items may draw on a
 * quota that drops them from the top. Created items are gathered in m_items, which level events
 * see at the end. Load is the entry point and clears the previous attempt first.
 */
namespace Tumblebox;

public partial class Board
{
    const int MYSTERY_BOXES = 5;
    const float ITEM_SCALE_MIN = 0.25f;
    const float ITEM_SCALE_MAX = 2;

    /// <summary>Of every item in the heap.</summary>
    public static float itemScale => Math.Clamp(Config.GetValue("game.itemScale", 1f), ITEM_SCALE_MIN, ITEM_SCALE_MAX);

    /// <summary>Builds the heap of a new attempt.</summary>
    /// <param name="countMultiplier">For the level's ordinary items; goals come as they are asked for.</param>
    /// <param name="assistFactor">The share of goals and special items that is dropped on top, 0 to 1.</param>
    public void Load(BoardProperties props, Goals goals, Rect gameAreaScreenSpace, Shape? shape, float countMultiplier, float assistFactor)
    {
        // Set before Generate, because PlaceItem asks the shape for its points.
        m_shape = shape;
        m_walls.MatchScreenSpaceArea(gameAreaScreenSpace);
        m_collector.Reset();
        if (m_treasureChest != null)
            m_treasureChest.Reset();
        // There is no list before the first load. Later the old items have to go before Generate
        // replaces the list, which would lose track of them.
        if (m_items != null)
            DestroyItems();
        Generate(props, goals, countMultiplier, assistFactor);
        RefreshCount();
    }

    void Generate(BoardProperties props, Goals goals, float countMultiplier, float assistFactor)
    {
        m_itemContainer.localScale = new(itemScale);
        // The container's numeric value is the index, so the values have to run from 0 without
        // gaps.
        var table = new List<GenerationParams>[Enum.GetValues<Item.Container>().Length];
        for (var i = 0; i < table.Length; i++)
            table[i] = [];
        AddGoalItems(table, goals);
        AddEventItems(table[(int)Item.Container.NONE]);
        AddBoardItems(table, props, goals, countMultiplier);
        var quota = FindOnTopQuota(props, goals, assistFactor);
        // Has to exist before the first call of List, which adds to it.
        m_items = [];
        FillChest(TreasureChest.Size.SMALL, table[(int)Item.Container.SMALL_CHEST]);
        FillChest(TreasureChest.Size.LARGE, table[(int)Item.Container.LARGE_CHEST]);
        foreach (var entry in table[(int)Item.Container.NONE])
        {
            // The quota is used up in table order: with 2 left for an id, its next two loose
            // entries go on top and the rest are placed normally. Goals were added first, so they
            // draw on it first.
            var onTop = quota.GetValueOrDefault(entry.id) > 0;
            if (onTop)
                quota[entry.id]--;
            List(CreateItem(entry, onTop));
        }
        foreach (var entry in table[(int)Item.Container.CRATE])
            List(CreateCrate(entry));
        foreach (var entry in table[(int)Item.Container.CAGE])
            List(CreateCage(entry));
        // Relies on the numbered box containers following one another in the enum; the piñatas
        // below do the same and share the count.
        for (var i = 0; i < MYSTERY_BOXES; i++)
            List(CreateMysteryBox(table[(int)Item.Container.MYSTERY_BOX_1 + i]));
        for (var i = 0; i < MYSTERY_BOXES; i++)
            List(CreatePinata(table[(int)Item.Container.PINATA_1 + i]));
        foreach (var levelEvent in ManagerBase.All<ILevelEvent>())
            levelEvent.Prepare(m_items);
    }

    void List(Item? item)
    {
        // Creation can yield nothing, for an empty box for instance, and such results never enter
        // the list.
        if (item != null)
            m_items!.Add(item);
    }

    static void AddGoalItems(List<GenerationParams>[] table, Goals goals)
    {
        foreach (var (goal, shape, container, count) in FindGoalCounts(goals))
        {
            for (var i = 0; i < count; i++)
                table[(int)container].Add(new(goal.id, Item.Modifier.NONE, shape));
        }
    }

    /// <summary>
    /// Flattens waves, goals, shapes and containers into one row per combination. Missing waves or
    /// containers simply give no rows. Both the table and the quota are built from it.
    /// </summary>
    static IEnumerable<(GoalItem goal, int shape, Item.Container container, int count)> FindGoalCounts(Goals goals)
    {
        foreach (var goal in (goals.waves ?? []).SelectMany(static wave => wave.items))
        {
            foreach (var (shape, containers) in goal.containersPerShape ?? [])
            {
                foreach (var (container, count) in containers)
                    yield return (goal, shape, container, count);
            }
        }
    }

    void AddEventItems(List<GenerationParams> loose)
    {
        foreach (var levelEvent in ManagerBase.All<ILevelEvent>())
        {
            if (levelEvent.isInHolidayLevels || !isInHoliday)
                levelEvent.AddItems(Add);
        }

        void Add(string? id, int count)
        {
            // An event without an id adds nothing, whatever its count.
            for (var i = 0; i < count && !string.IsNullOrEmpty(id); i++)
                loose.Add(new(id, Item.Modifier.NONE, 0));
        }
    }

    void AddBoardItems(List<GenerationParams>[] table, BoardProperties props, Goals goals, float countMultiplier)
    {
        var area = bounds.size.X * bounds.size.Z / DEFAULT_AREA;
        // A board smaller than the default gets proportionally fewer items, half of them at half
        // the area. A larger one gets more only when constant density is configured.
        sizeFactor = area < 1 || Config.GetValue("game.constantItemDensity", false) ? area : 1;
        // Goals are taken off the limit first, and ordinary items share what is left.
        var room = Config.GetValue("game.maxGeneratedItems", 0) - goals.total;
        var plain = props.items.Where(entry => !ItemManager.IsSpecialItem(entry.id)).Sum(entry => (long)entry.count);
        // With a limit of 200, 50 goals and 300 plain items at a multiplier of 1, room is 150 and
        // the multiplier drops to 0.5. The sum is a long, so large counts don't overflow.
        if (plain * countMultiplier > room)
            countMultiplier = (float)room / plain;
        var factor = sizeFactor * countMultiplier;
        var rest = 0f;
        foreach (var entry in props.items)
        {
            // Items in containers, with a modifier or of a special kind keep this count unscaled.
            var count = entry.count;
            if (entry.container == Item.Container.NONE && entry.modifier == Item.Modifier.NONE && !ItemManager.IsSpecialItem(entry.id))
            {
                // What rounding takes from one kind it gives to the next, so that the sum stays right.
                var exact = rest + factor * entry.count;
                // At a factor of 0.5, two kinds of 3 give 1.5, rounded to 2 with -0.5 left over,
                // then 1.0, so 3 in all. A kind never falls below one piece, and what that adds is
                // taken from the next.
                count = Math.Max(1, (int)MathF.Round(exact));
                rest = exact - count;
            }
            // The id is resolved once per piece, not once per entry.
            for (var i = 0; i < count; i++)
                table[(int)entry.container].Add(new(ItemManager.ResolveID(entry.id), entry.modifier, entry.shape));
        }
    }

    static Dictionary<string, int> FindOnTopQuota(BoardProperties props, Goals goals, float assistFactor)
    {
        var quota = new Dictionary<string, int>();
        if (assistFactor <= 0)
            return quota;
        foreach (var (goal, _, container, count) in FindGoalCounts(goals))
        {
            // Only loose goals count, since those in containers aren't placed one by one.
            if (container == Item.Container.NONE)
                Add(goal.id, count);
        }
        foreach (var kind in props.items.Where(entry => ItemManager.IsSpecialItem(entry.id)).GroupBy(entry => entry.id))
            Add(kind.Key, kind.Sum(entry => entry.count));
        return quota;

        // Rounds up on each call, so 3 pieces at a factor of 0.5 give 2, and even a small factor
        // lifts at least one. Repeated ids add up.
        void Add(string id, int count) => quota[id] = quota.GetValueOrDefault(id) + (int)MathF.Ceiling(count * assistFactor);
    }

    Item? CreateItem(GenerationParams entry, bool onTop)
    {
        var item = ItemManager.Create(entry.ToItem(), this);
        if (item != null)
            PlaceItem(item.transform, entry.shape, onTop);
        return item;
    }

    Item? CreateCrate(GenerationParams entry) => Place(CrashCrate.Create(this, entry.ToItem()));

    Item? CreateCage(GenerationParams entry) => Place(Cage.Create(this, entry.ToItem()));

    Item? CreateMysteryBox(List<GenerationParams> entries) => entries.Count == 0 ? null : Place(MysteryBox.Create(this, ToItems(entries)));

    Item? CreatePinata(List<GenerationParams> entries) => entries.Count == 0 ? null : Place(Pinata.Create(this, ToItems(entries)));

    // A board has one chest: a large one replaces the small one.
    void FillChest(TreasureChest.Size size, List<GenerationParams> entries)
    {
        // Without entries the chest keeps the state Load left it in.
        if (entries.Count > 0 && m_treasureChest != null)
            m_treasureChest.Load(size, ToItems(entries));
    }

    static List<Item.GenerationParams> ToItems(List<GenerationParams> entries) => [.. entries.Select(entry => entry.ToItem())];

    Item? Place(Item? item)
    {
        if (item != null)
            PlaceItem(item.transform, onTop: false);
        return item;
    }

    void PlaceItem(Transform item, int areaIndex, bool onTop)
    {
        // Without regions the area index has no meaning and is ignored.
        if (!hasRegions)
        {
            PlaceItem(item, onTop);
            return;
        }
        var point = m_shape!.GetPoint(areaIndex, generationBounds);
        // On top means the same spot in X and Z, raised to the upper edge of the generation
        // bounds.
        PlaceItem(item, onTop ? point with { Y = generationBounds.max.Y } : point);
    }
}
