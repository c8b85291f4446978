namespace Tumblebox;

/// <summary>Whoever drags a toy, as in the heap, has it under the finger, and lets it go where it is to stand.</summary>
public partial class ShelvesSelection
{
    /// <summary>Fingers slip by so much when they tap.</summary>
    const float SLIP = ShelvesShelf.WIDTH / 6;

    bool m_isCarrying;

    /// <summary>What this touch carries will stand where it lets go: after a tap it would stay in the hand.</summary>
    bool m_isDrag;

    void OnShelfDragged(ShelvesShelf shelf, PointerEvent e)
    {
        if (!active)
            return;
        m_isDrag = m_isDrag || !IsTap(shelf, e);
        m_isCarrying = m_isCarrying && selected != null || TryPickUp(shelf, e);
        if (m_isCarrying)
            selected!.Carry(e);
    }

    void OnShelfDropped(ShelvesShelf shelf, PointerEvent e)
    {
        var (carried, isDrag) = (m_isCarrying ? selected : null, m_isDrag);
        m_isCarrying = m_isDrag = false;
        if (carried != null)
            carried.EndCarry();
        // What was picked up by a tap is in the hand now, as after any other.
        if (!isDrag && carried == null)
            shelf.Click(e.pressPosition.X);
        else if (isDrag && carried != null)
            Drop(carried);
    }

    void Drop(ShelvesItem carried)
    {
        var target = ShelvesShelf.Find(carried.aim);
        var room = target == null ? null : target.GetRoom(carried, carried.aim.X);
        if (active && room != null && room.empty)
            room.ownedShelf.Click(room.transform.position.X);
        LetGo();
    }

    bool TryPickUp(ShelvesShelf shelf, PointerEvent e)
    {
        // What is in the hand hangs before its neighbours, and its head before the shelf above.
        if (m_isDrag && selected != null && selected.IsSeenAt(e.pressPosition))
            return true;
        var slot = shelf.IsClickable ? shelf.GetClosestSlotWithItem(e.pressPosition.X) : null;
        if (slot == null)
            return false;
        if (selected != null && selected != slot.item)
        {
            // It may still be the tap that sends the one in the hand here.
            if (!m_isDrag)
                return false;
            LetGo();
        }
        // What was in the hand before is put down by this touch, however short its way.
        m_isDrag = m_isDrag || selected != null;
        if (selected == null)
            Select(slot);
        return selected != null && selected == slot.item;
    }

    void LetGo()
    {
        // What a lesson has put into the hand stays there.
        if (selected != null && selected.ownedSlot!.interactable)
            selected.Release();
    }

    static bool IsTap(ShelvesShelf shelf, PointerEvent e) =>
        Vector2.Distance(e.position, e.pressPosition) <= SLIP || ShelvesShelf.Find(e.position) == shelf && shelf.GetPointedSlot(e.position.X) == shelf.GetPointedSlot(e.pressPosition.X);
}
