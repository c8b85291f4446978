namespace Tumblebox.Workshop;

/// <summary>A level as its maker thinks of it. Counts of the heap, the clock and the easy variant follow from it.</summary>
/// <param name="goals">
/// Waves with "|" between them: "apple 3, pear 2 | kiwi 4". "@2" puts toys into the second area of the shape, "in crate" into crates, "in pinata1"
/// all together into a piñata.
/// </param>
/// <param name="heap">What lies around them: toys, families, tints and scenes, "teddy*3" for three times as many as of others.</param>
sealed record LevelPlan(string goals, string heap)
{
    /// <summary>What lies there in exactly this number: "clock 2, chestKeyS in crate, mug as spammer".</summary>
    public string? extras { get; init; }

    /// <summary>How many there are, and what they fire: "2 board", or a toy.</summary>
    public string? cannons { get; init; }

    /// <summary>All toys together, the goals among them; fewer where there is no room for them.</summary>
    public int toys { get; init; }

    /// <summary>How often ordinary players have to hurry, 0 to 1. Its place in the game decides where the plan doesn't.</summary>
    public float? hurry { get; init; }

    /// <summary>Percent of the goals that are dropped last, so that they lie on top.</summary>
    public int assist { get; init; }
    public string? shape { get; init; }
    public Level.Badge badge { get; init; }
}
