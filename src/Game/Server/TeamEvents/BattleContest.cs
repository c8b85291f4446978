namespace Tumblebox;

/// <summary>
/// The battle of the teams, from Friday on: each won level brings its stars as swords. At the end the player's place in the team wins a prize, and the
/// team's place another one. Whoever has brought no sword wins neither.
/// </summary>
public sealed class BattleContest() : TeamContest("teamBattle", DayOfWeek.Friday)
{
    public const int MAX_TEAM_RANK_FOR_REWARD = 5;
    public const int MAX_PLAYER_RANK_FOR_REWARD = 3;

    readonly record struct Answer(int code, string? text);

    /// <summary>What the server said of the chest: it may be one again.</summary>
    public event Action<int, string?, object?>? OnChestStatusDataArrived;

    public override long endOfEvent { get => Profile.teams.endTimeOfTeamBattle; protected set => Profile.teams.endTimeOfTeamBattle = value; }
    public override int rewardsCollected { get => Profile.teams.teamBattleRewardsCollected; protected set => Profile.teams.teamBattleRewardsCollected = value; }
    protected override bool showedPopup { get => Profile.teams.showedPopupForThisTeamBattleEvent; set => Profile.teams.showedPopupForThisTeamBattleEvent = value; }
    protected override int rewardsReached => run.teamRank is >= 1 and <= MAX_TEAM_RANK_FOR_REWARD ? 2 : 1;
    protected override string endAction => run.teamRank > MAX_TEAM_RANK_FOR_REWARD ? "lose" : "win";

    public override void AskStatus(Action<TeamContestRun?>? callback, bool forceWaitForData) => AskStatus(callback, forceWaitForData, false);

    /// <param name="forceUpdateTeamChest">Whoever keeps the chest hears the answer, too.</param>
    public void AskStatus(Action<TeamContestRun?>? callback, bool forceWaitForData, bool forceUpdateTeamChest)
    {
        if (!isUnlocked)
            return;
        NoteQuestion(forceWaitForData);
        AskBoth(ServerManager.TEAM_CHEST_STATUS, ServerManager.TEAM_BATTLE_STATUS, new TeamChestStatusRequest(), forceUpdateTeamChest, (chest, battle) =>
        {
            var isNone = chest.code == ServerManager.NO_AVAILABLE_CHEST || battle.code is ServerManager.NO_BATTLE or ServerManager.NO_TEAMS_IN_BATTLE;
            TakeStatus(Read(chest, battle), isNone, callback);
        });
    }

    public override void AskHistory(Action<TeamContestRun?> callback)
    {
        if (isUnlocked)
            AskBoth(ServerManager.TEAM_CHEST_HISTORY, ServerManager.TEAM_BATTLE_HISTORY, new TeamChestHistoryRequest { unix_time = endOfEvent }, false, (chest, battle) => TakeHistory(Read(chest, battle), callback));
    }

    protected override void Describe(Dictionary<string, object?> parameters, string action, int minutesLeft)
    {
        parameters["battleAction"] = action;
        parameters["battleTimeLeft"] = minutesLeft;
        parameters["battleProgress"] = Array.FindLast(run.battle.teams, static team => team.is_my_team)?.battle_collected ?? 0;
        parameters["battleId"] = GetRunID();
        parameters["teamBattleLeague"] = run.battle.battle_chest_level;
        parameters["teamRank"] = run.teamRank;
    }

    /// <summary>The members' swords stand in one answer, the teams' in the other. They come in any order.</summary>
    void AskBoth(string chestPath, string battlePath, object request, bool isForChest, Action<Answer, Answer> answered)
    {
        Answer? chest = null, battle = null;
        ServerManager.AddRequest(chestPath, request, (code, text, userData) =>
        {
            if (isForChest)
                Events.Raise(OnChestStatusDataArrived, code, text, userData);
            chest = new(code, text);
            GoOn();
        }, TIMEOUT);
        ServerManager.AddRequest(battlePath, request, (code, text, _) =>
        {
            battle = new(code, text);
            GoOn();
        }, TIMEOUT);

        void GoOn()
        {
            if (chest is { } first && battle is { } second)
                answered(first, second);
        }
    }

    static TeamContestRun? Read(Answer chest, Answer battle)
    {
        if (TeamsManager.CheckIfNotInTeamCode(chest.code) || TeamsManager.CheckIfNotInTeamCode(battle.code) || !ServerManager.IsSuccess(chest.code) || !ServerManager.IsSuccess(battle.code)
            || ServerManager.ReadData(chest.text) is not { isObject: true } members)
            return null;
        var team = ServerRecord.Read<TeamChestResponse>(members);
        if (!team.isBattle)
            return new();
        if (ServerManager.ReadData(battle.text) is not { isObject: true } teams)
            return null;
        var fight = ServerRecord.Read<TeamBattleResponse>(teams);
        // Among equals the server's order counts.
        fight.teams = [.. fight.teams.OrderByDescending(static one => one.battle_collected)];
        return new(team, fight);
    }
}
