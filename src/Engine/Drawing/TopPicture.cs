using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// What is drawn above the rest of the world, such as the toy in the player's hand. Few and always moving, so it has a layer of
/// its own and the heap below can be kept.
/// </summary>
sealed class TopPicture : IDisposable
{
    readonly GpuTarget m_target;
    readonly Batches m_batches = new();
    readonly Sun m_sun;
    readonly Action<GpuShader> m_prepare;
    Matrix4x4 m_view;
    Vector3 m_eye;
    Rect m_part;

    public TopPicture(int width, int height)
    {
        m_target = new(width, height, hasDepth: true, isSmooth: true);
        // Nothing stands between these things and the sun.
        m_sun = new(8);
        m_sun.Draw(m_batches, 0, 0);
        m_sun.Blur();
        m_prepare = Prepare;
    }

    public void Draw(Matrix4x4 view, Vector3 eye, ReadOnlySpan<Seen> things)
    {
        (m_view, m_eye) = (view, eye);
        // Only the part that they cover: wiping and smoothing the whole screen costs more than the toy.
        m_part = Cover(things);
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
        GpuState.Lay(m_target.texture, new(m_part.position / size, m_part.width / size.X, m_part.height / size.Y), 1);
        Rlgl.Viewport((int)viewport.x, (int)viewport.y, (int)viewport.width, (int)viewport.height);
    }

    public void Dispose()
    {
        m_target.Dispose();
        m_sun.Dispose();
    }

    void Prepare(GpuShader shader)
    {
        shader.Set("uView", m_view);
        shader.Set("uEye", m_eye);
        Sun.ApplyDirection(shader);
        m_sun.Apply(shader);
    }

    /// <summary>The pixels that things can touch.</summary>
    Rect Cover(ReadOnlySpan<Seen> things)
    {
        var size = new Vector2(m_target.width, m_target.height);
        var (min, max) = (size, Vector2.Zero);
        foreach (ref readonly var thing in things)
        {
            var box = thing.renderer.bounds;
            box.Expand(Batches.OUTLINE_WIDTH * 4);
            for (var corner = 0; corner < 8; corner++)
            {
                var side = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
                var point = Vector4.Transform(new Vector4(box.center + box.size * side, 1), m_view);
                if (point.W <= 0)
                    return new(0, 0, size.X, size.Y);
                var pixel = (new Vector2(point.X, point.Y) / point.W + Vector2.One) / 2 * size;
                (min, max) = (Vector2.Min(min, pixel), Vector2.Max(max, pixel));
            }
        }
        min = Vector2.Max(Vector2.Zero, new(MathF.Floor(min.X), MathF.Floor(min.Y)));
        max = Vector2.Min(size, new(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)));
        return Rect.FromCorners(min, max);
    }
}
