namespace Tumblebox;

/// <summary>An endless row of offers that belongs to an event.</summary>
[NotRunning]
public sealed class CustomEndlessSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, NON_ACTIVE, OFFLINE }

    public static Status status => Status.LOCKED;

    /// <summary>Null while none is near.</summary>
    public static CustomEndlessSaleProperties? currentSale => null;
    public static IReadOnlyDictionary<string, CustomEndlessSaleProperties> sales => new Dictionary<string, CustomEndlessSaleProperties>();
    public static bool ignoreWarmUpValidation { get; set; }

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void RefreshStatus(bool force) { }
    public static bool HandleForceEventPopup(bool fromNotification) => false;
    public static bool IsGoingToShowPopup(bool fromNotification) => false;
}
