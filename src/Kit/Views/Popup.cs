namespace Tumblebox;

/// <summary>A window above the screen. It springs up, and answers whoever opened it when it closes.</summary>
public abstract class Popup : View
{
    public enum DisplayState { HIDDEN, APPEARING, SHOWING, DISAPPEARING }

    /// <param name="canceled">The player wanted nothing of it.</param>
    public delegate void ClosedCallback(bool canceled, Dictionary<string, object?>? param);

    /// <summary>A tap beside the popup, and in most of them Escape, is a click on the button of this name.</summary>
    public const string CLOSE_BUTTON = "CloseButton";

    const float APPEAR_ANIMATION_SCALE = 1.015f;
    const float APPEARING_DURATION = 0.45f;
    const float DISAPPEARING_DURATION = 0;
    const float SUDDEN_DURATION = 0.35f;
    const string SHOW_SOUND_ID = "popupAppear";
    const string HIDE_SOUND_ID = "popupDisappear";

    protected DisplayState m_displayState;

    /// <summary>Real seconds in the current state: popups move while the level below stands still.</summary>
    protected float m_displayTimer;
    protected Canvas m_canvas = null!;
    protected bool m_initialized;
    ClosedCallback? m_callback;
    TimeLeft? m_timeLeft;

    public static event Action<Popup>? OnPopupShown;
    public static event Action<Popup>? OnPopupHidden;
    public static event Action<Popup, string>? OnPopupButtonClicked;

    public virtual string showSoundID => SHOW_SOUND_ID;
    public virtual string hideSoundID => HIDE_SOUND_ID;

    /// <summary>What springs up; all of it when not given.</summary>
    public SceneObject? springs { get; set; }

    /// <summary>Nothing of the screen is seen behind it, so that need not be drawn.</summary>
    public bool coversScreen { get; set; }

    internal bool hidesScreen => coversScreen && m_displayState == DisplayState.SHOWING;

    /// <summary>For <see cref="OnShow"/>: it was open all the time, and the popup above it has closed.</summary>
    protected bool isUncovered { get; private set; }

    /// <summary>For popups that nobody has called: a finger that is still busy with the toys decides nothing.</summary>
    protected bool isSudden => m_displayState == DisplayState.APPEARING && m_displayTimer < SUDDEN_DURATION;

    protected virtual Transform animatingElement => springs == null ? transform : springs.transform;

    /// <summary>Once, when it has been made.</summary>
    protected virtual void OnInit() { }

    /// <summary>When it is active, just before it is seen. Without parameters when the popup above it has closed.</summary>
    protected virtual void OnShow(Dictionary<string, object?>? param) { }
    protected virtual void OnHide() { }

    /// <summary>Each frame, once it has appeared.</summary>
    protected virtual void OnUpdate() { }
    protected virtual void OnButtonClicked(string name) { }

    public virtual void Init()
    {
        if (!m_initialized)
            Events.Raise(OnInit);
        m_initialized = true;
    }

    /// <summary>For who only wants to know of a yes.</summary>
    public static ClosedCallback IfWanted(Action action) => (canceled, _) =>
    {
        if (!canceled)
            action();
    };

    /// <param name="callback">Replaces that of the last opening, also when there is none.</param>
    public virtual void Show(ClosedCallback? callback, Dictionary<string, object?>? param, bool immediate)
    {
        m_callback = callback;
        sceneObject.SetActive(true);
        // Hooks are called like events: a fault in one popup is logged, and the others still come and go.
        Events.Raise(OnShow, param);
        Events.Raise(OnPopupShown, this);
        SetDisplayState(immediate ? DisplayState.SHOWING : DisplayState.APPEARING);
    }

    internal void Uncover(ClosedCallback? callback)
    {
        isUncovered = true;
        Show(callback, null, false);
        isUncovered = false;
    }

    public virtual void Hide(bool immediate) => SetDisplayState(DisplayState.HIDDEN);

    /// <summary>As if the button of that name was clicked.</summary>
    public void OnClick(string name)
    {
        OnButtonClicked(name);
        Events.Raise(OnPopupButtonClicked, this, name);
    }

    /// <summary>For buttons that were not there when the popup was made.</summary>
    public void AddButtonListener(Button button, string name) => RegisterButton(button, name, OnClick);

    /// <summary>Takes the topmost popup away, then answers whoever opened this one.</summary>
    public void Close(bool canceled, Dictionary<string, object?>? param = null)
    {
        // Kept from before: the same popup may lie below, opened by somebody else.
        var callback = m_callback;
        PopupManager.Back();
        callback?.Invoke(canceled, param);
    }

    public void Close(bool canceled, string paramKey, object? paramValue) => Close(canceled, ToParams(paramKey, paramValue));

    /// <summary>Answers whoever opened it, and stays: what comes next takes it away.</summary>
    protected void Answer(bool canceled, Dictionary<string, object?>? param = null) => m_callback?.Invoke(canceled, param);

    /// <summary>For what the popup tells of. When that ends while the player looks on, there is nothing more to say, and the popup goes.</summary>
    protected void ShowTimeLeft(Label label, Func<TimeSpan?> left) => m_timeLeft = TimeLeft.Show(label, left);

    /// <summary>For <see cref="OnUpdate"/>. True when the player has pressed Escape. Nobody leaves while an answer is on its way: it counts on the popup.</summary>
    /// <param name="button">The one that it clicks.</param>
    protected bool CloseOnEscape(string button = CLOSE_BUTTON)
    {
        if (BusyOverlay.showing || !Input.IsReleased(Key.ESCAPE))
            return false;
        Input.Consume(Key.ESCAPE);
        OnClick(button);
        return true;
    }

    /// <summary>For the <see cref="OnUpdate"/> of a question. Enter says yes, and Escape no where there is a button for it.</summary>
    protected void AnswerByKeys(Button? closeButton)
    {
        if (closeButton != null && CloseOnEscape() || !Input.IsReleased(Key.ENTER))
            return;
        Input.Consume(Key.ENTER);
        OnClick("ConfirmButton");
    }

    protected override void Wake()
    {
        m_canvas = Get<Canvas>()!;
        RegisterButtons(OnClick);
    }

    protected override void Update()
    {
        m_displayTimer += Time.unscaledDelta;
        switch (m_displayState)
        {
            case DisplayState.APPEARING:
                animatingElement.localScale = new(Pulse.Apply(1, APPEAR_ANIMATION_SCALE, m_displayTimer, APPEARING_DURATION, Pulse.Type.BLIP_EARLY));
                if (m_displayTimer >= APPEARING_DURATION)
                    SetDisplayState(DisplayState.SHOWING);
                break;
            case DisplayState.SHOWING when m_timeLeft != null && m_timeLeft.isOver && !BusyOverlay.showing:
                Close(true);
                break;
            case DisplayState.SHOWING:
                OnUpdate();
                break;
            case DisplayState.DISAPPEARING when m_displayTimer >= DISAPPEARING_DURATION:
                SetDisplayState(DisplayState.HIDDEN);
                break;
        }
    }

    protected void SetDisplayState(DisplayState state)
    {
        m_displayState = state;
        m_displayTimer = 0;
        switch (state)
        {
            case DisplayState.HIDDEN:
                Events.Raise(OnHide);
                sceneObject.SetActive(false);
                Events.Raise(OnPopupHidden, this);
                break;
            case DisplayState.APPEARING or DisplayState.SHOWING:
                animatingElement.localScale = Vector3.One;
                break;
        }
    }
}
