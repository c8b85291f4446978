namespace Tumblebox;

[NotRunning]
public sealed class ProfileSegmentedSale() : ProfileEntry("segmentedSale")
{
    public List<string> purchasedSaleIDs { get; } = [];
    public DateTime lastForcePopupShown { get; set; }
}
