namespace Tumblebox;

/// <summary>A member of a team. In the player's own team a tap opens what can be done: the leader sends members away, the others stop reading them.</summary>
public sealed class TeamMemberListElement : Component
{
    /// <summary>How much of the row may be out of sight while its options are open.</summary>
    const float NARROWING_VALUE = 50;

    [Part] Label m_memberNameText = null!;
    [Part] Label m_helpsAmountText = null!;
    [Part] Label m_levelCountText = null!;
    [Part] Label m_rankText = null!;
    [Part] Label m_blockText = null!;
    [Part] Label m_kickText = null!;
    [Part] PlayerFace m_face = null!;
    [Part] SceneObject m_rank1 = null!;
    [Part] SceneObject m_rank2 = null!;
    [Part] SceneObject m_rank3 = null!;
    [Part] SceneObject m_rankRest = null!;
    [Part] SceneObject m_backgroundMe = null!;
    [Part] SceneObject m_background = null!;
    [Part] SceneObject m_blockedSign = null!;
    [Part] SceneObject m_leaderSign = null!;
    [Part] SceneObject m_actionOptions = null!;
    [Part] Button m_memberButton = null!;
    [Part("UnblockButton")] Button m_buttonUnblock = null!;
    [Part("BlockOrKickButton")] Button m_buttonBlockOrKick = null!;

    TeamMemberEntry m_memberDetails = null!;
    RectTransform m_visibleBoundery = null!;
    Action<TeamMemberListElement> m_memberButtonCB = null!;
    Action<TeamMemberEntry> m_kicked = null!;
    bool m_doIOwnTheTeam;
    bool m_isBlocked;

    /// <param name="visualRank">Counted from 1.</param>
    /// <param name="visibleBoundery">Where the list is seen: further out the options close.</param>
    /// <param name="memberButtonCB">The options have opened.</param>
    public void Init(TeamMemberEntry member, int visualRank, bool isTeamOwner, bool doIOwnTheTeam, bool canDoActions, RectTransform visibleBoundery,
        Action<TeamMemberListElement> memberButtonCB, Action<TeamMemberEntry> kicked)
    {
        (m_memberDetails, m_doIOwnTheTeam, m_visibleBoundery, m_memberButtonCB, m_kicked) = (member, doIOwnTheTeam, visibleBoundery, memberButtonCB, kicked);
        var isMyTeam = TeamsManager.currTeamDetails.team_id == TeamsManager.teamId;
        var isMe = isMyTeam && member.uid == TeamsManager.userLightId;
        m_isBlocked = isMyTeam && canDoActions && TeamsManager.IsUserBlocked(member.uid);
        m_background.SetActive(!isMe);
        m_backgroundMe.SetActive(isMe);
        m_memberNameText.text = member.nick;
        m_face.Show(member.nick);
        m_helpsAmountText.text = $"{member.helps}";
        m_levelCountText.text = $"{member.lvl + 1}";
        m_leaderSign.SetActive(isTeamOwner);
        m_rank1.SetActive(visualRank == 1);
        m_rank2.SetActive(visualRank == 2);
        m_rank3.SetActive(visualRank == 3);
        m_rankRest.SetActive(visualRank > 3);
        m_rankText.text = visualRank.ToString();
        m_memberButton.interactable = canDoActions && !isMe;
        HideActionOptions();
        RefreshButtons();
    }

    public void HideActionOptions() => m_actionOptions.SetActive(false);

    protected override void Wake()
    {
        m_memberButton.AddListener(OnMemberButtonClicked);
        m_buttonUnblock.AddListener(() => SetBlocked(false));
        m_buttonBlockOrKick.AddListener(() =>
        {
            if (m_doIOwnTheTeam)
                AskToKick();
            else
                SetBlocked(true);
        });
    }

    protected override void Update()
    {
        if (!m_actionOptions.activeSelf)
            return;
        var (row, view) = (Utils.GetWorldSpaceRect(rectTransform), Utils.GetWorldSpaceRect(m_visibleBoundery));
        if (row.yMin + NARROWING_VALUE < view.yMin || row.yMax - NARROWING_VALUE > view.yMax)
            HideActionOptions();
    }

    void OnMemberButtonClicked()
    {
        m_actionOptions.SetActive(!m_actionOptions.activeSelf);
        if (m_actionOptions.activeSelf)
            m_memberButtonCB(this);
    }

    void SetBlocked(bool isBlocked)
    {
        m_isBlocked = isBlocked;
        if (isBlocked)
            TeamsManager.BlockUser(m_memberDetails.uid);
        else
            TeamsManager.UnblockUser(m_memberDetails.uid);
        HideActionOptions();
        RefreshButtons();
    }

    void AskToKick()
    {
        var member = m_memberDetails;
        PopupManager.Show("teamsSureKickMember", (canceled, _) =>
        {
            HideActionOptions();
            if (!canceled)
                m_kicked(member);
        }, "uid", member.uid, "nickname", member.nick);
    }

    void RefreshButtons()
    {
        m_blockedSign.SetActive(m_isBlocked);
        m_buttonUnblock.sceneObject.SetActive(m_isBlocked && !m_doIOwnTheTeam);
        m_buttonBlockOrKick.sceneObject.SetActive(m_doIOwnTheTeam || !m_isBlocked);
        m_blockText.enabled = !m_doIOwnTheTeam;
        m_kickText.enabled = m_doIOwnTheTeam;
    }
}
