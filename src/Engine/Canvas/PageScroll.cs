using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Pages side by side; letting go snaps to the nearest, or to the next one if the finger was quick. Pages that are switched off are skipped.
/// </summary>
public sealed class PageScroll : Component, IPointerDrag, IDragChooser
{
    const float SNAP_TIME = 0.11f;
    const float ARRIVED = 0.5f;
    const float FLICK_SPEED = 700;
    const float GIVE = 0.35f;

    float m_speed;
    float m_dragStart;
    float m_dragSpeed;
    bool m_isMoving;

    /// <summary>Another page is the current one, although it may still be on its way.</summary>
    public event Action<int>? OnPageChanged;
    public event Action? OnChangeStarted;

    /// <summary>The page stands still.</summary>
    public event Action<int>? OnChangeEnded;

    public RectTransform? content { get; set; }
    public int page { get; private set; }
    public int pageCount => content == null ? 0 : content.childCount;

    /// <summary>The finger is moving the pages.</summary>
    public bool isHeld { get; private set; }
    public bool interactable { get; set; } = true;

    public bool WantsDrag(Vector2 direction) => interactable && MathF.Abs(direction.X) > MathF.Abs(direction.Y);

    /// <summary>Stays where it is when there is no such page.</summary>
    public void GoTo(int page, bool animated = true)
    {
        if (!IsOpen(page))
            page = this.page;
        isHeld = false;
        if (page != this.page || !animated)
            Begin();
        if (page != this.page)
        {
            this.page = page;
            Events.Raise(OnPageChanged, page);
        }
        if (!animated)
            Arrive();
    }

    /// <summary>Puts the current page in its place at once.</summary>
    public void UpdateLayout()
    {
        if (content != null)
            Place(PlaceOf(page));
    }

    protected internal override void LateUpdate()
    {
        if (content == null || isHeld)
            return;
        var wanted = PlaceOf(page);
        var place = content.anchoredPosition.X;
        // Pages that were resized are no journey.
        if (!m_isMoving || MathF.Abs(place - wanted) < ARRIVED)
            Arrive();
        else
            Place(Maths.SmoothDamp(place, wanted, ref m_speed, SNAP_TIME, Time.unscaledDelta));
    }

    protected internal override void Disable()
    {
        isHeld = false;
        if (m_isMoving)
            Arrive();
    }

    void IPointerDrag.DragStart(PointerEvent e)
    {
        if (content == null || !interactable)
            return;
        isHeld = true;
        m_dragStart = content.anchoredPosition.X - e.position.X;
        m_dragSpeed = 0;
        Begin();
    }

    void IPointerDrag.Drag(PointerEvent e)
    {
        if (content == null || !isHeld)
            return;
        var wanted = m_dragStart + e.position.X;
        var (first, last) = (PlaceOf(FindOpen(-1, 1)), PlaceOf(FindOpen(pageCount, -1)));
        var within = Math.Clamp(wanted, MathF.Min(first, last), MathF.Max(first, last));
        Place(within + (wanted - within) * GIVE);
        if (Time.unscaledDelta > 0)
            m_dragSpeed += (e.delta.X / Time.unscaledDelta - m_dragSpeed) * 0.4f;
    }

    void IPointerDrag.DragEnd(PointerEvent e)
    {
        if (!isHeld)
            return;
        isHeld = false;
        m_speed = m_dragSpeed;
        var nearest = page;
        for (var i = 0; i < pageCount; i++)
        {
            if (IsOpen(i) && Distance(i) < Distance(nearest))
                nearest = i;
        }
        if (nearest == page && MathF.Abs(m_dragSpeed) > FLICK_SPEED)
            nearest = FindOpen(page, -MathF.Sign(m_dragSpeed));
        GoTo(nearest);
    }

    bool IsOpen(int index) => index >= 0 && index < pageCount && content!.GetChild(index).sceneObject.activeSelf;

    /// <summary>The next page in a direction; the present one when there is none.</summary>
    int FindOpen(int from, int step)
    {
        for (var i = from + step; i >= 0 && i < pageCount; i += step)
        {
            if (IsOpen(i))
                return i;
        }
        return page;
    }

    void Begin()
    {
        if (m_isMoving)
            return;
        m_isMoving = true;
        Events.Raise(OnChangeStarted);
    }

    void Arrive()
    {
        UpdateLayout();
        m_speed = 0;
        if (!m_isMoving)
            return;
        m_isMoving = false;
        Events.Raise(OnChangeEnded, page);
    }

    void Place(float x) => content!.anchoredPosition = content.anchoredPosition with { X = x };

    float Distance(int index) => MathF.Abs(PlaceOf(index) - content!.anchoredPosition.X);

    /// <summary>Where the content has to be for a page to stand in the middle.</summary>
    float PlaceOf(int index)
    {
        if (index >= pageCount || content!.GetChild(Math.Max(0, index)) is not RectTransform page)
            return content!.anchoredPosition.X;
        var middle = rectTransform.ToLocal(page.ToWorld(new(page.rect.center, 0))).X;
        return content.anchoredPosition.X + rectTransform.rect.center.X - middle;
    }
}
