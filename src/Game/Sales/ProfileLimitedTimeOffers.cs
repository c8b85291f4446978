namespace Tumblebox;

[NotRunning]
public sealed class ProfileLimitedTimeOffers() : ProfileEntry("limitedTimeOffers");
