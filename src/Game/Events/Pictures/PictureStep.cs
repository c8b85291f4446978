namespace Tumblebox;

/// <summary>
/// A part of an event's picture that is built by itself. The state "Step" of its machine leads from what isn't there yet to what is; its moment "Trigger"
/// lets the screen go on before the end.
/// </summary>
public sealed class PictureStep : Component
{
    const string STATE = "Step";

    [Part("AnimationContainer")] Animator m_animator = null!;
    bool m_isBuilding;

    /// <summary>The player still has to see it.</summary>
    public bool isBuilding => m_isBuilding && m_animator.time < 1;

    public void Show(bool isBuilt)
    {
        StopWaiting();
        m_animator.speed = 0;
        m_animator.Play(STATE, isBuilt ? 1 : 0);
    }

    public void Build()
    {
        StopWaiting();
        m_isBuilding = true;
        AnimatorEventDispatcher.OnEvent += OnAnimatorEvent;
        m_animator.speed = 1;
        m_animator.Play(STATE);
    }

    protected override void Disable() => StopWaiting();

    void OnAnimatorEvent(Animator animator)
    {
        if (animator == m_animator)
            StopWaiting();
    }

    void StopWaiting()
    {
        AnimatorEventDispatcher.OnEvent -= OnAnimatorEvent;
        m_isBuilding = false;
    }
}
