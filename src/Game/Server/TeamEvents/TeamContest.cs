namespace Tumblebox;

using Status = TeamEventManager.Status;

/// <summary>
/// What a team does together for some days of each week. The server knows how it stands; the status follows from what was last heard, from the clock,
/// and from the rewards that the player has taken. As long as some are left, the next event waits.
/// </summary>
/// <param name="key">Its section of the configuration, and how it is reported.</param>
public abstract class TeamContest(string key, DayOfWeek firstDay)
{
    protected const int TIMEOUT = 4;
    const int START_HOUR = 11;
    static readonly TimeSpan DURATION = TimeSpan.FromDays(3);

    /// <summary>The server's clock may be a little behind: asked at the very second, it still tells of the last event.</summary>
    static readonly TimeSpan LEEWAY = TimeSpan.FromSeconds(5);

    /// <summary>After which a server that couldn't tell is asked again.</summary>
    static readonly TimeSpan RETRY_INTERVAL = TimeSpan.FromSeconds(30);

    // Home asks for them in every frame.
    readonly string m_enabledKey = $"{key}.enabled";
    readonly string m_minimumLevelKey = $"{key}.minimumLevel";

    TeamContestRun m_next = new();
    DateTime m_askedAt;
    bool m_dataHasArrived;

    /// <summary>The server couldn't tell how the event stands.</summary>
    bool m_hasFailed;
    bool m_thisSessionChestWasActive;
    PerSession<bool> m_forceRewrdsPopupWasShown;

    public event Action? OnStatusChanged;

    public Status status { get; private set; }

    /// <summary>The event that the player is in, or has to take rewards from.</summary>
    public TeamContestRun run { get; private set; } = new();

    public bool isUnlocked => Config.GetValue(m_enabledKey, false) && Profile.progress.level >= minimumLevel;

    /// <summary>Counted from 0.</summary>
    public int minimumLevel => Config.GetValue(m_minimumLevelKey, 0) - 1;

    public TimeSpan timeRemaining => isRunning ? timeRemainingNotStatusRelated : TimeSpan.Zero;
    public TimeSpan timeRemainingNotStatusRelated => TimeUtils.ClampTimeSpan(run.endTime - OnlineTimeManager.utcNow);

    /// <summary>What a level brings counts. Without a connection that is so as far as anybody knows: the server hears of it later.</summary>
    public bool isRunning => status == Status.ACTIVE || status == Status.OFFLINE && canGather;

    /// <summary>Nothing counts for it any more.</summary>
    public bool isOver => timeRemainingNotStatusRelated == TimeSpan.Zero;

    /// <summary>Zero from its hour on, for the rest of the first day.</summary>
    public TimeSpan timeLeftToNextEvent
    {
        get
        {
            var now = OnlineTimeManager.utcNow;
            return TimeUtils.ClampTimeSpan(TimeUtils.GetNextWeekDay(now.Date.AddHours(START_HOUR), firstDay) - now);
        }
    }

    /// <summary>Something of it can be taken now.</summary>
    public bool hasReward => run.hasUserEarned && rewardsCollected < rewardsReached;

    /// <summary>The end of the event that the player belongs to, in the server's milliseconds; 0 for none. By it the next one is told apart.</summary>
    public abstract long endOfEvent { get; protected set; }
    public abstract int rewardsCollected { get; protected set; }
    protected abstract bool showedPopup { get; set; }

    /// <summary>How many rewards there are for somebody who has earned them.</summary>
    protected abstract int rewardsReached { get; }

    /// <summary>More can be gathered.</summary>
    protected virtual bool isOpen => true;

    bool canGather => run.isUserParticipating && isOpen && !isOver;

    /// <summary>How its end is reported.</summary>
    protected virtual string endAction => "ended";

    public void Init()
    {
        status = isUnlocked ? Status.ON_HOLD : Status.LOCKED;
        TeamsManager.OnLeaved += Forget;
    }

    public void Update()
    {
        if (status == Status.LOCKED && !isUnlocked)
            return;
        RefreshStatus();
        if (status == Status.ENDED && IsNewsDue())
            AskStatus(null, false);
    }

    public void RefreshStatus()
    {
        var before = status;
        status = FindStatus();
        if (status == before)
            return;
        // Another one may run already.
        if (status == Status.ENDED && before is Status.ACTIVE or Status.COLLECTABLE)
            AskStatus(null, false);
        Events.Raise(OnStatusChanged);
    }

    /// <summary>What the list shows: the team as it stands, or as it stood when it was over.</summary>
    public void AskForList(Action<TeamContestRun?> callback)
    {
        if (status == Status.COLLECTABLE)
            AskHistory(callback);
        else
            AskStatus(callback, false);
    }

    /// <summary>The event that runs now.</summary>
    /// <param name="callback">Hears null when the server can't tell.</param>
    /// <param name="forceWaitForData">Nothing counts until the answer is there.</param>
    public abstract void AskStatus(Action<TeamContestRun?>? callback, bool forceWaitForData);

    /// <summary>The event that the player belongs to.</summary>
    public abstract void AskHistory(Action<TeamContestRun?> callback);

    public bool IsGoingToShowPopup() => status == Status.ACTIVE && !showedPopup;

    public bool HandlePopup()
    {
        if (!IsGoingToShowPopup())
            return false;
        showedPopup = true;
        Profile.Save();
        return true;
    }

    public bool IsGoingToShowForceRewardsPopup() => status == Status.COLLECTABLE && !m_forceRewrdsPopupWasShown.value && isOver;

    public bool HandleForceRewardsPopup()
    {
        if (!IsGoingToShowForceRewardsPopup())
            return false;
        m_forceRewrdsPopupWasShown.value = true;
        return true;
    }

    /// <summary>The player has been given the next reward.</summary>
    /// <returns>Whether that was the last, and the event is over.</returns>
    public bool MarkRewardCollected()
    {
        // Kept before anything else: whatever fails below, it isn't given again.
        rewardsCollected++;
        Profile.Save();
        OnRewardCollected();
        var wasLast = status == Status.COLLECTABLE && !hasReward;
        // Without another one this one stays known: the server goes on telling of it for a while, and it would begin anew.
        if (wasLast && m_next.exists)
            MoveOn();
        RefreshStatus();
        return wasLast;
    }

    protected virtual void OnRewardCollected() { }

    /// <summary>What only this event has to say of itself in its reports.</summary>
    protected abstract void Describe(Dictionary<string, object?> parameters, string action, int minutesLeft);

    protected void ReportActionEvent(string action)
    {
        var team = TeamsManager.myTeamDetails;
        Dictionary<string, object?> parameters = new()
        {
            ["userRank"] = run.userRank,
            ["personalProgress"] = run.personalProgress,
            ["teamID"] = $"{TeamsManager.teamId}",
            ["teamSize"] = team.members_total,
            ["creationDate"] = team.created,
        };
        if (Profile.teams.joinTeamTime != default)
            parameters["teamJoinDate"] = Profile.teams.joinTeamTime;
        Describe(parameters, action, (int)timeRemainingNotStatusRelated.TotalMinutes);
        AnalyticsManager.ReportEvent(key, parameters);
    }

    protected string GetRunID() => TimeUtils.WriteDay(run.endTime);

    /// <summary>An answer is on its way.</summary>
    public void NoteQuestion(bool forceWaitForData) => (m_dataHasArrived, m_askedAt) = (!forceWaitForData, OnlineTimeManager.utcNow);

    /// <param name="told">Null when the server couldn't tell.</param>
    /// <param name="isNone">What it said means that there is no event.</param>
    protected void TakeStatus(TeamContestRun? told, bool isNone, Action<TeamContestRun?>? callback)
    {
        (m_dataHasArrived, m_hasFailed) = (true, told == null && !isNone);
        m_thisSessionChestWasActive |= told is { exists: true };
        if (told != null || isNone)
            DataArrived(told ?? new());
        callback?.Invoke(told);
    }

    protected void TakeHistory(TeamContestRun? told, Action<TeamContestRun?> callback)
    {
        if (told is { exists: true } && told.chest.unix_time == endOfEvent)
            run = told;
        callback(told);
    }

    Status FindStatus()
    {
        if (!isUnlocked)
            return Status.LOCKED;
        if (!m_dataHasArrived || TeamsManager.teamId == 0)
            return Status.ON_HOLD;
        if (!OnlineTimeManager.ready)
            return m_thisSessionChestWasActive ? Status.OFFLINE : Status.ON_HOLD;
        if (canGather)
            return Status.ACTIVE;
        return hasReward ? Status.COLLECTABLE : Status.ENDED;
    }

    /// <summary>By the calendar an event has begun since the server was last asked, or it couldn't tell then.</summary>
    bool IsNewsDue()
    {
        var now = OnlineTimeManager.utcNow;
        if (m_hasFailed && now >= m_askedAt + RETRY_INTERVAL)
            return true;
        var start = TimeUtils.GetWeeklyStart(now, firstDay, START_HOUR, DURATION) + LEEWAY;
        return now >= start && (m_askedAt < start || m_askedAt > now);
    }

    void DataArrived(TeamContestRun told)
    {
        var known = endOfEvent;
        if (told.chest.unix_time == known)
        {
            run = told;
        }
        else if (known == 0)
        {
            StartNewEvent(told);
        }
        else
        {
            m_next = told;
            AskHistory(last =>
            {
                m_hasFailed |= last == null;
                // Asked twice, it has moved on with the first answer.
                if (last == null || endOfEvent != known)
                    return;
                if (!hasReward)
                    MoveOn();
                RefreshStatus();
            });
        }
    }

    void MoveOn()
    {
        ReportActionEvent(endAction);
        var next = m_next;
        m_next = new();
        StartNewEvent(next);
    }

    void StartNewEvent(TeamContestRun begun)
    {
        run = begun;
        (endOfEvent, rewardsCollected, showedPopup) = (begun.chest.unix_time, 0, false);
        Profile.Save();
        if (begun.exists)
            ReportActionEvent("started");
    }

    /// <summary>What another team did is nothing to the next one. Rewards that were taken stay taken.</summary>
    void Forget() => run = m_next = new();

    protected sealed class TeamChestStatusRequest
    {
        public string token = Profile.server.token;
    }

    protected sealed class TeamChestHistoryRequest
    {
        public string token = Profile.server.token;
        public long unix_time;
        public int team_id = TeamsManager.teamId;
    }
}
