using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// Things by themselves, on nothing, in full light: the toy in the player's hand, above a heap that can be kept below it, or a
/// portrait.
/// </summary>
sealed class LoosePicture : IDisposable
{
    readonly SmoothFrame m_smooth;
    readonly GpuTarget m_target;
    readonly Batches m_batches = new();
    readonly Sun m_sun;
    readonly Action<GpuShader> m_prepare;
    Matrix4x4 m_view;
    Vector3 m_eye;
    Rect m_part;

    public LoosePicture(int width, int height)
    {
        m_smooth = new(width, height);
        m_target = new(width, height, hasDepth: true, smooth: m_smooth);
        // Nothing stands between these things and the sun.
        m_sun = new(8);
        m_sun.Draw(m_batches, 0, 0);
        for (var pass = 0; pass < Sun.blurs; pass++)
            m_sun.Blur(pass);
        m_prepare = Prepare;
    }

    public uint texture => m_target.texture;

    /// <param name="part">In pixels, what they can touch: wiping and smoothing a whole screen costs more than a toy.</param>
    public void Draw(Matrix4x4 view, Vector3 eye, ReadOnlySpan<Seen> things, Rect part)
    {
        (m_view, m_eye, m_part) = (view, eye, part.Intersect(new(0, 0, m_target.width, m_target.height)));
        if (m_part.width <= 0 || m_part.height <= 0)
            return;
        m_batches.Build(things, eye, detail: 0, heap: null);
        m_target.Begin();
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)m_part.x, (int)m_part.y, (int)m_part.width, (int)m_part.height);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        m_batches.Draw(0, int.MaxValue, Quality.HIGH, m_prepare);
        Rlgl.DisableScissorTest();
        m_target.End(m_part);
    }

    /// <param name="viewport">Where the whole picture lies on the window.</param>
    public void Lay(Rect viewport)
    {
        if (m_part.width <= 0 || m_part.height <= 0)
            return;
        var size = new Vector2(m_target.width, m_target.height);
        Rlgl.Viewport((int)(viewport.x + m_part.x), (int)(viewport.y + m_part.y), (int)m_part.width, (int)m_part.height);
        GpuState.Lay(m_target.texture, Rect.FromCorners(m_part.position / size, new Vector2(m_part.xMax, m_part.yMax) / size), Vector4.One);
        Rlgl.Viewport((int)viewport.x, (int)viewport.y, (int)viewport.width, (int)viewport.height);
    }

    public void Dispose()
    {
        m_target.Dispose();
        m_smooth.Dispose();
        m_sun.Dispose();
    }

    void Prepare(GpuShader shader)
    {
        shader.Set("uView", m_view);
        shader.Set("uEye", m_eye);
        Sun.ApplyDirection(shader);
        m_sun.Apply(shader);
    }
}
