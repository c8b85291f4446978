namespace Tumblebox;

/// <summary>
/// What the player was given flies to where it belongs: the coins to their counter, then what helps in levels to the play button, then the lives.
/// Each flight's machine is made so that it ends at the container's "EndPositionNode"; the container is moved until that is the target.
/// </summary>
public sealed class FeedbackSequenceOverlay : Component
{
    public enum State { HIDDEN, ANIMATING }

    const int MAX_REWARDS = 8;

    [Part("CoinsRewardContainer")] Animator m_coinsAnimator = null!;
    [Part("BoostersRewardContainer")] Animator m_rewardsAnimator = null!;
    [Part("HeartsRewardContainer")] Animator m_livesAnimator = null!;
    [Part("CoinsRewardContainer/EndPositionNode")] Transform m_coinsEndPositionNode = null!;
    [Part("BoostersRewardContainer/EndPositionNode")] Transform m_boostersEndPositionNode = null!;
    [Part("HeartsRewardContainer/EndPositionNode")] Transform m_heartsEndPositionNode = null!;
    [Part("CoinsRewardContainer/CoinRewardText")] Label m_coinRewardText = null!;
    [Part("HeartsRewardContainer/LivesReward/LivesRewardText")] Label m_livesRewardText = null!;
    [Part("HeartsRewardContainer/LivesReward/RewardAmountText")] Label m_unlimitedAmountText = null!;
    [Part("HeartsRewardContainer/LivesReward/UnlimitedLivesSymbol")] SceneObject m_unlimitedLivesSymbol = null!;
    [Part("RewardElement")] RewardElement[] m_elements = null!;

    /// <summary>Those that are still to fly; the first is in the air.</summary>
    readonly Queue<Animator> m_flights = [];
    bool m_didSpark;
    State m_state;
    Reward? m_currCoinsReward;
    int m_boosterCount;
    Action? m_endCallback;

    public bool isAnimating => m_state == State.ANIMATING;

    static MainScreen? mainScreen => ScreenManager.GetScreen("mainScreen") as MainScreen;

    public void Init() => SetState(State.HIDDEN);

    /// <summary>Shows whatever waits in the list. The targets are places on the screen.</summary>
    public void Animate(Vector3 coinsEndPos, Vector3 livesEndPos, Vector3 boostersEndPos, Action? clickCallback)
    {
        // What comes while something flies follows it, and all who wait hear of the end together.
        m_endCallback += clickCallback;
        if (m_flights.Count > 0)
            return;
        Aim(m_coinsAnimator.transform, m_coinsEndPositionNode, coinsEndPos);
        Aim(m_livesAnimator.transform, m_heartsEndPositionNode, livesEndPos);
        Aim(m_rewardsAnimator.transform, m_boostersEndPositionNode, boostersEndPos);
        SetState(State.ANIMATING);
        TakeAll();
    }

    /// <summary>Whatever is in the air has arrived.</summary>
    public void Settle()
    {
        if (isAnimating)
            End();
    }

    /// <summary>The screen below goes away: what is in the air is not seen again.</summary>
    public void StopAllFeedbackAnimations()
    {
        m_flights.Clear();
        HideAll();
    }

    protected override void Update()
    {
        if (m_flights.TryPeek(out var flight) && flight.time >= 1)
        {
            if (flight == m_rewardsAnimator)
                Land(flight);
            flight.sceneObject.SetActive(false);
            m_flights.Dequeue();
            StartNext();
        }
        if (m_flights.Count == 0)
            TakeAll();
        if (m_flights.Count == 0)
            End();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused)
            Settle();
    }

    protected override void Enable()
    {
        AnimatorEventDispatcher.OnEventInt += OnLanded;
        AnimatorEventDispatcher.OnEventString += OnBoosterShows;
    }

    protected override void Disable()
    {
        AnimatorEventDispatcher.OnEventInt -= OnLanded;
        AnimatorEventDispatcher.OnEventString -= OnBoosterShows;
    }

    static void Aim(Transform container, Transform end, Vector3 target) => container.position += target - end.position;

    void TakeAll()
    {
        TakeCoins();
        TakeBoosters();
        TakeLives();
        StartNext();
    }

    void TakeCoins()
    {
        m_currCoinsReward = FeedbackManager.getCoinsTypeInFeedbackList;
        if (m_currCoinsReward == null)
            return;
        m_coinRewardText.text = $"+{m_currCoinsReward.amount}";
        m_flights.Enqueue(m_coinsAnimator);
    }

    void TakeBoosters()
    {
        var rewards = FeedbackManager.getBoosterTypesInFeedbackList;
        if (rewards.Length == 0)
            return;
        m_boosterCount = Math.Min(rewards.Length, MAX_REWARDS);
        for (var i = 0; i < m_boosterCount; i++)
            m_elements[i].Init(rewards[i], hideCaption: true, hideSymbols: true);
        m_flights.Enqueue(m_rewardsAnimator);
    }

    void TakeLives()
    {
        if (FeedbackManager.getLivesTypeInFeedbackList is not { } lives)
            return;
        var isUnlimited = lives.type == Reward.Type.UNLIMITED_LIFE;
        m_unlimitedLivesSymbol.SetActive(isUnlimited);
        m_unlimitedAmountText.enabled = isUnlimited;
        m_unlimitedAmountText.text = RewardElement.GetDuration(lives);
        m_livesRewardText.enabled = !isUnlimited;
        m_livesRewardText.text = $"+{lives.amount}";
        m_flights.Enqueue(m_livesAnimator);
    }

    void StartNext()
    {
        if (!m_flights.TryPeek(out var flight))
            return;
        m_didSpark = false;
        flight.sceneObject.SetActive(true);
        if (flight == m_coinsAnimator)
            Start(flight, "RewardSequenceOverlayCoinsFlying", "sequenceRecieveCoins");
        else if (flight == m_rewardsAnimator)
            Start(flight, $"RewardSequenceOverlayBoosters{m_boosterCount:D2}Flying", "sequenceRecieveBoosts");
        else
            Start(flight, "RewardSequenceOverlayHeartsFlying", "sequenceRecieveHearts");

        static void Start(Animator flight, string state, string sound)
        {
            flight.Play(state);
            SoundEffectManager.Play(sound);
        }
    }

    void OnLanded(Animator animator, int number)
    {
        if (m_flights.TryPeek(out var flight) && animator == flight)
            Land(flight);
    }

    void OnBoosterShows(Animator animator, string what)
    {
        if (animator == m_rewardsAnimator && what == "boosterShows")
            SoundEffectManager.Play("sequenceBoostShows");
    }

    void Land(Animator flight)
    {
        HapticsManager.Play(EHapticType.SELECTION);
        var isFirst = !m_didSpark;
        m_didSpark = true;
        var screen = mainScreen;
        if (flight == m_coinsAnimator)
        {
            SoundEffectManager.Play("sequenceCoinReachToBar");
            if (screen == null)
                return;
            if (isFirst)
                screen.OnFirstCoinReachedWallet(m_currCoinsReward!);
            Spark(isFirst, screen.OnCoinSpark, screen.OnCoinFeedbackOnly);
        }
        else if (flight == m_rewardsAnimator)
        {
            SoundEffectManager.Play("sequenceBoostReachToButton");
            if (screen != null)
                Spark(isFirst, screen.OnPlayButtonSpark, screen.OnPlayButtonFeedbackOnly);
        }
        else
        {
            SoundEffectManager.Play("sequenceHeartReachToBar");
            if (screen != null)
                screen.OnHeartSpark();
        }

        static void Spark(bool isFirst, Action spark, Action feedbackOnly) => (isFirst ? spark : feedbackOnly)();
    }

    void End()
    {
        m_flights.Clear();
        // A game that is killed from here on doesn't show it once more.
        Profile.Save();
        SetState(State.HIDDEN);
        var callback = m_endCallback;
        m_endCallback = null;
        Events.Raise(callback);
    }

    void SetState(State state)
    {
        m_state = state;
        HideAll();
        sceneObject.SetActive(state == State.ANIMATING);
    }

    void HideAll()
    {
        m_coinsAnimator.sceneObject.SetActive(false);
        m_rewardsAnimator.sceneObject.SetActive(false);
        m_livesAnimator.sceneObject.SetActive(false);
    }
}
