using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>The level is won: its stars and what else it brought, over the toys that dance for joy.</summary>
public sealed class LevelCompletePanel : Component
{
    public enum State
    {
        HIDDEN,
        PRE_AD,
        PRE_AD_DELAY,
        FADING_IN,
        FADING_IN_DELAY,
        STARS_ANIMATING,
        STARS_ANIMATING_DELAY,
        WAITING_FOR_INPUT,
        PROMO,
        PROMO_DELAY,
        DONE,
    }

    /// <summary>Seconds; the last state has no end.</summary>
    static readonly ImmutableArray<float> STATE_DURATION = [0, 0, 0.25f, 0.25f, 0.25f, 0, 0, 0, 0.25f, 0];

    [Part("this")] CanvasGroup m_canvasGroup = null!;
    [Part("this")] Animator m_animator = null!;
    [Part] LevelRibbon m_ribbon = null!;
    [Part] Button m_continueButton = null!;
    [Part] SceneObject m_starLeft = null!;
    [Part] SceneObject m_starCenter = null!;
    [Part] SceneObject m_starRight = null!;
    [Part] RectTransform m_bottomConatiner = null!;
    [Part("TimeCounter/Text")] Label m_timeCounterText = null!;
    [Part("PearlCounter/Text")] Label m_pearlCounterText = null!;
    [Part("CoinCounter/Text")] Label m_coinCounterText = null!;
    [Part("FirstTryChallengeCounter/Text")] Label m_firstTryChallengeCounterText = null!;
    [Part("WeeklyItemCounter/Text")] Label m_weeklyItemCounterText = null!;
    [Part("WeeklyItemCounter/Icon")] Picture m_weeklyItemIcon = null!;
    [Part("TeamChestKeysCounter/Text")] Label m_teamChestKeysCounterText = null!;
    [Part("DecorationEventCounter/Text")] Label m_decorationEventCounterText = null!;
    [Part("HolidayChallengeCounter/Text")] Label m_holidayChallengeCounterText = null!;
    [Part("HolidayChallengeCounter/Icon")] Picture m_holidayChallengeIcon = null!;
    [Part("NoLossRaceItemCounter/Text")] Label m_noLossRaceText = null!;
    [Part] PictureEventLevelCompleteCounter m_pictureEventCounter = null!;
    State m_state;
    float m_timer;
    Level m_level = null!;
    Action? m_closeCallback;

    /// <summary>For what was collected: longer rows get smaller.</summary>
    public float mostWidth { get; set; } = 1000;

    public bool visible => sceneObject.activeSelf;

    /// <param name="closeCallback">Leads on when the player has seen enough.</param>
    public void Init(Level level, Action? closeCallback)
    {
        (m_level, m_closeCallback) = (level, closeCallback);
        m_pictureEventCounter.Init();
        // The screen listens to every button below it: this one is the panel's own.
        m_continueButton.RemoveAllListeners();
        m_continueButton.AddListener(OnContinueButtonClicked);
        SetState(State.HIDDEN);
    }

    public void Show()
    {
        m_ribbon.Show(m_level.badge);
        ShowCounters(m_level.stats);
        m_timeCounterText.text = $"{(int)m_level.timeRemaining / 60}:{(int)m_level.timeRemaining % 60:D2}";
        ShowStars(0);
        SetState(State.PRE_AD);
    }

    public void Hide() => SetState(State.HIDDEN);

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state == State.FADING_IN)
            m_canvasGroup.alpha = Easing.Apply(0, 1, m_timer, STATE_DURATION[(int)m_state], Easing.Type.OUT_CUBIC);
        switch (m_state)
        {
            case State.WAITING_FOR_INPUT when Input.IsPressed(Key.ESCAPE):
                Input.Consume(Key.ESCAPE);
                SetState(State.PROMO);
                break;
            case State.PRE_AD_DELAY or State.FADING_IN or State.FADING_IN_DELAY or State.STARS_ANIMATING or State.STARS_ANIMATING_DELAY or State.PROMO_DELAY
                when m_timer >= STATE_DURATION[(int)m_state]:
                SetState(m_state + 1);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.HIDDEN:
                sceneObject.SetActive(false);
                break;
            case State.PRE_AD:
                m_canvasGroup.alpha = 0;
                sceneObject.SetActive(true);
                if (!Config.GetValue("ads.interstitials.showBeforeLevelComplete", false) || !LevelAds.TryShowInterstitial("preLevelComplete", OnInterstitialShown))
                    SetState(State.FADING_IN);
                break;
            case State.FADING_IN:
                m_animator.Play("Open");
                break;
            case State.FADING_IN_DELAY:
                m_canvasGroup.alpha = 1;
                break;
            case State.STARS_ANIMATING:
                ShowStars(m_level.stats.starsAwarded);
                break;
            case State.PROMO when !LevelAds.TryShowInterstitial("levelComplete", OnInterstitialShown):
                SetState(State.PROMO_DELAY);
                break;
            case State.DONE:
                m_closeCallback?.Invoke();
                break;
        }
    }

    /// <summary>Stars that are switched on stamp themselves into place.</summary>
    void ShowStars(int count)
    {
        m_starLeft.SetActive(count > 0);
        m_starCenter.SetActive(count > 1);
        m_starRight.SetActive(count > 2);
    }

    void ShowCounters(LevelStats stats)
    {
        Show(m_pearlCounterText, stats.pearlsCollected);
        // After its end a pig keeps only what filled it.
        Show(m_coinCounterText, CoinChallengeManager.isKnownAsActive ? stats.coinsCollected : 0);
        Show(m_firstTryChallengeCounterText, FirstTryChallengeManager.isCollectedOnLastLevel ? 1 : 0);
        Show(m_weeklyItemCounterText, WeeklyChallengeManager.levelItemsCollected);
        EventIcons.Show(m_weeklyItemIcon, EventIcons.weeklyItem);
        Show(m_teamChestKeysCounterText, TeamChestManager.IsTeamChestActive() ? TeamChestManager.teamChestKeyCollectCount : 0);
        Show(m_decorationEventCounterText, DecorationEventManager.currencyCollectCount);
        Show(m_holidayChallengeCounterText, HolidayChallengeManager.currencyCollectCount);
        EventIcons.Show(m_holidayChallengeIcon, EventIcons.holidayItem);
        m_pictureEventCounter.Refresh();
        Show(m_noLossRaceText, NoLossRaceManager.isCollectedOnLastLevel ? 1 : 0);
        m_bottomConatiner.localScale = new(Math.Min(1, mostWidth / m_bottomConatiner.size.X));

        static void Show(Label label, int count)
        {
            label.text = $"{count}";
            label.transform.parent!.sceneObject.SetActive(count > 0);
        }
    }

    void OnContinueButtonClicked()
    {
        if (m_state == State.WAITING_FOR_INPUT)
            SetState(State.PROMO);
    }

    void OnInterstitialShown()
    {
        if (m_state is State.PRE_AD or State.PROMO)
            SetState(m_state + 1);
    }
}
