namespace Tumblebox;

/// <summary>
/// The team's chests, from Monday on: keys that all find in their levels open one after the other. Whoever has found one may take what is in them.
/// </summary>
public sealed class ChestContest() : TeamContest("teamChest", DayOfWeek.Monday)
{
    public const int MAX_CHESTS_IN_TEAM_CHEST_EVENT = 3;

    public override long endOfEvent { get => Profile.teams.endTimeOfTeamChest; protected set => Profile.teams.endTimeOfTeamChest = value; }
    public override int rewardsCollected { get => Profile.teams.chestsCollected; protected set => Profile.teams.chestsCollected = value; }
    protected override bool showedPopup { get => Profile.teams.showedPopupForThisTeamChestEvent; set => Profile.teams.showedPopupForThisTeamChestEvent = value; }
    protected override int rewardsReached => GetTeamChestLevel();
    protected override bool isOpen => rewardsCollected < MAX_CHESTS_IN_TEAM_CHEST_EVENT && run.chest.chest_collected < run.chest.chest_goal;

    /// <summary>Keys for one chest.</summary>
    long tier => run.chest.chest_goal / MAX_CHESTS_IN_TEAM_CHEST_EVENT;

    /// <summary>How many chests the team has opened.</summary>
    public int GetTeamChestLevel() => GetTeamChestLevel(run.chest.chest_collected);

    /// <summary>0 or less when all are open.</summary>
    public int GetAmountOfKeysLeftToNextChest() => (int)(Math.Min(MAX_CHESTS_IN_TEAM_CHEST_EVENT, GetTeamChestLevel() + 1) * tier) - run.chest.chest_collected;

    /// <summary>A chest waits for the player, and did so before the last so many keys.</summary>
    public bool HasRewardWithout(int keys) => hasReward && GetTeamChestLevel(run.chest.chest_collected - keys) > rewardsCollected;

    /// <summary>From the last chest to the next one, 0 to 1.</summary>
    /// <param name="missing">As it was before the last so many keys.</param>
    public float GetProgressToNextChest(int missing = 0)
    {
        var keys = Math.Max(run.chest.chest_collected - missing, 0);
        return tier == 0 ? 0 : Math.Min((keys - (GetTeamChestLevel(keys) * tier)) / (float)tier, 1);
    }

    public override void AskStatus(Action<TeamContestRun?>? callback, bool forceWaitForData)
    {
        NoteQuestion(forceWaitForData);
        ServerManager.AddRequest(ServerManager.TEAM_CHEST_STATUS, new TeamChestStatusRequest(), (code, text, _) => TakeStatus(code, text, callback), TIMEOUT);
    }

    public override void AskHistory(Action<TeamContestRun?> callback) => ServerManager.AddRequest(ServerManager.TEAM_CHEST_HISTORY, new TeamChestHistoryRequest { unix_time = endOfEvent },
        (code, text, _) => TakeHistory(Read(code, text), callback), TIMEOUT);

    /// <summary>Whoever asked the server for it.</summary>
    public void TakeStatus(int code, string? text, Action<TeamContestRun?>? callback = null) =>
        TakeStatus(Read(code, text), code == ServerManager.NO_AVAILABLE_CHEST, callback);

    protected override void OnRewardCollected() => ReportActionEvent($"tier{rewardsCollected}");

    protected override void Describe(Dictionary<string, object?> parameters, string action, int minutesLeft)
    {
        parameters["chestAction"] = action;
        parameters["chestTimeLeft"] = minutesLeft;
        parameters["chestProgress"] = run.chest.chest_collected;
        parameters["tierProgress"] = (int)tier - GetAmountOfKeysLeftToNextChest();
        parameters["tierTarget"] = $$"""{"t1":{{tier}},"t2":{{2 * run.chest.chest_goal / 3}},"t3":{{run.chest.chest_goal}}}""";
        parameters["chestID"] = GetRunID();
        parameters["teamChestLeague"] = run.chest.chest_rank;
    }

    int GetTeamChestLevel(int keys) => run.chest.chest_goal <= 0 ? 0 : (int)Math.Clamp(keys * (long)MAX_CHESTS_IN_TEAM_CHEST_EVENT / run.chest.chest_goal, 0, MAX_CHESTS_IN_TEAM_CHEST_EVENT);

    static TeamContestRun? Read(int code, string? text)
    {
        if (TeamsManager.CheckIfNotInTeamCode(code) || !ServerManager.IsSuccess(code) || ServerManager.ReadData(text) is not { isObject: true } data)
            return null;
        var chest = ServerRecord.Read<TeamChestResponse>(data);
        return chest.isBattle ? new() : new(chest, new());
    }
}
