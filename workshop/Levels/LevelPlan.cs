namespace Tumblebox.Workshop;

/// <summary>A level as its maker thinks of it. Counts of the heap, the clock and the easy variant follow from it.</summary>
/// <param name="goals">Waves with "|" between them: "apple 3, pear 2 | kiwi 4". "@2" puts toys into the second area of the shape.</param>
/// <param name="heap">What lies around them: toys, families, tints and scenes, "teddy*3" for three times as many as of others.</param>
sealed record LevelPlan(string goals, string heap)
{
    /// <summary>All toys together, the goals among them.</summary>
    public int toys { get; init; }

    /// <summary>How many times as long as a person needs for it.</summary>
    public float leisure { get; init; }

    /// <summary>Percent of the goals that are dropped last, so that they lie on top.</summary>
    public int assist { get; init; }
    public string? shape { get; init; }
    public Level.Badge badge { get; init; }
}
