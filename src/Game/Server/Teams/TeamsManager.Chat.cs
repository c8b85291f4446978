namespace Tumblebox;

// What the team says, and who needs lives. Each answer of the server is merged into what is known; "actionsOnChat" says what that changed.
public sealed partial class TeamsManager
{
    public enum ChatAction { CREATE, EDIT, DELETE }

    /// <summary>Lives that one asks for at once.</summary>
    public const int DEFAULT_DESIRED = 5;

    const int MOST_LINES = 100;
    const int SLOW_TIMEOUT = 8;

    static readonly TimeSpan TIME_BETWEEN_ASKS = TimeSpan.FromHours(4);

    /// <summary>When an ask went out that the server hasn't answered yet. Whoever closes the game before that can ask again.</summary>
    static DateTime? m_askedAt;

    /// <summary>How many team mates the player could help.</summary>
    public static event Action<int>? OnUpdateHelpsAmountAvailable;

    /// <summary>The chat says that the player has helped with this ask. The server's own answer may have got lost.</summary>
    public static event Action<int>? OnHelpHeard;

    /// <summary>Nothing of what was said counts any more.</summary>
    public static event Action? OnForceCleanChat;

    /// <summary>The newest first.</summary>
    public static List<TeamChatReadEntryResponse> cachedTeamChatData => field ??= [];

    /// <summary>For whoever shows the chat, in this order. What was deleted leaves the cache there.</summary>
    public static List<(TeamChatReadEntryResponse entry, ChatAction action)> actionsOnChat => field ??= [];

    public static int requestedLivesFromTeamValue { get; set; }

    /// <summary>The chat is to be read at once.</summary>
    public static bool forceChatReadCall { get; set; }

    /// <summary>The player has asked for lives, and can still get some.</summary>
    public static bool isMyAskLivesActive { get; private set; }

    public static TimeSpan timeToNextAsk => TimeUtils.ClampTimeSpan(TIME_BETWEEN_ASKS - TimeFromLastAskForLives().Duration());

    /// <param name="callback">Whether there was an answer.</param>
    /// <param name="lastUpdatedGreater">Only what has changed since then, in milliseconds since 1970; 0 for everything.</param>
    public static void TeamChatRead(Action<bool> callback, int limit, long lastUpdatedGreater) =>
        ReadChat(new() { last_updated_greater = lastUpdatedGreater, limit = limit }, lines => Merge(lines, lastUpdatedGreater), callback);

    /// <summary>Finds out which asks are over.</summary>
    public static void TeamChatReadOnlyAsks(Action<bool> callback) => ReadChat(new() { limit = MOST_LINES }, MergeAsks, callback);

    /// <param name="cb">Hears the server's answer: accepted, inappropriate or anything else.</param>
    public static void TeamChatPost(Action<int> cb, string msg_content) => Ask(ServerManager.TEAM_CHAT_POST, new TeamChatPostRequest { msg_content = msg_content },
        (code, _) => cb(code == ServerManager.NOT_IN_TEAM_ERROR_CODE ? ServerManager.ERROR_RESPONSE_CLIENT : code));

    public static void TeamChatAskFor(Action<bool> cb, int desired)
    {
        var now = OnlineTimeManager.now;
        (isMyAskLivesActive, m_askedAt) = (true, now);
        var body = NewBody();
        body["desired"] = desired;
        body["metadata"] = JsonNode.NewObject();
        body["metadata"]["id"] = GIFT;
        Ask(ServerManager.TEAM_CHAT_ASK_FOR, body, (code, _) =>
        {
            m_askedAt = null;
            // The chat may have told of it already: then only the answer got lost.
            var isHeard = code == ServerManager.ACCEPTED_RESPONSE_CLIENT || cachedTeamChatData.Exists(static line => line is { isMine: true, msg_type: TeamChatReadEntryResponse.ASK, isOnlyHere: false });
            if (isHeard)
            {
                Profile.teams.lastAskedForLivesTime = now;
                Profile.Save();
            }
            cb(isHeard);
        }, SLOW_TIMEOUT);
    }

    /// <param name="req_id">Of the ask's content.</param>
    public static void TeamChatGive(int req_id, Action<bool>? cb = null) =>
        Ask(ServerManager.TEAM_CHAT_GIVE, new TeamChatGiveRequest { req_id = req_id }, (code, _) => cb?.Invoke(code == ServerManager.ACCEPTED_RESPONSE_CLIENT));

    /// <summary>A notice to the whole team.</summary>
    public static void TeamChatAdminPost(string msg_content) => Ask(ServerManager.TEAM_CHAT_ADMIN_POST, new TeamChatAdminPostRequest { msg_content = msg_content }, static (_, _) => { });

    /// <param name="req_id">Of the line that nobody should have to read.</param>
    public static void TeamChatReportAbuse(int req_id) => Ask(ServerManager.TEAM_CHAT_REPORT_ABUSE, new TeamChatReportAbuseRequest { req_id = req_id }, static (_, _) => { });

    /// <summary>Hides a line from the player alone.</summary>
    public static void RemoveChatMessage(int req_id)
    {
        if (req_id == 0)
            return;
        Profile.teams.removedMessages.Add(req_id);
        Profile.Save();
    }

    /// <summary>Whoever comes back from the future need not wait for it.</summary>
    public static bool CanAskForLives() => TimeFromLastAskForLives().Duration() > TIME_BETWEEN_ASKS && !LivesManager.isBankFull;

    public static TimeSpan TimeFromLastAskForLives() => OnlineTimeManager.now - (m_askedAt ?? Profile.teams.lastAskedForLivesTime);

    public static void CleanAllChat()
    {
        forceChatReadCall = true;
        ForgetChat();
    }

    static void ForgetChat()
    {
        cachedTeamChatData.Clear();
        actionsOnChat.Clear();
        requestedLivesFromTeamValue = 0;
        Events.Raise(OnForceCleanChat);
    }

    static void ReadChat(TeamChatReadRequest request, Action<JsonNode> merge, Action<bool> callback)
    {
        var team = teamId;
        Ask(ServerManager.TEAM_CHAT_READ, request, (code, data) =>
        {
            // What the last team said must not come up in the next one.
            var isHeard = ServerManager.IsSuccess(code) && data.isArray && teamId == team;
            if (isHeard)
            {
                // Sorting in thousands would take the page minutes.
                merge(JsonNode.NewArray(data.Take(request.limit)));
                Events.Raise(OnUpdateHelpsAmountAvailable, requestedLivesFromTeamValue);
            }
            callback(isHeard);
        });
    }

    static void Merge(JsonNode lines, long since)
    {
        if (since == 0)
            ForgetChat();
        for (var i = 0; i < lines.count; i++)
        {
            var line = ReadLine(lines[i]);
            // The player has written it here, or it is an older ask that has got a life.
            var isExpected = since != 0 && (line.isMine || line.ask != null && line.created <= since);
            switch (line.msg_type)
            {
                case TeamChatReadEntryResponse.NOTICE or TeamChatReadEntryResponse.MESSAGE:
                    InsertOrUpdate(i, line, isExpected, known => (known.msg_type, known.req_id, known.created) == (line.msg_type, line.req_id, line.created) || since < line.created && IsStandIn(known, line));
                    break;
                case TeamChatReadEntryResponse.ASK or TeamChatReadEntryResponse.ASK_FOR_PACK:
                    isMyAskLivesActive |= line.isMine;
                    // Somebody has given: what the chat shows is to be in the bank, too.
                    m_forceInboxCallOnce |= line.isMine && line.ask!.received > 0;
                    InsertOrUpdate(i, line, isExpected, known => known.msg_type == line.msg_type && known.ask!.req_id == line.ask!.req_id || IsStandIn(known, line));
                    break;
            }
        }
        // Counted anew: some of them may have been among the open asks already.
        requestedLivesFromTeamValue = cachedTeamChatData.Count(static line => line.ask != null && IsAnswerable(line));
    }

    static void MergeAsks(JsonNode lines)
    {
        var open = lines.Select(ReadLine).Where(static line => line.msg_type == TeamChatReadEntryResponse.ASK).ToList();
        requestedLivesFromTeamValue = open.Count(IsAnswerable);
        // What is counted is to be seen, too.
        forceChatReadCall |= !open.TrueForAll(static line => cachedTeamChatData.Exists(known => known.ask?.req_id == line.ask!.req_id));
        foreach (var known in cachedTeamChatData)
        {
            if (known.msg_type != TeamChatReadEntryResponse.ASK || open.Exists(line => line.ask!.req_id == known.ask!.req_id || IsStandIn(known, line)))
                continue;
            // It may not have reached the server yet.
            if (known.isOnlyHere && OnlineTimeManager.utcNow < known.createdAt.AddSeconds(SLOW_TIMEOUT))
                continue;
            // It's over: what the others gave can be fetched.
            if (known.isMine)
                (isMyAskLivesActive, m_forceInboxCallOnce) = (false, true);
            actionsOnChat.Add((known, ChatAction.DELETE));
        }
    }

    static TeamChatReadEntryResponse ReadLine(JsonNode json)
    {
        var line = ServerRecord.Read<TeamChatReadEntryResponse>(json);
        var content = json["msg_content"];
        if (line.msg_type is TeamChatReadEntryResponse.ASK or TeamChatReadEntryResponse.ASK_FOR_PACK)
            line.ask = ServerRecord.Read<TeamChatMessageContentResponse>(content);
        else
            line.text = content.asString;
        if (line.ask is { can_response: false } ask && Profile.teams.unthankedHelps.Contains(ask.req_id))
            Events.Raise(OnHelpHeard, ask.req_id);
        return line;
    }

    static bool IsAnswerable(TeamChatReadEntryResponse line) => line.ask!.can_response && !line.isFromBeforeJoining;

    /// <summary>The player has written it, and the page shows it until the server does.</summary>
    static bool IsStandIn(TeamChatReadEntryResponse known, TeamChatReadEntryResponse line) =>
        known.isOnlyHere && known.isMine && line.isMine && known.msg_type == line.msg_type;

    /// <param name="place">In the answer, which is as new as the top of the cache. Lines of an unknown kind are counted there, but not kept here.</param>
    /// <param name="isExpected">It should be known already.</param>
    /// <param name="isSame">Finds it among those that are known: it may have changed, or two answers were on their way at once, and tell the same.</param>
    static void InsertOrUpdate(int place, TeamChatReadEntryResponse line, bool isExpected, Predicate<TeamChatReadEntryResponse> isSame)
    {
        var known = cachedTeamChatData.Find(isSame);
        if (known == null && isExpected)
            Log.Info($"TeamChatRead did not find the current one, msg_type: {line.msg_type}, req_id{line.ask?.req_id ?? line.req_id}");
        if (known == null)
            cachedTeamChatData.Insert(Math.Min(place, cachedTeamChatData.Count), line);
        else
            known.TakeOver(line);
        actionsOnChat.Add((known ?? line, known == null ? ChatAction.CREATE : ChatAction.EDIT));
    }

    sealed class TeamChatReadRequest
    {
        public string token = Profile.server.token;
        public long last_updated_greater;
        public int limit;
    }

    sealed class TeamChatPostRequest
    {
        public string token = Profile.server.token;
        public string msg_content = "";
        public int skip = 1;
    }

    sealed class TeamChatGiveRequest
    {
        public string token = Profile.server.token;
        public int req_id;
    }

    sealed class TeamChatAdminPostRequest
    {
        public string token = Profile.server.token;
        public string msg_content = "";
    }

    sealed class TeamChatReportAbuseRequest
    {
        public string token = Profile.server.token;
        public int req_id;
    }
}
