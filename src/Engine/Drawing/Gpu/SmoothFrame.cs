using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// Where smooth edges are drawn, before a picture takes over what has become of them. It is large: pictures that are never drawn at the same time,
/// or not at the same place, can share one.
/// </summary>
sealed class SmoothFrame : IDisposable
{
    const int SAMPLES = 4;
    readonly uint m_color;
    readonly uint m_depth;

    public SmoothFrame(int width, int height)
    {
        id = Rlgl.LoadFramebuffer();
        isPossible = GpuFunctions.current.AttachSmooth(id, width, height, SAMPLES, out m_color, out m_depth);
    }

    public uint id { get; }

    /// <summary>Some cards only draw rough ones.</summary>
    public bool isPossible { get; }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(id);
        if (isPossible)
            GpuFunctions.current.DeleteBuffers(m_color, m_depth);
    }
}
