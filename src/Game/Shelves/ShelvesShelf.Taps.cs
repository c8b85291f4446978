namespace Tumblebox;

/// <summary>Nobody hits a toy exactly: a tap counts for a third of the shelf, and from there for what is nearest.</summary>
public partial class ShelvesShelf
{
    /// <summary>The place under the finger, the nearest one with a toy and the nearest free one, if there are any.</summary>
    public static event Action<ShelvesShelf, ShelvesShelfSlot, ShelvesShelfSlot?, ShelvesShelfSlot?>? OnClicked;

    /// <summary>A tap where a toy is still landing: only what is in the hand has business there, and this is the nearest place for it, if there is any.</summary>
    public static event Action<ShelvesShelfSlot?>? OnClickedEarly;

    /// <summary>Two taps follow that have nothing to do with earlier ones.</summary>
    public static event Action? OnDragged;

    public float minXPosition => transform.position.X - WIDTH / 2;
    public float maxXPosition => transform.position.X + WIDTH / 2;

    /// <summary>Nothing vanishes here, or is about to land.</summary>
    public bool IsClickable => m_state == State.IDLE && !Array.Exists(m_slots, static slot => slot.animating);

    public ShelvesShelfSlot GetPointedSlot(float x) =>
        m_slots[x <= minXPosition + WIDTH / 3 ? 0 : x <= minXPosition + WIDTH * 2 / 3 ? 1 : 2];

    public ShelvesShelfSlot? GetClosestEmptySlot(float x) => GetClosest(GetPointedSlot(x), isRightFirst: false, static slot => slot.empty);

    public ShelvesShelfSlot? GetClosestSlotWithItem(float x) =>
        GetClosest(GetPointedSlot(x), isRightFirst: x > minXPosition + WIDTH / 2, static slot => !slot.empty);

    void IPointerDown.PointerDown(PointerEvent e)
    {
        var slot = IsClickable ? GetClosestSlotWithItem(e.position.X) : null;
        if (slot != null && slot.interactable)
            slot.item!.Touch();
    }

    void IPointerClick.PointerClick(PointerEvent e)
    {
        if (Math.Abs(e.position.X - e.pressPosition.X) > WIDTH / 6 && GetPointedSlot(e.position.X) != GetPointedSlot(e.pressPosition.X))
            Drag(this, e);
        else
            Click(e.position.X);
    }

    void IPointerUp.PointerUp(PointerEvent e)
    {
        var under = Pointer.Find(e.position);
        var other = under == null ? null : under.GetInParents<ShelvesShelf>();
        if (other != null && other != this)
            Drag(other, e);
    }

    /// <summary>Whoever drags a toy, as in the heap, means a tap on the place where it was, and then on the one where it is let go.</summary>
    void Drag(ShelvesShelf target, PointerEvent e)
    {
        Events.Raise(OnDragged);
        // Toys of one shelf don't change places.
        if (target == this && !GetPointedSlot(e.position.X).empty)
            return;
        Click(e.pressPosition.X);
        target.Click(e.position.X);
    }

    void Click(float x)
    {
        if (IsClickable)
            Events.Raise(OnClicked, this, GetPointedSlot(x), GetClosestSlotWithItem(x), GetClosestEmptySlot(x));
        else if (m_state == State.IDLE)
            Events.Raise(OnClickedEarly, GetClosestEmptySlot(x));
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
