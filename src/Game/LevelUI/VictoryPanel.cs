using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>A level is won: what it has brought, over the toys that dance for joy. An advertisement may come before it, and one after it.</summary>
/// <param name="adBefore">What the advertisement is called in reports.</param>
public abstract class VictoryPanel(string adBefore, string adAfter) : Component
{
    public enum State
    {
        HIDDEN,
        PRE_AD,
        PRE_AD_DELAY,
        FADING_IN,
        FADING_IN_DELAY,

        /// <summary>Passes at once where no stars are won.</summary>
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
        foreach (var button in GetAllInChildren<Button>(inactive: true))
        {
            button.RemoveAllListeners();
            button.AddListener(OnContinueButtonClicked);
        }
        SetState(State.HIDDEN);
    }

    public void Hide() => SetState(State.HIDDEN);

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.FADING_IN when m_canvasGroup.Fade(0, 1, m_timer, STATE_DURATION[(int)m_state]):
            case State.PRE_AD_DELAY or State.FADING_IN_DELAY or State.STARS_ANIMATING or State.STARS_ANIMATING_DELAY or State.PROMO_DELAY
                when m_timer >= STATE_DURATION[(int)m_state]:
                SetState(m_state + 1);
                break;
            case State.WAITING_FOR_INPUT when Input.IsPressed(Key.ESCAPE):
                Input.Consume(Key.ESCAPE);
                SetState(State.PROMO);
                break;
        }
    }

    protected virtual void SetState(State state)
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
                if (!Config.GetValue("ads.interstitials.showBeforeLevelComplete", false) || !LevelAds.TryShowInterstitial(adBefore, OnInterstitialShown))
                    SetState(State.FADING_IN);
                break;
            case State.FADING_IN_DELAY:
                m_canvasGroup.alpha = 1;
                break;
            case State.PROMO when !LevelAds.TryShowInterstitial(adAfter, OnInterstitialShown):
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

    void OnInterstitialShown()
    {
        if (m_state is State.PRE_AD or State.PROMO)
            SetState(m_state + 1);
    }
}
