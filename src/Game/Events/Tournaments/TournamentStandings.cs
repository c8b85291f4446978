namespace Tumblebox;

/// <summary>
/// All players of a tournament, best first. The player's own row is always in sight: when it is scrolled away, it is pinned to the edge behind which it
/// went. A tap on it leads to the nickname.
/// </summary>
public sealed class TournamentStandings : Component
{
    readonly List<TournamentListElement> m_elements = [];
    [Part] ScrollView m_scrollView = null!;
    [Part("ScrollView")] RectTransform m_scrollViewRectTransform = null!;
    [Part] RectTransform m_elementContainer = null!;
    [Part] RectTransform m_userElementTopContainer = null!;
    [Part] RectTransform m_userElementBottomContainer = null!;
    RectTransform? m_userElementRectTransform;

    /// <summary>The rows' template.</summary>
    public Template element { get; set; } = null!;

    public void Show(StarTournamentPlayer[]? players)
    {
        foreach (var row in m_elements)
            row.sceneObject.Destroy();
        m_elements.Clear();
        m_userElementRectTransform = null;
        foreach (var player in players ?? [])
        {
            var row = Add(m_elementContainer);
            if (!player.isUser)
                continue;
            m_userElementRectTransform = row.rectTransform;
            Add(m_userElementTopContainer);
            Add(m_userElementBottomContainer);

            TournamentListElement Add(Transform parent)
            {
                var added = element.Create(parent).Get<TournamentListElement>()!;
                added.Init(player, OnElementClicked, m_scrollViewRectTransform);
                m_elements.Add(added);
                return added;
            }
        }
        m_scrollView.normalizedPosition = new(0, 1);
        UpdateAnchoredUserElements();
    }

    protected override void Update() => UpdateAnchoredUserElements();

    void UpdateAnchoredUserElements()
    {
        var (isAbove, isBelow) = (false, false);
        if (m_userElementRectTransform != null)
        {
            var view = Utils.GetWorldSpaceRect(m_scrollViewRectTransform);
            var row = Utils.GetWorldSpaceRect(m_userElementRectTransform);
            var isSeen = view.yMin < row.yMin && view.yMax > row.yMax;
            isAbove = !isSeen && row.center.Y > view.center.Y;
            isBelow = !isSeen && !isAbove;
        }
        m_userElementTopContainer.sceneObject.SetActive(isAbove);
        m_userElementBottomContainer.sceneObject.SetActive(isBelow);
    }

    void OnElementClicked(TournamentListElement clicked) => PopupManager.Show("nickname", (_, _) =>
    {
        foreach (var row in m_elements)
        {
            if (row.player.isUser)
                row.RefreshUserNickName();
        }
    });
}
