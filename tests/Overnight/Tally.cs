namespace Tumblebox.Overnight;

/// <summary>What the trials of this process have done, by kind.</summary>
static class Tally
{
    static readonly Dictionary<string, int> m_counts = [];

    public static void Count(string kind) => m_counts[kind] = m_counts.GetValueOrDefault(kind) + 1;

    /// <summary>All since it was last asked.</summary>
    public static KeyValuePair<string, int>[] Take()
    {
        var counts = m_counts.ToArray();
        m_counts.Clear();
        return counts;
    }

    /// <summary>One line a group ("kill", "input"), what was most first.</summary>
    public static void Print(IEnumerable<KeyValuePair<string, int>> counts)
    {
        foreach (var group in counts.GroupBy(static count => count.Key.Split(": ")[0]).OrderBy(static group => group.Key))
        {
            var kinds = group.OrderByDescending(static count => count.Value).Select(static count => $"{count.Key.Split(": ")[^1]} {count.Value}");
            Console.WriteLine($"{group.Sum(static count => count.Value)} x {group.Key}: {string.Join(", ", kinds)}");
        }
    }
}
