namespace Tumblebox;

/// <summary>A row of the leaderboards. As long as the season runs, a tap slides in the way to the team's card.</summary>
public abstract class LeaderboardsListElement : Component
{
    /// <summary>How much of the row may be out of sight while its options are open.</summary>
    const float NARROWING_VALUE = 50;

    int m_teamId;
    LeaderboardsList m_list = null!;

    [Part] Label m_scoreText = null!;
    [Part] Label m_rankText = null!;
    [Part] SceneObject m_rank1 = null!;
    [Part] SceneObject m_rank2 = null!;
    [Part] SceneObject m_rank3 = null!;
    [Part] SceneObject m_rankRest = null!;
    [Part] SceneObject m_background = null!;
    [Part] SceneObject m_backgroundMe = null!;
    [Part] SceneObject m_medals = null!;
    [Part] SceneObject m_actionOptions = null!;
    [Part] Button m_viewTeamButton = null!;

    /// <summary>All of the row.</summary>
    protected abstract Button rowButton { get; }

    public void HideActionOptions() => ShowActionOptions(false);

    protected void Show(int rank, int score, int teamId, bool isMe, bool isCurrentSeason, LeaderboardsList list)
    {
        (m_teamId, m_list) = (teamId, list);
        m_background.SetActive(!isMe);
        m_backgroundMe.SetActive(isMe);
        m_scoreText.text = $"{score}";
        m_rank1.SetActive(rank == 1);
        m_rank2.SetActive(rank == 2);
        m_rank3.SetActive(rank == 3);
        m_rankRest.SetActive(rank > 3);
        m_rankText.text = FormatRank(rank);
        rowButton.interactable = isCurrentSeason && teamId != 0;
        HideActionOptions();
    }

    protected virtual string FormatRank(int rank) => rank.ToString();

    protected override void Wake()
    {
        rowButton.AddListener(OnRowClicked);
        m_viewTeamButton.AddListener(() => TeamsInfoPopup.Open(m_teamId));
    }

    protected override void Disable() => HideActionOptions();

    protected override void Update()
    {
        if (!m_actionOptions.activeSelf)
            return;
        var (row, view) = (Utils.GetWorldSpaceRect(rectTransform), Utils.GetWorldSpaceRect(m_list.visibleBoundery));
        if (row.yMin + NARROWING_VALUE < view.yMin || row.yMax - NARROWING_VALUE > view.yMax)
            HideActionOptions();
    }

    void OnRowClicked()
    {
        ShowActionOptions(!m_actionOptions.activeSelf);
        if (m_actionOptions.activeSelf)
            m_list.CloseOtherOptions(this);
    }

    void ShowActionOptions(bool areShown)
    {
        m_actionOptions.SetActive(areShown);
        m_medals.SetActive(!areShown);
    }
}
