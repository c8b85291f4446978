namespace Tumblebox;

[NotRunning]
public sealed class ProfileRating() : ProfileEntry("rating");
