using System.Runtime.InteropServices;

namespace Tumblebox;

/// <summary>Shows any triangles on the canvas, and fades them without losing how clear each corner was.</summary>
public sealed class UIMeshRenderer : MeshGraphic
{
    const float OPTIMIZATION_DISTANCE_THRESHOLD = 0.1f;

    readonly List<Corner> m_uiVertices = [];
    readonly List<int> m_indices = [];
    float[] m_originalAlpha = [];
    float m_alpha = 1;

    public float alpha
    {
        get => m_alpha;
        set
        {
            if (m_uiVertices.Count == 0)
                return;
            m_alpha = Maths.Clamp01(value);
            for (var i = 0; i < m_uiVertices.Count; i++)
                Paint(i, m_uiVertices[i].color with { a = ToByte(m_originalAlpha[i] * m_alpha) });
            SetMesh(CollectionsMarshal.AsSpan(m_uiVertices), CollectionsMarshal.AsSpan(m_indices));
        }
    }

    /// <summary>Paints every corner.</summary>
    public new Color color
    {
        set
        {
            for (var i = 0; i < m_uiVertices.Count; i++)
                Paint(i, ToBytes(value));
            SetMesh(CollectionsMarshal.AsSpan(m_uiVertices), CollectionsMarshal.AsSpan(m_indices));
        }
    }

    /// <param name="optimize">Corners that lie closer than a tenth of a unit become one.</param>
    public void SetMesh(MeshData? mesh, bool optimize)
    {
        if (mesh is { vertices.Length: > 0 })
            SetMesh(Array.ConvertAll(mesh.vertices, static v => v.position), ToTriangles(mesh), null, Array.ConvertAll(mesh.vertices, static v => (Color)v.color with { a = 1 }), optimize);
    }

    public void SetMesh(MeshData? mesh, Color color, bool optimize)
    {
        if (mesh is { vertices.Length: > 0 })
            SetMesh(Array.ConvertAll(mesh.vertices, static v => v.position), ToTriangles(mesh), null, Array.ConvertAll(mesh.vertices, _ => color), optimize);
    }

    /// <param name="triangles">Three places in the list of corners for each.</param>
    /// <param name="uv">Where each corner lies on the texture.</param>
    /// <param name="colors">White when there are none.</param>
    public void SetMesh(IReadOnlyList<Vector3>? vertices, IReadOnlyList<int>? triangles, IReadOnlyList<Vector2>? uv, IReadOnlyList<Color>? colors, bool optimize)
    {
        if (vertices is not { Count: > 0 } || triangles is not { Count: > 0 })
            return;
        m_uiVertices.Clear();
        m_indices.Clear();
        var places = new int[vertices.Count];
        var kept = new List<Vector3>();
        for (var i = 0; i < vertices.Count; i++)
        {
            var position = vertices[i];
            places[i] = optimize ? kept.FindIndex(other => Vector3.Distance(other, position) < OPTIMIZATION_DISTANCE_THRESHOLD) : -1;
            if (places[i] >= 0)
                continue;
            places[i] = kept.Count;
            kept.Add(position);
            m_uiVertices.Add(new(new(position.X, position.Y), colors is { Count: > 0 } ? ToBytes(colors[i]) : new(255, 255, 255), uv is { Count: > 0 } ? uv[i] : default));
        }
        foreach (var index in triangles)
            m_indices.Add(places[index]);
        m_originalAlpha = [.. m_uiVertices.Select(static vertex => vertex.color.a / 255f)];
        SetMesh(CollectionsMarshal.AsSpan(m_uiVertices), CollectionsMarshal.AsSpan(m_indices));
    }

    void Paint(int index, Color32 color) => m_uiVertices[index] = m_uiVertices[index] with { color = color };

    static int[] ToTriangles(MeshData mesh) => Array.ConvertAll(mesh.indices, static index => (int)index);

    static Color32 ToBytes(Color color) => new(ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a));

    static byte ToByte(float share) => (byte)MathF.Round(Maths.Clamp01(share) * 255);
}
