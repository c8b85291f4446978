using System.Text.RegularExpressions;

namespace Tumblebox;

/// <summary>Who the player is to the server.</summary>
public sealed partial class ServerManager
{
    /// <summary>What the server calls games of this make.</summary>
    const string ENGINE = "dotnet";

    const int LAST_PLAYER = 999999;

    /// <summary>
    /// At the beginning of each session, until the server has answered, and when the cloud's copy says who the player has always been. Also when nobody knows any
    /// more which team the player is in.
    /// </summary>
    public static void LogIn()
    {
        (m_isGreeted, m_greetingTimer) = (false, 0);
        if (Profile.server.token.Length == 0)
            GetToken(true);
        else
            AppOpen();
    }

    /// <param name="needToSendData">For a server that has never heard of the player: it learns the level, and the name that others see.</param>
    public static void GetToken(bool needToSendData)
    {
        var request = new GetTokenRequest
        {
            advertisement_id = "test_id",
            os_type = GetOperatingSystem(),
            os_version = GetOperatingSystemVersion(),
            cocos_engine = ENGINE,
            game_build = App.version,
            user_locale = string.IsNullOrEmpty(AnalyticsManager.countryCode) ? "unknown" : AnalyticsManager.countryCode,
            secret = ServiceSettings.serverSecret,
        };
        AddRequest(GET_TOKEN, request, (code, text, _) =>
        {
            if (code == SUCCESS_RESPONSE_CLIENT && ReadData(text) is { isObject: true } data)
                OnTokenArrived(ServerRecord.Read<GetTokenResponse>(data), needToSendData);
        }, TIMEOUT);
    }

    /// <summary>Tells that the player is back, and hands out what has happened meanwhile.</summary>
    public static void AppOpen()
    {
        var request = new AppOpenRequest
        {
            token = Profile.server.token,
            os_type = GetOperatingSystem(),
            os_version = GetOperatingSystemVersion(),
            cocos_engine = ENGINE,
            game_build = App.version,
            git_specifier = "none",
            stratup = "none",
            affiliate = 1,
        };
        var team = TeamsManager.teamId;
        AddRequest(APP_OPEN, request, (code, text, _) =>
        {
            if (code is UNAUTHORIZED_TOKEN_RESPONSE or INVALID_TOKEN_RESPONSE or TOKEN_NEEDS_REFRESH_RESPONSE)
                GetToken(code == UNAUTHORIZED_TOKEN_RESPONSE);
            else if (code == SUCCESS_RESPONSE_CLIENT && ReadData(text) is { isObject: true } data)
                OnAppOpened(data, isTeamNews: TeamsManager.teamId == team);
        }, TIMEOUT);
    }

    /// <summary>Makes the player known to the teams.</summary>
    /// <param name="cb">Hears the server's code.</param>
    public static void InitTeams(Action<int>? cb)
    {
        var body = JsonNode.NewObject();
        body["token"] = Profile.server.token;
        body["nick"] = IsNullEmptyOrNullText(Profile.server.nickname)
            ? StringManager.FormatString("nicknamePopupDefaultName", $"{Rng.Range(1, LAST_PLAYER):D6}") : Profile.server.nickname;
        body["level"] = Profile.progress.level;
        body["skip"] = 1;
        AddRequest(INIT_TEAM, body.ToString(), (code, text, _) =>
        {
            if (IsSuccess(code))
            {
                if (ReadData(text)["user_light_id"] is not { isNumber: true } id)
                {
                    cb?.Invoke(ERROR_RESPONSE_CLIENT);
                    return;
                }
                TeamsManager.userLightId = id.asInt;
                Profile.Save();
            }
            cb?.Invoke(code);
        }, TIMEOUT);
    }

    /// <param name="cb">Hears the server's code: whether others may see the name.</param>
    public static void UpdateNickName(string nickName, Action<int> cb)
    {
        if (string.IsNullOrEmpty(Profile.server.token))
            cb(ERROR_RESPONSE_CLIENT);
        else
            AddRequest(UPDATE_LIGHT_USER, new UpdateNickNameRequest { token = Profile.server.token, nick = nickName, skip = 1 }, (code, _, _) => cb(code), TIMEOUT);
    }

    /// <summary>Whether the game runs on a system of that name.</summary>
    public static bool RuntimePlatformIs(string platformName) => OperatingSystem.IsOSPlatform(platformName);

    public static string GetOperatingSystem() => RuntimePlatformIs("tvOS") ? "TVOS" : GetOperatingSystem(Device.operatingSystem, Device.model);

    public static string GetOperatingSystemVersion() => VersionNumber().Match(Device.operatingSystem).Value;

    internal static string GetOperatingSystem(string description, string model)
    {
        (string word, string name)[] systems =
        [
            ("WINDOWS", "WINDOWS"), ("OSX", "OSX"), ("MAC", "OSX"), ("IOS", "IOS"), ("IPHONE", "IOS"), ("IPAD", "IOS"), ("LINUX", "LINUX"),
            ("ANDROID", model.Contains("AMAZON", StringComparison.OrdinalIgnoreCase) ? "FIREOS" : "ANDROID"), ("BLACKBERRY", "BLACKBERRY"),
        ];
        return systems.FirstOrDefault(system => description.Contains(system.word, StringComparison.OrdinalIgnoreCase), (word: "", name: "UNKNOWN")).name;
    }

    [GeneratedRegex(@"[\d|\.]+")]
    private static partial Regex VersionNumber();

    static void OnTokenArrived(GetTokenResponse answer, bool needToSendData)
    {
        m_isGreeted = true;
        Profile.server.token = answer.token ?? "";
        Profile.server.friendlyId = answer.friendlyid ?? "";
        Profile.Save();
        if (needToSendData)
        {
            if (Profile.progress.level > 5)
                SendData(Profile.progress.level, 1, 1, false, false, false);
            InitTeams(null);
        }
        if (InviteFriendsManager.inviteUrl.Length > 0)
            InviteFriendsManager.AffiliateReferralReport();
        else
            InviteFriendsManager.getTokenDoneThisSession = true;
    }

    /// <param name="isTeamNews">The player hasn't joined or left one since the question.</param>
    static void OnAppOpened(JsonNode data, bool isTeamNews)
    {
        m_isGreeted = true;
        if (isTeamNews && data.Has("teams"))
            OnTeamHeard(data["teams"]["user_light_id"].asInt, data["teams"]["team_id"].asInt);
        if (data.Has("total_affiliated_by"))
            InviteFriendsManager.UpdateTotalAffiliated(data["total_affiliated_by"].asInt);
        if (data["affiliate_id"].asString is { Length: > 1 } affiliate)
            Profile.server.affiliateId = affiliate;
        if (data.Has("holiday_items_sum"))
            CommunityCollectionManager.currentGlobalCurrency = data["holiday_items_sum"].asInt;
    }

    static void OnTeamHeard(int user, int team)
    {
        TeamsManager.userLightId = user;
        if (user == 0)
            InitTeams(null);
        TeamsManager.TakeTeam(team);
        if (team != 0)
        {
            TeamsManager.ReadTeam(null, 0);
            TeamsManager.forceChatReadCall = true;
            TeamEventManager.AskServer(forceWaitForData: true);
        }
        Profile.Save();
    }
}
