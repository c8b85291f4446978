namespace Tumblebox;

/// <summary>Several offers of which the player takes one.</summary>
[NotRunning]
public sealed class PickOneSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static void CalculatesNewEvent() { }
    public static void MarkClaimed() { }
}
