namespace Tumblebox;

/// <summary>Teaches something that can be taken along into a level, where that is chosen: until the player has chosen, or taps anywhere else.</summary>
public abstract class TutorialPreGameBoost(PreGameBoost.Type type) : Tutorial
{
    public enum State { INITIAL, FADING_IN, WAITING_FOR_INPUT, FADING_OUT, DONE }

    const float FADING_IN_DURATION = 0.35f;
    const float FADING_OUT_DURATION = 0.25f;

    readonly List<LiftedPart> m_lifted = [];
    [Part] CanvasGroup m_container = null!;
    [Part] Transform m_message = null!;
    [Part] Transform m_arrow = null!;
    State m_state;

    /// <summary>Real seconds in the state.</summary>
    float m_timer;
    PreGameBoosterElement? m_boostButton;

    /// <summary>Whether it was chosen before the lesson.</summary>
    bool m_boostSelected;

    public PreGameBoost.Type type { get; } = type;

    public override bool active => m_state != State.DONE;

    protected Popup popup { get; private set; } = null!;

    public override void Init(Level? level)
    {
        popup = GetInParents<Popup>()!;
        m_boostButton = popup.GetAllInChildren<PreGameBoosterElement>(inactive: true).Find(element => element.type == type);
        m_boostSelected = m_boostButton != null && m_boostButton.profile.selected;
        m_message.sceneObject.SetActive(false);
        SetState(State.INITIAL);
    }

    /// <summary>What stays to be seen above the dark.</summary>
    protected void Lift(Transform part) => m_lifted.Add(new(part, transform));

    protected virtual void LiftParts() => Lift(m_boostButton!.transform);

    protected override void Disable()
    {
        if (active)
            ReturnParts();
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        if (m_state != State.INITIAL)
            Follow();
        switch (m_state)
        {
            case State.INITIAL when m_boostButton == null:
                SetState(State.DONE);
                break;
            case State.INITIAL:
                LiftParts();
                m_message.sceneObject.SetActive(true);
                foreach (var button in m_message.sceneObject.GetAllInChildren<Button>(inactive: true))
                    button.AddListener(OnButtonClicked);
                Follow();
                SetState(State.FADING_IN);
                break;
            case State.FADING_IN when m_container.Fade(0, 1, m_timer, FADING_IN_DURATION):
                SetState(State.WAITING_FOR_INPUT);
                break;
            case State.WAITING_FOR_INPUT:
                Listen();
                break;
            case State.FADING_OUT when m_container.Fade(1, 0, m_timer, FADING_OUT_DURATION):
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
                m_container.alpha = 0;
                break;
            case State.FADING_IN:
                RaiseOnStarted();
                break;
            case State.DONE:
                m_container.sceneObject.SetActive(false);
                ReturnParts();
                RaiseOnEnded();
                break;
        }
    }

    /// <summary>The window may still be springing up.</summary>
    void Follow()
    {
        m_lifted.ForEach(static part => part.Follow());
        var place = m_boostButton!.transform.position;
        m_arrow.position = place;
        m_message.localPosition = new(0, m_message.parent!.ToLocal(place).Y, 0);
    }

    void Listen()
    {
        var isSkipped = Input.IsPressed(Key.ESCAPE);
        if (isSkipped)
            Input.Consume(Key.ESCAPE);
        if (isSkipped || m_boostButton!.profile.selected != m_boostSelected)
            SetState(State.FADING_OUT);
    }

    void ReturnParts()
    {
        // Backwards: each goes where it was when it was lifted.
        for (var i = m_lifted.Count - 1; i >= 0; i--)
            m_lifted[i].Return();
        m_lifted.Clear();
    }

    void OnButtonClicked()
    {
        if (m_state == State.WAITING_FOR_INPUT)
            SetState(State.FADING_OUT);
    }
}
