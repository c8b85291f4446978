using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A mesh on the graphics card. It draws any run of the frame's instances.</summary>
sealed unsafe class GpuMesh
{
    const int SIGNED_BYTE = 0x1400;
    const int INSTANCE_START = 3;

    readonly GpuBin m_bin = GpuBin.current;
    readonly uint m_array;
    readonly uint m_vertices;
    readonly uint m_indices;
    readonly int m_count;

    public GpuMesh(MeshData mesh)
    {
        m_count = mesh.indices.Length;
        m_array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(m_array);
        fixed (MeshVertex* data = mesh.vertices)
            m_vertices = Rlgl.LoadVertexBuffer(data, mesh.vertices.Length * sizeof(MeshVertex), false);
        Describe(0, 3, Rlgl.FLOAT, false, sizeof(MeshVertex), 0);
        Describe(1, 4, SIGNED_BYTE, true, sizeof(MeshVertex), 12);
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(MeshVertex), 16);
        fixed (ushort* data = mesh.indices)
            m_indices = Rlgl.LoadVertexBufferElement(data, mesh.indices.Length * sizeof(ushort), false);
        for (var i = 0u; i < Instance.ROWS; i++)
            Rlgl.SetVertexAttributeDivisor(INSTANCE_START + i, 1);
        Rlgl.DisableVertexArray();
    }

    ~GpuMesh() => m_bin.ThrowMesh(m_array, m_vertices, m_indices);

    /// <summary>Draws the mesh once for each instance, in one call.</summary>
    public void Draw(uint instances, int first, int count)
    {
        Rlgl.EnableVertexArray(m_array);
        Rlgl.EnableVertexBuffer(instances);
        for (var i = 0; i < Instance.ROWS; i++)
            Describe((uint)(INSTANCE_START + i), 4, Rlgl.FLOAT, false, sizeof(Instance), first * sizeof(Instance) + i * 16);
        Rlgl.DrawVertexArrayElementsInstanced(0, m_count, null, count);
    }

    static void Describe(uint slot, int components, int type, bool isNormalized, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(slot, components, type, isNormalized, stride, offset);
        Rlgl.EnableVertexAttribute(slot);
    }
}
