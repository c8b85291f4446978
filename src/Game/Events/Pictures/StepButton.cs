namespace Tumblebox;

/// <summary>
/// Stands beside a part of an event's picture and offers to build it. It comes by itself: <see cref="Enter"/> says when it has arrived, <see cref="Leave"/>
/// when it has gone. What can be had now turns to its new face before the player's eyes the first time.
/// </summary>
public class StepButton : Component
{
    public enum Face
    {
        /// <summary>It still lacks something.</summary>
        WAITING,

        /// <summary>It can be built now.</summary>
        READY,

        /// <summary>It was built; some pictures let it be changed afterwards.</summary>
        DONE,
    }

    const string IN = "In";
    const string OUT = "Out";
    const string IN_AND_TURN = "InFullFlow";
    const string IN_TURNED = "InPartialFlow";
    const string TURN = "TransitionFullFlow";
    const string TURNED = "IdleFullFlow";

    [Part("ActionContainer")] Animator m_animator = null!;
    Button m_button = null!;
    Transform? m_hand;
    float m_delay;

    /// <summary>The objects of its faces; without one for what is done the button isn't shown then.</summary>
    public SceneObject waiting { get; set; } = null!;
    public SceneObject ready { get; set; } = null!;
    public SceneObject? done { get; set; }

    /// <summary>Where the sparks of what is built set out.</summary>
    public Vector3 place => m_animator.transform.position;

    public void Init(Action clicked)
    {
        m_button = m_animator.GetInChildren<Button>(inactive: true)!;
        m_button.RemoveAllListeners();
        m_button.AddListener(clicked);
        m_animator.OnStateEntered += OnStateEntered;
        Hide();
    }

    public void Hide() => sceneObject.SetActive(false);

    /// <param name="delay">Seconds of the game's time until it sets out: buttons come one after the other.</param>
    /// <param name="turns">One that is ready comes as if it wasn't, and turns.</param>
    /// <returns>After how many seconds it stands there.</returns>
    public float Enter(Face face, float delay, bool turns)
    {
        turns &= face == Face.READY;
        sceneObject.SetActive(true);
        Show(turns ? Face.WAITING : face);
        m_delay = delay;
        m_animator.speed = delay > 0 ? 0 : 1;
        m_animator.Play(turns ? IN_AND_TURN : face == Face.READY ? IN_TURNED : IN);
        return delay + m_animator.stateLength + (turns ? m_animator.Length(TURN) : 0);
    }

    /// <returns>After how many seconds it has gone; 0 when it wasn't there.</returns>
    public float Leave()
    {
        // One that hasn't set out yet would be seen for a moment.
        if (m_delay > 0)
            Hide();
        if (!sceneObject.activeSelf)
            return 0;
        m_animator.speed = 1;
        m_animator.Play(OUT);
        return m_animator.stateLength;
    }

    /// <summary>Shakes its head: not yet.</summary>
    public void Refuse() => m_animator.Play("Refuse");

    /// <summary>Switches on a hand that stays with the button, whatever the window does.</summary>
    public void Point(Transform hand)
    {
        m_hand = hand;
        hand.position = place;
        hand.sceneObject.SetActive(true);
    }

    protected override void Update()
    {
        if (m_hand != null)
            m_hand.position = place;
        if (m_delay <= 0)
            return;
        m_delay -= Time.delta;
        if (m_delay <= 0)
            m_animator.speed = 1;
    }

    void OnStateEntered(Animator animator)
    {
        if (animator.state == TURN)
            ready.SetActive(true);
        else if (animator.state == TURNED)
            waiting.SetActive(false);
    }

    void Show(Face face)
    {
        waiting.SetActive(face == Face.WAITING);
        ready.SetActive(face == Face.READY);
        if (done != null)
            done.SetActive(face == Face.DONE);
    }
}
