using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// The board as the sun sees it. One map of depths gives both the soft shadows and, blurred widely, the dark inside the heap.
/// </summary>
sealed class Sun : IDisposable
{
    const float SHARPNESS = 75; // the shaders' own
    const float DISTANCE = 15;
    const float DEPTH = 18;
    public static Vector3 direction { get; } = Vector3.Normalize(new(-0.45f, 1, 0.38f));
    static readonly Vector3 MIDDLE = new(0, 0, 1);

    /// <summary>From one map into another, by so many pixels.</summary>
    readonly record struct BlurStep(int into, int from, float x, float y, float sharpness = 0);

    const int DEPTH_MAP = 0;
    const int SHADOW = 3;
    const int WIDE = 6;

    /// <summary>In pixels: what has changed in a part of the map is blurred so far beyond it.</summary>
    const int MARGIN = 4;

    static readonly BlurStep[] BLURS =
    [
        new(1, DEPTH_MAP, 1.2f, 0, SHARPNESS), new(2, 1, 0, 1.2f), new(1, 2, 2.2f, 0), new(SHADOW, 1, 0, 2.2f),
        new(4, DEPTH_MAP, 3.5f, 0), new(5, 4, 0, 1), new(4, 5, 2, 0), new(5, 4, 0, 2), new(4, 5, 1.5f, 0), new(WIDE, 4, 0, 1.5f),
    ];

    /// <summary>How many steps the blurring takes.</summary>
    public static int blurs => BLURS.Length;

    /// <summary>The depths; then three maps for each blur: two in turn, because one can't be read while it is drawn, and what comes of it.</summary>
    readonly GpuTarget[] m_maps;

    /// <param name="width">Of the map, in pixels; its height is half as much again.</param>
    public Sun(int width)
    {
        var height = width * 3 / 2;
        m_maps =
        [
            new(width, height, PixelFormat.UncompressedR32, hasDepth: true),
            new(width, height, PixelFormat.UncompressedR32), new(width, height, PixelFormat.UncompressedR32), new(width, height, PixelFormat.UncompressedR32),
            new(96, 144, PixelFormat.UncompressedR32), new(96, 144, PixelFormat.UncompressedR32), new(96, 144, PixelFormat.UncompressedR32),
        ];
        var lens = Matrix4x4.CreateOrthographicOffCenter(-6.6f, 6.6f, -9.9f, 9.9f, DISTANCE - 12, DISTANCE - 12 + DEPTH);
        view = Camera.Project(MIDDLE + direction * DISTANCE, Maths.LookRotation(-direction, Vector3.UnitZ), lens);
    }

    public Matrix4x4 view { get; }

    /// <summary>Draws the next part of the map; answers the batch to go on with.</summary>
    public int Draw(Batches things, int from, int budget)
    {
        m_maps[DEPTH_MAP].Begin();
        if (from == 0)
        {
            Rlgl.ClearColor(255, 255, 255, 255);
            Rlgl.ClearScreenBuffers();
        }
        var shader = Shaders.Get("Passes/Depth");
        shader.Use();
        shader.Set("uView", view);
        return things.DrawDepth(from, budget);
    }

    /// <summary>Draws a part of the map anew.</summary>
    public void Patch(Batches things, Rect part)
    {
        SetScissor(m_maps[DEPTH_MAP], part, 0);
        Rlgl.EnableScissorTest();
        Draw(things, 0, int.MaxValue);
        for (var pass = 0; pass < blurs; pass++)
        {
            // A step also reads what lies beyond the edge of what it draws: those before the last draw more.
            var into = BLURS[pass].into;
            SetScissor(m_maps[into], part, into is SHADOW or WIDE ? MARGIN : MARGIN * 4);
            Blur(pass);
        }
        Rlgl.DisableScissorTest();
    }

    /// <summary>The next of <see cref="blurs"/> steps to soft shadows, once the map is drawn.</summary>
    public void Blur(int pass)
    {
        var (into, from, x, y, sharpness) = BLURS[pass];
        var (target, source) = (m_maps[into], m_maps[from]);
        Rlgl.DisableDepthTest();
        target.Begin();
        var shader = Shaders.Get("Passes/Blur");
        shader.Use();
        shader.SetTexture("uTexture", 0, source.texture);
        shader.Set("uStep", new Vector2(x / source.width, y / source.height));
        shader.Set("uSharpness", sharpness);
        GpuState.FillScreen();
        Rlgl.EnableDepthTest();
    }

    /// <param name="margin">In pixels.</param>
    static void SetScissor(GpuTarget target, Rect part, int margin)
    {
        var (x, y) = ((int)(part.x * target.width) - margin, (int)(part.y * target.height) - margin);
        Rlgl.Scissor(x, y, (int)(part.width * target.width) + margin * 2, (int)(part.height * target.height) + margin * 2);
    }

    public void Apply(GpuShader shader)
    {
        shader.Set("uSunView", view);
        shader.Set("uDepthRange", DEPTH);
        shader.SetTexture("uShadow", 1, m_maps[SHADOW].texture);
        shader.SetTexture("uDepth", 2, m_maps[WIDE].texture);
    }

    public static void ApplyDirection(GpuShader shader) => shader.Set("uSun", direction);

    public void Dispose()
    {
        foreach (var map in m_maps)
            map.Dispose();
    }
}
