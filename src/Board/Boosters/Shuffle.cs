/*
 * Runs a rechargeable boost as a cycle of three states that share one timer. Update moves CHARGING
 * to READY once the charge time is over, and SHUFFLING back to CHARGING after DURATION. Use does
 * its work only in READY: it gives every item its push and starts SHUFFLING. Init has to come
 * first, since it supplies the board that the rest reads.
 */
namespace Tumblebox;

/// <summary>Whirls the heap up, once its fan has charged. What is asked for stays in the air longer, and comes down on top.</summary>
public sealed class Shuffle : Component, ILevelHelper, ISerializable
{
    public enum State { CHARGING, READY, SHUFFLING }

    public const float DURATION = 1.5f;

    const int HAPTICS = 10;

    State m_state;
    /// <summary>
    /// Seconds spent in the current state, without those spent paused; after loading it starts at
    /// the charge already gained.
    /// </summary>
    float m_timer;
    Board m_board = null!;
    float m_chargingDuration;
    int m_hapticsToPlay;

    public static event Action? OnUsed;

    public bool ready => m_state == State.READY;

    /// <summary>0 to 1.</summary>
    public float progress => m_state switch
    {
        State.CHARGING => m_chargingDuration > 0 ? Maths.Clamp01(m_timer / m_chargingDuration) : 1,
        State.READY => 1,
        _ => 0,
    };

    /// <summary>Something of the heap is still on its way.</summary>
    public bool animating => m_board.items?.Exists(static item => item != null && item.animating) == true;

    /// <summary>Holds the charge where it is, until the next change of state.</summary>
    public bool paused { get; set; }

    public string key => "shuffle";

    public void Init(Board board)
    {
        m_board = board;
        SetState(State.CHARGING);
    }

    public void Reset() => SetState(State.CHARGING);

    public void ChargeImmediately() => SetState(State.READY);

    /// <param name="assistFactor">The share of what is asked for that comes up, 0 to 1.</param>
    public bool Use(Goals? goals, float assistFactor)
    {
        if (m_state != State.READY)
            return false;
        SoundEffectManager.Play("shuffle");
        m_hapticsToPlay = HAPTICS;
        // A budget per id, used up in the order of the board's items: with 2 for an id, its first
        // two items float and later ones get the ordinary push.
        var floating = FindFloating(goals, assistFactor);
        foreach (var item in m_board.items ?? [])
        {
            if (item == null)
                continue;
            var isFloating = floating.GetValueOrDefault(item.id) > 0;
            if (isFloating)
                floating[item.id]--;
            item.Shuffle(isFloating);
        }
        SetState(State.SHUFFLING);
        Events.Raise(OnUsed);
        return true;
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        // Zero stands for READY and SHUFFLING alike, so a game saved in mid-shuffle loads as
        // READY.
        json["timeRemaining"] = m_state == State.CHARGING ? m_chargingDuration - m_timer : 0;
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        var timeRemaining = json["timeRemaining"].asFloat;
        SetState(timeRemaining > 0 ? State.CHARGING : State.READY);
        // Must follow SetState, which zeroes the timer and reads the duration. With a duration of
        // 60, 45 remaining gives 15; if the duration is now only 30, the clamp gives 0 and a full
        // charge.
        if (timeRemaining > 0)
            m_timer = Math.Clamp(m_chargingDuration - timeRemaining, 0, m_chargingDuration);
    }

    protected override void Update()
    {
        if (!paused)
            m_timer += Time.delta;
        // One pulse per frame, so the rumble's length depends on the frame rate; pausing doesn't
        // stop it.
        if (m_hapticsToPlay > 0)
        {
            m_hapticsToPlay--;
            HapticsManager.Play(EHapticType.RIGID_IMPACT);
        }
        if (m_state == State.SHUFFLING && m_timer >= DURATION)
            SetState(State.CHARGING);
        else if (m_state == State.CHARGING && m_timer >= m_chargingDuration)
            SetState(State.READY);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        paused = false;
        // Read anew for each charge. Without a configured value it is 0, and the next Update makes
        // the boost ready.
        if (state == State.CHARGING)
            m_chargingDuration = Config.GetValue("game.boosts.shuffle.rechargeTime", 0f);
    }

    /// <summary>How many of each kind are to stay in the air longer.</summary>
    Dictionary<string, int> FindFloating(Goals? goals, float assistFactor)
    {
        var floating = new Dictionary<string, int>();
        if (assistFactor <= 0)
            return floating;
        foreach (var goal in goals?.waves?.Skip(goals.currentWave).SelectMany(static wave => wave.items) ?? [])
            Add(goal.id, goal.total);
        foreach (var kind in (m_board.items ?? []).Where(static item => item != null && Item.IsSpecial(item.type)).CountBy(static item => item.id))
            Add(kind.Key, kind.Value);
        return floating;

        // Rounds up per call, not per id: two waves asking for 3 each at 0.5 give 2 + 2 = 4, not
        // 3.
        void Add(string id, int count) => floating[id] = floating.GetValueOrDefault(id) + (int)MathF.Ceiling(count * assistFactor);
    }
}
