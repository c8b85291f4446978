namespace Tumblebox;

[NotRunning]
public sealed class ProfileBoostPackageOffer() : ProfileEntry("boostPackageOffer");
