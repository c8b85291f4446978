using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>How high the heap is in every corner of the board: stands in for shadows where a depth map is too dear.</summary>
sealed unsafe class HeapHeights
{
    const int COLUMNS = 16;
    const int ROWS = 28;
    const float TOP_OF_TOY = 0.3f;
    static readonly Vector2 s_middle = new(0, 1);
    static readonly Vector2 s_size = new(8, 14);

    float[] m_heights = new float[COLUMNS * ROWS];
    float[] m_blurred = new float[COLUMNS * ROWS];
    uint m_texture;

    public void Build(ReadOnlySpan<Seen> things)
    {
        Array.Clear(m_heights);
        foreach (ref readonly var thing in things)
        {
            if (!thing.renderer.isSolid)
                continue;
            var place = thing.matrix.Translation;
            var cell = ToCell(place);
            var (column, row) = ((int)MathF.Floor(cell.X + 0.5f), (int)MathF.Floor(cell.Y + 0.5f));
            if (column < 0 || column >= COLUMNS || row < 0 || row >= ROWS)
                continue;
            ref var height = ref m_heights[row * COLUMNS + column];
            height = MathF.Max(height, place.Y + TOP_OF_TOY);
        }
        Blur();
        Blur();
    }

    public float Get(Vector3 place)
    {
        var cell = Vector2.Clamp(ToCell(place), Vector2.Zero, new(COLUMNS - 1.01f, ROWS - 1.01f));
        var (column, row) = ((int)cell.X, (int)cell.Y);
        var (x, y) = (cell.X - column, cell.Y - row);
        var at = row * COLUMNS + column;
        return (m_heights[at] * (1 - x) + m_heights[at + 1] * x) * (1 - y) + (m_heights[at + COLUMNS] * (1 - x) + m_heights[at + COLUMNS + 1] * x) * y;
    }

    /// <summary>Gives a shader the same map as a picture.</summary>
    public void Apply(GpuShader shader)
    {
        shader.SetTexture("uHeap", 1, m_texture);
        shader.Set("uHeapArea", new Vector4(s_middle, 1 / s_size.X, 1 / s_size.Y));
    }

    public void Upload()
    {
        fixed (float* data = m_heights)
        {
            if (m_texture != 0)
            {
                Rlgl.UpdateTexture(m_texture, 0, 0, COLUMNS, ROWS, PixelFormat.UncompressedR32, data);
                return;
            }
            m_texture = Rlgl.LoadTexture(data, COLUMNS, ROWS, PixelFormat.UncompressedR32, 1);
        }
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    static Vector2 ToCell(Vector3 place) => ((new Vector2(place.X, place.Z) - s_middle) / s_size + new Vector2(0.5f)) * new Vector2(COLUMNS, ROWS) - new Vector2(0.5f);

    void Blur()
    {
        for (var row = 0; row < ROWS; row++)
        {
            for (var column = 0; column < COLUMNS; column++)
            {
                var sum = m_heights[row * COLUMNS + column];
                var weight = 1f;
                for (var y = Math.Max(0, row - 1); y <= Math.Min(ROWS - 1, row + 1); y++)
                {
                    for (var x = Math.Max(0, column - 1); x <= Math.Min(COLUMNS - 1, column + 1); x++)
                    {
                        sum += m_heights[y * COLUMNS + x];
                        weight++;
                    }
                }
                m_blurred[row * COLUMNS + column] = sum / weight;
            }
        }
        (m_heights, m_blurred) = (m_blurred, m_heights);
    }
}
