namespace Tumblebox;

/// <summary>The cards of what the current wave asks for.</summary>
public sealed class GoalsVisual : Component
{
    const int MAX_ITEMS = 5;
    const float ITEM_DX = 145;
    const float ENTER_INTERVAL = 0.1f;

    // The last card of a wave is seen with its hook before the next wave comes.
    const float WAVE_COMPLETE_DURATION = 0.8f;

    readonly GoalItemVisual[] m_items = new GoalItemVisual[MAX_ITEMS];
    Goals? m_goals;
    int m_shownWave;
    float m_timer;

    public void Init()
    {
        Transform container = null!;
        Utils.BindTransform(ref container, "Items", transform);
        for (var i = 0; i < MAX_ITEMS; i++)
        {
            m_items[i] = GoalItemVisual.Create(container);
            m_items[i].sceneObject.SetActive(false);
        }
    }

    protected override void Enable()
    {
        Level.OnStarted += OnLevelStarted;
        Level.OnResumed += OnLevelStarted;
    }

    protected override void Disable()
    {
        Level.OnStarted -= OnLevelStarted;
        Level.OnResumed -= OnLevelStarted;
    }

    protected override void Update()
    {
        m_timer = m_goals == null || m_goals.currentWave == m_shownWave ? 0 : m_timer + Time.delta;
        if (m_timer >= WAVE_COMPLETE_DURATION)
            LoadCurrentWave();
    }

    void OnLevelStarted(Level level)
    {
        m_goals = level.goals;
        LoadCurrentWave();
    }

    void LoadCurrentWave()
    {
        m_shownWave = m_goals!.currentWave;
        var goals = m_goals.waves is { Length: > 0 } waves ? waves[m_shownWave].items : [];
        var count = Math.Min(goals.Length, MAX_ITEMS);
        for (var i = 0; i < MAX_ITEMS; i++)
        {
            m_items[i].sceneObject.SetActive(i < count);
            if (i >= count)
                continue;
            m_items[i].rectTransform.anchoredPosition = new((i - (count - 1) / 2f) * ITEM_DX, 0);
            m_items[i].Load(goals[i], i * ENTER_INTERVAL);
        }
    }
}
