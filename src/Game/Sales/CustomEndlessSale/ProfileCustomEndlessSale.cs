namespace Tumblebox;

[NotRunning]
public sealed class ProfileCustomEndlessSale() : ProfileEntry("customEndlessSale")
{
    public DateTime lastForcePopupShowingTime { get; set; }
    public int itemsCollected { get; set; }
    public string currentSaleID => "";
}
