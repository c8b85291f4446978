namespace Tumblebox;

/// <summary>A game of hidden cards, played between levels.</summary>
[NotRunning]
public sealed class CardsShuffleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, COOLDOWN, OVER, OFFLINE }

    public static Status status => Status.LOCKED;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static string GetCurrentScreenName() => "";
    public static bool HandleStartPopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
