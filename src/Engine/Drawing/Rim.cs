using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Gives the renderer beside it a thick round rim to draw, such as a tray's. One whose corners are as round as it is wide is a
/// ring.
/// </summary>
public sealed class Rim : Component
{
    const int CORNER_STEPS = 10;
    const int PROFILE_STEPS = 8;

    /// <summary>What the rim encloses, along x and z.</summary>
    public Vector2 inner { get; set; } = Vector2.One;

    /// <summary>How round the inner corners are.</summary>
    public float corner { get; set; } = 0.5f;
    public float thickness { get; set; } = 0.2f;
    public float height { get; set; } = 0.2f;
    public Color paint { get; set; } = Color.white;

    /// <summary>From matt to lacquer, 0 to 1.</summary>
    public float gloss { get; set; } = 0.4f;

    /// <summary>Makes it anew, after something was changed.</summary>
    public void Rebuild()
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<ushort>();
        var path = FindPath();
        foreach (var (point, outward) in path)
        {
            for (var i = 0; i <= PROFILE_STEPS; i++)
            {
                var (up, across) = MathF.SinCos(MathF.PI * (1 - (float)i / PROFILE_STEPS));
                var place = point + outward * (thickness * (across + 1) / 2);
                var normal = Vector3.Normalize(new Vector3(outward.X * across / thickness * 2, up / height, outward.Y * across / thickness * 2));
                vertices.Add(Corner(new(place.X, height * up, place.Y), normal));
            }
        }
        const int ROW = PROFILE_STEPS + 1;
        for (var i = 0; i < path.Count; i++)
        {
            var (here, next) = (i * ROW, (i + 1) % path.Count * ROW);
            for (var j = 0; j < PROFILE_STEPS; j++)
                indices.AddRange([(ushort)(here + j), (ushort)(next + j), (ushort)(next + j + 1), (ushort)(here + j), (ushort)(next + j + 1), (ushort)(here + j + 1)]);
        }
        var size = new Vector3(inner.X + thickness * 2, height, inner.Y + thickness * 2);
        Get<ModelRenderer>()!.Show(new([new([.. vertices], [.. indices])], [], new(new(0, height / 2, 0), size)));
    }

    protected internal override void Wake() => Rebuild();

    /// <summary>Round the inner edge, counter-clockwise as seen from above: each point and the way out from there.</summary>
    List<(Vector2 point, Vector2 outward)> FindPath()
    {
        var path = new List<(Vector2, Vector2)>();
        var round = MathF.Min(corner, MathF.Min(inner.X, inner.Y) / 2);
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var side = new Vector2(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1);
            for (var i = 0; i <= CORNER_STEPS; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI / 2 * (quarter + (float)i / CORNER_STEPS));
                path.Add((side * (inner / 2 - new Vector2(round)) + new Vector2(cos, sin) * round, new(cos, sin)));
            }
        }
        return path;
    }

    MeshVertex Corner(Vector3 position, Vector3 normal)
    {
        var color = new Color32((byte)(paint.r * 255), (byte)(paint.g * 255), (byte)(paint.b * 255), (byte)(gloss * 255));
        return new(position, Pack(normal.X), Pack(normal.Y), Pack(normal.Z), 127, color);

        static sbyte Pack(float value) => (sbyte)MathF.Round(value * 127);
    }
}
