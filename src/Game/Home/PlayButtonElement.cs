namespace Tumblebox;

/// <summary>What stands on the play button: the player's crowns, or the sign of another game.</summary>
public sealed class PlayButtonElement : Component, IAnimate, IIsAnimating
{
    public enum State
    {
        HIDDEN,
        IDLE,
        ANIMATION_CROWN_RUSH_DELAY,
        ANIMATING_CROWN_RUSH,
        ANIMATION_MINI_GAME_DELAY,
        ANIMATING_MINI_GAME,
    }

    const float DEFAULT_DELAY = 0.5f;

    /// <summary>What the word leaves free on its right, alone and beside something.</summary>
    const float CAPTION_MARGIN = 44;
    const float CAPTION_MARGIN_BESIDE = 108;

    State m_state;
    float m_timer;
    float m_animationDelay;

    [Part("AnimationContainer")] Animator m_animator = null!;
    [Part] RectTransform m_caption = null!;
    [Part("CrownIcon")] SceneObject[] m_crowns = null!;
    [Part] SceneObject m_crownAnimationBack = null!;
    [Part] SceneObject m_crownAnimationFront = null!;
    [Part] SceneObject m_miniGameContainer = null!;

    public bool animating => m_state > State.IDLE;

    static bool hasCrowns => CrownRushManager.isActive && CrownRushManager.currentLevel > 0;

    public void Init() => SetState(State.HIDDEN);

    public void Refresh(bool hideCrown, bool hideMiniGame)
    {
        if (MiniGamesManager.IsActiveOnLevel())
        {
            SetState(hideMiniGame ? State.HIDDEN : State.IDLE);
            return;
        }
        for (var i = 0; i < m_crowns.Length; i++)
            m_crowns[i].SetActive(CrownRushManager.currentLevel == i + 1);
        SetState(hasCrowns && !hideCrown ? State.IDLE : State.HIDDEN);
    }

    public void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        var isMiniGame = MiniGamesManager.IsActiveOnLevel();
        Show(state == State.ANIMATING_CROWN_RUSH || state == State.IDLE && hasCrowns && !isMiniGame,
            state == State.ANIMATING_MINI_GAME || state == State.IDLE && isMiniGame);
        if (state is State.ANIMATING_CROWN_RUSH or State.ANIMATING_MINI_GAME)
            m_animator.Play(state == State.ANIMATING_CROWN_RUSH ? "PlayButtonCrownAppearing" : "PlayButtonMiniGameAppearing");
    }

    /// <summary>Lets whatever is new on the button land on it.</summary>
    public void Animate()
    {
        if (MiniGamesManager.IsActiveOnLevel())
            AnimateMiniGame(DEFAULT_DELAY);
        else
            AnimateCrownRush(DEFAULT_DELAY);
    }

    public void AnimateMiniGame(float delay) => Begin(State.ANIMATION_MINI_GAME_DELAY, delay);
    public void AnimateCrownRush(float delay) => Begin(State.ANIMATION_CROWN_RUSH_DELAY, delay);

    /// <summary>It lies there at once.</summary>
    public void Settle()
    {
        if (animating)
            SetState(State.IDLE);
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.ANIMATION_CROWN_RUSH_DELAY or State.ANIMATION_MINI_GAME_DELAY when m_timer >= m_animationDelay:
                SetState(m_state + 1);
                break;
            case State.ANIMATING_CROWN_RUSH or State.ANIMATING_MINI_GAME when m_animator.time >= 1:
                SetState(State.IDLE);
                break;
        }
    }

    /// <param name="delayed">The state that waits for the one after it.</param>
    void Begin(State delayed, float delay)
    {
        m_animationDelay = delay;
        SetState(delay > 0 ? delayed : delayed + 1);
    }

    void Show(bool isCrowned, bool hasMiniGame)
    {
        m_crownAnimationBack.SetActive(isCrowned);
        m_crownAnimationFront.SetActive(isCrowned);
        m_miniGameContainer.SetActive(hasMiniGame);
        m_caption.offsetMax = m_caption.offsetMax with { X = isCrowned || hasMiniGame ? -CAPTION_MARGIN_BESIDE : -CAPTION_MARGIN };
    }
}
