using System.Collections.Frozen;
using System.Text.Json;

namespace Tumblebox.Services;

/// <summary>
/// Keeps teams, leaderboards and the sums of all players. The other players are simulated: <see cref="World"/> computes what they are up to at any
/// moment. What the real one did is kept in <see cref="PlayerBook"/> and laid over it in each answer.
/// </summary>
public static partial class GameServer
{
    public const string HOST = "server.tumblebox.example";

    const int OK = 200;
    const int ACCEPTED = 202;
    const int BAD_TEXT = 230;
    const int BAD_NAME = 231;
    const int NO_BATTLE = 232;
    const int BAD_REQUEST = 400;
    const int UNKNOWN_TOKEN = 401;
    const int FORBIDDEN = 403;
    const int NOT_FOUND = 404;
    const int CONFLICT = 409;
    const int NOT_IN_TEAM = 466;
    const int NO_CHEST = 469;

    /// <summary>Seconds in which somebody who heard no answer tries again. Whoever says the same later means it.</summary>
    const double PERSISTENCE = 60;

    static readonly FrozenDictionary<string, Func<Visit, Reply>> ENDPOINTS = new Dictionary<string, Func<Visit, Reply>>
    {
        ["user/appopen_pass"] = OpenApp,
        ["user/senddata_v2"] = TakeResult,
        ["user/init_team"] = Register,
        ["update/light_user"] = Rename,
        ["account/delete_account_zarvo"] = Forget,
        ["affiliate/referral_report"] = TakeReferral,
        ["affiliate/me"] = StartInviting,
        ["team/create_team"] = FoundTeam,
        ["team/join_team"] = JoinTeam,
        ["team/update_team"] = ChangeTeam,
        ["team/kick"] = Kick,
        ["team/leave_team"] = LeaveTeam,
        ["team/search"] = SearchTeams,
        ["team/list"] = ListTeams,
        ["team/read_team_pass"] = ReadTeam,
        ["team/chat/post_text"] = PostText,
        ["team/chat/admin_post"] = PostNotice,
        ["team/chat/read_pass"] = ReadChat,
        ["team/chat/askfor"] = AskForLives,
        ["team/chat/give"] = GiveLife,
        ["team/chat/report_abuse"] = TakeComplaint,
        ["user/storage_read_only_vorp"] = ReadGifts,
        ["user/storage_accept"] = AcceptGifts,
        ["team/chest/status_pass"] = ShowChest,
        ["team/chest/history_v2"] = ShowEarlierChest,
        ["battle/status"] = ShowBattle,
        ["battle/history"] = ShowEarlierBattle,
        ["update/trophy"] = TakeMedals,
        ["game/leaderboards_pass"] = RankPlayers,
        ["game/leaderboard_teams"] = RankTeams,
        ["game/hall_of_fame"] = ShowHallOfFame,
        ["game/leaderboards_holiday"] = RankCollectors,
        ["game/leaderboards_holiday_teams"] = RankCollectingTeams,
        ["game/leaderboards_holiday_sum"] = SumCollection,
    }.ToFrozenDictionary();

    static World? m_world;
    static PlayerBook? m_book;

    /// <summary>What a player has last done in a team, and when.</summary>
    static (HttpRequest request, double time, Reply reply)? m_lastDeed;

    /// <summary>How far the server is ahead of the real time, as testers travel.</summary>
    public static TimeSpan offset { get; set; }

    static World world => m_world ??= new();
    static PlayerBook book => m_book ??= new();

    static long now => Math.Clamp(WorldTime.From(Clock.utcNow) + (long)offset.TotalSeconds, World.BEGINNING, World.END);

    internal static HttpReply Answer(HttpRequest request)
    {
        // "/1.0.0/game/user/gettoken": the version and the game say which server it is for.
        var path = string.Join('/', new Uri(request.url).AbsolutePath.Split('/').Skip(3));
        JsonNode body;
        try
        {
            body = JsonNode.Parse(request.ReadBody());
        }
        catch (JsonException)
        {
            return Pack(BAD_REQUEST);
        }
        if (path == "user/gettoken")
            return Pack(Welcome(body, now));
        if (!ENDPOINTS.TryGetValue(path, out var endpoint))
            return Pack(NOT_FOUND);
        if (GetWishedCode(path) is var code and not 0)
            return Pack(code);
        if (book.Find(body["token"].asString) is not { } player)
            return Pack(UNKNOWN_TOKEN);
        player.StayIn(now);
        var known = FindUnheard(request);
        var reply = known ?? endpoint(new(body, player, now));
        if (known != null || player.isChanged && path.StartsWith("team/", StringComparison.Ordinal))
            m_lastDeed = (request, Time.sinceStart, reply);
        if (player.isChanged)
            book.Save();
        return Pack(reply);
    }

    /// <summary>What was answered to the same words when nobody waited for it any more: they are said again, and not to be done twice.</summary>
    static Reply? FindUnheard(HttpRequest request)
    {
        if (m_lastDeed is not { } last || last.request.result != HttpRequest.Result.CONNECTION_ERROR || Time.sinceStart > last.time + PERSISTENCE)
            return null;
        return last.request.url == request.url && last.request.ReadBody() == request.ReadBody() ? last.reply : (Reply?)null;
    }

    /// <summary>What testers want to hear; 0 for the usual.</summary>
    static int GetWishedCode(string path) => ServiceSettings.serverAnswer switch
    {
        ServerAnswer.BAD_TOKEN => UNKNOWN_TOKEN,
        ServerAnswer.NOT_IN_TEAM when path.StartsWith("team/", StringComparison.Ordinal) || path.StartsWith("battle/", StringComparison.Ordinal) => NOT_IN_TEAM,
        ServerAnswer.NO_CHEST when path.StartsWith("team/chest/", StringComparison.Ordinal) => NO_CHEST,
        ServerAnswer.NO_BATTLE when path.StartsWith("battle/", StringComparison.Ordinal) => NO_BATTLE,
        _ => 0,
    };

    static HttpReply Pack(Reply reply) => new(reply.code, reply.data == null ? null : PackedJson.Write(reply.data));

    /// <summary>A question, who asks it, and when.</summary>
    readonly record struct Visit(JsonNode body, ServerPlayer player, long now);

    readonly record struct Reply(int code, JsonNode? data)
    {
        public static implicit operator Reply(int code) => new(code, code is OK or ACCEPTED ? JsonNode.NewObject() : null);
        public static implicit operator Reply(JsonNode data) => new(OK, data);
    }
}
