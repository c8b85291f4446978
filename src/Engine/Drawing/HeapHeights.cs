/*
 * Keeps a coarse grid of heap heights over the board and derives from it a finer picture of sun
 * and sky light on the floor. Build fills and smooths m_heights, which Get reads between cells.
 * LightFloor starts from those heights, lets Shade darken the sun for each solid thing and uploads
 * the result, so Build has to run before it. Apply hands the texture to a shader and needs
 * LightFloor to have run.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// How high the heap is in every corner of the board, and how much light it leaves to the floor: stands in for shadows where a
/// depth map is too dear.
/// </summary>
sealed unsafe class HeapHeights : IDisposable
{
    /// <summary>What reaches a place on the floor, 255 being all of it.</summary>
    record struct Light(byte sun, byte sky);

    /// <summary>
    /// Columns run along X and rows along Z. With SIZE at 8 by 17.5 a cell measures 0.5 units both
    /// ways, and one of the floor's 0.125.
    /// </summary>
    const int COLUMNS = 16;
    const int ROWS = 35;
    const float TOP_OF_TOY = 0.3f;

    /// <summary>Places on the floor to one of the heap's.</summary>
    const int FINENESS = 4;
    const int FLOOR_COLUMNS = COLUMNS * FINENESS;
    const int FLOOR_ROWS = ROWS * FINENESS;

    const float SHADOW_SIZE = 1.25f;
    const float SHADOW_DEPTH = 0.75f;
    const float SKY_LOSS = 1.2f;
    static readonly Vector2 MIDDLE = new(0, 1);

    /// <summary>All that the tallest screen shows: shadows at its edge would run on as stripes.</summary>
    static readonly Vector2 SIZE = new(8, 17.5f);

    float[] m_heights = new float[COLUMNS * ROWS];
    float[] m_blurred = new float[COLUMNS * ROWS];
    readonly Light[] m_floor = new Light[FLOOR_COLUMNS * FLOOR_ROWS];
    /// <summary>
    /// 0 until the first LightFloor, which tells by it whether to create the texture or update it.
    /// </summary>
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
            // Whole numbers are cell centres, so this rounds to the nearest one. A bare cast would
            // turn -0.7 + 0.5 into 0 and let in a thing from outside; Floor makes it -1, which is
            // dropped.
            var (column, row) = ((int)MathF.Floor(cell.X + 0.5f), (int)MathF.Floor(cell.Y + 0.5f));
            if (column < 0 || column >= COLUMNS || row < 0 || row >= ROWS)
                continue;
            ref var height = ref m_heights[row * COLUMNS + column];
            height = MathF.Max(height, place.Y + TOP_OF_TOY);
        }
        Blur();
        Blur();
    }

    public float Get(Vector3 place) => Get(ToCell(place));

    float Get(Vector2 cell)
    {
        // Stops short of the last cell because the sum below also reads the next column and row:
        // 14.99 uses columns 14 and 15. Places off the board get the value at its edge.
        cell = Vector2.Clamp(cell, Vector2.Zero, new(COLUMNS - 1.01f, ROWS - 1.01f));
        var (column, row) = ((int)cell.X, (int)cell.Y);
        var (x, y) = (cell.X - column, cell.Y - row);
        var at = row * COLUMNS + column;
        return (m_heights[at] * (1 - x) + m_heights[at + 1] * x) * (1 - y) + (m_heights[at + COLUMNS] * (1 - x) + m_heights[at + COLUMNS + 1] * x) * y;
    }

    /// <summary>Gives a shader the light on the floor.</summary>
    public void Apply(GpuShader shader)
    {
        shader.SetTexture("uFloor", 1, m_texture);
        shader.Set("uFloorArea", new Vector4(MIDDLE, 1 / SIZE.X, 1 / SIZE.Y));
    }

    /// <summary>Throws a soft spot on the floor for each toy.</summary>
    public void LightFloor(ReadOnlySpan<Seen> things)
    {
        SpreadSky();
        foreach (ref readonly var thing in things)
        {
            if (thing.renderer.isSolid)
                Shade(thing);
        }
        fixed (Light* data = m_floor)
        {
            if (m_texture != 0)
            {
                Rlgl.UpdateTexture(m_texture, 0, 0, FLOOR_COLUMNS, FLOOR_ROWS, PixelFormat.UncompressedGrayAlpha, data);
                return;
            }
            m_texture = Rlgl.LoadTexture(data, FLOOR_COLUMNS, FLOOR_ROWS, PixelFormat.UncompressedGrayAlpha, 1);
        }
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(m_texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    // The first heap falls before the runtime has found out that these loops matter.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void SpreadSky()
    {
        for (var row = 0; row < FLOOR_ROWS; row++)
        {
            for (var column = 0; column < FLOOR_COLUMNS; column++)
            {
                // From floor cell to heap cell, centre to centre: column 2 lies at 2.5 / 4 - 0.5 =
                // 0.125.
                var height = Get(new Vector2((column + 0.5f) / FINENESS, (row + 0.5f) / FINENESS) - new Vector2(0.5f));
                // The sun starts whole, for Shade to cut down. The sky fades with height: 0 leaves
                // 255, 1 leaves 76.
                m_floor[row * FLOOR_COLUMNS + column] = new(255, (byte)(255 * MathF.Exp(-SKY_LOSS * height)));
            }
        }
    }

    /// <summary>
    /// Darkens the sun within the oval that the box's three half axes span in X and Z. Their
    /// products form a 2 by 2 matrix, whose inverse, scaled to floor cells, gives a, b and c. With
    /// half axes of 0.5 and no turn, xx and zz are 0.25, a and c are 0.0625, and the edge lies 4
    /// cells out.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Shade(in Seen thing)
    {
        // The toy's box as it looks from the sun, as an oval.
        var (half, m) = (thing.renderer.localBounds.extents * SHADOW_SIZE, thing.matrix);
        var (x, y, z) = (new Vector2(m.M11, m.M13) * half.X, new Vector2(m.M21, m.M23) * half.Y, new Vector2(m.M31, m.M33) * half.Z);
        var (xx, xz, zz) = (x.X * x.X + y.X * y.X + z.X * z.X, x.X * x.Y + y.X * y.Y + z.X * z.Y, x.Y * x.Y + y.Y * y.Y + z.Y * z.Y);
        var area = xx * zz - xz * xz;
        // A box without width in X and Z has no oval, and area is a divisor below.
        if (area < 1e-6f)
            return;
        var place = Vector3.Transform(thing.renderer.localBounds.center, m);
        // Follows the sun's ray through the box's centre to height 0, then converts to floor
        // cells.
        var middle = (ToCell(place - Sun.direction * (place.Y / Sun.direction.Y)) + new Vector2(0.5f)) * FINENESS - new Vector2(0.5f);
        var cell = SIZE / new Vector2(FLOOR_COLUMNS, FLOOR_ROWS);
        var reach = new Vector2(MathF.Sqrt(xx), MathF.Sqrt(zz)) / cell;
        var (a, b, c) = (zz / area * cell.X * cell.X, -2 * xz / area * cell.X * cell.Y, xx / area * cell.Y * cell.Y);
        var (left, right) = (Math.Max(0, (int)(middle.X - reach.X) + 1), Math.Min(FLOOR_COLUMNS - 1, (int)(middle.X + reach.X)));
        var (first, last) = (Math.Max(0, (int)(middle.Y - reach.Y) + 1), Math.Min(FLOOR_ROWS - 1, (int)(middle.Y + reach.Y)));
        for (var row = first; row <= last; row++)
        {
            var dz = row - middle.Y;
            for (var column = left; column <= right; column++)
            {
                var dx = column - middle.X;
                var inside = 1 - (a * dx * dx + b * dx * dz + c * dz * dz);
                if (inside <= 0)
                    continue;
                ref var light = ref m_floor[row * FLOOR_COLUMNS + column];
                // The shade is full where inside is 0.5 or more and fades to nothing at the edge.
                // Overlapping spots multiply: one toy leaves 63 of 255, a second one 15.
                light.sun = (byte)(light.sun * (1 - MathF.Min(inside * 2, 1) * SHADOW_DEPTH));
            }
        }
    }

    /// <summary>
    /// OpenGL ignores the deletion of texture 0, so LightFloor need not have run.
    /// </summary>
    public void Dispose() => Rlgl.UnloadTexture(m_texture);

    static Vector2 ToCell(Vector3 place) => ((new Vector2(place.X, place.Z) - MIDDLE) / SIZE + new Vector2(0.5f)) * new Vector2(COLUMNS, ROWS) - new Vector2(0.5f);

    /// <summary>
    /// Reads one array and writes the other, so that no cell sees neighbours already blurred; the
    /// swap then makes the result current.
    /// </summary>
    void Blur()
    {
        for (var row = 0; row < ROWS; row++)
        {
            for (var column = 0; column < COLUMNS; column++)
            {
                // The cell counts twice, here and in the loop: away from the edges a lone 1
                // becomes 2 / 10 and its neighbours 1 / 10. Dividing by the weight actually
                // gathered keeps edge cells from sinking.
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
