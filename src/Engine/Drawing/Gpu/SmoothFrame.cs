using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// Where smooth edges are drawn, before a picture takes over what has become of them. It is large: pictures that are never drawn at the same time,
/// or not at the same place, can share one.
/// </summary>
sealed class SmoothFrame(int width, int height) : IDisposable
{
    readonly uint m_color = GpuFunctions.current.MakeSmoothBuffer(width, height, isDepth: false);
    uint m_depth;
    bool m_isPossible;

    /// <summary>Making it takes two steps, which need not come in the same frame.</summary>
    public bool isComplete => m_depth != 0 || m_color == 0;

    public uint id { get; } = Rlgl.LoadFramebuffer();

    /// <summary>Some cards only draw rough ones.</summary>
    public bool isPossible
    {
        get
        {
            Complete();
            return m_isPossible;
        }
    }

    public void Complete()
    {
        if (isComplete)
            return;
        m_depth = GpuFunctions.current.MakeSmoothBuffer(width, height, isDepth: true);
        m_isPossible = GpuFunctions.current.AttachSmooth(id, m_color, m_depth);
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(id);
        if (m_color != 0)
            GpuFunctions.current.DeleteBuffers(m_color, m_depth);
    }
}
