namespace Tumblebox.Engine;

/// <summary>A solid form. It belongs to the nearest body above it, or stands still; it follows its object's scale and layer.</summary>
public abstract class Collider : Component
{
    Convex? m_outline;
    bool m_isQueryOnly;

    /// <summary>There while the collider is enabled and the simulation has taken note of it.</summary>
    internal Solid? m_solid;

    /// <summary>Whose solid it is, or was when the simulation last looked; null for what stands still.</summary>
    internal Body? m_owner;

    /// <summary>The transform's version when the simulation last looked; -1 to have it look again.</summary>
    internal int m_seenVersion = -1;

    /// <summary>Those that it passes through for good.</summary>
    internal List<Collider>? m_ignored;

    /// <summary>The box around it in the world.</summary>
    public Bounds bounds
    {
        get
        {
            var placed = new PlacedConvex(m_outline ??= MakeOutline());
            placed.Place(transform.matrix);
            return placed.Measure();
        }
    }

    /// <summary>Answers questions, but stops nothing.</summary>
    public bool isQueryOnly
    {
        get => m_isQueryOnly;
        set
        {
            m_isQueryOnly = value;
            m_seenVersion = -1;
        }
    }

    public Body? body => GetInParents<Body>();

    protected internal override void Enable() => Simulation.current.Add(this);

    protected internal override void Disable() => Simulation.current.Remove(this);

    protected internal override void Destroyed()
    {
        if (m_ignored == null)
            return;
        foreach (var other in m_ignored)
            other.m_ignored!.Remove(this);
    }

    /// <summary>The simulation knows the object's present place.</summary>
    internal void NoteVersion()
    {
        // Reading settles the transform: one that was left stale would not count further moves of its parents.
        _ = transform.matrix;
        m_seenVersion = transform.m_version;
    }

    internal Solid MakeSolid() => new(this, m_outline ??= MakeOutline(), MakeParts());

    /// <summary>The form by which it pushes and is pushed, in the object's own units.</summary>
    private protected abstract Convex MakeOutline();

    /// <summary>What questions find, when that isn't the outline.</summary>
    private protected virtual Convex[] MakeParts() => [];

    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        m_outline = null;
        if (m_solid == null)
            return;
        Simulation.current.Remove(this);
        Simulation.current.Add(this);
    }
}
