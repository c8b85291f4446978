namespace Tumblebox;

/// <summary>One of the chest's locks: a key that is let go over the chest flies here, and another takes its place and turns.</summary>
public sealed class TreasureChestKey : Component
{
    public enum State { HIDDEN, SNAPPING, ANIMATING, ATTACHED }

    /// <summary>By the chest's size, then by which key it is to arrive.</summary>
    static readonly string[][] SOUND_EFFECTS = [["smallChestKeyOpen"], ["largeChestKeyOpen1", "largeChestKeyOpen2", "largeChestKeyOpen3"]];

    State m_state;
    TreasureChest.Size m_size;
    Item? m_item;
    Action<TreasureChestKey> m_attachedCallback = null!;
    Animator m_animator = null!;

    public static event Action<TreasureChestKey, Item>? OnAttached;

    /// <summary>Of the item that fits.</summary>
    public string id { get; private set; } = "";

    /// <summary>How many keys came before its own.</summary>
    public int order { get; set; }
    public bool attached => m_state == State.ATTACHED;

    /// <summary>It still waits for its key.</summary>
    public bool isFree => m_state == State.HIDDEN || m_state == State.SNAPPING && m_item == null;

    public void Init(string id, TreasureChest.Size size, Action<TreasureChestKey> attachedCallback)
    {
        this.id = id;
        m_size = size;
        m_attachedCallback = attachedCallback;
        m_animator = GetInChildren<Animator>(inactive: true)!;
        m_state = State.HIDDEN;
        sceneObject.SetActive(false);
    }

    /// <summary>Lets a key that was let go over the chest fly here.</summary>
    public void Attach(Item item, int order)
    {
        this.order = order;
        m_state = State.SNAPPING;
        m_item = item;
        item.Attach(transform, transform.rotation, 1);
        Events.Raise(OnAttached, this, item);
    }

    public bool IsWaitingFor(Item item) => m_state == State.SNAPPING && item == m_item;

    /// <summary>The chest's own key shows itself and turns.</summary>
    public void Unlock()
    {
        m_state = State.ANIMATING;
        sceneObject.SetActive(true);
        SoundEffectManager.Play(SOUND_EFFECTS[(int)m_size][order]);
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["id"] = id;
        // One that turns has used up its item already.
        json["attached"] = m_state is State.ANIMATING or State.ATTACHED;
        return json;
    }

    protected override void Update()
    {
        if (m_state != State.ANIMATING)
            return;
        // Whatever lies on the chest, and whatever the player picks up meanwhile, it is seen.
        Get<Renderer>()!.isOnTop = m_animator.time < 1;
        if (m_animator.time < 1)
            return;
        m_state = State.ATTACHED;
        m_attachedCallback(this);
    }
}
