namespace Tumblebox.Workshop;

/// <summary>How somebody plays.</summary>
/// <param name="slowness">The time for a level, in parts of what an ordinary player takes.</param>
/// <param name="luck">How much that differs from one attempt to the next.</param>
/// <param name="videos">How often a video is worth its prize.</param>
sealed record Habits(string name, double slowness, double luck, double videos)
{
    /// <summary>Clocks are made for this one.</summary>
    public static readonly Habits ORDINARY = new("ordinary", 1, 0.25, 0.5);

    public static readonly Habits[] ALL = [new("quick", 0.7, 0.22, 0.3), ORDINARY, new("slow", 1.6, 0.28, 0.7), new("verySlow", 2.4, 0.28, 0.7)];
}
