namespace Tumblebox;

/// <summary>The way into the present step's level, frozen until the step has what it asks for.</summary>
public sealed class HolidayPlayButton : Component
{
    const string LOCK = "Lock";
    const string UNLOCK = "Unlock";
    const string LEAVE = "Out";

    [Part("this")] Animator m_animator = null!;
    [Part] Button m_button = null!;
    [Part] SceneObject m_tutorialHand = null!;
    [Part] Toast m_toastContainer = null!;

    public bool isMoving => m_animator.speed > 0 && m_animator.time < 1;
    public bool hasHand { set => m_tutorialHand.SetActive(value); }

    public void AddListener(Action onClicked) => m_button.AddListener(onClicked);

    /// <summary>As it was when the player left.</summary>
    public void Show(bool isOpen, bool isGone)
    {
        hasHand = false;
        m_animator.speed = 0;
        m_animator.Play(isGone ? LEAVE : isOpen ? LOCK : UNLOCK, isGone ? 1 : 0);
    }

    public void Lock() => Play(LOCK);
    public void Unlock() => Play(UNLOCK);
    public void Leave() => Play(LEAVE);

    /// <summary>Tapped too early.</summary>
    public void Refuse()
    {
        if (m_animator.state != LEAVE)
            m_toastContainer.Play();
    }

    void Play(string state)
    {
        m_animator.speed = 1;
        m_animator.Play(state);
    }
}
