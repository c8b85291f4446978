namespace Tumblebox;

/// <summary>Shows which keys the chest still misses.</summary>
public sealed class ElementCardTreasureChest : ElementCard
{
    [Part("Key")] SceneObject[] m_keyImages = null!;

    /// <summary>Which of the two chests it stands for.</summary>
    public TreasureChest.Size size { get; set; }

    public override Type type => size == TreasureChest.Size.SMALL ? Type.SMALL_CHEST : Type.LARGE_CHEST;

    public override void RegisterEventHandlers() => TreasureChest.OnProgress += OnKeyTurned;

    public override void ReleaseEventHandlers() => TreasureChest.OnProgress -= OnKeyTurned;

    protected override bool IsOne(Item item) => false;

    // After the last key its pictures stay as they are: the card is about to go.
    protected override void RefreshCount()
    {
        var chest = m_level == null ? null : m_level.board.treasureChest;
        var missing = chest != null && chest.size == size ? chest.GetRemainingKeyIDs() ?? [] : [];
        count = missing.Count;
        for (var i = 0; i < m_keyImages.Length && count > 0; i++)
            m_keyImages[i].SetActive(missing.Contains(TreasureChest.KEY_ITEM_IDS[(int)size][i]));
    }

    void OnKeyTurned(TreasureChest chest) => dirty = true;
}
