namespace Tumblebox;

/// <summary>On or off: a thumb that slides across its background while both change colour.</summary>
public sealed class ToggleSwitch : Component, IPointerDown
{
    public enum State { INITIAL, OFF, TURNING_ON, ON, TURNING_OFF }

    State m_state;
    float m_timer;
    bool m_interactable = true;

    /// <summary>A finger has begun to turn it.</summary>
    public event Action? OnPressed;

    /// <summary>It has arrived.</summary>
    public event Action<bool>? OnValueChanged;

    public bool startOn { get; set; }
    public float transitionDuration { get; set; } = 0.15f;
    public string soundEffectID { get; set; } = "";

    /// <summary>This is what the finger touches.</summary>
    public Graphic backgroundImage { get; set; } = null!;
    public Color backgroundColorOn { get; set; } = new Color32(0, 255, 0);
    public Color backgroundColorOff { get; set; } = new Color32(128, 128, 128);
    public Color backgroundColorDisabled { get; set; } = new Color32(128, 128, 128);
    public Sprite? backgroundSpriteOn { get; set; }
    public Sprite? backgroundSpriteOff { get; set; }
    public Sprite? backgroundSpriteDisabled { get; set; }

    public Graphic thumbImage { get; set; } = null!;
    public Color thumbColorOn { get; set; } = Color.white;
    public Color thumbColorOff { get; set; } = Color.white;
    public Color thumbColorDisabled { get; set; } = new Color32(128, 128, 128);
    public Sprite? thumbSpriteOn { get; set; }
    public Sprite? thumbSpriteOff { get; set; }
    public Sprite? thumbSpriteDisabled { get; set; }
    public Vector2 thumbOffsetOn { get; set; }
    public Vector2 thumbOffsetOff { get; set; }

    /// <summary>On, or on its way there. Setting it slides the thumb and tells the listeners.</summary>
    public bool isOn
    {
        get => m_state is State.TURNING_ON or State.ON;
        set
        {
            if (value != isOn)
                SetState(value ? State.TURNING_ON : State.TURNING_OFF);
        }
    }

    /// <summary>Greyed while it isn't.</summary>
    public bool interactable
    {
        get => m_interactable;
        set
        {
            m_interactable = value;
            if (m_state != State.INITIAL)
                Dress(isOn);
        }
    }

    /// <summary>At once, and without telling anybody.</summary>
    public void Set(bool isOn) => SetState(isOn ? State.ON : State.OFF);

    void IPointerDown.PointerDown(PointerEvent e)
    {
        if (!m_interactable || m_state is not (State.OFF or State.ON) || !CanvasGroup.AllowsUse(transform))
            return;
        isOn = !isOn;
        Events.Raise(OnPressed);
    }

    protected override void Wake()
    {
        thumbImage.catchesTouches = false;
        backgroundImage.catchesTouches = true;
        if (m_state == State.INITIAL)
            Set(startOn);
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state is not (State.TURNING_ON or State.TURNING_OFF))
            return;
        var state = m_state;
        var progress = transitionDuration > 0 ? Maths.Clamp01(m_timer / transitionDuration) : 1;
        var share = state == State.TURNING_ON ? progress : 1 - progress;
        backgroundImage.color = Color.Lerp(backgroundColorOff, backgroundColorOn, share);
        thumbImage.color = Color.Lerp(thumbColorOff, thumbColorOn, share);
        var way = Easing.Apply(0, 1, progress, 1, Easing.Type.IN_OUT_QUADRATIC);
        thumbImage.rectTransform.anchoredPosition = Vector2.Lerp(thumbOffsetOff, thumbOffsetOn, state == State.TURNING_ON ? way : 1 - way);
        if (progress < 1)
            return;
        Events.Raise(OnValueChanged, isOn);
        // Whoever listens may have turned it back.
        if (m_state == state)
            Set(isOn);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state is State.TURNING_ON or State.TURNING_OFF)
        {
            SoundEffectManager.Play(soundEffectID);
            return;
        }
        Dress(isOn);
        thumbImage.rectTransform.anchoredPosition = isOn ? thumbOffsetOn : thumbOffsetOff;
    }

    void Dress(bool isOn)
    {
        if (!m_interactable)
        {
            Dress(backgroundImage, backgroundColorDisabled, backgroundSpriteDisabled);
            Dress(thumbImage, thumbColorDisabled, thumbSpriteDisabled);
        }
        else
        {
            Dress(backgroundImage, isOn ? backgroundColorOn : backgroundColorOff, isOn ? backgroundSpriteOn : backgroundSpriteOff);
            Dress(thumbImage, isOn ? thumbColorOn : thumbColorOff, isOn ? thumbSpriteOn : thumbSpriteOff);
        }
    }

    static void Dress(Graphic graphic, Color color, Sprite? sprite)
    {
        graphic.color = color;
        if (sprite != null && graphic is Picture picture)
            picture.sprite = sprite;
    }
}
