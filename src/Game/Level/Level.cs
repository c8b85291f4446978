namespace Tumblebox;

/// <summary>
/// Runs one level after the other: the clock, the goals, what becomes of the items at the drop target, and the way to victory or
/// to the end of the time. Whoever wants to know what happens listens to its events.
/// </summary>
public sealed partial class Level : Component
{
    const float OUTRO_DURATION = 0.75f;
    const float CROWN_RUSH_ACTIVATION_DELAY = 2;

    // The clock shows the seconds begun: without it a second would be gone before the player sees the level again.
    const float REVIVE_EXTRA_TIME = 0.95f;

    State m_state;
    float m_timer;
    bool m_paused;
    Board m_board = null!;
    Goals m_goals = null!;
    Selection m_selection = null!;
    Cannons m_cannons = null!;
    Shape m_shape = null!;
    SegmentationOverrides m_segmentationOverrides = null!;
    List<ILevelHelper> m_helpers = null!;
    Hint m_hint = null!;
    SuperHint m_superHint = null!;
    Magnet m_magnet = null!;
    FreezeTime m_freezeTime = null!;
    Shuffle m_shuffle = null!;
    LightningBolts m_lightningBolts = null!;
    ExtraTime m_extraTime = null!;
    ChargedFan m_chargedFan = null!;
    CrownRush m_crownRush = null!;
    Duplicators m_duplicators = null!;
    Eliminator m_eliminator = null!;
    Enlarger m_enlarger = null!;
    Shrinker m_shrinker = null!;
    Meteor m_meteor = null!;
    DynamitesDetonator m_dynamitesDetonator = null!;
    Laser m_laser = null!;
    CometShower m_cometShower = null!;

    /// <summary>An attempt begins; not raised for one that is taken up again.</summary>
    public static event Action<Level>? OnStarted;
    public static event Action<Level>? OnResumed;

    /// <summary>Everything was found.</summary>
    public static event Action<Level>? OnCleared;

    /// <summary>A regular level is won; the profile's level is still the one that was.</summary>
    public static event Action<Level>? OnVictory;
    public static event Action<Level>? OnVictoryChallengeLevel;

    /// <summary>The level stands still until it is revived, tried again or left.</summary>
    public static event Action<Level>? OnDefeatTimeUp;
    public static event Action<Level>? OnRevived;

    /// <summary>The level was left.</summary>
    public static event Action<Level>? OnComplete;

    /// <summary>The current wave asked for it.</summary>
    public static event Action<Item>? OnItemFound;

    /// <summary>Nobody asked for it: it flies back from the drop target.</summary>
    public static event Action<Item>? OnItemRefused;

    /// <summary>One that the player paid for.</summary>
    public static event Action<Level>? OnBoosterUsed;

    /// <summary>When the running attempt began, in UTC; null when it is lost, and between levels.</summary>
    public static DateTime? beginning { get; private set; }

    /// <summary>
    /// The time by which events go that lay something into the heap: what was begun before their end counts to its own. No level began later than now, even if
    /// the clock was ahead then.
    /// </summary>
    public static DateTime eventTime => beginning is { } begun && begun < OnlineTimeManager.utcNow ? begun : OnlineTimeManager.utcNow;

    public State state => m_state;
    public Board board => m_board;
    public Goals goals => m_goals;
    public LevelStats stats { get; internal set; } = null!;

    /// <summary>The player's level when the attempt began; the first is 0.</summary>
    public int index { get; internal set; }

    /// <summary>The level whose file is played: after the last one earlier ones come again.</summary>
    public int originalIndex { get; private set; }

    /// <summary>Seconds, like <see cref="timeRemaining"/>.</summary>
    public float duration { get; internal set; }
    public float timeRemaining { get; set; }

    /// <summary>Some lessons and the magnet stop the clock; a paused level stands still anyway.</summary>
    public bool timerTicking { get; set; }
    public Mode mode { get; private set; }
    public Badge badge { get; private set; }

    /// <summary>How many of a hundred goal and special items are dropped on top of the heap.</summary>
    public float assist { get; private set; }

    /// <summary>Attempts until the easy variant is played.</summary>
    public int ease { get; private set; }

    /// <summary>Attempts until the heap gets smaller.</summary>
    public int superEase { get; private set; }

    /// <summary>How often the time ran out in this attempt.</summary>
    public int timeUpShowCount { get; set; }

    /// <summary>The name of the collection that the level comes from.</summary>
    public string levelSet { get; private set; } = "";

    public float score => stats.score;
    public int pearlsCollected => stats.pearlsCollected;
    public int warmUpCollected => stats.warmUpCollected;
    public int hintPrice => Hint.price;
    public int superHintPrice => SuperHint.price;
    public int magnetPrice => Magnet.price;
    public float shuffleProgress => m_shuffle.progress;

    /// <summary>Stops everything that runs on scaled time.</summary>
    public bool paused
    {
        get => m_paused;
        set
        {
            m_paused = value;
            m_selection.active = !value;
            Time.scale = value ? 0 : 1;
        }
    }

    /// <summary>Once, before the first attempt. The level's object may still be inactive.</summary>
    public void Init()
    {
        m_board = Find<Board>();
        m_board.Init();
        m_goals = new();
        m_segmentationOverrides = new();
        m_selection = Find<Selection>();
        m_selection.Init(m_board);
        m_cannons = Find<Cannons>();
        m_cannons.Init(m_board, m_goals);
        m_shape = Find<Shape>();
        m_shape.Init();
        m_helpers = GetAllInChildren<ILevelHelper>(inactive: true);
        m_magnet = Find<Magnet>();
        m_superHint = Find<SuperHint>();
        m_superHint.Init(m_board, m_goals, m_magnet);
        m_hint = Find<Hint>();
        m_hint.Init(m_board, m_superHint);
        m_magnet.Init(m_board, m_goals);
        m_freezeTime = Find<FreezeTime>();
        m_freezeTime.Init(m_board, m_cannons);
        m_shuffle = Find<Shuffle>();
        m_shuffle.Init(m_board);
        m_lightningBolts = Find<LightningBolts>();
        m_lightningBolts.Init(m_board, m_goals);
        m_extraTime = Find<ExtraTime>();
        m_extraTime.Init(this);
        m_chargedFan = Find<ChargedFan>();
        m_chargedFan.Init(m_shuffle);
        m_crownRush = Find<CrownRush>();
        m_crownRush.Init(m_board);
        m_duplicators = Find<Duplicators>();
        m_duplicators.Init(m_board);
        m_eliminator = Find<Eliminator>();
        m_eliminator.Init(m_board);
        m_enlarger = Find<Enlarger>();
        m_enlarger.Init(m_board, m_goals);
        m_shrinker = Find<Shrinker>();
        m_shrinker.Init(m_board, m_goals);
        m_meteor = Find<Meteor>();
        m_meteor.Init(m_board, m_goals);
        m_dynamitesDetonator = Find<DynamitesDetonator>();
        m_dynamitesDetonator.Init(m_board, m_goals);
        m_laser = Find<Laser>();
        m_laser.Init(m_board, m_goals);
        m_cometShower = Find<CometShower>();
        m_cometShower.Init(m_board, m_goals);
        stats = new(m_board, m_cannons);
        m_paused = false;
    }

    /// <summary>The interface leaves the board another part of the screen.</summary>
    public void SetGameArea(Rect gameArea)
    {
        m_board.SetGameArea(gameArea);
        m_shape.FitInBounds(m_board.generationBounds);
        m_cannons.SetGameArea(gameArea);
    }

    /// <summary>Gives the player another few seconds.</summary>
    public void Revive(float time)
    {
        if (m_state == State.DEFEAT_TIME_UP)
        {
            stats.timeUpRevives++;
            timeRemaining = time + REVIVE_EXTRA_TIME;
        }
        Tell(OnRevived);
        paused = false;
        SetState(State.GAME_ON);
    }

    /// <summary>Nothing can save the attempt any more: events that only waited for it are over before the next one begins.</summary>
    public void Lose() => beginning = null;

    public void End()
    {
        beginning = null;
        m_board.Clear();
        m_shape.Reset();
        m_cannons.Hide();
        Resources.ReleaseUnused();
        // A level that was left while it stood still must not hold up what comes after it.
        paused = false;
        m_selection.active = false;
        SetState(State.DONE);
    }

    public void CheatWin()
    {
        if (m_state == State.GAME_ON)
            SetState(State.OUTRO);
    }

    public void CheatTimeUp()
    {
        if (m_state == State.GAME_ON)
            timeRemaining = 0;
    }

    protected override void Enable()
    {
        Collector.OnItemAttached += OnItemSubmitted;
        Magnet.OnDone += OnMagnetDone;
    }

    protected override void Disable()
    {
        Collector.OnItemAttached -= OnItemSubmitted;
        Magnet.OnDone -= OnMagnetDone;
    }

    protected override void Paused(bool isPaused)
    {
        // Whoever leaves while the last toy disappears has won all the same.
        if (isPaused && m_state == State.OUTRO)
            SetState(State.VICTORY);
        else if (isPaused)
            Save();
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.INTRO:
                var delay = ApplyPreGameBoosts();
                if (mode == Mode.STANDARD)
                    m_crownRush.Activate(delay + CROWN_RUSH_ACTIVATION_DELAY);
                SetState(State.GAME_ON);
                break;
            case State.GAME_ON:
                RunClock();
                break;
            // What was flung after the last toy counts, too.
            case State.OUTRO when m_timer >= OUTRO_DURATION && !m_board.collector.animating:
                SetState(State.VICTORY);
                break;
        }
    }

    T Find<T>() where T : Component => GetInChildren<T>(inactive: true)!;

    /// <summary>What a maker tries is for the board and its screen. It counts for nobody else, and nobody tells of it.</summary>
    void Tell(Action<Level>? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (!Profile.isLent || IsPartOfGame(listener.Target))
                Events.Raise(listener, this);
        }

        static bool IsPartOfGame(object? listener) => listener is Component part && (part.GetInParents<Level>() != null || part.GetInParents<GameScreen>() != null);
    }

    void RunClock()
    {
        if (!m_paused && timerTicking && !m_freezeTime.isActive)
        {
            timeRemaining = Math.Max(0, timeRemaining - Time.delta);
            stats.totalDuration += Time.delta;
            stats.totalFrames++;
        }
        // A clock may have come in at the very last moment.
        m_selection.active = !m_paused && timeRemaining > 0;
        // Whoever pauses in the last moment is told when they come back.
        if (m_paused || timeRemaining > 0)
            return;
        // What was let go in time still counts.
        if (!m_board.collector.animating && !m_goals.IsComplete())
            SetState(State.DEFEAT_TIME_UP);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INTRO:
                Take(() => LevelReport.Start(this));
                m_duplicators.Begin();
                Tell(OnStarted);
                break;
            case State.GAME_ON:
                m_selection.active = true;
                break;
            case State.OUTRO:
                m_selection.active = false;
                m_superHint.Reset();
                // No bomb goes off behind a victory.
                m_board.FindItems(static _ => true).ForEach(static item => item.paused = true);
                Tell(OnCleared);
                break;
            case State.VICTORY:
                Win();
                break;
            case State.DEFEAT_TIME_UP:
                RunOutOfTime();
                break;
            case State.DONE:
                Tell(OnComplete);
                break;
        }
    }
}
