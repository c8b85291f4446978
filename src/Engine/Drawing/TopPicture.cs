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

    public TopPicture(int width, int height)
    {
        m_target = new(width, height, hasDepth: true, isSmooth: true);
        // Nothing stands between these things and the sun.
        m_sun = new(8);
        m_sun.Draw(m_batches, 0, 0);
        m_sun.Blur();
        m_prepare = Prepare;
    }

    public uint texture => m_target.texture;

    public void Draw(Camera camera, ReadOnlySpan<Seen> things) => Draw(camera.projection, camera.transform.position, things);

    public void Draw(Matrix4x4 view, Vector3 eye, ReadOnlySpan<Seen> things)
    {
        (m_view, m_eye) = (view, eye);
        m_batches.Build(things, eye, detail: 0, heap: null);
        m_target.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        m_batches.Draw(0, int.MaxValue, Quality.HIGH, m_prepare);
        m_target.End();
    }

    public void Lay() => GpuState.Lay(m_target.texture);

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
}
