using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Quads on their way to the graphics card. They are written in any order; the indices put them into the order of drawing.</summary>
sealed unsafe class QuadStream<T> where T : unmanaged
{
    const int FLOAT = 0x1406;
    const int BYTE = 0x1401;

    public enum Attribute
    {
        FLOAT_2,
        FLOAT_4,
        COLOR,
    }

    readonly T[] m_vertices;
    readonly ushort[] m_indices;
    readonly uint m_array;
    readonly uint m_vertexBuffer;
    readonly uint m_indexBuffer;
    int m_indexCount;

    /// <param name="capacity">In quads; 16384 at the most.</param>
    /// <param name="attributes">How a vertex is laid out.</param>
    public QuadStream(int capacity, params ReadOnlySpan<Attribute> attributes)
    {
        this.capacity = capacity;
        m_vertices = new T[capacity * 4];
        m_indices = new ushort[capacity * 6];
        m_array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(m_array);
        m_vertexBuffer = Rlgl.LoadVertexBuffer(null, m_vertices.Length * sizeof(T), true);
        m_indexBuffer = Rlgl.LoadVertexBufferElement(null, m_indices.Length * sizeof(ushort), true);
        var offset = 0;
        for (var i = 0; i < attributes.Length; i++)
        {
            var (count, type, bytes) = attributes[i] switch
            {
                Attribute.FLOAT_2 => (2, FLOAT, 8),
                Attribute.FLOAT_4 => (4, FLOAT, 16),
                _ => (4, BYTE, 4),
            };
            Rlgl.SetVertexAttribute((uint)i, count, type, type == BYTE, sizeof(T), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += bytes;
        }
        Rlgl.DisableVertexArray();
    }

    public int capacity { get; }
    public int quadCount { get; private set; }

    public Span<T> Add(int quads)
    {
        var first = quadCount;
        quadCount += quads;
        return m_vertices.AsSpan(first * 4, quads * 4);
    }

    public ReadOnlySpan<T> Get(int first, int quads) => m_vertices.AsSpan(first * 4, quads * 4);

    /// <summary>These quads are drawn next.</summary>
    public void Order(int first, int count)
    {
        fixed (ushort* start = &m_indices[m_indexCount])
        {
            var at = start;
            for (var corner = first * 4; corner < (first + count) * 4; corner += 4)
            {
                *at++ = (ushort)corner;
                *at++ = (ushort)(corner + 1);
                *at++ = (ushort)(corner + 2);
                *at++ = (ushort)corner;
                *at++ = (ushort)(corner + 2);
                *at++ = (ushort)(corner + 3);
            }
        }
        m_indexCount += count * 6;
    }

    public void Upload()
    {
        if (quadCount == 0)
            return;
        Rlgl.EnableVertexArray(m_array);
        fixed (T* vertices = m_vertices)
            Rlgl.UpdateVertexBuffer(m_vertexBuffer, vertices, quadCount * 4 * Unsafe.SizeOf<T>(), 0);
        fixed (ushort* indices = m_indices)
            Rlgl.UpdateVertexBufferElements(m_indexBuffer, indices, m_indexCount * sizeof(ushort), 0);
    }

    public void Draw(int firstQuad, int count)
    {
        Rlgl.EnableVertexArray(m_array);
        Rlgl.DrawVertexArrayElements(firstQuad * 6, count * 6, null);
    }

    public void Clear() => quadCount = m_indexCount = 0;
}
