namespace Tumblebox;

/// <summary>The last moments of a hand's way, from which follows how it flings what it lets go of.</summary>
sealed class HandTrail
{
    // Within this time the fastest movement counts. Shorter ones than the second are measured together: mice report less often
    // than fast screens are drawn.
    const double MEMORY = 0.1;
    const double MEASURE = 0.03;

    readonly Queue<(double time, Vector3 place)> m_places = new();

    public void Clear() => m_places.Clear();

    public void Add(Vector3 place)
    {
        // Where the hand was a frame ago is never too old, however long the frame took.
        while (m_places.TryPeek(out var old) && Time.now - old.time > MEMORY + MEASURE + Time.delta)
            m_places.Dequeue();
        m_places.Enqueue((Time.now, place));
    }

    /// <summary>In units a second, with its direction.</summary>
    public Vector3 FindTopSpeed()
    {
        var fastest = Vector3.Zero;
        foreach (var (end, to) in m_places)
        {
            foreach (var (start, from) in m_places)
            {
                if (end - start < MEASURE || Time.now - end > MEMORY)
                    continue;
                var speed = (to - from) / (float)(end - start);
                if (speed.LengthSquared() > fastest.LengthSquared())
                    fastest = speed;
            }
        }
        return fastest;
    }
}
