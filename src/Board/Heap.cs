namespace Tumblebox;

/// <summary>What boosters look for in the heap, and what elements may take out of it.</summary>
public static class Heap
{
    /// <summary>The ids that the current wave asks for.</summary>
    public static List<string> FindCurrentlyWanted(Goals goals) => [.. goals.GetCurrentItems().Select(static goal => goal.id)];

    /// <summary>How many the player still has to find: without those that the drop target is about to take.</summary>
    public static int CountMissing(GoalItem goal, Board board) => goal.remaining - board.collector.waiting.Count(item => item != null && item.id == goal.id);

    /// <summary>The ids that any wave still asks for, the later ones too.</summary>
    public static HashSet<string> FindWanted(Goals goals) => [.. goals.GetRemainingItems().Select(static goal => goal.id)];

    /// <summary>Lies loose for the player to take, and counts at the drop target: one that glows or makes copies looks like a goal and is none.</summary>
    public static bool IsLooseGoal(Item item, List<string> wanted) =>
        item.type == Item.Type.NORMAL && item.modifier == Item.Modifier.NONE && item.affectedByBoosts && item.interactable && wanted.Contains(item.id);

    /// <summary>An ordinary item that lies still and that nothing else has picked.</summary>
    public static bool IsFree(Item item) => item != null && item.interactable && item.affectedByBoosts && item.destructible && !Item.IsSpecial(item.type);

    /// <summary>Nobody asks for it: it may be destroyed.</summary>
    public static bool IsJunk(Item item, HashSet<string> wanted) => IsFree(item) && item.modifier == Item.Modifier.NONE && !wanted.Contains(item.id);
}
