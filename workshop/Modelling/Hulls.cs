namespace Tumblebox.Workshop;

/// <summary>
/// The convex bodies of a collider. One around the whole is enough for most toys; those with holes or long arms get
/// up to eight more that follow their shape, so that a finger can reach through.
/// </summary>
static class Hulls
{
    const int OUTLINE_POINTS = 44, PART_POINTS = 24, MOST_PARTS = 8;
    const float SOLID = 0.7f;

    readonly record struct Piece(Vector3[] triangles, float volume);

    /// <param name="coarse">Triangles of a simple level of detail, to be cut into pieces.</param>
    /// <param name="points">Corners of the finest one.</param>
    public static IReadOnlyList<Vector3[]> Around(Vector3[] coarse, Vector3[] points)
    {
        var outline = Extremes(points, OUTLINE_POINTS);
        if (Volume(points) > new ConvexHull(outline).volume * SOLID)
            return [outline];
        return [outline, .. Merge(Split(ToPiece(coarse))).Select(p => Extremes(p.triangles, PART_POINTS))];
    }

    static float Volume(Vector3[] triangles)
    {
        var sum = 0f;
        for (var i = 0; i < triangles.Length; i += 3)
            sum += Vector3.Dot(triangles[i], Vector3.Cross(triangles[i + 1], triangles[i + 2]));
        return sum / 6;
    }

    /// <summary>The points farthest out in evenly spread directions.</summary>
    static Vector3[] Extremes(Vector3[] points, int directions)
    {
        var found = new HashSet<Vector3>();
        for (var i = 0; i < directions; i++)
        {
            var height = 1 - (2 * i + 1f) / directions;
            var (sin, cos) = SinCos(i * 2.399963f);
            var direction = new Vector3(cos * Sqrt(1 - height * height), height, sin * Sqrt(1 - height * height));
            var (best, farthest) = (Vector3.Zero, float.MinValue);
            foreach (var point in points)
            {
                var distance = Vector3.Dot(point, direction);
                if (distance > farthest)
                    (best, farthest) = (point, distance);
            }
            found.Add(best);
        }
        return [.. found];
    }

    static Piece ToPiece(Vector3[] triangles) => new(triangles, new ConvexHull([.. triangles.Distinct()]).volume);

    static List<Piece> Split(Piece whole)
    {
        var pieces = new List<Piece> { whole };
        while (pieces.Count < MOST_PARTS)
        {
            var largest = pieces.MaxBy(p => p.volume);
            var halves = Cuts(largest.triangles).Select(c => (a: ToPiece(c.Item1), b: ToPiece(c.Item2))).MinBy(c => c.a.volume + c.b.volume);
            if (halves.a.triangles is null)
                break;
            pieces.Remove(largest);
            pieces.AddRange([halves.a, halves.b]);
        }
        return pieces;
    }

    /// <summary>Puts neighbours together again when the cut between them gained nothing.</summary>
    static List<Piece> Merge(List<Piece> pieces)
    {
        for (var i = 0; i < pieces.Count; i++)
            for (var j = i + 1; j < pieces.Count; j++)
            {
                var both = ToPiece([.. pieces[i].triangles, .. pieces[j].triangles]);
                if (both.volume > (pieces[i].volume + pieces[j].volume) * 1.2f)
                    continue;
                pieces[i] = both;
                pieces.RemoveAt(j);
                (i, j) = (0, 0);
            }
        return pieces;
    }

    static IEnumerable<(Vector3[], Vector3[])> Cuts(Vector3[] triangles)
    {
        var (min, max) = (triangles.Aggregate(Vector3.Min), triangles.Aggregate(Vector3.Max));
        for (var axis = 0; axis < 3; axis++)
            for (var step = 2; step <= 6; step++)
            {
                var place = min[axis] + (max[axis] - min[axis]) * step / 8;
                var (below, above) = (Clip(triangles, axis, place, 1), Clip(triangles, axis, place, -1));
                if (below.Length > 9 && above.Length > 9)
                    yield return (below, above);
            }
    }

    /// <summary>The part of the surface on one side of a plane.</summary>
    static Vector3[] Clip(Vector3[] triangles, int axis, float place, float side)
    {
        var kept = new List<Vector3>();
        var polygon = new List<Vector3>(4);
        for (var i = 0; i < triangles.Length; i += 3)
        {
            polygon.Clear();
            for (var j = 0; j < 3; j++)
            {
                var (a, b) = (triangles[i + j], triangles[i + (j + 1) % 3]);
                var (da, db) = ((place - a[axis]) * side, (place - b[axis]) * side);
                if (da >= 0)
                    polygon.Add(a);
                if (da >= 0 != db >= 0)
                    polygon.Add(Vector3.Lerp(a, b, da / (da - db)));
            }
            for (var j = 1; j + 1 < polygon.Count; j++)
                kept.AddRange([polygon[0], polygon[j], polygon[j + 1]]);
        }
        return [.. kept];
    }
}
