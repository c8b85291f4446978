namespace Tumblebox.Engine;

/// <summary>What a camera sees. Knows whether it still looks as it did when it was last kept.</summary>
sealed class SeenList
{
    Seen[] m_kept = new Seen[64];
    Seen[] m_fresh = new Seen[64];
    int m_freshCount;
    int m_keptCount;

    public ReadOnlySpan<Seen> kept => m_kept.AsSpan(0, m_keptCount);

    public void Begin() => m_freshCount = 0;

    public void Add(Renderer renderer)
    {
        if (m_freshCount == m_fresh.Length)
            Array.Resize(ref m_fresh, m_fresh.Length * 2);
        var material = renderer.material;
        m_fresh[m_freshCount++] = new(renderer, material, material.version, renderer.outline, renderer.transform.drawMatrix);
    }

    /// <summary>Ends the look around. If anything has changed, it is kept; if not, what was kept stays exactly as it was.</summary>
    public bool Keep()
    {
        var hasChanged = m_freshCount != m_keptCount;
        for (var i = 0; i < m_freshCount && !hasChanged; i++)
            hasChanged = !m_fresh[i].LooksLike(m_kept[i]);
        if (!hasChanged)
            return false;
        (m_kept, m_fresh) = (m_fresh, m_kept);
        m_keptCount = m_freshCount;
        Array.Clear(m_kept, m_keptCount, m_kept.Length - m_keptCount);
        return true;
    }
}
