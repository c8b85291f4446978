namespace Tumblebox;

[NotRunning]
public sealed class ProfileAgeSignals() : ProfileEntry("ageSignals");
