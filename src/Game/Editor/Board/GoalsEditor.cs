namespace Tumblebox;

/// <summary>The waves of a level's goals, in the order in which they are played.</summary>
public sealed class GoalsEditor : Component
{
    readonly List<GoalWaveEditor> m_waves = [];
    Action m_valueChangeCallback = null!;
    Func<string?> m_getShape = null!;
    [Part] Transform m_container = null!;
    [Part] Button m_addWaveButton = null!;

    /// <summary>All goals together.</summary>
    public int count => m_waves.Sum(static wave => wave.count);

    public void Init(Action valueChangeCallback, Func<string?> getShape)
    {
        (m_valueChangeCallback, m_getShape) = (valueChangeCallback, getShape);
        m_addWaveButton.AddListener(AddWave);
    }

    /// <summary>Tells nobody.</summary>
    public void Load(GoalsProperties? goals)
    {
        foreach (var wave in m_waves)
            wave.sceneObject.Destroy();
        m_waves.Clear();
        // A new level begins with a wave to fill.
        foreach (var wave in goals is { waves.Length: > 0 } ? goals.waves : [new()])
            Add(wave);
    }

    /// <summary>Waves without anything to find are left out.</summary>
    public GoalsProperties Save() => new([.. m_waves.Where(static wave => wave.count > 0).Select(static wave => wave.Save())]);

    void AddWave()
    {
        Add(new());
        m_valueChangeCallback();
    }

    void Add(GoalWaveProperties wave)
    {
        m_waves.Add(GoalWaveEditor.Create(m_container, wave, m_valueChangeCallback, OnWaveOrderChanged, OnWaveRemoved, m_getShape));
        m_waves[^1].index = m_waves.Count - 1;
        m_addWaveButton.transform.SetAsLastSibling();
    }

    void OnWaveOrderChanged(GoalWaveEditor wave, int step)
    {
        var (from, to) = (m_waves.IndexOf(wave), m_waves.IndexOf(wave) + step);
        if (from < 0 || to < 0 || to >= m_waves.Count)
            return;
        (m_waves[from], m_waves[to]) = (m_waves[to], m_waves[from]);
        Number();
        m_valueChangeCallback();
    }

    void OnWaveRemoved(GoalWaveEditor wave)
    {
        m_waves.Remove(wave);
        wave.sceneObject.Destroy();
        Number();
        m_valueChangeCallback();
    }

    void Number()
    {
        for (var i = 0; i < m_waves.Count; i++)
        {
            m_waves[i].index = i;
            m_waves[i].transform.siblingIndex = i;
        }
    }
}
