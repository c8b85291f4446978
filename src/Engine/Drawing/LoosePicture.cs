using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// Things by themselves, on nothing, in full light: the toy in the player's hand, above a heap that can be kept below it, or a
/// portrait.
/// </summary>
sealed class LoosePicture : IDisposable
{
    readonly Batches m_batches = new();
    readonly Sun m_sun;
    readonly Action<GpuShader> m_prepare;
    SmoothFrame? m_smooth;
    GpuTarget? m_target;
    Matrix4x4 m_view;
    Vector3 m_eye;
    Vector2 m_size;
    Rect m_part;

    public LoosePicture()
    {
        // Nothing stands between these things and the sun.
        m_sun = new(8);
        m_sun.Draw(m_batches, 0, 0);
        for (var pass = 0; pass < Sun.blurs; pass++)
            m_sun.Blur(pass);
        m_prepare = Prepare;
    }

    /// <param name="size">Of all that the view shows, in pixels.</param>
    /// <param name="part">What they can touch of it: the rest isn't even kept.</param>
    public void Draw(Matrix4x4 view, Vector3 eye, ReadOnlySpan<Seen> things, Vector2 size, Rect part)
    {
        (m_view, m_eye, m_size, m_part) = (view, eye, size, part.Intersect(new(0, 0, size.X, size.Y)));
        if (m_part.width <= 0 || m_part.height <= 0)
            return;
        Fit();
        m_batches.Build(things, eye, detail: 0, heap: null);
        m_target!.Begin();
        Rlgl.Viewport(-(int)m_part.x, -(int)m_part.y, (int)size.X, (int)size.Y);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(0, 0, (int)m_part.width, (int)m_part.height);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        m_batches.Draw(0, int.MaxValue, Quality.HIGH, m_prepare);
        Rlgl.DisableScissorTest();
        m_target.End(new(0, 0, m_part.width, m_part.height));
    }

    /// <param name="viewport">Where all that the view shows lies on the window.</param>
    public void Lay(Rect viewport)
    {
        if (m_part.width <= 0 || m_part.height <= 0)
            return;
        var scale = viewport.size / m_size;
        var (place, size) = (viewport.position + m_part.position * scale, m_part.size * scale);
        GpuState.SetViewport(new(place.X, place.Y, size.X, size.Y));
        GpuState.Lay(m_target!.texture, new(0, 0, m_part.width / m_target.width, m_part.height / m_target.height), Vector4.One);
        GpuState.SetViewport(viewport);
    }

    public void Dispose()
    {
        m_target?.Dispose();
        m_smooth?.Dispose();
        m_sun.Dispose();
        m_batches.Dispose();
    }

    /// <summary>Most often it is one toy, and a little room is made in no time. Once there were more, all of it is kept.</summary>
    void Fit()
    {
        var little = MathF.Ceiling(MathF.Min(m_size.X, m_size.Y) / 2);
        var (width, height) = m_part.width <= little && m_part.height <= little ? (little, little) : (m_size.X, m_size.Y);
        if (m_target != null && m_target.width >= width && m_target.height >= height)
            return;
        m_target?.Dispose();
        m_smooth?.Dispose();
        m_smooth = new((int)width, (int)height);
        m_target = new((int)width, (int)height, hasDepth: true, smooth: m_smooth);
    }

    void Prepare(GpuShader shader)
    {
        shader.Set("uView", m_view);
        shader.Set("uEye", m_eye);
        Sun.ApplyDirection(shader);
        m_sun.Apply(shader);
    }
}
