namespace Tumblebox;

/// <summary>
/// Teaches a booster as soon as the player has it: all but its button lies in the dark, a hand taps it, and the level waits. This once it is free.
/// </summary>
/// <typeparam name="T">The button.</typeparam>
public abstract class TutorialBooster<T> : LevelTutorial where T : Component
{
    public enum State { INITIAL, INITIAL_DELAY, WAITING_FOR_INPUT, FADING_OUT, DONE }

    const float OVERLAY_ALPHA = 0.75f;
    const float INITIAL_DELAY_DURATION = 0.1f;
    const float FADING_OUT_DURATION = 0.25f;

    [Part] CanvasGroup m_overlay = null!;
    [Part] Spotlight m_spotlight = null!;
    [Part] Transform m_handAnimation = null!;
    [Part] Transform m_textBox = null!;
    State m_state;
    LiftedPart? m_lifted;

    public override bool active => m_state != State.DONE;

    protected override bool isInitial => m_state == State.INITIAL;

    protected T? button { get; private set; }

    /// <summary>What its taps mean.</summary>
    protected virtual IEnumerable<Button> buttons => button!.GetAllInChildren<Button>(inactive: true);

    /// <summary>From the button to what the text hangs on.</summary>
    protected virtual Vector3 textBoxOffset => Vector3.Zero;

    /// <summary>The player has tapped the button.</summary>
    protected abstract void Use();

    /// <summary>The button is in the light now, or goes back.</summary>
    protected virtual void Offer(bool isOffered)
    {
        if (button is BoosterButton booster)
            booster.free = isOffered;
    }

    protected override void Begin() => SetState(State.INITIAL);

    protected override void Finish() => SetState(State.DONE);

    protected override void Restore()
    {
        base.Restore();
        if (m_lifted == null)
            return;
        HideHelp();
        foreach (var tapped in buttons)
            tapped.RemoveListener(OnButtonClicked);
        m_lifted.Return();
        m_lifted = null;
        Offer(false);
    }

    /// <summary>It was used, by whatever way.</summary>
    protected void OnUsed()
    {
        if (m_state == State.WAITING_FOR_INPUT)
            SetState(State.FADING_OUT);
    }

    protected override void Update()
    {
        base.Update();
        if (m_lifted != null)
        {
            m_lifted.Follow();
            m_spotlight.Hold(button!.transform.position, button.transform.position);
        }
        switch (m_state)
        {
            case State.INITIAL:
                SetState(State.INITIAL_DELAY);
                break;
            case State.INITIAL_DELAY when m_timer >= INITIAL_DELAY_DURATION:
                SetState(State.WAITING_FOR_INPUT);
                break;
            case State.WAITING_FOR_INPUT when IsSkipped():
                SetState(State.FADING_OUT);
                break;
            case State.FADING_OUT when m_overlay.Fade(OVERLAY_ALPHA, 0, m_timer, FADING_OUT_DURATION):
                SetState(State.DONE);
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.INITIAL:
                m_overlay.alpha = OVERLAY_ALPHA;
                m_handAnimation.sceneObject.SetActive(false);
                m_textBox.sceneObject.SetActive(false);
                break;
            case State.INITIAL_DELAY:
                SetActiveItem(null);
                LiftButton();
                RaiseOnStarted();
                break;
            case State.FADING_OUT:
                HideHelp();
                break;
            case State.DONE:
                m_overlay.sceneObject.SetActive(false);
                Restore();
                RaiseOnEnded();
                break;
        }
    }

    void LiftButton()
    {
        button = Scene.Find<T>(inactive: true)!;
        foreach (var tapped in buttons)
            tapped.AddListener(OnButtonClicked);
        m_lifted = new(button.transform, transform, m_overlay.transform.siblingIndex + 1);
        SoundEffectManager.Play("popupAppear");
        ShowHelp(m_textBox, textBoxOffset);
        ShowHelp(m_handAnimation, Vector3.Zero);
        Offer(true);
    }

    void ShowHelp(Transform help, Vector3 offset)
    {
        help.SetParent(button!.transform, keepWorld: false);
        help.localPosition = offset;
        help.sceneObject.SetActive(true);
    }

    void HideHelp()
    {
        foreach (var help in new[] { m_textBox, m_handAnimation })
        {
            help.sceneObject.SetActive(false);
            help.SetParent(transform, keepWorld: false);
        }
    }

    void OnButtonClicked()
    {
        if (m_state != State.WAITING_FOR_INPUT)
            return;
        FreeItems();
        Use();
    }
}
