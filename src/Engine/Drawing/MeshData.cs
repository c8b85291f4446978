using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One corner of a mesh, laid out as the graphics card reads it.</summary>
/// <param name="position">In the model's own units.</param>
/// <param name="normalX">With the other two the normal, in signed bytes.</param>
/// <param name="occlusion">How much open sky the corner sees, 0 to 127.</param>
/// <param name="color">As displayed; its alpha is the gloss, from matt to lacquer.</param>
public readonly record struct MeshVertex(Vector3 position, sbyte normalX, sbyte normalY, sbyte normalZ, sbyte occlusion, Color32 color);

/// <summary>Triangles with shared corners, wound so that the front is the side from which they turn clockwise in the game's left-handed world.</summary>
public sealed record MeshData(MeshVertex[] vertices, ushort[] indices)
{
    GpuMesh? m_gpu;

    internal GpuMesh gpu => m_gpu ??= new(this);
}
