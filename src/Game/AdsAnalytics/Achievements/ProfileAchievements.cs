namespace Tumblebox;

[NotRunning]
public sealed class ProfileAchievements() : ProfileEntry("achievements")
{
    public sealed class AchievementTypeEntry
    {
        public int count { get; set; }
    }

    public AchievementTypeEntry levels { get; } = new();
    public AchievementTypeEntry stars { get; } = new();
}
