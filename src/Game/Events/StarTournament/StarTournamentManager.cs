namespace Tumblebox;

/// <summary>The game's door to the <see cref="StarTournament"/>.</summary>
public sealed partial class StarTournamentManager : TournamentManager, ILevelEvent
{
    static StarTournament? m_tournament;

    public static event Action? OnUnlocked { add => tournament.OnUnlocked += value; remove => tournament.OnUnlocked -= value; }
    public static event Action<int, int, int>? OnCompleted { add => tournament.OnCompleted += value; remove => tournament.OnCompleted -= value; }

    public static StarTournamentManager instance => Current<StarTournamentManager>();
    public static StarTournament tournament => m_tournament ??= new();
    public static Status status => tournament.status;
    public static TimeSpan timeRemaining => tournament.timeRemaining;

    protected override Tournament current => tournament;

    public static void TryToUnlock() => tournament.TryToUnlock();
    public static void ResetTournament() => tournament.ResetTournament();
    public static bool TryStartsNewTournament() => tournament.TryStartsNewTournament();
    public static void RefreshStatus() => tournament.RefreshStatus();
    public static TimingData GetNextEventTiming(bool ignoreCurrentEvent) => tournament.GetNextEventTiming(ignoreCurrentEvent);
    public static int GetCurrentChest() => StarTournament.GetCurrentChest();
    public static Reward[] GetChestRewards(string presentNum) => RewardManager.GetRewards($"starTournamentChest{presentNum}") ?? [];
    public static int GetUserRank(bool force) => tournament.GetUserRank(force);
    public static Reward[] GetPredictedReward() => tournament.GetPredictedReward();
    public static string? GetRewardName(int rank) => tournament.GetRewardName(rank);
    public static bool HandleAutoActions(int starsAmount) => tournament.HandleAutoActions(starsAmount);
    public static bool IsGoingToShowPopup(int starsAmount) => tournament.IsGoingToShowPopup(starsAmount);

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["tournamentStars"] = tournament.isCollectedOnLastLevel ? stats.starsAwarded : 0;

    void ILevelEvent.Report(Dictionary<string, object?> report, LevelStats stats, bool isWon)
    {
        if (status == Status.ACTIVE)
            report["tournamentProgress"] = Profile.starTournament.starsCollected + (isWon ? stats.starsAwarded : 0);
    }
}
