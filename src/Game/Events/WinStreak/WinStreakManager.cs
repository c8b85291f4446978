namespace Tumblebox;

/// <summary>The game's door to the <see cref="WinStreakTournament"/>.</summary>
public sealed class WinStreakManager : TournamentManager, ILevelEvent
{
    static WinStreakTournament? m_tournament;

    public static event Action? OnUnlocked { add => tournament.OnUnlocked += value; remove => tournament.OnUnlocked -= value; }
    public static event Action<int, int, int>? OnCompleted { add => tournament.OnCompleted += value; remove => tournament.OnCompleted -= value; }

    public static WinStreakManager instance => Current<WinStreakManager>();

    public static WinStreakTournament tournament => m_tournament ??= new();
    public static Status status => tournament.status;
    public static TimeSpan timeRemaining => tournament.timeRemaining;

    /// <summary>Four crowns drop more than they usually do.</summary>
    public static bool crownHighRewardsTestActive => Config.GetValue("winStreak.crownHighRewardsTestActive", false);

    protected override Tournament current => tournament;

    public static void TryToUnlock() => tournament.TryToUnlock();
    public static void ResetTournament() => tournament.ResetTournament();
    public static bool TryStartsNewTournament() => tournament.TryStartsNewTournament();
    public static void RefreshStatus() => tournament.RefreshStatus();
    public static TimingData GetNextEventTiming() => tournament.GetNextEventTiming();

    /// <summary>Also when only the connection is missing.</summary>
    public static bool IsWinStreakKnownAsActive() => tournament.isKnownAsActive;

    /// <summary>The points of a won level.</summary>
    /// <param name="level">The crowns with which it began; -1 for those that the player has now.</param>
    public static int GetCurrentMultiplier(int level) => (level == -1 ? CrownRushManager.currentLevel : level) switch
    {
        1 => 2,
        2 => 4,
        3 => 6,
        4 => 9,
        _ => 1,
    };

    public static int GetUserRank(bool force) => tournament.GetUserRank(force);
    public static string? GetRewardName(int rank) => tournament.GetRewardName(rank);
    public static bool HandleAutoActions(int currency) => tournament.HandleAutoActions(currency);
    public static bool IsGoingToShowPopup(int currency) => tournament.IsGoingToShowPopup(currency);

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) =>
        home["winStreakCurrency"] = tournament.isCollectedOnLastLevel ? GetCurrentMultiplier(stats.currentCrownLevel) : 0;
}
