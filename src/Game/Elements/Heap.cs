namespace Tumblebox;

/// <summary>What elements and boosters may take out of the heap.</summary>
public static class Heap
{
    /// <summary>The ids that any wave still asks for, the later ones too.</summary>
    public static HashSet<string> FindWanted(Goals goals) => [.. goals.GetRemainingItems().Select(static goal => goal.id)];

    /// <summary>An ordinary item that lies still and that nothing else has picked.</summary>
    public static bool IsFree(Item item) => item != null && item.interactable && item.affectedByBoosts && item.destructible && !Item.IsSpecial(item.type);

    /// <summary>Nobody asks for it: it may be destroyed.</summary>
    public static bool IsJunk(Item item, HashSet<string> wanted) => IsFree(item) && item.modifier == Item.Modifier.NONE && !wanted.Contains(item.id);
}
