namespace Tumblebox;

/// <summary>A team in the battle: its swords, and the coins that its place wins. A tap offers to look at the team.</summary>
public sealed class TeamBattleListElement : RankedRow
{
    /// <summary>How much of the row may be out of sight while its option is open.</summary>
    const float NARROWING_VALUE = 50;

    [Part] Label m_amountText = null!;
    [Part] TeamBadgeElement m_badge = null!;
    [Part] SceneObject m_coinsRewardContainer = null!;
    [Part] Label m_coinsAmountText = null!;
    [Part] SceneObject m_viewTeamContainer = null!;
    [Part] Button m_teamButton = null!;
    [Part] Button m_viewTeamButton = null!;

    Action<TeamBattleListElement> m_clickCallback = null!;
    RectTransform m_visibleBoundery = null!;
    int m_teamId;

    /// <param name="rank">Counted from 1.</param>
    /// <param name="visibleBoundery">Where the list is seen: further out the option closes.</param>
    /// <param name="clickCallback">The option has opened.</param>
    public void Init(TeamBattleStatusMemberEntry team, int rank, RectTransform visibleBoundery, Action<TeamBattleListElement> clickCallback)
    {
        (m_teamId, m_visibleBoundery, m_clickCallback) = (team.team_id, visibleBoundery, clickCallback);
        Show(rank, team.team_name, team.is_my_team);
        m_badge.ChangeBadge(team.team_avatar);
        m_amountText.text = $"{team.battle_collected}";
        var rewards = RewardManager.GetRewards(TeamBattleManager.GetRewardName(true, rank, true));
        m_coinsRewardContainer.SetActive(rewards is { Length: > 0 });
        if (rewards is [var first, ..])
            m_coinsAmountText.text = $"{first.amount}";
    }

    public void HideActionOptions() => m_viewTeamContainer.SetActive(false);

    protected override void Wake()
    {
        m_teamButton.AddListener(OnTeamButtonClicked);
        m_viewTeamButton.AddListener(ViewTeam);
        HideActionOptions();
    }

    protected override void Disable() => HideActionOptions();

    protected override void Update()
    {
        if (!m_viewTeamContainer.activeSelf)
            return;
        var (row, view) = (Utils.GetWorldSpaceRect(rectTransform), Utils.GetWorldSpaceRect(m_visibleBoundery));
        if (row.yMin + NARROWING_VALUE < view.yMin || row.yMax - NARROWING_VALUE > view.yMax)
            HideActionOptions();
    }

    void OnTeamButtonClicked()
    {
        m_viewTeamContainer.SetActive(!m_viewTeamContainer.activeSelf);
        if (m_viewTeamContainer.activeSelf)
            m_clickCallback(this);
    }

    void ViewTeam()
    {
        HideActionOptions();
        TeamsInfoPopup.Open(m_teamId);
    }
}
