namespace Tumblebox;

/// <summary>
/// Players invite friends by a link and are given something for those who come. Their number is the server's; the profile knows how many of them
/// have been rewarded. The other side of it: whoever was invited tells the server by whom.
/// </summary>
public sealed class InviteFriendsManager : ManagerBase
{
    const string REWARD_PREFIX = "inviteFriends";
    const string LINK_MARK = "link=";
    const string UNKNOWN_PLAYER = "0000-0000-0000";
    const int USER_ID_LENGTH = 12;
    const int TIMEOUT = 4;

    /// <summary>Whoever counts more of them has miscounted: each few bring a prize.</summary>
    const int MOST_FRIENDS = 1000;

    static string? m_inviteUrl;
    static int m_newTotalAffiliated;
    static PerSession<bool> m_didShowPopupThisLevel;

    /// <summary>How many friends complete each tier. All further tiers are like the last.</summary>
    public static ReadOnlySpan<int> REWARDS_TO_JOINED_FRIENDS => [1, 3, 5, 10];

    public static InviteFriendsManager instance => Current<InviteFriendsManager>();

    /// <summary>Who has invited the player, as the link said by which the game was opened.</summary>
    public static string inviteUrl => m_inviteUrl ?? "";

    /// <summary>The server knows the player, and hasn't heard yet by whom.</summary>
    public static bool getTokenDoneThisSession { get; set; }

    /// <summary>Counted from 0, like the player's progress.</summary>
    public static int minimumLevel => Config.GetValue("inviteFriends.minimumLevel", 0) - 1;

    public static bool isUnlocked => Profile.progress.level >= minimumLevel;

    public static bool isNewFriendJoined => Profile.server.totalAffiliated < m_newTotalAffiliated;

    public static int currTotalAffiliated => Math.Max(Profile.server.totalAffiliated, m_newTotalAffiliated);

    public static bool shouldForcePopup
    {
        get
        {
            var (passed, interval) = (Profile.progress.level - minimumLevel, Config.GetValue("inviteFriends.showPopupEachLevelsComplete", 0));
            return passed == 0 || passed > 0 && interval > 0 && passed % interval == 0;
        }
    }

    public override void Init()
    {
        ProcessLink(DeepLinkManager.url);
        DeepLinkManager.OnLinkReceived += ProcessLink;
        Level.OnVictory += static _ => m_didShowPopupThisLevel.value = false;
        m_initialized = true;
    }

    public static bool IsGoingToShowPopup() => isNewFriendJoined || shouldForcePopup && !m_didShowPopupThisLevel.value;

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        m_didShowPopupThisLevel.value = true;
        return true;
    }

    public static void ProcessLink(string? url)
    {
        if (string.IsNullOrEmpty(url))
            return;
        m_inviteUrl = GetInviteUrl(url);
        if (Profile.server.token.Length > 0 && getTokenDoneThisSession)
            AffiliateReferralReport();
    }

    /// <summary>What stands last in the link, behind a hyphen.</summary>
    public static string GetInviteUrl(string url)
    {
        var mark = url.LastIndexOf(LINK_MARK, StringComparison.Ordinal);
        return url[(mark < 0 ? 0 : mark + LINK_MARK.Length)..].Split('-')[^1];
    }

    /// <summary>Tells the server who has invited the player. Nobody waits for the answer.</summary>
    public static void AffiliateReferralReport()
    {
        getTokenDoneThisSession = false;
        if (GetReportedUserId() is not { } player)
            return;
        Profile.server.affiliatedBy = inviteUrl;
        Profile.Save();
        ServerManager.AddRequest(ServerManager.AFFILIATE_REFERRAL_REPORT, new AffiliateReferralReportRequest { affiliated_by_id = inviteUrl, hashed_id = player }, null, TIMEOUT);
    }

    /// <summary>The player's ID as the server wants it: each character is the next one. Anybody can turn it back.</summary>
    public static string GetEncryptedUserId() => string.Concat(AnalyticsManager.userID.Where(static c => c != '-').Select(static c => c switch
    {
        'z' => 'a',
        '9' => '0',
        _ => (char)((byte)c + 1),
    }));

    /// <summary>Null as long as the server couldn't make anything of it.</summary>
    public static string? GetReportedUserId() =>
        Profile.server.token.Length > 0 && AnalyticsManager.userID != UNKNOWN_PLAYER && GetEncryptedUserId() is { Length: USER_ID_LENGTH } player ? player : null;

    public static void UpdateTotalAffiliated(int newTotal) => m_newTotalAffiliated = Math.Clamp(newTotal, 0, MOST_FRIENDS);

    /// <param name="tier">Counted from 0.</param>
    public static int GetTargetByTier(int tier) => REWARDS_TO_JOINED_FRIENDS[Math.Min(tier, REWARDS_TO_JOINED_FRIENDS.Length - 1)];

    /// <summary>The friends who count towards the next tier, and how many tiers are complete.</summary>
    /// <param name="isCurrent">As far as the player has been rewarded; otherwise all who came.</param>
    public static (int affiliated, int tier) GetAffiliateAndTier(bool isCurrent)
    {
        var (friends, tier) = (Math.Min(isCurrent ? Profile.server.totalAffiliated : m_newTotalAffiliated, MOST_FRIENDS), 0);
        while (friends >= GetTargetByTier(tier))
            friends -= GetTargetByTier(tier++);
        return (friends, tier);
    }

    /// <summary>Counts the new friends, but only to the end of the tier that they complete: its prize comes first.</summary>
    public static void CalculateAndUpdateNewTotalAffiliatedStep()
    {
        var (friends, tier) = GetAffiliateAndTier(true);
        if (tier < GetAffiliateAndTier(false).tier)
            Profile.server.totalAffiliated += GetTargetByTier(tier) - friends;
        else
            Profile.server.totalAffiliated = m_newTotalAffiliated;
        Profile.Save();
    }

    /// <param name="tier">Counted from 1.</param>
    public static Reward[] GetRewardsForVisualTier(int tier) => RewardManager.GetRewards($"{REWARD_PREFIX}{Math.Min(tier, REWARDS_TO_JOINED_FRIENDS.Length)}") ?? [];

    /// <summary>Asks the server for the name by which it knows the player's invitations.</summary>
    /// <param name="callback">Hears the server's code.</param>
    public static void AffiliateMe(Action<int> callback)
    {
        if (Profile.server.token.Length == 0)
        {
            callback(ServerManager.ERROR_RESPONSE_CLIENT);
            return;
        }
        ServerManager.AddRequest(ServerManager.AFFILIATE_ME, new AffiliateMeRequest(), (code, text, _) =>
        {
            if (code == ServerManager.SUCCESS_RESPONSE_CLIENT && ServerManager.ReadData(text)["affiliate_id"].asString is { Length: > 0 } affiliate)
            {
                Profile.server.affiliateId = affiliate;
                Profile.Save();
            }
            callback(code);
        }, TIMEOUT);
    }

    sealed class AffiliateReferralReportRequest
    {
        public string token = Profile.server.token;
        public string affiliated_by_id = "";
        public string hashed_id = "";
    }

    sealed class AffiliateMeRequest
    {
        public string token = Profile.server.token;
    }
}
