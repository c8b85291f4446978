namespace Tumblebox;

[NotRunning]
public sealed class ProfileHomeButtons() : ProfileEntry("homeButtons");
