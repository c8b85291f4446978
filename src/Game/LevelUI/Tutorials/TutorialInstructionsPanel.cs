namespace Tumblebox;

/// <summary>What a lesson says, on a panel that springs up.</summary>
public sealed class TutorialInstructionsPanel : TutorialAppearance
{
    const float SMALL = 0.75f;

    [Part] Label m_text = null!;

    protected override float appearingDuration => 0.35f;

    public void Show(string text, float delay)
    {
        m_text.text = text;
        Show(delay);
    }

    protected override void SetState(State state)
    {
        base.SetState(state);
        if (state == State.APPEARING)
            SoundEffectManager.Play("popupAppear");
        else if (state == State.SHOWING)
            transform.localScale = Vector3.One;
        else if (state == State.DISAPPEARING)
            SoundEffectManager.Play("popupDisappear");
    }

    protected override void Update()
    {
        if (m_state == State.APPEARING)
            transform.localScale = new(Easing.Apply(SMALL, 1, m_timer + Time.unscaledDelta, appearingDuration, Easing.Type.OUT_BACK));
        base.Update();
    }
}
