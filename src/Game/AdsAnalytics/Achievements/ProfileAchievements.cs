namespace Tumblebox;

/// <summary>What counts for achievements, and which are complete.</summary>
public sealed class ProfileAchievements() : ProfileEntry("achievements")
{
    [Saved] public AchievementTypeEntry stars { get; } = new();
    [Saved] public AchievementTypeEntry levels { get; } = new();

    public sealed class AchievementTypeEntry
    {
        [Saved] public int count { get; set; }

        /// <summary>The oldest first.</summary>
        [Saved] public List<string> completedIDs { get; set; } = [];
    }
}
