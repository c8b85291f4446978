namespace Tumblebox;

/// <summary>Offers players without a purchase a first one.</summary>
[NotRunning]
public sealed class InAppPurchaseOfferManager : ManagerBase
{
    public override void Init() { }

    public static bool HandleOffer() => false;
    public static bool IsGoingToShowPopup() => false;
    public static bool IsMapButtonAvailable() => false;
}
