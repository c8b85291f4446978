namespace Tumblebox.Workshop;

/// <summary>A finished corner: place, direction, paint.</summary>
readonly record struct Corner(Vector3 position, Vector3 normal, int color, float gloss);

/// <summary>Turns a piece into triangles with smooth shading and clean colour borders.</summary>
static class Skin
{
    const int BORDER_STEPS = 10, MOST_SPLITS = 3;

    /// <summary>Places on an edge where a stripe may hide; uneven, since stripes are not.</summary>
    static readonly float[] PROBES = [0.08f, 0.19f, 0.3f, 0.42f, 0.5f, 0.61f, 0.72f, 0.83f, 0.93f];

    /// <summary>A corner on its way: <c>painted</c> is where it was when the paint was put on.</summary>
    readonly record struct Point(Vector3 position, Vector3 painted, Vector3 normal)
    {
        public static Point Between(Point a, Point b, float t) => new(Vector3.Lerp(a.position, b.position, t),
            Vector3.Lerp(a.painted, b.painted, t), Vector3.Normalize(Vector3.Lerp(a.normal, b.normal, t)));
    }

    /// <summary>Three corners for each triangle, anticlockwise seen from outside.</summary>
    public static List<Corner> Triangles(Piece piece, float detail)
    {
        var surface = piece.build(detail);
        var painted = surface.points.Select(piece.before).ToArray();
        var positions = painted.Select(piece.after).ToArray();
        var faces = TurnOutwards(surface.faces, positions);
        var normals = new Normals(faces, positions, piece.crease);
        var corners = new List<Corner>();
        var splits = piece.crisp ? Shapes.Scaled(MOST_SPLITS, detail, 1) : 0;
        for (var f = 0; f < faces.Count; f++)
        {
            var points = faces[f].corners.Select(c => new Point(positions[c], painted[c], normals.Of(f, c))).ToArray();
            for (var i = 1; i + 1 < points.Length; i++)
                Split(corners, piece, points[0], points[i], points[i + 1], splits);
        }
        return corners;
    }

    static List<Surface.Face> TurnOutwards(List<Surface.Face> faces, Vector3[] positions)
    {
        var volume = 0f;
        foreach (var face in faces)
            for (var i = 1; i + 1 < face.corners.Length; i++)
                volume += Vector3.Dot(positions[face.corners[0]], Vector3.Cross(positions[face.corners[i]], positions[face.corners[i + 1]]));
        return volume >= 0 ? faces : [.. faces.Select(f => f with { corners = [.. f.corners.Reverse()] })];
    }

    /// <summary>Quarters a triangle as long as a stripe runs through it between its corners.</summary>
    static void Split(List<Corner> corners, Piece piece, Point a, Point b, Point c, int splits)
    {
        if (Vector3.Cross(b.position - a.position, c.position - a.position).LengthSquared() < 1e-14f)
            return;
        var (ab, bc, ca) = (Point.Between(a, b, 0.5f), Point.Between(b, c, 0.5f), Point.Between(c, a, 0.5f));
        if (splits == 0 || !HidesBorder(a, b) && !HidesBorder(b, c) && !HidesBorder(c, a))
        {
            Add(corners, piece, a, b, c);
            return;
        }
        Split(corners, piece, a, ab, ca, splits - 1);
        Split(corners, piece, ab, b, bc, splits - 1);
        Split(corners, piece, ca, bc, c, splits - 1);
        Split(corners, piece, ab, bc, ca, splits - 1);

        bool HidesBorder(Point from, Point to)
        {
            var color = piece.color(from.painted);
            return color == piece.color(to.painted) && PROBES.Any(t => piece.color(Vector3.Lerp(from.painted, to.painted, t)) != color);
        }
    }

    static void Add(List<Corner> corners, Piece piece, Point a, Point b, Point c)
    {
        var (ca, cb, cc) = (piece.color(a.painted), piece.color(b.painted), piece.color(c.painted));
        if (!piece.crisp || ca == cb && cb == cc)
            Emit(a, b, c, ca, cb, cc);
        else if (cb == cc)
            Cut(a, b, c, ca, cb);
        else if (ca == cc)
            Cut(b, c, a, cb, cc);
        else if (ca == cb)
            Cut(c, a, b, cc, ca);
        else
        {
            var middle = piece.color((a.painted + b.painted + c.painted) / 3);
            Emit(a, b, c, middle, middle, middle);
        }

        // One corner has another colour than the two others: the border runs across the two edges to it.
        void Cut(Point tip, Point left, Point right, int tipColor, int color)
        {
            var (l, r) = (Border(tip, left, tipColor), Border(tip, right, tipColor));
            Emit(tip, l, r, tipColor, tipColor, tipColor);
            Emit(l, left, right, color, color, color);
            Emit(l, right, r, color, color, color);
        }

        Point Border(Point from, Point to, int color)
        {
            var (low, high) = (0f, 1f);
            for (var i = 0; i < BORDER_STEPS; i++)
            {
                var middle = (low + high) / 2;
                if (piece.color(Vector3.Lerp(from.painted, to.painted, middle)) == color)
                    low = middle;
                else
                    high = middle;
            }
            return Point.Between(from, to, Math.Clamp(low, 0.01f, 0.99f));
        }

        void Emit(Point p, Point q, Point r, int cp, int cq, int cr)
        {
            corners.Add(new(p.position, p.normal, cp, piece.gloss));
            corners.Add(new(q.position, q.normal, cq, piece.gloss));
            corners.Add(new(r.position, r.normal, cr, piece.gloss));
        }
    }
}
