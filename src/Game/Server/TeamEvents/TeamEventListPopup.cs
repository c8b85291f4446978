namespace Tumblebox;

using Status = TeamEventManager.Status;

/// <summary>Who has brought how much to what the team does together. It asks the server each time it shows, and gives what there is to be had.</summary>
/// <param name="rowPath">The members' template.</param>
/// <param name="dividerPath">What stands between them.</param>
/// <param name="finishedTextID">In the clock's place after the end.</param>
public abstract class TeamEventListPopup(string rowPath, string dividerPath, string finishedTextID) : Popup
{
    [Part] protected RankedList m_list = null!;
    [Part] Label m_timerText = null!;
    bool m_isOver;

    /// <summary>A reward is being opened above it.</summary>
    protected bool isClaiming { get; set; }

    protected abstract TeamContest contest { get; }

    /// <param name="run">Null when the server couldn't tell.</param>
    protected abstract void OnAnswered(TeamContestRun? run);

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_isOver = false;
        m_list.Clear();
        TimeLeft.Show(m_timerText, () => m_isOver || contest.status != Status.ACTIVE ? null : contest.timeRemaining);
        UpdateTimer();
        // Nobody answers for an event that the player has no part in any more: whoever waited couldn't leave.
        if (!contest.isUnlocked || TeamsManager.teamId == 0)
            return;
        BusyOverlay.Show();
        contest.AskForList(run =>
        {
            BusyOverlay.Hide();
            if (this != null && isActiveAndEnabled)
                OnAnswered(run);
        });
    }

    protected override void OnUpdate()
    {
        UpdateTimer();
        if (isClaiming)
            return;
        // The player has left the team on its card, which this list opens.
        if (TeamsManager.teamId == 0)
            Close(true);
        else
            CloseOnEscape("ButtonClose");
    }

    /// <summary>By rank, which is the server's order; only those who have brought nothing are sorted by whether they still can.</summary>
    protected void ShowMembers(TeamContestRun run)
    {
        var (row, divider) = (ResourcesManager.Load<Template>(rowPath)!, ResourcesManager.Load<Template>(dividerPath)!);
        TeamChestStatusMemberEntry[] members = [.. run.chest.members.OrderByDescending(static member => member.stars).ThenByDescending(static member => member.is_participating)];
        for (var i = 0; i < members.Length; i++)
        {
            var (member, rank) = (members[i], i + 1);
            if (i > 0 && member.stars == 0 && (members[i - 1].stars > 0 || members[i - 1].is_participating != member.is_participating))
                m_list.Add<TeamEventDivider>(divider, false, line => line.Show(member.is_participating));
            m_list.Add<TeamMemberRow>(row, member.is_my_user, made => made.Init(member, rank));
        }
    }

    void UpdateTimer()
    {
        if (m_isOver || contest.status is not (Status.COLLECTABLE or Status.ENDED))
            return;
        m_isOver = true;
        m_timerText.text = StringManager.GetString(finishedTextID) ?? "";
    }
}
