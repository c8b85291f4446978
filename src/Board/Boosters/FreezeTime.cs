namespace Tumblebox;

/// <summary>Stops the level's clock for a while, and with it everything in the heap that ticks.</summary>
public sealed class FreezeTime : Component, ILevelHelper, ISerializable
{
    public enum State { IDLE, ACTIVE }

    State m_state;
    Board m_board = null!;
    Cannons m_cannons = null!;

    public static event Action? OnUsed;

    /// <summary>It ran out, and everything has thawed.</summary>
    public static event Action? OnDone;

    public static int price => Config.GetValue("game.boosts.freezeTime.price", 0);

    /// <summary>Seconds, like <see cref="totalTime"/>.</summary>
    public float timeRemaining { get; set; }
    public float totalTime => Config.GetValue("game.boosts.freezeTime.duration", 10f);
    public bool isActive => m_state == State.ACTIVE;

    public string key => "freezeTime";

    public void Init(Board board, Cannons cannons)
    {
        (m_board, m_cannons) = (board, cannons);
        m_state = State.IDLE;
    }

    public void Reset()
    {
        if (isActive)
            SetFrozen(false);
        m_state = State.IDLE;
    }

    public bool Use()
    {
        if (isActive)
            return false;
        timeRemaining = totalTime;
        SetFrozen(true);
        m_state = State.ACTIVE;
        Events.Raise(OnUsed);
        return true;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["timeRemaining"] = isActive ? timeRemaining : 0;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        timeRemaining = json["timeRemaining"].asFloat;
        m_state = timeRemaining > 0 ? State.ACTIVE : State.IDLE;
        if (isActive)
            SetFrozen(true);
    }

    protected override void Enable() => Board.OnItemAdded += OnItemAdded;

    protected override void Disable() => Board.OnItemAdded -= OnItemAdded;

    protected override void Update()
    {
        if (!isActive)
            return;
        timeRemaining -= Time.delta;
        if (timeRemaining > 0)
            return;
        timeRemaining = 0;
        SetFrozen(false);
        m_state = State.IDLE;
        Events.Raise(OnDone);
    }

    void OnItemAdded(Item item)
    {
        if (isActive)
            item.frozen = true;
    }

    void SetFrozen(bool isFrozen)
    {
        m_cannons.frozen = isFrozen;
        foreach (var item in m_board.items ?? [])
        {
            if (item != null)
                item.frozen = isFrozen;
        }
    }
}
