namespace Tumblebox.Overnight;

/// <summary>Levels of a few toys in which two elements meet, loose or in each other: most pairs of them never do in the game's own.</summary>
static class SmallLevel
{
    /// <summary>They open by themselves: what opens the others would never come out of one of those.</summary>
    static readonly Item.Container[] OPEN = [Item.Container.NONE, Item.Container.NONE, Item.Container.CRATE, Item.Container.CAGE, Item.Container.MYSTERY_BOX_1];

    static readonly Item.Container[] ALL = [.. OPEN, Item.Container.PINATA_1, Item.Container.SMALL_CHEST, Item.Container.LARGE_CHEST];

    /// <summary>The last ones belong to events, which bring them along.</summary>
    static readonly Item.Type[] ELEMENTS = [.. Enum.GetValues<Item.Type>().Where(static type => type < Item.Type.WEEKLY && !Item.IsContainer(type))];

    /// <summary>Each of no use without a certain container or element, which is of none without it.</summary>
    static readonly string[][] TOOLS = [.. TreasureChest.KEY_ITEM_IDS, [Pinata.BAT_ITEM_ID], ["detonator"]];

    /// <summary>Anything that the game accepts as a level.</summary>
    public static LevelProperties Make(Random random)
    {
        while (true)
        {
            var goals = Enumerable.Range(0, 2).Select(_ => new GoalWaveProperties(new GoalItemProperties(Draw(Item.Type.NORMAL), random.Next(1, 5), Pick(ALL))));
            var elements = Enumerable.Range(0, 2).Select(_ => new BoardItemProperties(Draw(Pick(ELEMENTS)), random.Next(1, 4), Pick(ALL), Pick(Enum.GetValues<Item.Modifier>())));
            var tools = TOOLS.Where(_ => random.Next(2) == 0).SelectMany(static ids => ids).Select(id => new BoardItemProperties(id, container: Pick(OPEN)));
            var level = new LevelProperties
            {
                duration = 200,
                shape = random.Next(4) == 0 ? new(Pick(ShapeManager.properties).id) : null,
                cannons = new(random.Next(-4, 5), Pick(Enum.GetValues<Cannon.Mode>()), Draw(Item.Type.NORMAL)),
                goals = new([.. goals]),
                board = new([.. elements, .. tools, new(Item.RANDOM_ID, random.Next(20))]),
            };
            if (LevelValidator.IsValid(level))
                return level;
        }

        T Pick<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
        string Draw(Item.Type type) => Pick(ItemManager.GetPropertiesByType(type)!).id;
    }
}
