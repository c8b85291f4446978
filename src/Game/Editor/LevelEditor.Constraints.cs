namespace Tumblebox;

public partial class LevelEditor
{
    const string DETONATOR = "detonator";

    /// <summary>Puts in what the level can't be played without: each thing that is missing is a step of its own to take back.</summary>
    void EnforceConstraints()
    {
        CheckTreasureChestKeys();
        CheckPinataBat();
        CheckDynamiteDetonator();
    }

    void CheckTreasureChestKeys()
    {
        var containers = FindContainers().ToHashSet();
        IEnumerable<string> wanted =
        [
            .. containers.Contains(Item.Container.SMALL_CHEST) ? TreasureChest.KEY_ITEM_IDS[(int)TreasureChest.Size.SMALL] : [],
            .. containers.Contains(Item.Container.LARGE_CHEST) ? TreasureChest.KEY_ITEM_IDS[(int)TreasureChest.Size.LARGE] : [],
        ];
        AddMissing([.. wanted.Except(m_board.Save().items.Select(static item => item.id))]);
    }

    void CheckPinataBat()
    {
        if (FindContainers().Any(static container => container is >= Item.Container.PINATA_1 and <= Item.Container.PINATA_5)
            && !m_board.Save().items.Any(static item => item.id == Pinata.BAT_ITEM_ID))
        {
            AddMissing(Pinata.BAT_ITEM_ID);
        }
    }

    void CheckDynamiteDetonator()
    {
        var types = m_board.Save().items.Select(static item => ItemManager.GetItemType(item.id)).ToHashSet();
        if (types.Contains(Item.Type.DYNAMITE) && !types.Contains(Item.Type.DETONATOR))
            AddMissing(DETONATOR);
    }

    IEnumerable<Item.Container> FindContainers() =>
        [.. m_goals.Save().waves.SelectMany(static wave => wave.items).Select(static item => item.container), .. m_board.Save().items.Select(static item => item.container)];

    void AddMissing(params string[] ids)
    {
        if (ids.Length == 0)
            return;
        foreach (var id in ids)
            m_board.Add(id);
        PushUndoStep();
    }
}
