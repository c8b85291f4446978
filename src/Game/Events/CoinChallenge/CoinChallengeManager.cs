namespace Tumblebox;

/// <summary>Coins that lie in levels fill a chest.</summary>
[NotRunning]
public sealed class CoinChallengeManager : ManagerBase
{
    public enum Status { LOCKED, NON_ACTIVE, ACTIVE, OFFLINE }

    public static Status status => Status.LOCKED;
    public static int generatedItemCount => 0;

    public override void Init() { }

    public static void TryToUnlock() { }
    public static bool IsChallengeActive() => false;
    public static bool IsTierFull() => false;
    public static int GenerateItemsCountForLevel() => 0;
    public static void CollectCoins(int amount) { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static DateTime GetNextEventStartTime() => default;
    public static bool TryStartNew(bool ignoreFirstTry) => false;
    public static void RefreshStatus(bool force) { }
}
