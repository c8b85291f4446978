namespace Tumblebox.Workshop;

/// <summary>The direction of every corner of every face: smooth where faces meet gently, split where they meet at an edge.</summary>
sealed class Normals
{
    readonly Dictionary<(int face, int point), Vector3> m_normals = [];

    public Normals(List<Surface.Face> faces, Vector3[] positions, float crease)
    {
        var areas = faces.Select(f => Area(f, positions)).ToArray();
        var around = new Dictionary<int, List<int>>();
        for (var f = 0; f < faces.Count; f++)
            foreach (var point in faces[f].corners)
            {
                if (!around.TryGetValue(point, out var list))
                    around[point] = list = [];
                list.Add(f);
            }
        var limit = Cos(crease * PI / 180);
        foreach (var (point, touching) in around)
            while (touching.Count > 0)
            {
                var group = TakeSmooth(touching, faces, areas, limit);
                var normal = Common(group, faces, areas);
                foreach (var face in group)
                    m_normals[(face, point)] = normal;
            }
    }

    public Vector3 Of(int face, int point) => m_normals[(face, point)];

    /// <summary>Takes out one face and all that follow it without an edge in between.</summary>
    static List<int> TakeSmooth(List<int> faces, List<Surface.Face> all, Vector3[] areas, float limit)
    {
        var group = new List<int> { faces[^1] };
        faces.RemoveAt(faces.Count - 1);
        for (var i = 0; i < group.Count; i++)
            for (var j = faces.Count - 1; j >= 0; j--)
            {
                var (a, b) = (group[i], faces[j]);
                var cos = Vector3.Dot(areas[a], areas[b]) / Max(areas[a].Length() * areas[b].Length(), 1e-20f);
                if (cos < limit || all[a].corners.Count(c => all[b].corners.Contains(c)) < 2)
                    continue;
                group.Add(b);
                faces.RemoveAt(j);
            }
        return group;
    }

    /// <summary>True planes win over their surroundings; else large faces count more, which keeps them looking flat.</summary>
    static Vector3 Common(List<int> group, List<Surface.Face> faces, Vector3[] areas)
    {
        var flat = group.Where(f => faces[f].flat && areas[f].LengthSquared() > 1e-14f).ToList();
        var sum = flat.Count > 0
            ? flat.Aggregate(Vector3.Zero, (s, f) => s + areas[f])
            : group.Aggregate(Vector3.Zero, (s, f) => s + areas[f]);
        return sum.LengthSquared() > 1e-20f ? Vector3.Normalize(sum) : Vector3.UnitY;
    }

    static Vector3 Area(Surface.Face face, Vector3[] positions)
    {
        var (sum, first) = (Vector3.Zero, positions[face.corners[0]]);
        for (var i = 1; i + 1 < face.corners.Length; i++)
            sum += Vector3.Cross(positions[face.corners[i]] - first, positions[face.corners[i + 1]] - first);
        return sum;
    }
}
