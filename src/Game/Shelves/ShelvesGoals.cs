namespace Tumblebox;

/// <summary>What has to be brought together before the level is won.</summary>
public sealed class ShelvesGoals
{
    public static event Action<ShelvesGoals>? OnComplete;

    public List<ShelvesGoalType> goalTypes { get; private set; } = [];

    public int total => goalTypes.Sum(static goal => goal.total);
    public int remaining => goalTypes.Sum(static goal => goal.remaining);

    /// <summary>Chooses the kinds by chance. The first ones are asked for twice, as many as the level wants.</summary>
    public void Load(ShelvesLevelProperties props)
    {
        goalTypes = [];
        int[] kinds = [.. Enumerable.Range(0, ShelvesManager.instance!.GetItemsSet(props.itemsSet)?.size ?? 0)];
        Utils.Shuffle(kinds);
        for (var left = kinds.Length == 0 ? 0 : props.goal; left > 0; left -= goalTypes[^1].total)
        {
            var count = goalTypes.Count < props.duplicates ? 2 : 1;
            goalTypes.Add(new() { indexInSet = kinds[goalTypes.Count % kinds.Length], total = count, remaining = count });
        }
    }

    /// <summary>Three were brought together. False when nobody asked for them.</summary>
    public bool Match(int indexInSet)
    {
        var goal = goalTypes.Find(goal => goal.indexInSet == indexInSet && goal.remaining > 0);
        if (goal == null)
            return false;
        goal.remaining--;
        if (IsComplete())
            Events.Raise(OnComplete, this);
        return true;
    }

    public bool IsComplete() => remaining == 0;

    /// <summary>Takes a match back. False when there was none of the kind.</summary>
    public bool Revert(ShelvesItem? item)
    {
        var goal = item == null ? null : goalTypes.Find(goal => goal.indexInSet == item.indexInSet && goal.remaining < goal.total);
        if (goal != null)
            goal.remaining++;
        return goal != null;
    }

    public void Reset() => goalTypes.ForEach(static goal => goal.remaining = goal.total);

    public bool Contains(int indexInSet, bool countCompleted) => goalTypes.Exists(goal => goal.indexInSet == indexInSet && (countCompleted || goal.remaining > 0));

    public List<ShelvesGoalType> GetRemainingTypes() => goalTypes.FindAll(static goal => goal.remaining > 0);

    public float GetRemainingItemsPercent() => total == 0 ? 0 : 100f * remaining / total;

    public JsonNode Serialize() => JsonNode.NewArray(goalTypes.Select(SavedAttribute.Save));

    public void Deserialize(JsonNode json) => goalTypes = [.. json.Select(static goal =>
    {
        var type = new ShelvesGoalType();
        SavedAttribute.Load(type, goal);
        return type;
    })];
}
