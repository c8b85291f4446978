namespace Tumblebox;

/// <summary>Hides a step that the player hasn't come to. It drifts apart, and stays away.</summary>
public sealed class HolidayFog : Component
{
    const string STATE = "Transition";

    [Part("AnimationContainer")] Animator m_animator = null!;

    public bool isClearing => m_animator.speed > 0 && m_animator.time < 1;

    public void Show(bool isGone)
    {
        m_animator.speed = 0;
        m_animator.Play(STATE, isGone ? 1 : 0);
    }

    public void Clear()
    {
        m_animator.speed = 1;
        m_animator.Play(STATE);
    }
}
