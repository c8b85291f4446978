using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Teaches that a chest is opened by its keys: the hand drags one after the other to its lock, and the clock waits.</summary>
public sealed class TutorialTreasureChest : ElementTutorial
{
    public enum State { INITIAL, INITIAL_DELAY, FADING_IN, FADING_IN_DELAY, HAND_DRAGGING_ANIMATION, USER_DRAGGING, ATTACHING, FADING_OUT, DONE }

    const float ATTACHING_DURATION = 1.5f;

    /// <summary>From the chest to the lock of each key.</summary>
    static readonly FrozenDictionary<string, Vector3> KEY_OFFSETS = new Dictionary<string, Vector3>
    {
        ["chestKeyS"] = new(0, 2.75f, 0),
        ["chestKeyL1"] = new(-0.725f, 2.75f, 0),
        ["chestKeyL2"] = new(0, 2.75f, 0),
        ["chestKeyL3"] = new(0.725f, 2.75f, 0),
    }.ToFrozenDictionary();

    State m_state;

    /// <summary>The keys that are still to be brought, in the order in which they are taught.</summary>
    List<string> m_itemIDs = [];

    /// <summary>Of the chest that it is about.</summary>
    public TreasureChest.Size chestSize { get; set; }

    public override bool active => m_state != State.DONE;

    protected override bool isInitial => m_state == State.INITIAL;

    Vector3 lockPosition => level.board.treasureChest!.transform.position + KEY_OFFSETS[m_itemIDs[0]];

    protected override void Begin() => SetState(State.INITIAL);

    protected override void Finish() => SetState(State.DONE);

    protected override void RegisterEventHandlers()
    {
        Item.OnGrabbed += OnItemGrabbed;
        Item.OnReleased += OnItemReleased;
        TreasureChestKey.OnAttached += OnKeyAttached;
    }

    protected override void ReleaseEventHandlers()
    {
        Item.OnGrabbed -= OnItemGrabbed;
        Item.OnReleased -= OnItemReleased;
        TreasureChestKey.OnAttached -= OnKeyAttached;
    }

    protected override void Update()
    {
        base.Update();
        if (m_state is > State.INITIAL_DELAY and < State.ATTACHING)
            m_guide.Follow(GetPosition(m_item == null ? null : m_item.transform), GetPosition(lockPosition));
        switch (m_state)
        {
            case State.INITIAL:
                SetState(State.INITIAL_DELAY);
                break;
            case State.INITIAL_DELAY when m_timer >= DELAY_DURATION:
                SetState(PlaceKeys() ? State.FADING_IN : State.DONE);
                break;
            case State.FADING_IN when Fade(0, 1):
                SetState(State.FADING_IN_DELAY);
                break;
            case State.FADING_IN_DELAY:
                VerifyItemSelectable(m_item);
                if (isHandDue)
                    SetState(State.HAND_DRAGGING_ANIMATION);
                break;
            case State.HAND_DRAGGING_ANIMATION:
                WatchItem();
                if (IsSkipped())
                    SetState(State.FADING_OUT);
                break;
            case State.ATTACHING when m_timer >= ATTACHING_DURATION:
                SetState(State.HAND_DRAGGING_ANIMATION);
                break;
            case State.FADING_OUT when Fade(1, 0):
                SetState(State.DONE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INITIAL:
                m_itemIDs = [.. TreasureChest.KEY_ITEM_IDS[(int)chestSize]];
                ShowNothing();
                break;
            case State.INITIAL_DELAY:
                HelpToHit();
                RaiseOnStarted();
                break;
            case State.FADING_IN:
                ShowMessage();
                break;
            case State.HAND_DRAGGING_ANIMATION:
                SetActiveItem(FindKey(m_itemIDs[0]));
                m_guide.ShowHand();
                break;
            case State.USER_DRAGGING or State.ATTACHING or State.FADING_OUT:
                m_guide.HideHand();
                break;
            case State.DONE:
                Restore();
                RaiseOnEnded();
                break;
        }
    }

    Item? FindKey(string id) => FindItem(item => item.id == id);

    /// <summary>
    /// The first lies next to the drop target, the others come to the top where they are. It is placed last: the light is on it before the hand comes. False when
    /// one is missing.
    /// </summary>
    bool PlaceKeys()
    {
        foreach (var id in m_itemIDs.AsEnumerable().Reverse())
        {
            m_item = FindKey(id);
            if (m_item == null)
                return false;
            PlaceItem(m_item, id == m_itemIDs[0] ? itemPosition : m_item.transform.position);
        }
        return true;
    }

    void OnItemGrabbed(Item item)
    {
        // The signs are there before the hand.
        m_guide.HideHand();
        if (m_state == State.HAND_DRAGGING_ANIMATION)
            SetState(State.USER_DRAGGING);
    }

    void OnItemReleased(Item item)
    {
        if (m_state == State.USER_DRAGGING)
            SetState(State.HAND_DRAGGING_ANIMATION);
    }

    void OnKeyAttached(TreasureChestKey key, Item item)
    {
        if (m_state >= State.FADING_OUT || !m_itemIDs.Remove(item.id))
            return;
        if (m_itemIDs.Count == 0)
            SetState(State.FADING_OUT);
        // Whoever plays the level once more doesn't wait for the hand: it comes for those that are left.
        else if (m_state is State.HAND_DRAGGING_ANIMATION or State.USER_DRAGGING)
            SetState(State.ATTACHING);
    }
}
