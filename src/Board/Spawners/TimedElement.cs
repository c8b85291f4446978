namespace Tumblebox;

/// <summary>Does something from time to time. Under ice, and while a lesson talks about it, it stands still in the midst of whatever it does.</summary>
public abstract class TimedElement : Component, IPauseable, IFreezable
{
    Animator? m_animator;
    FrozenVisual? m_frozenVisual;
    bool m_paused;
    bool m_frozen;

    public bool paused
    {
        get => m_paused;
        set
        {
            m_paused = value;
            Halt();
        }
    }

    public bool frozen
    {
        get => m_frozen;
        set
        {
            m_frozen = value;
            Halt();
            if (m_frozenVisual == null)
            {
                m_frozenVisual = sceneObject.Add<FrozenVisual>();
                m_frozenVisual.Init();
            }
            if (value)
                m_frozenVisual.Freeze(FrozenVisual.DEFAULT_FREEZE_DURATION);
            else
                m_frozenVisual.Unfreeze(FrozenVisual.DEFAULT_UNFREEZE_DURATION);
        }
    }

    protected bool isHalted => m_paused || m_frozen;

    // Asked for before the element has woken, too.
    protected Animator animator
    {
        get
        {
            if (m_animator == null)
                m_animator = Get<Animator>()!;
            return m_animator;
        }
    }

    /// <summary>Begins anew, without a trace of ice.</summary>
    protected void Thaw()
    {
        m_frozen = false;
        Halt();
        if (m_frozenVisual != null)
            m_frozenVisual.Reset();
    }

    void Halt()
    {
        // A bomb has none.
        var moving = Get<Animator>();
        if (moving != null)
            moving.speed = isHalted ? 0 : 1;
    }
}
