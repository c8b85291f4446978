namespace Tumblebox;

/// <summary>
/// The button of a booster that players own some of. It only shows how things stand, and draws attention to itself when its booster is the best
/// help for somebody who is stuck; the screen hears the taps.
/// </summary>
public abstract class BoosterButton(Boost.Type boost) : Component
{
    public enum State
    {
        LOCKED,
        READY,

        /// <summary>A lesson gives it away, and listens to the button itself.</summary>
        FREE,
    }

    // Put together once: they are asked for in every frame.
    readonly string m_unlockKey = $"game.boosts.{JSONUtils.EnumToKey(boost)}.unlockLevel";
    readonly string m_idleKey = $"game.boosts.{JSONUtils.EnumToKey(boost)}.highlight.idleThreshold";
    readonly string m_intervalKey = $"game.boosts.{JSONUtils.EnumToKey(boost)}.highlight.interval";
    readonly string m_remainingTimeKey = $"game.boosts.{JSONUtils.EnumToKey(boost)}.highlight.remainingTimeThreshold";

    [Part] Label m_boostAmountText = null!;
    [Part] SceneObject m_boostAmount = null!;
    [Part] SceneObject m_plusButton = null!;
    [Part] SceneObject m_lockIcon = null!;
    [Part] Label m_levelText = null!;
    State m_state;
    int m_shownAmount = -1;
    float m_highlightTimer;

    public bool free
    {
        get => m_state == State.FREE;
        set => SetState(value ? State.FREE : State.READY);
    }

    public Boost.Type type => boost;

    protected static ProfilePlayer player => Profile.player;

    // What is owned but locked helps nobody.
    protected static bool hasHint => player.hints >= 1 && IsUnlocked("game.boosts.hint.unlockLevel");
    protected static bool hasSuperHint => player.superHints >= 1 && IsUnlocked("game.boosts.superHint.unlockLevel");
    protected static bool hasMagnet => player.magnets >= 1 && IsUnlocked("game.boosts.magnet.unlockLevel");
    static bool hasFreezeTime => player.freezeTime >= 1 && IsUnlocked("game.boosts.freezeTime.unlockLevel");

    protected Level? level { get; private set; }
    protected abstract Button button { get; }
    protected abstract Button freeButton { get; }

    /// <summary>Of all boosters this one would help most now.</summary>
    protected abstract bool isBestHelp { get; }

    /// <summary>Asked only when it is about to show itself: who is invited must not be turned down.</summary>
    protected virtual bool canHelp => true;

    /// <summary>A hint, plain or super, would still tell something new.</summary>
    protected bool isAnythingUnmarked => level!.GetInChildren<Hint>(inactive: true)!.canHelp;

    /// <summary>It only shows itself to players who have done nothing for a while.</summary>
    protected virtual bool waitsForIdleness => true;

    /// <summary>So little time is left that frozen time helps more than anything that finds toys.</summary>
    protected bool isShortOfTime => level!.timeRemaining <= Config.GetValue(m_remainingTimeKey, 0f) && hasFreezeTime;

    public virtual void Init(Level level)
    {
        this.level = level;
        UpdateCounter();
    }

    /// <summary>By this name the screen hears its taps.</summary>
    public bool IsCalled(string name) => button.name == name;

    /// <summary>Locked or not, by the player's level.</summary>
    public void Refresh() => SetState(IsUnlocked(m_unlockKey) ? State.READY : State.LOCKED);

    public void SetState(State state)
    {
        m_state = state;
        button.sceneObject.SetActive(state == State.READY);
        freeButton.sceneObject.SetActive(state == State.FREE);
        m_lockIcon.SetActive(state == State.LOCKED);
        if (state == State.LOCKED)
            m_levelText.text = StringManager.FormatString("gameScreenLockedLevelFormat", Config.GetValue(m_unlockKey, 0)) ?? "";
        else if (state == State.READY)
            ResetHighlight();
    }

    public void UpdateCounter()
    {
        var amount = player[boost];
        if (amount == m_shownAmount)
            return;
        m_shownAmount = amount;
        m_boostAmountText.text = $"{amount}";
        m_boostAmount.SetActive(amount > 0);
        m_plusButton.SetActive(amount < 1);
    }

    protected override void Enable()
    {
        StringManager.OnLanguageChanged += OnLanguageChanged;
        Collector.OnItemAttached += OnItemAttached;
        Item.OnCollected += OnItemUsed;
        Hint.OnUsed += OnItemUsed;
        SuperHint.OnUsed += OnSuperHintUsed;
        Magnet.OnUsed += OnActed;
        FreezeTime.OnUsed += OnActed;
        Shuffle.OnUsed += OnActed;
        Level.OnBoosterRefused += OnRefused;
    }

    protected override void Disable()
    {
        StringManager.OnLanguageChanged -= OnLanguageChanged;
        Collector.OnItemAttached -= OnItemAttached;
        Item.OnCollected -= OnItemUsed;
        Hint.OnUsed -= OnItemUsed;
        SuperHint.OnUsed -= OnSuperHintUsed;
        Magnet.OnUsed -= OnActed;
        FreezeTime.OnUsed -= OnActed;
        Shuffle.OnUsed -= OnActed;
        Level.OnBoosterRefused -= OnRefused;
    }

    protected override void Update()
    {
        if (m_state != State.READY || level == null)
            return;
        UpdateCounter();
        if (!Config.GetValue("game.boosts.highlights", false) || !isBestHelp)
            return;
        m_highlightTimer -= Time.delta;
        if (m_highlightTimer > 0)
            return;
        m_highlightTimer = Config.GetValue(m_intervalKey, 0f);
        if (!canHelp)
            return;
        button.Get<Animator>()!.Trigger("Highlight");
        level.stats.boosterHighlights++;
    }

    static bool IsUnlocked(string key) => Profile.progress.level >= Config.GetValue(key, 0) - 1;

    void ResetHighlight() => m_highlightTimer = waitsForIdleness ? Config.GetValue(m_idleKey, 0f) : 0;

    void OnActed()
    {
        if (waitsForIdleness)
            ResetHighlight();
    }

    void OnItemUsed(Item item) => OnActed();

    void OnSuperHintUsed(Item[] items) => OnActed();

    void OnItemAttached(Collector collector, Item item) => OnActed();

    void OnRefused(string booster)
    {
        if (booster == JSONUtils.EnumToKey(boost) && m_state == State.READY)
            button.Get<Animator>()!.Trigger("Refuse");
    }

    void OnLanguageChanged(string language) => Refresh();
}
