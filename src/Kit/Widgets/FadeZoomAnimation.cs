namespace Tumblebox;

/// <summary>Lets something fall onto the screen from near the player's nose. Stands still with the level.</summary>
public sealed class FadeZoomAnimation : Component
{
    public enum State { INITIAL, ANIMATION_DELAY, ANIMATING, DONE }

    State m_state;
    float m_timer;
    Graphic? m_graphic;
    CanvasGroup? m_canvasGroup;

    public float zoomStart { get; set; } = 5;
    public float zoomEnd { get; set; } = 1;
    public float alphaStart { get; set; }
    public float alphaEnd { get; set; } = 1;
    public float duration { get; set; } = 0.25f;
    public float delay { get; set; }
    public bool playWhenEnabled { get; set; } = true;
    public Action<FadeZoomAnimation>? startCallback { get; set; }

    /// <summary>Not called when it was skipped.</summary>
    public Action<FadeZoomAnimation>? completeCallback { get; set; }

    public bool done => m_state == State.DONE;

    public void Animate() => SetState(delay > 0 ? State.ANIMATION_DELAY : State.ANIMATING);

    public void Animate(float delay)
    {
        this.delay = delay;
        Animate();
    }

    public void Skip() => SetState(State.DONE);
    public void Reset() => SetState(State.INITIAL);

    protected override void Wake()
    {
        m_graphic = Get<Graphic>();
        m_canvasGroup = Get<CanvasGroup>();
        if (m_graphic == null && m_canvasGroup == null)
            Log.Warning("No elements will be animated");
        Show(alphaStart, zoomStart);
    }

    protected override void Enable()
    {
        if (playWhenEnabled)
            Animate();
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        if (m_state == State.ANIMATION_DELAY && m_timer >= delay)
        {
            SetState(State.ANIMATING);
            return;
        }
        if (m_state != State.ANIMATING)
            return;
        Show(
            Easing.Apply(alphaStart, alphaEnd, m_timer, duration, Easing.Type.IN_QUADRATIC),
            Easing.Apply(zoomStart, zoomEnd, m_timer, duration, Easing.Type.OUT_CUBIC));
        if (m_timer < duration)
            return;
        SetState(State.DONE);
        Events.Raise(completeCallback, this);
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state is State.INITIAL or State.ANIMATION_DELAY)
            Show(alphaStart, zoomStart);
        else if (state == State.DONE)
            Show(alphaEnd, zoomEnd);
        else
            Events.Raise(startCallback, this);
    }

    void Show(float alpha, float zoom)
    {
        if (m_graphic != null)
            Utils.SetAlpha(m_graphic, alpha);
        else if (m_canvasGroup != null)
            m_canvasGroup.alpha = alpha;
        transform.localScale = new(zoom);
    }
}
