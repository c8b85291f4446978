namespace Tumblebox;

/// <summary>Nobody hits a toy exactly: a tap counts for a third of the shelf, and from there for what is nearest.</summary>
public partial class ShelvesShelf
{
    /// <summary>The place under the finger, the nearest one with a toy and the nearest free one, if there are any.</summary>
    public static event Action<ShelvesShelf, ShelvesShelfSlot, ShelvesShelfSlot?, ShelvesShelfSlot?>? OnClicked;

    /// <summary>A tap where a toy is still landing: only what is in the hand has business there, and this is the nearest place for it, if there is any.</summary>
    public static event Action<ShelvesShelfSlot?>? OnClickedEarly;

    /// <summary>The finger has moved on since it touched this shelf.</summary>
    public static event Action<ShelvesShelf, PointerEvent>? OnDragged;

    /// <summary>It lets go, here or elsewhere.</summary>
    public static event Action<ShelvesShelf, PointerEvent>? OnDropped;

    bool m_isDragged;

    public float minXPosition => transform.position.X - WIDTH / 2;
    public float maxXPosition => transform.position.X + WIDTH / 2;

    /// <summary>Nothing vanishes here, or is about to land.</summary>
    public bool IsClickable => m_state == State.IDLE && !Array.Exists(m_slots, static slot => slot.animating);

    public ShelvesShelfSlot GetPointedSlot(float x) =>
        m_slots[x <= minXPosition + WIDTH / 3 ? 0 : x <= minXPosition + WIDTH * 2 / 3 ? 1 : 2];

    public ShelvesShelfSlot? GetClosestEmptySlot(float x) => GetClosest(GetPointedSlot(x), isRightFirst: false, static slot => slot.empty);

    public ShelvesShelfSlot? GetClosestSlotWithItem(float x) =>
        GetClosest(GetPointedSlot(x), isRightFirst: x > minXPosition + WIDTH / 2, static slot => !slot.empty);

    /// <summary>Where a toy goes that is let go here. It may be where it stood.</summary>
    public ShelvesShelfSlot? GetRoom(ShelvesItem toy, float x) =>
        GetClosest(GetPointedSlot(x), isRightFirst: x > minXPosition + WIDTH / 2, slot => slot.empty || slot.item == toy);

    /// <summary>The one at a point of the screen, unless something lies over it.</summary>
    public static ShelvesShelf? Find(Vector2 point)
    {
        var under = Pointer.Find(point);
        return under == null ? null : under.GetInParents<ShelvesShelf>();
    }

    public void Click(float x)
    {
        if (IsClickable)
            Events.Raise(OnClicked, this, GetPointedSlot(x), GetClosestSlotWithItem(x), GetClosestEmptySlot(x));
        else if (m_state == State.IDLE)
            Events.Raise(OnClickedEarly, GetClosestEmptySlot(x));
    }

    void IPointerDown.PointerDown(PointerEvent e)
    {
        var slot = IsClickable ? GetClosestSlotWithItem(e.position.X) : null;
        if (slot != null && slot.interactable)
            slot.item!.Touch();
    }

    void IPointerClick.PointerClick(PointerEvent e) => Click(e.pressPosition.X);

    void IPointerUp.PointerUp(PointerEvent e)
    {
        // A tap that slips over the edge to the next shelf is no click.
        var under = m_isDragged ? this : Find(e.position);
        if (under != null && under != this)
            Click(e.pressPosition.X);
    }

    void IPointerDrag.DragStart(PointerEvent e)
    {
        m_isDragged = true;
        Events.Raise(OnDragged, this, e);
    }

    void IPointerDrag.Drag(PointerEvent e) => Events.Raise(OnDragged, this, e);

    void IPointerDrag.DragEnd(PointerEvent e)
    {
        m_isDragged = false;
        Events.Raise(OnDropped, this, e);
    }

    /// <param name="isRightFirst">Where to look first from the middle.</param>
    ShelvesShelfSlot? GetClosest(ShelvesShelfSlot pointed, bool isRightFirst, Predicate<ShelvesShelfSlot> isMeant)
    {
        ReadOnlySpan<int> order = pointed.slotIndex switch
        {
            0 => [0, 1, 2],
            2 => [2, 1, 0],
            _ when isRightFirst => [1, 2, 0],
            _ => [1, 0, 2],
        };
        foreach (var index in order)
        {
            if (isMeant(m_slots[index]))
                return m_slots[index];
        }
        return null;
    }
}
