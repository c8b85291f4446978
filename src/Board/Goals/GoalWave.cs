/*
 * Turns a level's goal entries into the GoalItems of one wave and counts what the player delivers.
 * The constructor merges entries of the same id through AggregatedProperties, and from then on the
 * GoalItems hold the progress. Submit offers an item to them and raises OnComplete when nothing is
 * missing any more.
 */
namespace Tumblebox;

/// <summary>The items that are asked for at the same time.</summary>
public sealed class GoalWave
{
    public GoalWave(GoalWaveProperties props, float countMultiplier)
    {
        var goals = new List<AggregatedProperties>();
        foreach (var entry in props.items)
        {
            // A small multiplier can't remove a goal: 3 * 0.1 rounds to 0 and is raised to 1.
            var count = Math.Max(1, (int)MathF.Round(entry.count * countMultiplier));
            var isRandom = entry.id == Item.RANDOM_ID || entry.id.StartsWith(Item.PRE_TAG, StringComparison.Ordinal);
            // Random and tagged entries stay apart, as each GoalItem resolves its own id and two
            // of them may become different toys.
            var same = isRandom ? null : goals.Find(goal => goal.id == entry.id);
            if (same == null)
                goals.Add(new(entry.id, count, entry.shape, entry.container));
            else
                same.Add(count, entry.shape, entry.container);
        }
        items = [.. goals.Select(goal => new GoalItem(goal.id, goal.total, goal.containersPerShape))];
    }

    public GoalWave(JsonNode json) => Deserialize(json);

    /// <summary>The wave's last item was accepted; the next wave isn't current yet.</summary>
    public static event Action<GoalWave>? OnComplete;

    public GoalItem[] items { get; private set; } = [];
    public int total => items.Sum(item => item.total);
    public int remaining => items.Sum(item => item.remaining);

    /// <summary>One goal while a wave is put together from a level's entries.</summary>
    sealed class AggregatedProperties
    {
        public AggregatedProperties(string id, int total, int shape, Item.Container container)
        {
            this.id = id;
            Add(total, shape, container);
        }

        public string id { get; }
        public int total { get; private set; }
        public Dictionary<int, Dictionary<Item.Container, int>> containersPerShape { get; } = [];

        /// <summary>
        /// Sums up per shape and container: 3 and then 2 in a CAGE of shape 0 make 5 there, and 5
        /// in total.
        /// </summary>
        public void Add(int count, int shape, Item.Container container)
        {
            total += count;
            if (!containersPerShape.TryGetValue(shape, out var containers))
                containersPerShape[shape] = containers = [];
            containers[container] = containers.GetValueOrDefault(container) + count;
        }
    }

    public bool Submit(Item? item)
    {
        // Exists stops at the first goal that accepts, so one item is counted once even if two
        // goals have the same id.
        if (!Array.Exists(items, goal => goal.Submit(item)))
            return false;
        if (IsComplete())
            Events.Raise(OnComplete, this);
        return true;
    }

    public bool IsComplete() => Array.TrueForAll(items, goal => goal.total <= 0 || goal.remaining == 0);

    public void Reset()
    {
        foreach (var item in items)
            item.Reset();
    }

    public JsonNode Serialize() => JsonNode.NewArray(items.Select(item => item.Serialize()));

    public void Deserialize(JsonNode json) => items = [.. json.Select(item => new GoalItem(item))];
}
