namespace Tumblebox;

/// <summary>
/// The teams: which one the player belongs to, and all that one can do with it. It asks the server, and keeps what was last heard for the
/// pages and popups that show it.
/// </summary>
public sealed partial class TeamsManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, OFFLINE }

    static PerSession<bool> m_userHasSeenNoLivesNoTeamPopup;
    static Status m_status;

    public static event Action? OnUnlocked;

    /// <summary>Whether the teams can be reached now.</summary>
    public static event Action<bool>? OnStatusChanged;
    public static event Action? OnJoined;
    public static event Action? OnLeaved;

    public static TeamsManager instance => Current<TeamsManager>();

    public static Status status => m_status;

    /// <summary>The player's own team, as it was last read; empty without one.</summary>
    public static ReadTeamResponse myTeamDetails { get => field ??= new(); set; }

    /// <summary>The team that the player looks at.</summary>
    public static ReadTeamResponse currTeamDetails { get => field ??= new(); set; }

    /// <summary>0 without a team.</summary>
    public static int teamId
    {
        get => Profile.teams.teamId;
        set
        {
            Profile.teams.teamId = value;
            Profile.teams.userWasInTeam |= value != 0;
        }
    }

    /// <summary>Who the player is to other members.</summary>
    public static int userLightId { get => Profile.teams.userLightId; set => Profile.teams.userLightId = value; }

    public static bool isUnlocked => Profile.progress.level >= minimumLevel;

    /// <summary>Counted from 0, like the player's progress.</summary>
    public static int minimumLevel => Config.GetValue("teams.minimumLevel", 0) - 1;

    /// <summary>The server chooses which teams it shows first.</summary>
    public static bool isTeamRecommendationEnabled => Config.GetValue("teams.teamRecommendationEnabled", false);

    public static bool IsUserTeamLeader => myTeamDetails.team_id != 0 && userLightId != 0 && myTeamDetails.owner_light_id == userLightId;

    public override void Init()
    {
        Censorship.instance.Load();
        // The player's copy from the cloud may be in another team, and every team speaks the player's language.
        CloudSaveManager.OnDataRestored += CleanAllChat;
        StringManager.OnLanguageChanged += static _ => CleanAllChat();
        m_status = isUnlocked ? Status.OFFLINE : Status.LOCKED;
        m_initialized = true;
    }

    public static void TryToUnlock() => RefreshStatus();

    public static void RefreshStatus()
    {
        var before = status;
        SetStatus(ref m_status, !isUnlocked ? Status.LOCKED : OnlineTimeManager.isReachable ? Status.ACTIVE : Status.OFFLINE, OnUnlocked);
        if (status == Status.LOCKED && before != Status.LOCKED)
            Profile.Save();
    }

    /// <summary>Nobody is invited to teams that are out of reach.</summary>
    public static bool IsGoingToShowPopup() => status == Status.ACTIVE && !Profile.teams.showedPopupForFirstUnlocked && !Profile.teams.userWasInTeam;

    public static bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        Profile.teams.showedPopupForFirstUnlocked = true;
        Profile.Save();
        return true;
    }

    public static bool IsGoingToShowNoLivesNoTeamPopup() =>
        status == Status.ACTIVE && !m_userHasSeenNoLivesNoTeamPopup.value && !Profile.teams.userWasInTeam && Profile.lives.count == 0 && !LivesManager.areUnlimited;

    public static bool HandleNoLivesNoTeamPopup()
    {
        if (!IsGoingToShowNoLivesNoTeamPopup())
            return false;
        m_userHasSeenNoLivesNoTeamPopup.value = true;
        return true;
    }

    /// <summary>The player doesn't want to read them.</summary>
    public static void BlockUser(int uid)
    {
        if (IsUserBlocked(uid))
            return;
        Profile.teams.blockedUsers.Add(uid);
        Profile.Save();
    }

    public static void UnblockUser(int uid)
    {
        if (Profile.teams.blockedUsers.Remove(uid))
            Profile.Save();
    }

    public static bool IsUserBlocked(int uid) => Profile.teams.blockedUsers.Contains(uid);

    /// <summary>For testers: as if the player had never been in a team.</summary>
    public static void ForceOnLeavedTeam()
    {
        Profile.teams.joinTeamTime = default;
        Profile.teams.userWasInTeam = false;
        Events.Raise(OnLeaved);
    }

    /// <summary>Tells the analysts what the player did in a team.</summary>
    /// <param name="requestID">Which ask for lives it was about, if any.</param>
    public static void ReportActivity(string action, ReadTeamResponse team, int? requestID = null)
    {
        var parameters = new Dictionary<string, object?>
        {
            ["teamID"] = $"{(team.team_id != 0 ? team.team_id : teamId)}",
            ["adminId"] = $"{team.owner_light_id}",
            ["userLightId"] = $"{userLightId}",
            ["action"] = action,
        };
        if (requestID != null)
            parameters["requestID"] = $"{requestID}";
        parameters["teamSize"] = team.members_total;
        parameters["creationDate"] = team.created;
        parameters["token"] = Profile.server.friendlyId;
        if (Profile.teams.joinTeamTime != default)
            parameters["teamJoinDate"] = Profile.teams.joinTeamTime;
        AnalyticsManager.ReportEvent("teamActivity", parameters);
    }

    /// <summary>A badge and the name beside it stand in the middle together, however long the name is.</summary>
    public static void CenterBadgeAndTeamName(RectTransform badge, Label name, float space)
    {
        var (nameWidth, badgeWidth) = (MathF.Min(name.preferredWidth, name.rectTransform.rect.width), badge.rect.width * badge.localScale.X);
        var left = -(nameWidth + badgeWidth + space) / 2;
        badge.anchoredPosition = badge.anchoredPosition with { X = left + badgeWidth * badge.pivot.X };
        name.rectTransform.anchoredPosition = name.rectTransform.anchoredPosition with { X = left + badgeWidth + space };
    }

    protected override void Follow()
    {
        var wasActive = status == Status.ACTIVE;
        RefreshStatus();
        if (status != Status.LOCKED && wasActive != (status == Status.ACTIVE))
            Events.Raise(OnStatusChanged, !wasActive);
        if (wasActive && status == Status.ACTIVE)
            UpdateInbox();
    }
}
