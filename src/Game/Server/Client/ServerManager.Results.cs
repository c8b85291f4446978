namespace Tumblebox;

// What the server hears of every won level. Medals are told as a sum, and the next one makes up for one that was lost. What a level brought to the team or
// to everybody is told once: if the server certainly hasn't taken it, it waits here and is sent again.
public sealed partial class ServerManager
{
    const string LAST_SYNC = "Z";

    static float m_resultsTimer;

    /// <param name="stars">Or what else the level has brought to whom it is for: keys, swords, the community's things.</param>
    public static void SendData(int level, int score, int stars, bool is_chest, bool is_battle, bool is_community)
    {
        if (string.IsNullOrEmpty(Profile.server.token))
            return;
        var result = JsonNode.NewObject();
        result["level"] = level;
        result["score"] = score;
        result["stars"] = stars;
        result["highest_lvl"] = 1;
        var levels = JsonNode.NewObject();
        levels[$"{Profile.progress.level}"] = result;
        var body = JsonNode.NewObject();
        body["token"] = Profile.server.token;
        body["lastsync"] = LAST_SYNC;
        body["totallevel"] = 1;
        body["gamemode"] = is_chest ? TEAM_CHEST_GAME_MODE : is_community && !is_battle ? COMMUNITY_COLLECTION_GAME_MODE : 0;
        body["is_chest"] = is_chest || is_battle || is_community ? 1 : 0;
        body["levels"] = levels;
        var won = new UnsentResult
        {
            amount = stars, isChest = is_chest, isBattle = is_battle, isCommunity = is_community, teamId = TeamsManager.teamId,
            endTime = is_chest ? TeamChestManager.contest.run.endTime : is_battle ? TeamBattleManager.contest.run.endTime : is_community ? CommunityCollectionManager.endTime : default,
        };
        var sentAt = Time.sinceStart;
        AddRequest(SEND_DATA, body.ToString(), (code, _, _) =>
        {
            // Whoever has heard nothing until the end can't know: it must not count twice.
            var isLost = !IsSuccess(code) && (code != 0 || Time.sinceStart < sentAt + TIMEOUT);
            if (!isLost || !won.isWanted)
                return;
            Profile.server.unsentResults.Add(won);
            Profile.Save();
        }, TIMEOUT);
    }

    static void FollowResults()
    {
        m_resultsTimer += Time.unscaledDelta;
        if (m_resultsTimer < GREETING_INTERVAL || !OnlineTimeManager.ready || !Device.isOnline || Profile.server.unsentResults.Count == 0)
            return;
        m_resultsTimer = 0;
        UnsentResult[] results = [.. Profile.server.unsentResults];
        Profile.server.unsentResults.Clear();
        Profile.Save();
        foreach (var result in results.Where(static result => result is { isWanted: true }))
            SendData(Profile.progress.level, 1, result.amount, result.isChest, result.isBattle, result.isCommunity);
        // With swords comes a win, which the medals know of already.
        LeaderboardsManager.UpdateTrophy(null);
        TeamEventManager.AskServer(forceWaitForData: false);
    }
}
