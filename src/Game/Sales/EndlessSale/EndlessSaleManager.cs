namespace Tumblebox;

/// <summary>An endless row of offers.</summary>
[NotRunning]
public sealed class EndlessSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool HandleForceEventPopup(bool fromNotification) => false;
    public static bool IsGoingToShowPopup(bool fromNotification) => false;
    public static void CalculatesNewEvent() { }
}
