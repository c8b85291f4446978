namespace Tumblebox;

/// <summary>Runs one level of the shelves game: the clock, the goals, and the way to victory or to the end of the time.</summary>
public sealed partial class ShelvesLevel : Component
{
    public enum State { INITIAL, INTRO, GAME_ON, OUTRO, VICTORY, DEFEAT_TIME_UP, DONE }

    const float OUTRO_DURATION = 0.75f;
    const float MINIMUM_SERIALIZED_TIME_REMAINING = 10;

    [Part] ShelvesBoard m_board = null!;
    [Part("this")] ShelvesSelection m_selection = null!;
    readonly ShelvesGoals m_goals = new();
    readonly ShelvesLevelStats m_stats = new();
    ShelvesLevelProperties? m_properties;
    State m_state;
    float m_timer;
    bool m_paused;

    /// <summary>An attempt begins.</summary>
    public static event Action<ShelvesLevel>? OnStarted;

    /// <summary>All toys are gone.</summary>
    public static event Action<ShelvesLevel>? OnCleared;
    public static event Action<ShelvesLevel>? OnVictory;

    /// <summary>The level stands still until it is tried again or left.</summary>
    public static event Action<ShelvesLevel>? OnDefeatTimeUp;

    /// <summary>The level was left.</summary>
    public static event Action<ShelvesLevel>? OnComplete;

    public ShelvesLevelProperties? levelProperties => m_properties;
    public State state => m_state;
    public ShelvesBoard board => m_board;
    public ShelvesGoals goals => m_goals;
    public ShelvesSelection selection => m_selection;
    public ShelvesLevelStats stats => m_stats;
    public int matchesMade => m_stats.matchesMade;

    /// <summary>The first level is 0.</summary>
    public int index { get; private set; }

    /// <summary>The level whose record is played: after the last one the first comes again.</summary>
    public int originalIndex { get; private set; }

    /// <summary>Seconds, like <see cref="timeRemaining"/>.</summary>
    public float duration { get; private set; }
    public float timeRemaining { get; private set; }

    /// <summary>Lessons stop the clock.</summary>
    public bool timerTicking { get; set; }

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

    /// <summary>Once, before the first attempt.</summary>
    public void Init()
    {
        m_board.Init();
        m_selection.Init(m_board);
    }

    public void Play(Rect gameAreaScreenSpace, bool hasTutorial, int levelIndex)
    {
        m_properties = ShelvesManager.instance!.GetLevel(levelIndex)!;
        index = levelIndex;
        originalIndex = ShelvesManager.instance.NormalizeLevelIndex(levelIndex);
        duration = timeRemaining = MiniGamesManager.levelDuration;
        m_goals.Load(m_properties);
        m_selection.Reset();
        m_board.Load(m_properties, m_goals, gameAreaScreenSpace, hasTutorial);
        paused = false;
        timerTicking = true;
        m_stats.Reset();
        m_stats.originalDuration = duration;
        Resources.ReleaseUnused();
        SetState(State.INTRO);
    }

    public void End()
    {
        m_board.Clear();
        Resources.ReleaseUnused();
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

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["duration"] = duration;
        json["timeRemaining"] = Math.Max(timeRemaining, MINIMUM_SERIALIZED_TIME_REMAINING);
        json["goals"] = m_goals.Serialize();
        json["board"] = m_board.Serialize();
        json["stats"] = m_stats.Serialize();
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        duration = json["duration"].asFloat;
        timeRemaining = json["timeRemaining"].asFloat;
        m_goals.Deserialize(json["goals"]);
        m_selection.Reset();
        m_board.Deserialize(json["board"]);
        m_stats.Deserialize(json["stats"]);
        m_selection.active = true;
    }

    protected override void Enable() => ShelvesShelf.OnMatchEnded += OnMatchMade;

    protected override void Disable() => ShelvesShelf.OnMatchEnded -= OnMatchMade;

    protected override void Paused(bool isPaused)
    {
        // Whoever closes the game now has won all the same.
        if (isPaused && m_state == State.OUTRO)
            SetState(State.VICTORY);
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        // It also gives time back, so it is for testers alone.
        if (Input.IsPressed(Key.B) && DebugMainPopup.unlocked)
            Deserialize(Serialize());
        switch (m_state)
        {
            case State.INTRO:
                SetState(State.GAME_ON);
                break;
            case State.GAME_ON:
                RunClock();
                break;
            case State.OUTRO when m_timer >= OUTRO_DURATION:
                SetState(State.VICTORY);
                break;
        }
    }

    void RunClock()
    {
        if (!m_paused && timerTicking)
        {
            timeRemaining = Math.Max(0, timeRemaining - Time.delta);
            m_stats.totalDuration += Time.delta;
        }
        if (timeRemaining > 0)
            return;
        m_selection.active = false;
        if (!m_goals.IsComplete())
            SetState(State.DEFEAT_TIME_UP);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INTRO:
                Profile.miniGames.levelAttempts++;
                ReportStart();
                Events.Raise(OnStarted, this);
                break;
            case State.GAME_ON:
                m_selection.active = true;
                break;
            case State.OUTRO:
                m_selection.active = false;
                SoundEffectManager.Play("levelCleared");
                Events.Raise(OnCleared, this);
                break;
            case State.VICTORY:
                SoundEffectManager.Play("victory");
                m_stats.completed = true;
                ReportEnd("victory");
                Events.Raise(OnVictory, this);
                Profile.Save();
                break;
            case State.DEFEAT_TIME_UP:
                SoundEffectManager.Play("defeat");
                paused = true;
                Events.Raise(OnDefeatTimeUp, this);
                break;
            case State.DONE:
                m_selection.active = false;
                Events.Raise(OnComplete, this);
                break;
        }
    }

    void OnMatchMade(ShelvesShelf shelf, ShelvesItem[] items)
    {
        // Three that meet as the time runs out come too late.
        if (m_state != State.GAME_ON || !m_goals.Match(items[0].indexInSet))
            return;
        m_stats.matchesMade++;
        if (m_goals.IsComplete())
            SetState(State.OUTRO);
    }
}
