namespace Tumblebox.Workshop;

/// <summary>The bare skin of a part: points and the faces between them, before it gets colours and shading.</summary>
sealed class Surface
{
    public List<Vector3> points { get; } = [];
    public List<Face> faces { get; } = [];

    /// <param name="flat">Stays a true plane: the rounding next to it bends towards it, never the other way round.</param>
    public readonly record struct Face(int[] corners, bool flat = false);

    /// <summary>Spans a skin over rings of equally many points; a ring of one point is a tip.</summary>
    public static Surface FromRings(IReadOnlyList<Vector3[]> rings, bool closed = false)
    {
        var surface = new Surface();
        var starts = new int[rings.Count];
        for (var i = 0; i < rings.Count; i++)
        {
            starts[i] = surface.points.Count;
            surface.points.AddRange(rings[i]);
        }
        for (var i = 0; i < rings.Count - (closed ? 0 : 1); i++)
        {
            var next = (i + 1) % rings.Count;
            surface.Join(starts[i], rings[i].Length, starts[next], rings[next].Length);
        }
        return surface;
    }

    void Join(int from, int fromCount, int to, int toCount)
    {
        var count = Math.Max(fromCount, toCount);
        for (var i = 0; i < count && fromCount + toCount > 2; i++)
        {
            var j = (i + 1) % count;
            if (fromCount == 1)
                faces.Add(new([from, to + j, to + i]));
            else if (toCount == 1)
                faces.Add(new([from + i, from + j, to]));
            else
                faces.Add(new([from + i, from + j, to + j, to + i]));
        }
    }
}
