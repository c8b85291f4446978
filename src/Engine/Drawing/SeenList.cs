namespace Tumblebox.Engine;

/// <summary>What a camera sees. Knows whether it still looks as it did when it was last kept.</summary>
sealed class SeenList
{
    Seen[] m_kept = new Seen[64];
    Seen[] m_fresh = new Seen[64];
    readonly HashSet<Renderer> m_present = [];
    int m_freshCount;
    int m_keptCount;

    /// <summary>The places in the world where something has come, gone or changed with the last look.</summary>
    public List<Bounds> changes { get; } = [];

    public ReadOnlySpan<Seen> kept => m_kept.AsSpan(0, m_keptCount);

    public void Begin() => m_freshCount = 0;

    public void Add(Renderer renderer)
    {
        if (m_freshCount == m_fresh.Length)
            Array.Resize(ref m_fresh, m_fresh.Length * 2);
        var material = renderer.material;
        m_fresh[m_freshCount++] = new(renderer, material, material.version, renderer.outline, renderer.drawMatrix);
    }

    /// <summary>Ends the look around, and tells whether anything has changed. What has not is kept exactly as it was drawn.</summary>
    /// <param name="tolerance">Smaller moves are none.</param>
    public bool Keep(float tolerance)
    {
        FindChanges(tolerance);
        if (changes.Count == 0)
            return false;
        (m_kept, m_fresh) = (m_fresh, m_kept);
        m_keptCount = m_freshCount;
        Array.Clear(m_kept, m_keptCount, m_kept.Length - m_keptCount);
        return true;
    }

    void FindChanges(float tolerance)
    {
        changes.Clear();
        m_present.Clear();
        // Both lists are in the order in which things appeared, so a difference is something that has come or gone.
        for (int old = 0, now = 0; old < m_keptCount || now < m_freshCount;)
        {
            if (old < m_keptCount && now < m_freshCount && ReferenceEquals(m_kept[old].renderer, m_fresh[now].renderer))
            {
                if (m_kept[old].LooksLike(m_fresh[now], tolerance))
                {
                    m_fresh[now] = m_kept[old];
                }
                else
                {
                    changes.Add(m_kept[old].box);
                    changes.Add(m_fresh[now].box);
                }
                (old, now) = (old + 1, now + 1);
                continue;
            }
            if (m_present.Count == 0)
            {
                foreach (ref readonly var thing in m_fresh.AsSpan(now, m_freshCount - now))
                    m_present.Add(thing.renderer);
            }
            if (old < m_keptCount && !m_present.Contains(m_kept[old].renderer))
                changes.Add(m_kept[old++].box);
            else
                changes.Add(m_fresh[now++].box);
        }
    }
}
