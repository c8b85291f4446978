namespace Tumblebox;

[NotRunning]
public sealed class ProfileTutorials() : ProfileEntry("tutorials");
