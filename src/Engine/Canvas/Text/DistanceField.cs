using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tumblebox.Engine;

/// <summary>
/// How far each point is from the edge of a letter: from that one small picture it can be drawn at any size, with an
/// outline. 0.5 is the edge, more is inside.
/// </summary>
/// <remarks>The first picture waits for a hundred letters: no time to find out by running that the loops here are worth optimising.</remarks>
static class DistanceField
{
    /// <summary>Font size of the atlas.</summary>
    internal const int SIZE = 48;

    /// <summary>Texels from the edge to where the field ends.</summary>
    internal const int REACH = 9;

    /// <summary>Empty texels around the shape.</summary>
    internal const int MARGIN = REACH + 1;

    /// <summary>How round the letters' corners are, as a share of the font size. Less than half of the thinnest stroke, or letters would break.</summary>
    const float ROUNDNESS = 0.045f;

    /// <summary>What is thinner all the same loses this share of the roundness from its sides, and stays.</summary>
    const float THINNING = 0.3f;

    const int FINENESS = Fonts.RASTER_SIZE / SIZE;
    const float FAR = 1e9f;

    /// <summary>Width and height of a shape's field, its margin included.</summary>
    internal static (int width, int height) Measure(Vector2 size) =>
        ((int)MathF.Ceiling(size.X * SIZE) + 2 * MARGIN, (int)MathF.Ceiling(size.Y * SIZE) + 2 * MARGIN);

    /// <summary>From a picture in shades of grey, from the top row, at three times the atlas's size.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static byte[] FromPicture(ReadOnlySpan<byte> picture, int pictureWidth, int pictureHeight, int width, int height)
    {
        var (fineWidth, fineHeight) = (width * FINENESS, height * FINENESS);
        var outside = new float[fineWidth * fineHeight];
        var inside = new float[outside.Length];
        outside.AsSpan().Fill(FAR);
        // The shape stands on the lower margin, wherever rounding left the upper one.
        var first = (fineHeight - MARGIN * FINENESS - pictureHeight) * fineWidth + MARGIN * FINENESS;
        for (var i = 0; i < picture.Length; i++)
        {
            if (picture[i] == 0)
                continue;
            // A pixel that is partly covered tells where in it the edge is.
            var past = picture[i] / 255f - 0.5f;
            var at = first + i / pictureWidth * fineWidth + i % pictureWidth;
            outside[at] = past < 0 ? past * past : 0;
            inside[at] = picture[i] == 255 ? FAR : past > 0 ? past * past : 0;
        }
        Transform(outside, fineWidth, fineHeight);
        Transform(inside, fineWidth, fineHeight);
        var depths = Round(outside, inside, fineWidth, fineHeight);
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                float sum = 0;
                for (var fy = 0; fy < FINENESS; fy++)
                {
                    for (var fx = 0; fx < FINENESS; fx++)
                    {
                        sum += depths[(y * FINENESS + fy) * fineWidth + x * FINENESS + fx];
                    }
                }
                // Rows of the atlas count upwards.
                field[(height - 1 - y) * width + x] = ToByte(sum / (FINENESS * FINENESS * FINENESS));
            }
        }
        return field;
    }

    /// <param name="distance">In texels, positive inside.</param>
    internal static byte ToByte(float distance) => (byte)Math.Clamp(127.5f + distance / REACH * 127.5f, 0, 255);

    /// <summary>Answers how deep each pixel lies in the shape once a round brush has gone wherever it fits inside: that leaves no sharp corner.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float[] Round(float[] outside, float[] inside, int width, int height)
    {
        const float RADIUS = ROUNDNESS * Fonts.RASTER_SIZE;
        var depths = new float[outside.Length];
        for (var i = 0; i < depths.Length; i++)
        {
            depths[i] = MathF.Sqrt(inside[i]) - MathF.Sqrt(outside[i]);
            // The brush's middle keeps its radius away from the edge.
            var past = depths[i] - RADIUS;
            outside[i] = past < -0.5f ? FAR : past < 0 ? past * past : 0;
            inside[i] = past > 0.5f ? FAR : past > 0 ? past * past : 0;
        }
        Transform(outside, width, height);
        Transform(inside, width, height);
        for (var i = 0; i < depths.Length; i++)
            depths[i] = MathF.Max(MathF.Sqrt(inside[i]) - MathF.Sqrt(outside[i]) + RADIUS, depths[i] - RADIUS * THINNING);
        return depths;
    }

    /// <summary>Squared distances to the nearest zero, exact: rows after columns, each as the lower edge of its parabolas.</summary>
    static void Transform(float[] field, int width, int height)
    {
        var longest = Math.Max(width, height);
        var (line, centers, bounds) = (new float[longest], new int[longest], new float[longest + 1]);
        for (var x = 0; x < width; x++)
            TransformLine(field, x, width, height, line, centers, bounds);
        for (var y = 0; y < height; y++)
            TransformLine(field, y * width, 1, width, line, centers, bounds);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void TransformLine(float[] field, int start, int step, int count, float[] line, int[] centers, float[] bounds)
    {
        for (var i = 0; i < count; i++)
            line[i] = field[start + i * step];
        var last = 0;
        centers[0] = 0;
        bounds[0] = float.NegativeInfinity;
        bounds[1] = float.PositiveInfinity;
        for (var i = 1; i < count; i++)
        {
            var cross = Cross(line, i, centers[last]);
            while (cross <= bounds[last])
                cross = Cross(line, i, centers[--last]);
            centers[++last] = i;
            bounds[last] = cross;
            bounds[last + 1] = float.PositiveInfinity;
        }
        last = 0;
        for (var i = 0; i < count; i++)
        {
            while (bounds[last + 1] < i)
                last++;
            var way = i - centers[last];
            field[start + i * step] = way * way + line[centers[last]];
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        static float Cross(float[] line, int i, int center) =>
            (line[i] + (float)i * i - (line[center] + (float)center * center)) / (2 * (i - center));
    }
}
