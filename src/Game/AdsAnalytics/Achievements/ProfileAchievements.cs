namespace Tumblebox;

[NotRunning]
public sealed class ProfileAchievements() : ProfileEntry("achievements");
