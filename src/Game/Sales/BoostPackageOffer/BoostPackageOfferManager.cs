namespace Tumblebox;

/// <summary>Offers boosts for a watched video.</summary>
[NotRunning]
public sealed class BoostPackageOfferManager : ManagerBase
{
    public override void Init() { }

    public static bool HandleOffer() => false;
    public static bool IsGoingToShowPopup() => false;
}
