using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A mesh on the graphics card. It draws any run of the frame's instances.</summary>
sealed unsafe class GpuMesh
{
    const int SIGNED_BYTE = 0x1400;
    const int INSTANCE_START = 3;

    static uint m_array;

    readonly GpuBin m_bin = GpuBin.current;
    readonly uint m_vertices;
    readonly uint m_indices;
    readonly int m_count;

    public GpuMesh(MeshData mesh)
    {
        m_count = mesh.indices.Length;
        Rlgl.EnableVertexArray(array);
        fixed (MeshVertex* data = mesh.vertices)
            m_vertices = Rlgl.LoadVertexBuffer(data, mesh.vertices.Length * sizeof(MeshVertex), false);
        fixed (ushort* data = mesh.indices)
            m_indices = Rlgl.LoadVertexBufferElement(data, mesh.indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    /// <summary>
    /// Shared by all. Where no graphics card helps, the driver compiles each shader once more for arrays that have changed a few times. If each mesh had its
    /// own, a level's first picture would wait for that, whatever was warmed up before.
    /// </summary>
    static uint array => m_array != 0 ? m_array : m_array = Rlgl.LoadVertexArray();

    ~GpuMesh() => m_bin.ThrowMesh(m_vertices, m_indices);

    /// <summary>Draws the mesh once for each instance, in one call.</summary>
    public void Draw(uint instances, int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBufferElement(m_indices);
        Rlgl.EnableVertexBuffer(m_vertices);
        Describe(0, 3, Rlgl.FLOAT, false, sizeof(MeshVertex), 0);
        Describe(1, 4, SIGNED_BYTE, true, sizeof(MeshVertex), 12);
        Describe(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(MeshVertex), 16);
        Rlgl.EnableVertexBuffer(instances);
        for (var i = 0; i < Instance.ROWS; i++)
        {
            var slot = (uint)(INSTANCE_START + i);
            Describe(slot, 4, Rlgl.FLOAT, false, sizeof(Instance), first * sizeof(Instance) + i * 16);
            Rlgl.SetVertexAttributeDivisor(slot, 1);
        }
        Rlgl.DrawVertexArrayElementsInstanced(0, m_count, null, count);
    }

    static void Describe(uint slot, int components, int type, bool isNormalized, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(slot, components, type, isNormalized, stride, offset);
        Rlgl.EnableVertexAttribute(slot);
    }
}
