namespace Tumblebox;

/// <summary>Brings the game up in a fixed order, hands over to the first screen and goes.</summary>
// After the remote assets in every frame: only then does it see that something required is still on its way.
[Order(100)]
public sealed class Loader : Component
{
    public enum State
    {
        INITIAL,
        LOADING_CONFIG,
        LOADING_PROFILE,
        LOADING_REMOTE_CONFIG,
        INITIALIZING_MANAGERS,
        INITIALIZING_RESOURCES_MANAGER,
        DOWNLOADING_REQUIRED_ASSETS,
        DONE,
        ERROR,
    }

    const string MAIN_SCENE = "Main";
    const string FIRST_SCREEN = "splash";
    const float RETRY_INTERVAL = 1;

    /// <summary>Each state's share of the bar, and the seconds it takes where nothing better tells its progress.</summary>
    static ReadOnlySpan<float> STATE_DURATION => [0, 0.02f, 0.1f, 0.3f, 0.58f, 0, 0, 0, 0];

    readonly float[] m_stateProgressTotal = new float[STATE_DURATION.Length];
    readonly float[] m_stateProgressStart = new float[STATE_DURATION.Length];
    State m_state;
    float m_timer;
    double m_lastUpdateTime;
    SceneLoad? m_mainLoadingStatus;

    public static event Action? OnStarted;
    public static event Action? OnEnded;

    public bool done => m_state == State.DONE;

    /// <summary>Another program holds the saved game: it goes on as soon as that lets go of it.</summary>
    public bool hasFailed => m_state == State.ERROR;

    /// <summary>0 to 1.</summary>
    public float progress => Maths.Clamp01(m_state switch
    {
        State.DONE => 1,
        State.DOWNLOADING_REQUIRED_ASSETS => RemoteAssetsManager.requiredDownloadProgress is > 0 and var share ? share : 1,
        State.INITIALIZING_MANAGERS => GetProgress(InitializationManager.instance.progress),
        State.LOADING_REMOTE_CONFIG => GetProgress(m_mainLoadingStatus!.progress),
        _ => GetProgress(STATE_DURATION[(int)m_state] > 0 ? Maths.Clamp01(m_timer / STATE_DURATION[(int)m_state]) : 0),
    });

    protected override void Wake()
    {
        App.frameRate = Utils.GetOptimizedTargetFrameRate() / 2;
        var sum = 0f;
        foreach (var duration in STATE_DURATION)
            sum += duration;
        for (var i = 0; i < STATE_DURATION.Length; i++)
        {
            m_stateProgressTotal[i] = STATE_DURATION[i] / sum;
            m_stateProgressStart[i] = i == 0 ? 0 : m_stateProgressStart[i - 1] + m_stateProgressTotal[i - 1];
        }
        Events.Raise(OnStarted);
    }

    protected override void Start()
    {
        m_lastUpdateTime = Time.sinceStart;
        SetState(State.INITIAL);
    }

    protected override void Update()
    {
        m_timer += (float)(Time.sinceStart - m_lastUpdateTime);
        m_lastUpdateTime = Time.sinceStart;
        if (Input.IsPressed(Key.ESCAPE))
            App.Quit();
        if (IsFinished())
            SetState(m_state + 1);
        else if (hasFailed && m_timer >= RETRY_INTERVAL)
            SetState(Profile.CanBeRead() ? State.LOADING_PROFILE : State.ERROR);
    }

    float GetProgress(float share) => m_stateProgressStart[(int)m_state] + m_stateProgressTotal[(int)m_state] * share;

    bool IsFinished() => m_state switch
    {
        State.LOADING_REMOTE_CONFIG => m_mainLoadingStatus!.isDone && (CloudRemoteConfig.Loaded || m_timer >= STATE_DURATION[(int)m_state]),
        State.INITIALIZING_MANAGERS => InitializationManager.instance.done,
        State.DOWNLOADING_REQUIRED_ASSETS => RemoteAssetsManager.allRequiredDownloaded,
        State.DONE or State.ERROR => false,
        _ => true,
    };

    void SetState(State state)
    {
        m_timer = 0;
        m_state = state;
        switch (state)
        {
            case State.LOADING_CONFIG:
                Config.Load(Config.DEFAULT_PATH, true);
                break;
            case State.LOADING_PROFILE:
                Profile.Load();
                if (Profile.isOutOfReach)
                {
                    SetState(State.ERROR);
                    return;
                }
                Profile.meta.NewSession();
                Profile.Save();
                if (Profile.player.termsAccepted)
                    AppsFlyerInitializer.TryInit();
                break;
            case State.LOADING_REMOTE_CONFIG:
                m_mainLoadingStatus ??= Scene.Load(MAIN_SCENE);
                CloudRemoteConfig.Load();
                break;
            case State.INITIALIZING_MANAGERS:
                Scene.active = m_mainLoadingStatus!.scene;
                InitializationManager.instance.Init();
                break;
            case State.INITIALIZING_RESOURCES_MANAGER:
                ResourcesManager.Init();
                break;
            case State.DOWNLOADING_REQUIRED_ASSETS:
                RemoteAssetsManager.DownloadRequired();
                break;
            case State.DONE:
                App.frameRate = Utils.GetOptimizedTargetFrameRate();
                Events.Raise(OnEnded);
                ScreenManager.SetScreen(FIRST_SCREEN);
                // It looks the same. Letters of the name that still fall would be seen twice.
                Display.Dissolve(0);
                sceneObject.Destroy();
                Resources.ReleaseUnused();
                break;
        }
    }
}
