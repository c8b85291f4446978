namespace Tumblebox;

/// <summary>Rows by rank. The player's own is always in sight: when it is scrolled away, it is pinned to the edge behind which it went.</summary>
public class RankedList : Component
{
    [Part] ScrollView m_scrollView = null!;
    [Part] RectTransform m_elementContainer = null!;
    [Part] RectTransform m_userElementTopContainer = null!;
    [Part] RectTransform m_userElementBottomContainer = null!;
    RectTransform? m_userElementRectTransform;

    /// <summary>Where the rows are seen.</summary>
    public RectTransform view => m_scrollView.rectTransform;

    public void Clear()
    {
        m_userElementRectTransform = null;
        foreach (var container in (ReadOnlySpan<RectTransform>)[m_elementContainer, m_userElementTopContainer, m_userElementBottomContainer])
            container.DestroyChildren();
        m_scrollView.normalizedPosition = new(0, 1);
        PinOwnRow();
    }

    /// <param name="fill">Called for each copy: the player's own row has three.</param>
    public void Add<T>(Template template, bool isOwn, Action<T> fill) where T : Component
    {
        var row = Create(m_elementContainer);
        if (!isOwn)
            return;
        m_userElementRectTransform = row.rectTransform;
        Create(m_userElementTopContainer);
        Create(m_userElementBottomContainer);
        PinOwnRow();

        T Create(Transform parent)
        {
            var made = template.Create(parent).Get<T>()!;
            fill(made);
            return made;
        }
    }

    protected override void Update() => PinOwnRow();

    void PinOwnRow()
    {
        var (isAbove, isBelow) = (false, false);
        if (m_userElementRectTransform != null)
        {
            var seen = Utils.GetWorldSpaceRect(view);
            var row = Utils.GetWorldSpaceRect(m_userElementRectTransform);
            var isSeen = seen.yMin < row.yMin && seen.yMax > row.yMax;
            isAbove = !isSeen && row.center.Y > seen.center.Y;
            isBelow = !isSeen && !isAbove;
        }
        m_userElementTopContainer.sceneObject.SetActive(isAbove);
        m_userElementBottomContainer.sceneObject.SetActive(isBelow);
    }
}
