using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>All shelves are tidy: what was won, and the toys that dance for joy.</summary>
public sealed class ShelvesLevelCompletePanel : Component
{
    public enum State
    {
        HIDDEN,
        PRE_AD,
        PRE_AD_DELAY,
        FADING_IN,
        FADING_IN_DELAY,
        WAITING_FOR_INPUT,
        PROMO,
        PROMO_DELAY,
        DONE,
    }

    /// <summary>Seconds; the last state has no end.</summary>
    static readonly ImmutableArray<float> STATE_DURATION = [0, 0, 0.25f, 0.25f, 0.25f, 0, 0.25f, 0];

    [Part("this")] CanvasGroup m_canvasGroup = null!;
    [Part] Button m_continueButton = null!;
    [Part] Button m_closeButton = null!;
    [Part("RewardText")] Label m_subTitle = null!;
    [Part("Dancer")] Picture[] m_dancers = null!;
    State m_state;
    float m_timer;
    Action? m_closeCallback;

    public State state => m_state;
    public bool visible => sceneObject.activeSelf;

    /// <param name="closeCallback">Leads on when the player has seen enough.</param>
    public void Init(Action? closeCallback)
    {
        m_closeCallback = closeCallback;
        // The screen listens to every button below it: these are the panel's own.
        foreach (var button in new[] { m_continueButton, m_closeButton })
        {
            button.RemoveAllListeners();
            button.AddListener(OnContinueButtonClicked);
        }
        SetState(State.HIDDEN);
    }

    /// <param name="rewardID">The table that the prize comes from.</param>
    /// <param name="toys">Those who were put in order.</param>
    public void Show(string rewardID, Sprite?[] toys)
    {
        MiniGamePrize.Show(m_subTitle, "miniGameLevelCompleteSubTitle", RewardManager.GetRewards(rewardID));
        for (var i = 0; i < m_dancers.Length; i++)
            m_dancers[i].sprite = toys.Length == 0 ? null : toys[i % toys.Length];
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
                OnContinueButtonClicked();
                break;
            case State.PRE_AD_DELAY or State.FADING_IN or State.FADING_IN_DELAY or State.PROMO_DELAY when m_timer >= STATE_DURATION[(int)m_state]:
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
                if (!Config.GetValue("ads.interstitials.showBeforeLevelComplete", false) || !LevelAds.TryShowInterstitial("shelvesPreLevelComplete", GoOn))
                    SetState(State.FADING_IN);
                break;
            case State.FADING_IN_DELAY:
                m_canvasGroup.alpha = 1;
                break;
            case State.PROMO when !LevelAds.TryShowInterstitial("shelvesLevelComplete", GoOn):
                SetState(State.PROMO_DELAY);
                break;
            case State.DONE:
                m_closeCallback?.Invoke();
                break;
        }
    }

    void OnContinueButtonClicked()
    {
        if (m_state == State.WAITING_FOR_INPUT)
            SetState(State.PROMO);
    }

    /// <summary>An advertisement is over.</summary>
    void GoOn() => SetState(m_state + 1);
}
