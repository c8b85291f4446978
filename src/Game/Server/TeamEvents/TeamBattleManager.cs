namespace Tumblebox;

/// <summary>The game's door to the battle of the teams.</summary>
public sealed class TeamBattleManager : TeamEventManager, ILevelEvent
{
    static BattleContest? m_contest;

    public static event Action? OnStatusChanged { add => contest.OnStatusChanged += value; remove => contest.OnStatusChanged -= value; }
    public static event Action<int, string?, object?>? OnChestStatusDataArrived
    {
        add => contest.OnChestStatusDataArrived += value;
        remove => contest.OnChestStatusDataArrived -= value;
    }

    public static TeamBattleManager instance => Current<TeamBattleManager>();

    public static BattleContest contest => m_contest ??= new();
    public static Status status => contest.status;
    public static bool isUnlocked => contest.isUnlocked;
    public static int minimumLevel => contest.minimumLevel;
    public static TimeSpan timeRemaining => contest.timeRemaining;
    public static TimeSpan timeRemainingNotStatusRelated => contest.timeRemainingNotStatusRelated;
    public static TimeSpan timeLeftToNextEvent => contest.timeLeftToNextEvent;

    protected override TeamContest current => contest;

    bool ILevelEvent.isRunning => IsTeamBattleActive();

    /// <summary>Nothing happens before the battle is unlocked; then the callback isn't heard of again.</summary>
    public static void TeamBattleStatus(Action<TeamContestRun?>? callback, bool forceWaitForData, bool forceUpdateTeamChest) =>
        contest.AskStatus(callback, forceWaitForData, forceUpdateTeamChest);

    /// <summary>The same holds for it.</summary>
    public static void TeamBattleHistory(Action<TeamContestRun?> callback) => contest.AskHistory(callback);
    public static void RefreshStatus() => contest.RefreshStatus();

    public static bool IsTeamBattleActive() => contest.isRunning;
    public static bool ShouldGetAtLeastOneReward() => contest.hasReward;
    public static bool MarkRewardHasCollected() => contest.MarkRewardCollected();

    /// <param name="stars">They count as swords.</param>
    public static void SendData(int level, int score, int stars) => ServerManager.SendData(level, score, stars, is_chest: false, is_battle: true, is_community: false);

    void ILevelEvent.Tell(Dictionary<string, object?> home, LevelStats stats) => home["teamBattleSwords"] = contest.isOver ? 0 : stats.starsAwarded;

    /// <param name="visualRank">Counted from 1.</param>
    /// <param name="incluedsParticipationReward">Players below the first three win something, too.</param>
    /// <returns>Null for a place that wins nothing.</returns>
    public static string? GetRewardName(bool isTeamReward, int visualRank, bool incluedsParticipationReward)
    {
        if (isTeamReward)
            return visualRank is >= 1 and <= BattleContest.MAX_TEAM_RANK_FOR_REWARD ? $"teamBattleTeams{visualRank}" : null;
        if (visualRank is >= 1 and <= BattleContest.MAX_PLAYER_RANK_FOR_REWARD)
            return $"teamBattlePlayers{visualRank}";
        return incluedsParticipationReward ? "teamBattlePlayersRest" : null;
    }

    public static string? GetMyTeamRewardName() => GetRewardName(true, contest.run.teamRank, true);
    public static string? GetMyUserRewardName() => GetRewardName(false, contest.run.userRank, true);

    public static bool IsGoingToShowPopup() => contest.IsGoingToShowPopup();
    public static bool HandlePopup() => contest.HandlePopup();
    public static bool IsGoingToShowForceRewardsPopup() => contest.IsGoingToShowForceRewardsPopup();
    public static bool HandleForceRewardsPopup() => contest.HandleForceRewardsPopup();
}
