namespace Tumblebox;

/// <summary>Turns taps into picking up a toy and sending it to another place.</summary>
public sealed partial class ShelvesSelection : Component
{
    ShelvesBoard m_board = null!;
    ShelvesItem? m_selected;

    /// <summary>Whether taps count.</summary>
    public bool active { get; set; }

    /// <summary>What the player holds.</summary>
    public ShelvesItem? selected => m_selected != null && m_selected.isSelected ? m_selected : null;

    public void Init(ShelvesBoard board) => m_board = board;

    /// <summary>Nothing is in the hand or in the air any more.</summary>
    public void Reset()
    {
        foreach (var item in m_board.selectedItemLocator.children)
            item.Destroy();
        m_selected = null;
        m_isCarrying = m_isDrag = false;
    }

    protected override void Enable()
    {
        ShelvesShelf.OnDragged += OnShelfDragged;
        ShelvesShelf.OnDropped += OnShelfDropped;
        ShelvesShelf.OnClicked += OnShelfClicked;
        ShelvesShelf.OnClickedEarly += OnShelfClickedEarly;
    }

    protected override void Disable()
    {
        ShelvesShelf.OnDragged -= OnShelfDragged;
        ShelvesShelf.OnDropped -= OnShelfDropped;
        ShelvesShelf.OnClicked -= OnShelfClicked;
        ShelvesShelf.OnClickedEarly -= OnShelfClickedEarly;
    }

    void OnShelfClicked(ShelvesShelf shelf, ShelvesShelfSlot pointerSlot, ShelvesShelfSlot? closestSlotWithItem, ShelvesShelfSlot? closestEmptySlot)
    {
        if (!active)
            return;
        if (selected == null)
            Select(closestSlotWithItem);
        else if (selected.ownedSlot!.ownedShelf == shelf)
            ChooseOnSameShelf(pointerSlot);
        else if (shelf.full)
            ReleaseUnlessLocked(shelf);
        else
            Send(closestEmptySlot);
    }

    /// <summary>Quick hands don't wait until one toy stands before they bring the next.</summary>
    void OnShelfClickedEarly(ShelvesShelfSlot? closestEmptySlot)
    {
        if (active && selected != null)
            Send(closestEmptySlot);
    }

    void Select(ShelvesShelfSlot? slot)
    {
        if (slot == null || !slot.interactable || slot.item == null || slot.item.animating)
            return;
        m_selected = slot.item;
        m_selected.Select();
    }

    void ChooseOnSameShelf(ShelvesShelfSlot slot)
    {
        if (!slot.interactable)
            return;
        if (slot.empty)
        {
            Send(slot);
            return;
        }
        var held = selected!;
        held.Release();
        if (slot.item != held)
            Select(slot);
    }

    void ReleaseUnlessLocked(ShelvesShelf shelf)
    {
        if (shelf.slots.All(static slot => slot.interactable))
            selected!.Release();
    }

    void Send(ShelvesShelfSlot? slot)
    {
        if (slot != null && slot.interactable)
            slot.Attach(selected, immediate: false);
    }
}
