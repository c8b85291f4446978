namespace Tumblebox;

/// <summary>Lets the duplicators of the heap take turns: one begins every two seconds, however many there are.</summary>
public sealed class Duplicators : Component, ILevelHelper
{
    const float INTERVAL = 2;

    readonly List<Duplicator> m_duplicators = [];
    Board m_board = null!;
    bool m_isRunning;
    float m_timer;

    public void Init(Board board) => m_board = board;

    public void Reset() => m_isRunning = false;

    public void Begin() => (m_isRunning, m_timer) = (true, 0);

    protected override void Enable()
    {
        Duplicator.OnCreated += m_duplicators.Add;
        Duplicator.OnDestroyed += Forget;
    }

    protected override void Disable()
    {
        Duplicator.OnCreated -= m_duplicators.Add;
        Duplicator.OnDestroyed -= Forget;
        // Those of a level that was left go only later in this frame.
        m_duplicators.Clear();
    }

    protected override void Update()
    {
        if (!m_isRunning)
            return;
        m_timer += Time.delta;
        if (m_timer < INTERVAL)
            return;
        m_timer -= INTERVAL;
        ActivateOne();
    }

    // Frozen ones count: picked, they cost the others a turn.
    void ActivateOne()
    {
        var next = m_board.full ? null : Utils.GetRandomElement(m_duplicators.FindAll(static one => one != null && !one.isDuplicating && !one.paused));
        if (next != null)
            next.StartDuplicate();
    }

    void Forget(Duplicator duplicator) => m_duplicators.Remove(duplicator);
}
