namespace Tumblebox;

[NotRunning]
public sealed class ProfileSegmentedSale() : ProfileEntry("segmentedSale");
