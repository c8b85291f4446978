namespace Tumblebox;

/// <summary>The face-down pile of the goals still to come: the more there are, the higher it is.</summary>
public sealed class GoalsDeck : Component
{
    const float HEIGHT_PER_GOAL = 4.5f;
    const float MAX_HEIGHT = 35;

    [Part] SceneObject m_background = null!;
    [Part] SceneObject m_foreground = null!;
    [Part] RectTransform m_middle = null!;
    [Part] RectTransform m_top = null!;
    int m_goalsRemaining;

    /// <summary>Of all waves, like the toys.</summary>
    public int goalsTotal { get; private set; }

    /// <summary>Cards that were not dealt yet.</summary>
    public int goalsRemaining
    {
        get => m_goalsRemaining;
        set
        {
            m_goalsRemaining = Math.Clamp(value, 0, goalsTotal);
            var height = Math.Clamp((m_goalsRemaining - 1) * HEIGHT_PER_GOAL, 0, MAX_HEIGHT);
            m_top.anchoredPosition = new(0, height);
            m_middle.anchoredPosition = new(0, height / 2);
            visible = m_goalsRemaining > 0;
        }
    }

    public int itemsTotal { get; private set; }

    /// <summary>Toys that are still to be found.</summary>
    public int itemsRemaining { get; set => field = Math.Clamp(value, 0, itemsTotal); }

    public bool visible
    {
        get => m_background.activeSelf;
        set
        {
            m_background.SetActive(value);
            m_foreground.SetActive(value);
        }
    }

    /// <summary>Where the cards come from, in the world.</summary>
    public Vector3 position => m_background.transform.position;

    /// <param name="currentWave">The last wave that was dealt already; -1 for none.</param>
    public void Load(Goals goals, int currentWave)
    {
        var waves = goals.waves ?? [];
        goalsTotal = waves.Sum(static wave => wave.items.Length);
        itemsTotal = waves.Sum(static wave => wave.items.Sum(static item => item.total));
        itemsRemaining = waves.Sum(static wave => wave.items.Sum(static item => item.remaining));
        goalsRemaining = waves.Skip(currentWave + 1).Sum(static wave => wave.items.Count(static item => item.remaining > 0));
    }

    protected override void Enable() => Level.OnItemFound += OnItemFound;
    protected override void Disable() => Level.OnItemFound -= OnItemFound;

    void OnItemFound(Item item) => itemsRemaining--;
}
