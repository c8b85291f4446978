using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>
/// Pixels as the graphics card takes them: premultiplied, blue first, from the bottom row up, and behind them ever smaller copies for when the picture is
/// drawn small. To make them is work for other threads. They lie outside the game's own memory, which would keep their room long after they are gone.
/// </summary>
sealed unsafe class CardPicture : IDisposable
{
    const uint EVEN_BYTES = 0x00FF00FF;

    uint* m_pixels;

    /// <param name="isTopFirst">As in files.</param>
    /// <param name="isHalf">Without the largest size: nobody would see it.</param>
    public CardPicture(ReadOnlySpan<Color32> pixels, int width, int height, bool isTopFirst = false, bool isHalf = false)
    {
        var first = isHalf && height > 1 ? 1 : 0;
        (this.width, this.height) = (Shrink(width, first), Shrink(height, first));
        sizes = 1 + BitOperations.Log2((uint)Math.Max(width, height)) - first;
        var count = 0;
        for (var size = first; size < sizes + first; size++)
            count += Shrink(width, size) * Shrink(height, size);
        m_pixels = (uint*)NativeMemory.Alloc((nuint)count, sizeof(uint));
        (solidRows, seen) = Premultiply(pixels, width, height, isTopFirst, isHalf: first > 0);
        var last = m_pixels;
        for (var size = first + 1; size < sizes + first; size++)
            last = Halve(last, Shrink(width, size - 1), Shrink(height, size - 1));
    }

    ~CardPicture() => Dispose();

    public int width { get; }
    public int height { get; }

    /// <summary>How many there are, the picture itself among them.</summary>
    public int sizes { get; }

    /// <summary>The rows where nothing shines through, 0 to 1 from the bottom.</summary>
    public (float from, float to) solidRows { get; }

    /// <summary>The part where anything can be seen, 0 to 1 from the lower left corner.</summary>
    public Rect seen { get; }

    public void* data => m_pixels;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        NativeMemory.Free(m_pixels);
        m_pixels = null;
    }

    ((float from, float to) solidRows, Rect seen) Premultiply(ReadOnlySpan<Color32> pixels, int width, int height, bool isTopFirst, bool isHalf)
    {
        // Drawn small, a row mixes with its neighbours.
        const int MIXED = 8;
        var (from, to, first) = (0, 0, 0);
        var (left, bottom, right, top) = (width, height, 0, 0);
        // Two rows at a time, of which one becomes: the whole picture would only be made to be thrown away.
        var pair = isHalf ? (uint*)NativeMemory.Alloc((nuint)width * 2, sizeof(uint)) : null;
        for (var y = 0; y < height; y++)
        {
            var row = new Span<Color32>(isHalf ? pair + y % 2 * width : m_pixels + y * width, width);
            pixels.Slice((isTopFirst ? height - 1 - y : y) * width, width).CopyTo(row);
            var isSolid = true;
            foreach (ref var pixel in row)
            {
                var (r, g, b, a) = pixel;
                isSolid &= a == 255;
                pixel = a == 255 ? new(b, g, r) : a == 0 ? default : new((byte)((b * a + 127) / 255), (byte)((g * a + 127) / 255), (byte)((r * a + 127) / 255), a);
            }
            var colors = MemoryMarshal.Cast<Color32, uint>(row);
            var start = colors.IndexOfAnyExcept(0u);
            if (start >= 0)
                (left, bottom, right, top) = (Math.Min(left, start), Math.Min(bottom, y), Math.Max(right, colors.LastIndexOfAnyExcept(0u) + 1), y + 1);
            if (!isSolid)
                first = y + 1;
            else if (y + 1 - first > to - from)
                (from, to) = (first, y + 1);
            if (isHalf && y % 2 != 0)
                HalveRows(pair, width, width, m_pixels + y / 2 * this.width);
        }
        NativeMemory.Free(pair);
        var solid = ((from == 0 ? 0f : from + MIXED) / height, (to == height ? to : to - MIXED) / (float)height);
        if (right == 0)
            return (solid, default);
        var corner = new Vector2(Math.Max(0, left - MIXED), Math.Max(0, bottom - MIXED));
        var size = new Vector2(width, height);
        return (solid, Rect.FromCorners(corner / size, new Vector2(Math.Min(width, right + MIXED), Math.Min(height, top + MIXED)) / size));
    }

    /// <summary>Halved so many times.</summary>
    static int Shrink(int length, int times) => Math.Max(1, length >> times);

    /// <summary>Writes the next smaller copy behind one: each pixel is the mean of four.</summary>
    /// <returns>Where it lies.</returns>
    static uint* Halve(uint* from, int width, int height)
    {
        var copy = from + width * height;
        for (var y = 0; y < Shrink(height, 1); y++)
            HalveRows(from + y * 2 * width, width, height > 1 ? width : 0, copy + y * Shrink(width, 1));
        return copy;
    }

    /// <param name="up">How far the second row is from the first; 0 when there is none.</param>
    static void HalveRows(uint* from, int width, int up, uint* to)
    {
        var right = width > 1 ? 1 : 0;
        for (var x = 0; x < Shrink(width, 1); x++, from += 2)
        {
            var (a, b, c, d) = (from[0], from[right], from[up], from[up + right]);
            // Two of the four values at a time, each with room for the sum.
            var even = (a & EVEN_BYTES) + (b & EVEN_BYTES) + (c & EVEN_BYTES) + (d & EVEN_BYTES) + 0x00020002;
            var odd = (a >> 8 & EVEN_BYTES) + (b >> 8 & EVEN_BYTES) + (c >> 8 & EVEN_BYTES) + (d >> 8 & EVEN_BYTES) + 0x00020002;
            *to++ = (even >> 2 & EVEN_BYTES) | (odd >> 2 & EVEN_BYTES) << 8;
        }
    }
}
