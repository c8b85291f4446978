namespace Tumblebox;

/// <summary>Brings all managers up, a few a frame, so that the loading bar keeps moving.</summary>
public sealed class InitializationManager : Component
{
    public enum State { IDLE, INITIALIZING, DONE }

    const int MANAGERS_PER_FRAME = 5;

    static InitializationManager? m_instance;

    ManagerBase[] m_managers = [];
    State m_state;
    int m_index;

    public static event Action<string>? OnManagerLoadingStarted;
    public static event Action<string>? OnManagerLoadingEnded;
    public static event Action? OnManagersInitialized;

    public static InitializationManager instance => m_instance!;

    public bool done => m_state == State.DONE;
    public bool initializing => m_state == State.INITIALIZING;

    /// <summary>0 to 1.</summary>
    public float progress => m_state switch
    {
        State.INITIALIZING when m_managers.Length > 0 => (float)m_index / m_managers.Length,
        State.DONE => 1,
        _ => 0,
    };

    /// <summary>Once in the game's life; later calls do nothing.</summary>
    public void Init()
    {
        if (m_state != State.IDLE)
            return;
        // Equal ones stay in the scene's order: a new manager must not shuffle the others.
        m_managers = [.. Scene.FindAll<ManagerBase>().Order(Comparer<ManagerBase>.Create(ManagerBase.Sort))];
        m_state = State.INITIALIZING;
    }

    protected override void Wake()
    {
        if (m_instance == null)
            m_instance = this;
        else
            sceneObject.Destroy();
    }

    protected override void Update()
    {
        if (m_state != State.INITIALIZING)
            return;
        InitChunk();
        if (m_index < m_managers.Length)
            return;
        m_state = State.DONE;
        Events.Raise(OnManagersInitialized);
    }

    void InitChunk()
    {
        for (var i = 0; i < MANAGERS_PER_FRAME && m_index < m_managers.Length; i++)
        {
            var manager = m_managers[m_index];
            var isAlone = manager != null && manager.IsLoadInSingleFrame;
            if (isAlone && i > 0)
                return;
            if (isAlone)
                Log.Info($"[InitializationManager] {manager!.name} is loading in a single frame");
            if (manager != null)
                Init(manager);
            m_index++;
            if (isAlone)
                return;
        }
    }

    static void Init(ManagerBase manager)
    {
        Events.Raise(OnManagerLoadingStarted, manager.name);
        try
        {
            manager.Init();
        }
        catch (Exception error)
        {
            // One broken feature is better than a loading bar that never ends.
            Log.Error($"[InitializationManager] {manager.name}: {error}");
        }
        Events.Raise(OnManagerLoadingEnded, manager.name);
    }
}
