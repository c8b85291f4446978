namespace Tumblebox;

[NotRunning]
public sealed class ProfileEndlessSale() : ProfileEntry("endlessSale")
{
    public DateTime startTime => default;
    public DateTime lastForcePopupShowingTime { get; set; }
    public int itemsCollected { get; set; }
}
