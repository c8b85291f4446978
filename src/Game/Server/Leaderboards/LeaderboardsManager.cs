using System.Collections.Immutable;
using System.Globalization;

namespace Tumblebox;

/// <summary>
/// The season's medals, one for each won level, and who has most of them. A season is a quarter of the year; its name is its first day, month
/// first: "04012030".
/// </summary>
public sealed class LeaderboardsManager : ManagerBase
{
    public enum Status
    {
        ACTIVE,

        /// <summary>Nobody knows what season it is.</summary>
        OFFLINE,
    }

    public static readonly ImmutableArray<string> MONTHS_STRINGS =
        ["monthJan", "monthFeb", "monthMar", "monthApr", "monthMay", "monthJun", "monthJul", "monthAug", "monthSep", "monthOct", "monthNov", "monthDec"];

    const int TIMEOUT = 4;
    const int MONTHS_IN_SEASON = 3;

    /// <summary>The cloud's copy of the game may still come, and bring the medals of another device.</summary>
    const float TIME_UNTIL_RESET = 30;

    static readonly ImmutableArray<string> SEASON_VALUES = ["0101", "0401", "0701", "1001"];

    float m_timer;

    /// <summary>Whether there are leaderboards now.</summary>
    public static event Action<bool>? OnStatusChanged;

    /// <summary>From now on all lists are those of another season.</summary>
    public static event Action? OnSeasonEnded;

    public static LeaderboardsManager instance => Current<LeaderboardsManager>();

    public static Status status { get; private set; }

    public override void Init()
    {
        status = Status.OFFLINE;
        m_initialized = true;
    }

    /// <summary>Null as long as the server's clock isn't known.</summary>
    public static string? GetSeasonString() => OnlineTimeManager.ready ? FindSeason() : null;

    /// <param name="month">1 to 12.</param>
    public static int InWhichQuarterByIndex(int month) => (month - 1) / MONTHS_IN_SEASON;

    /// <summary><see cref="TimeSpan.MaxValue"/> as long as nobody knows.</summary>
    public static TimeSpan GetTimeLeftToEndSeason()
    {
        if (!OnlineTimeManager.ready)
            return TimeSpan.MaxValue;
        var now = OnlineTimeManager.utcNow;
        return new DateTime(now.Year, 1, 1, 0, 0, 0, DateTimeKind.Utc).AddMonths((InWhichQuarterByIndex(now.Month) + 1) * MONTHS_IN_SEASON) - now;
    }

    /// <summary>Saves nothing: whoever has won a level does.</summary>
    public static void AddMedals(int medals)
    {
        RefreshMedals();
        // Whoever has never had a connection would begin without medals on the day of the first.
        if (Profile.server.season.Length == 0)
            Profile.server.season = FindSeason();
        Profile.server.medals += medals;
        if (OnlineTimeManager.ready)
            UpdateTrophy(null);
    }

    /// <summary>Each season begins without medals.</summary>
    public static void RefreshMedals()
    {
        if (GetSeasonString() is not { } season || season == Profile.server.season)
            return;
        ResetMedals(season);
        Events.Raise(OnSeasonEnded);
    }

    public static void ResetMedals(string key) => (Profile.server.season, Profile.server.medals) = (key, 0);

    /// <param name="callback">Hears the server's code, or <see cref="ServerManager.ERROR_RESPONSE_CLIENT"/>.</param>
    public static void UpdateTrophy(Action<int>? callback)
    {
        if (Profile.server.token.Length == 0)
            callback?.Invoke(ServerManager.ERROR_RESPONSE_CLIENT);
        else
            ServerManager.AddRequest(ServerManager.UPDATE_TROPHY, new UpdateTrophyRequest(), (code, _, _) => callback?.Invoke(code), TIMEOUT);
    }

    /// <param name="callback">Hears whether it worked, and of the players.</param>
    /// <param name="is_local">Only those of the player's country.</param>
    public static void GameLeaderboards(Action<bool, GameLeaderboardsEntryResponse[]?> callback, bool is_local, bool last_season) =>
        Ask(ServerManager.GAME_LEADERBOARDS, new GameLeaderboardsRequest { geo = is_local ? 1 : 0, last_season = last_season ? 1 : 0 }, callback, null);

    public static void GameLeaderboardsTeams(Action<bool, GameLeaderboardsTeamsEntryResponse[]?> callback, bool last_season) =>
        Ask(ServerManager.GAME_LEADERBOARDS_TEAMS, new GameLeaderboardsTeamsRequest { last_season = last_season ? 1 : 0 }, callback, null);

    /// <param name="callback">Hears of no seasons when it didn't work.</param>
    public static void GameHallOfFame(Action<bool, GameHallOfFameEntryResponse[]> callback) =>
        Ask<GameHallOfFameEntryResponse>(ServerManager.GAME_HALL_OF_FAME, new GameHallOfFameRequest(), (success, seasons) => callback(success, seasons!), []);

    /// <summary>The season before: its first and last month, and its year.</summary>
    /// <param name="date_str_ended">The season that followed it.</param>
    /// <param name="format">A text of the tables.</param>
    public static string GetSeasonPeriodText(string date_str_ended, string format) => FormatSeason(ReadSeason(date_str_ended).AddMonths(-MONTHS_IN_SEASON), format);

    public static string GetHallOfFameSeasonPeriodText(string date_str_started, string format) => FormatSeason(ReadSeason(date_str_started), format);

    /// <summary>Players see themselves by the name they have just chosen, or as "you".</summary>
    public static string GetTheRelevantName(string nick, int user_light_id)
    {
        if (user_light_id != TeamsManager.userLightId)
            return nick;
        return ServerManager.IsNullEmptyOrNullText(Profile.server.nickname) ? StringManager.GetString("leaderboardsYouText") ?? "" : Profile.server.nickname;
    }

    /// <summary>Asks the server for a list.</summary>
    /// <param name="nothing">What the callback hears of when it didn't work.</param>
    public static void Ask<T>(string path, object request, Action<bool, T[]?> callback, T[]? nothing) where T : new()
    {
        if (Profile.server.token.Length == 0)
        {
            callback(false, nothing);
            return;
        }
        ServerManager.AddRequest(path, request, (code, text, _) =>
        {
            var data = ServerManager.IsSuccess(code) ? ServerManager.ReadData(text) : JsonNode.absent;
            callback(data.isArray, data.isArray ? ServerRecord.ReadList<T>(data) : nothing);
        }, TIMEOUT);
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        var wasActive = status == Status.ACTIVE;
        status = OnlineTimeManager.isReachable ? Status.ACTIVE : Status.OFFLINE;
        if (status == Status.ACTIVE && m_timer > TIME_UNTIL_RESET)
        {
            // From then on once a second.
            m_timer = TIME_UNTIL_RESET - 1;
            RefreshMedals();
        }
        if (wasActive != (status == Status.ACTIVE))
            Events.Raise(OnStatusChanged, !wasActive);
    }

    static string FindSeason() => $"{SEASON_VALUES[InWhichQuarterByIndex(OnlineTimeManager.utcNow.Month)]}{OnlineTimeManager.utcNow.Year:D4}";

    static DateTime ReadSeason(string season) => DateTime.ParseExact(season, "MMddyyyy", CultureInfo.InvariantCulture);

    static string FormatSeason(DateTime start, string format) => StringManager.FormatString(format,
        StringManager.GetString(MONTHS_STRINGS[start.Month - 1]), StringManager.GetString(MONTHS_STRINGS[start.Month + 1]), start.Year.ToString()) ?? "";

    sealed class UpdateTrophyRequest
    {
        public string token = Profile.server.token;
        public int total = Profile.server.medals;
        public string season = Profile.server.season;
    }

    sealed class GameLeaderboardsRequest
    {
        public string token = Profile.server.token;
        public int geo;
        public int last_season;
    }

    sealed class GameLeaderboardsTeamsRequest
    {
        public string token = Profile.server.token;
        public int last_season;
    }

    sealed class GameHallOfFameRequest
    {
        public string token = Profile.server.token;
    }
}
