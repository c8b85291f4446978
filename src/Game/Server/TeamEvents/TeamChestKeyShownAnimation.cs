namespace Tumblebox;

/// <summary>A level begins with a key for the team's chest: it shows itself while all else is dim, and flies into its counter.</summary>
public sealed class TeamChestKeyShownAnimation : Component
{
    const string HIDDEN = "Hidden";
    const string DIM = "Dim";
    const string SHOWN = "Shown";

    [Part("this")] Animator m_animator = null!;
    [Part] RectTransform m_teamChestKeyShownContainer = null!;

    Action m_onKeysBarSpark = null!;
    Transform m_targetTransform = null!;
    Vector3 m_startingPos;
    float m_delay;
    float m_flyAnimationTimer;
    float m_flightTime;

    /// <param name="onKeysBarSpark">The key has arrived.</param>
    public void Init(Action onKeysBarSpark, Transform target) => (m_onKeysBarSpark, m_targetTransform) = (onKeysBarSpark, target);

    /// <param name="startTime">Seconds until it comes.</param>
    public void OnLevelStarted(bool startedTeamChestActive, float startTime)
    {
        m_delay = startTime;
        m_flightTime = 0;
        m_animator.Play(startedTeamChestActive ? DIM : HIDDEN);
    }

    /// <summary>Each frame in which the level is seen.</summary>
    public void AnimationUpdate()
    {
        if (m_animator.state == DIM && (m_delay -= Time.unscaledDelta) <= 0)
        {
            m_teamChestKeyShownContainer.anchoredPosition = Vector2.Zero;
            m_startingPos = m_teamChestKeyShownContainer.position;
            m_animator.Play(SHOWN);
        }
        if (m_flyAnimationTimer >= m_flightTime)
            return;
        m_flyAnimationTimer += Time.unscaledDelta;
        m_teamChestKeyShownContainer.position = Easing.Apply(m_startingPos, m_targetTransform.position, MathF.Min(m_flyAnimationTimer, m_flightTime), m_flightTime, Easing.Type.IN_SINE);
    }

    /// <summary>Moments of the animation: the rest of it is the flight.</summary>
    void Fly() => (m_flyAnimationTimer, m_flightTime) = (0, (1 - m_animator.time) * m_animator.stateLength);

    void Arrive() => m_onKeysBarSpark();
}
