namespace Tumblebox;

/// <summary>All players together collect things that lie in their levels.</summary>
[NotRunning]
public sealed class CommunityCollectionManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, DONE, OVER, OFFLINE }

    public static Status status => Status.LOCKED;
    public static bool didGotDetailsFromServer => false;

    /// <summary>The picture of what the running level holds for the collection; empty when it holds nothing.</summary>
    public static string m_currentItemId
    {
        get => field ?? "";
        set;
    }

    /// <summary>What all players have together.</summary>
    public static int currentGlobalCurrency { get; set; }

    public override void Init() { }

    public static void TryToUnlock() { }

    /// <summary>Found in a level that was won.</summary>
    public static void OnAddingPersonalCurrency(int count) { }

    public static void GameLeaderboardsSum() { }
    public static int GetTierByGlobalCurrency(bool useSavedProgress) => 0;
    public static int GetPersonalChestTierByPersonalCurrency(bool useSavedProgress) => 0;
    public static Reward[] GetRewards(bool useSavedProgress) => [];
    public static bool HandleStartPopup() => false;
    public static bool HandleMoveToScreen() => false;
}
