namespace Tumblebox;

/// <summary>The houses of all steps along their way, under fog as far as the player hasn't come to them.</summary>
public sealed class HolidayVillage : Component
{
    [Part("Step")] HolidayStep[] m_steps = null!;
    [Part("Fog")] HolidayFog[] m_fogs = null!;
    [Part("Guest")] Picture[] m_guests = null!;
    [Part] SceneObject m_holidayChallengeCompleteSequence = null!;

    /// <summary>Fog is going.</summary>
    public bool isClearing => m_fogs.Any(static fog => fog.isClearing);

    /// <param name="onHouseClicked">Hears the step's number.</param>
    public void Init(Action<int> onHouseClicked)
    {
        // The template has the farthest first: the nearer ones stand before them.
        m_steps = [.. m_steps.OrderBy(static step => step.name, StringComparer.Ordinal)];
        m_fogs = [.. m_fogs.OrderBy(static fog => fog.name, StringComparer.Ordinal)];
        foreach (var (index, step) in m_steps.Index())
            step.AddListener(() => onHouseClicked(index + 1));
    }

    /// <param name="number">From 1 on.</param>
    public HolidayStep GetStep(int number) => m_steps[Math.Clamp(number, 1, m_steps.Length) - 1];

    /// <summary>How high the fog of a step lies over the village's lower end.</summary>
    public float GetHeight(int step) => m_fogs[Math.Clamp(step, 0, m_fogs.Length - 1)].rectTransform.anchoredPosition.Y;

    /// <param name="current">The present step; those before it are done.</param>
    /// <param name="isRevealed">The present step's own fog has gone.</param>
    public void Show(int current, bool isRevealed)
    {
        var icons = HolidayChallengeManager.properties?.screenIconsPath ?? [];
        for (var i = 0; i < m_steps.Length; i++)
            m_steps[i].Show(i + 1 < current, Load(i));
        for (var i = 0; i < m_fogs.Length; i++)
            m_fogs[i].Show(FindStep(i) < current || FindStep(i) == current && isRevealed);
        // Whoever comes to the feast has lived in the last houses.
        for (var i = 0; i < m_guests.Length; i++)
            EventIcons.Show(m_guests[i], Load(m_steps.Length - 1 - i));

        Sprite? Load(int index) => icons.ElementAtOrDefault(index) is { } path ? ResourcesManager.Load<Sprite>(path) : null;
    }

    /// <summary>The way to a step opens; behind the last one, the square.</summary>
    public void Clear(int step)
    {
        for (var i = 0; i < m_fogs.Length; i++)
        {
            if (FindStep(i) == step)
                m_fogs[i].Clear();
        }
    }

    public void Celebrate() => m_holidayChallengeCompleteSequence.SetActive(true);

    /// <summary>The one that a fog goes with: there is more of it before the first house and behind the last.</summary>
    int FindStep(int fog) => Math.Clamp(fog, 1, m_steps.Length + 1);
}
