using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A picture that can be drawn into, with smooth edges if asked for and possible.</summary>
sealed unsafe class GpuTarget : IDisposable
{
    readonly uint m_frame;
    readonly SmoothFrame? m_smooth;

    /// <param name="smooth">Of the same size; whoever made it disposes of it.</param>
    public GpuTarget(int width, int height, PixelFormat format = PixelFormat.UncompressedR8G8B8A8, bool hasDepth = false, SmoothFrame? smooth = null)
    {
        m_smooth = smooth is { isPossible: true } ? smooth : null;
        this.width = width;
        this.height = height;
        m_frame = Rlgl.LoadFramebuffer();
        // What is smoothed comes by a copy, and that keeps to the order of colours.
        texture = m_smooth != null || format != PixelFormat.UncompressedR8G8B8A8 ? Rlgl.LoadTexture(null, width, height, format, 1) : GpuFunctions.current.MakeTexture(null, width, height);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.FramebufferAttach(m_frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (hasDepth && m_smooth == null)
        {
            var depth = Rlgl.LoadTextureDepth(width, height, true);
            Rlgl.FramebufferAttach(m_frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(m_frame))
            throw new InvalidOperationException($"The graphics card can't draw into a picture of {width} x {height}, {format}.");
        Rlgl.DisableFramebuffer();
    }

    public int width { get; }
    public int height { get; }
    public uint texture { get; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(m_smooth?.id ?? m_frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Makes what was drawn visible in the texture.</summary>
    public void End() => End(new(0, 0, width, height));

    /// <summary>The same for a part of it.</summary>
    public void End(Rect part)
    {
        if (m_smooth != null)
            GpuFunctions.current.Copy(m_smooth.id, m_frame, (int)part.x, (int)part.y, (int)part.width, (int)part.height);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Copies it onto the window, upside down.</summary>
    public void Show()
    {
        GpuFunctions.current.Copy(m_frame, 0, 0, 0, width, height, isTurned: true);
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        // Frees the depth buffer as well.
        Rlgl.UnloadFramebuffer(m_frame);
        Rlgl.UnloadTexture(texture);
    }
}
