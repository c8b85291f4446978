namespace Tumblebox;

// What the server knows of all players, and hears of this one.
public sealed partial class CommunityCollectionManager
{
    const float CHECK_SUM_DURATION = 60;
    const float CHECK_MOVE_TO_SCREEN_DURATION = 3;
    const int TIMEOUT = 4;

    static int m_currentGlobalCurrency;
    static float m_checkSumTimer;
    static float m_checkMoveToScreenTimer;

    /// <summary>Since the game was started.</summary>
    public static bool didGotDetailsFromServer { get; private set; }

    /// <summary>What all players have together, as the server told last.</summary>
    public static int currentGlobalCurrency
    {
        get => m_currentGlobalCurrency;
        set
        {
            m_currentGlobalCurrency = value;
            didGotDetailsFromServer = true;
            m_checkSumTimer = 0;
        }
    }

    /// <summary>Found in a level that was won.</summary>
    public static void OnAddingPersonalCurrency(int amount)
    {
        community.personalCurrency += amount;
        community.foundInAll += amount;
        Profile.Save();
        SendData(Profile.progress.level, 1, amount);
    }

    public static void SendData(int level, int score, int stars) => ServerManager.SendData(level, score, stars, is_chest: false, is_battle: false, is_community: true);

    /// <summary>Asks how much all players have together, unless that was heard within the last minute.</summary>
    public static void GameLeaderboardsSum()
    {
        if (Profile.server.token.Length == 0 || didGotDetailsFromServer && m_checkSumTimer < CHECK_SUM_DURATION)
            return;
        ServerManager.AddRequest(ServerManager.GAME_LEADERBOARDS_SUM_COMMUNITY, new GameLeaderboardsHolidaySumRequest { token = Profile.server.token }, static (code, text, _) =>
        {
            if (ServerManager.IsSuccess(code) && ServerManager.ReadData(text) is { isObject: true } data && data.Has("holiday_items_sum"))
                currentGlobalCurrency = ServerRecord.Read<GameLeaderboardsHolidaySumEntryResponse>(data).holiday_items_sum;
        }, TIMEOUT);
    }

    /// <param name="callback">Hears whether it worked, and of the players who found most.</param>
    /// <param name="is_local">Only those of the player's country.</param>
    public static void GameLeaderboardsPlayers(Action<bool, GameLeaderboardsHolidayEntryResponse[]?> callback, bool is_local) =>
        LeaderboardsManager.Ask(ServerManager.GAME_LEADERBOARDS_PLAYERS_COMMUNITY, new GameLeaderboardsHolidayRequest { token = Profile.server.token, geo = is_local ? 1 : 0 }, callback, null);

    public static void GameLeaderboardsTeams(Action<bool, GameLeaderboardsHolidayTeamsEntryResponse[]?> callback) =>
        LeaderboardsManager.Ask(ServerManager.GAME_LEADERBOARDS_TEAMS_COMMUNITY, new GameLeaderboardsHolidayTeamsRequest { token = Profile.server.token }, callback, null);

    /// <summary>Home tells of it once, as long as there is something to knit.</summary>
    public static bool HandleStartPopup()
    {
        if (!isUnlocked || status != Status.ACTIVE || !didGotDetailsFromServer || community.showedStartPopup || GetTierByGlobalCurrency(false) == MAX_TIERS)
            return false;
        community.MarkStartPopup();
        return true;
    }

    /// <summary>Home leads there by itself when a tier is finished, or a better chest waits.</summary>
    public static bool HandleMoveToScreen()
    {
        if (!isUnlocked || status is not (Status.ACTIVE or Status.DONE) || !didGotDetailsFromServer || !community.showedStartPopup)
            return false;
        if (community.globalCurrency == currentGlobalCurrency && community.lastPersonalCurrency == community.personalCurrency)
            return false;
        if (m_checkMoveToScreenTimer < CHECK_MOVE_TO_SCREEN_DURATION)
            return false;
        m_checkMoveToScreenTimer = 0;
        return GetTierByGlobalCurrency(true) != GetTierByGlobalCurrency(false)
            || GetPersonalChestTierByPersonalCurrency(true) != GetPersonalChestTierByPersonalCurrency(false);
    }
}
