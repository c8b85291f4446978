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
    static readonly Vector3 s_direction = Vector3.Normalize(new(-0.45f, 1, 0.38f));
    static readonly Vector3 s_middle = new(0, 0, 1);

    readonly GpuTarget m_depth;
    readonly GpuTarget[] m_shadow = new GpuTarget[2];
    readonly GpuTarget[] m_wide = new GpuTarget[2];

    /// <param name="width">Of the map, in pixels; its height is half as much again.</param>
    public Sun(int width)
    {
        m_depth = new(width, width * 3 / 2, PixelFormat.UncompressedR32, hasDepth: true);
        for (var i = 0; i < 2; i++)
        {
            m_shadow[i] = new(width, width * 3 / 2, PixelFormat.UncompressedR32);
            m_wide[i] = new(96, 144, PixelFormat.UncompressedR32);
        }
        var lens = Matrix4x4.CreateOrthographicOffCenter(-6.6f, 6.6f, -9.9f, 9.9f, DISTANCE - 12, DISTANCE - 12 + DEPTH);
        view = Camera.Project(s_middle + s_direction * DISTANCE, Maths.LookRotation(-s_direction, Vector3.UnitZ), lens);
    }

    public Matrix4x4 view { get; }

    /// <summary>Draws the next part of the map; answers the batch to go on with.</summary>
    public int Draw(Batches things, int from, int budget)
    {
        m_depth.Begin();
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
        SetScissor(m_depth, part);
        Rlgl.EnableScissorTest();
        Draw(things, 0, int.MaxValue);
        Blur(part);
        Rlgl.DisableScissorTest();
    }

    public void Blur() => Blur(new(0, 0, 1, 1));

    void Blur(Rect part)
    {
        Rlgl.DisableDepthTest();
        var shader = Shaders.Get("Passes/Blur");
        shader.Use();
        BlurInto(m_shadow[0], m_depth, 1.2f, 0, SHARPNESS);
        BlurInto(m_shadow[1], m_shadow[0], 0, 1.2f);
        BlurInto(m_shadow[0], m_shadow[1], 2.2f, 0);
        BlurInto(m_shadow[1], m_shadow[0], 0, 2.2f);
        BlurInto(m_wide[0], m_depth, 3.5f, 0);
        BlurInto(m_wide[1], m_wide[0], 0, 1);
        BlurInto(m_wide[0], m_wide[1], 2, 0);
        BlurInto(m_wide[1], m_wide[0], 0, 2);
        BlurInto(m_wide[0], m_wide[1], 1.5f, 0);
        BlurInto(m_wide[1], m_wide[0], 0, 1.5f);
        Rlgl.EnableDepthTest();

        void BlurInto(GpuTarget into, GpuTarget from, float x, float y, float sharpness = 0)
        {
            into.Begin();
            SetScissor(into, part);
            shader.SetTexture("uTexture", 0, from.texture);
            shader.Set("uStep", new Vector2(x / from.width, y / from.height));
            shader.Set("uSharpness", sharpness);
            GpuState.FillScreen();
        }
    }

    /// <summary>With a margin of a few pixels, as far as the blur reaches.</summary>
    static void SetScissor(GpuTarget target, Rect part)
    {
        const int MARGIN = 4;
        var (x, y) = ((int)(part.x * target.width) - MARGIN, (int)(part.y * target.height) - MARGIN);
        Rlgl.Scissor(x, y, (int)(part.width * target.width) + MARGIN * 2, (int)(part.height * target.height) + MARGIN * 2);
    }

    public void Apply(GpuShader shader)
    {
        shader.Set("uSunView", view);
        shader.Set("uDepthRange", DEPTH);
        shader.SetTexture("uShadow", 1, m_shadow[1].texture);
        shader.SetTexture("uDepth", 2, m_wide[1].texture);
    }

    public static void ApplyDirection(GpuShader shader) => shader.Set("uSun", s_direction);

    public void Dispose()
    {
        m_depth.Dispose();
        foreach (var target in m_shadow)
            target.Dispose();
        foreach (var target in m_wide)
            target.Dispose();
    }
}
