namespace Tumblebox;

/// <summary>A player in a tournament: the place, the points and what that place wins.</summary>
public abstract class TournamentListElement : RankedRow, IPointerClick
{
    [Part("MedalRow")] SceneObject[] m_medalRows = null!;
    [Part] Button m_rewardContainer = null!;
    [Part] SceneObject m_rewardIconFirst = null!;
    [Part] SceneObject m_rewardIconSecond = null!;
    [Part] SceneObject m_rewardIconThird = null!;
    [Part] SceneObject m_rewardIconFourth = null!;
    [Part] SceneObject? m_rewardIconFifth;
    [Part] SceneObject? m_rewardIconSixth;
    [Part] RewardTooltip m_toast = null!;
    Action<TournamentListElement>? m_clickCallback;
    RectTransform m_visibleBoundery = null!;

    public StarTournamentPlayer player { get; private set; } = null!;

    protected abstract Label scoreText { get; }

    /// <param name="clickCallback">For a tap on the player's own row.</param>
    /// <param name="visibleBoundery">Where the list is seen: what a place wins is only told there.</param>
    public void Init(StarTournamentPlayer player, Action<TournamentListElement>? clickCallback, RectTransform visibleBoundery)
    {
        (this.player, m_clickCallback, m_visibleBoundery) = (player, clickCallback, visibleBoundery);
        // Gold or not, the own row looks like the own row.
        foreach (var row in m_medalRows)
            row.SetActive(!player.isUser);
        m_rewardContainer.sceneObject.SetActive(player.rewards is { Length: > 0 });
        m_rewardContainer.AddListener(() => m_toast.Show(player.rewards!, hideSymbols: false));
        var prize = GetRewardIcon(player.rank);
        if (prize != null)
            prize.SetActive(true);
        scoreText.text = player.score.ToString();
        ShowName();
    }

    public void RefreshUserNickName()
    {
        player.name = Profile.server.nickname;
        ShowName();
    }

    protected override void Update()
    {
        if (!m_toast.playing)
            return;
        // Its middle counts: the pinned row lies partly beyond the list's edge.
        var (icon, view) = (Utils.GetWorldSpaceRect(m_rewardContainer.rectTransform), Utils.GetWorldSpaceRect(m_visibleBoundery));
        if (!view.Contains(icon.center))
            m_toast.Hide();
    }

    void IPointerClick.PointerClick(PointerEvent e)
    {
        if (player.isUser)
            m_clickCallback?.Invoke(this);
    }

    void ShowName() =>
        Show(player.rank + 1, player.name, player.isUser, ServerManager.IsNullEmptyOrNullText(player.name) ? StringManager.GetString("tournamentYou") : null);

    SceneObject? GetRewardIcon(int rank) => rank switch
    {
        0 => m_rewardIconFirst,
        1 => m_rewardIconSecond,
        2 => m_rewardIconThird,
        < 10 => m_rewardIconFourth,
        < 30 => m_rewardIconFifth,
        _ => m_rewardIconSixth,
    };
}
