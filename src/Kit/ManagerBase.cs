namespace Tumblebox;

/// <summary>
/// The one object behind a feature of the game. <see cref="InitializationManager"/> brings all of them up, one after
/// the other, by the priorities that the scene "Main" gives them.
/// </summary>
public abstract class ManagerBase : Component
{
    static Dictionary<Type, ManagerBase>? m_instances;

    /// <summary>For the feature to set, once others can rely on it.</summary>
    protected bool m_initialized;

    protected ManagerBase()
    {
        m_instances ??= [];
        if (!m_instances.TryGetValue(GetType(), out var first) || first == null)
            m_instances[GetType()] = this;
    }

    public bool initialized => m_initialized;

    /// <summary>Lower ones come first. Equal ones in the order of their scene.</summary>
    public int initializationPriority { get; set; }

    /// <summary>Whether starting takes so long that nothing else should happen in the same frame.</summary>
    public bool IsLoadInSingleFrame { get; set; }

    public static int Sort(ManagerBase? a, ManagerBase? b) =>
        a == null || b == null ? 0 : a.initializationPriority.CompareTo(b.initializationPriority);

    /// <summary>Once, during the start of the game: configuration, profile and this feature's events can be used from here on.</summary>
    public abstract void Init();

    /// <summary>
    /// In each frame once the feature has started, also while it is locked: nobody tells it how far the player is. It looks away while the profile is
    /// lent: what somebody tries out opens and ends nothing.
    /// </summary>
    protected virtual void Follow() { }

    protected override void Update()
    {
        if (m_initialized && !Profile.isLent)
            Follow();
    }

    /// <summary>All that have a part in something, in the order in which they came.</summary>
    public static IEnumerable<T> All<T>() => (m_instances?.Values ?? Enumerable.Empty<ManagerBase>()).Where(static manager => manager != null).OfType<T>();

    /// <summary>Takes over how it is with a feature now. When the player has just reached it, whoever waits for that hears of it.</summary>
    /// <typeparam name="T">Its first status says that the player isn't there yet.</typeparam>
    protected static void SetStatus<T>(ref T status, T now, Action? onUnlocked) where T : struct, Enum
    {
        var wasLocked = EqualityComparer<T>.Default.Equals(status, default);
        status = now;
        if (wasLocked && !EqualityComparer<T>.Default.Equals(now, default))
            Events.Raise(onUnlocked);
    }

    /// <summary>What a manager's static "instance" answers: the first of its kind, null until its scene is there.</summary>
    protected static T Current<T>() where T : ManagerBase =>
        m_instances != null && m_instances.TryGetValue(typeof(T), out var instance) && instance != null ? (T)instance : null!;
}
