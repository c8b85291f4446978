namespace Tumblebox;

/// <summary>Removes its object when the animation beside it has played one of its states to the end.</summary>
public sealed class AutoDestructAnimator : Component
{
    Animator m_animator = null!;

    /// <summary>Any of them when not given.</summary>
    public string state { get; set; } = "";

    protected override void Wake() => m_animator = Get<Animator>()!;

    protected override void Enable()
    {
        m_animator.OnStateEntered += OnStateEntered;
        OnStateEntered(m_animator);
    }

    protected override void Disable() => m_animator.OnStateEntered -= OnStateEntered;

    void OnStateEntered(Animator animator)
    {
        if (animator.state.Length > 0 && (state.Length == 0 || state == animator.state))
            sceneObject.Destroy(animator.stateLength);
    }
}
