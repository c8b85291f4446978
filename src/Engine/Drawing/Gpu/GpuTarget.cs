using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>A picture that can be drawn into.</summary>
sealed unsafe class GpuTarget : IDisposable
{
    readonly uint m_frame;
    readonly uint m_depth;

    public GpuTarget(int width, int height, PixelFormat format, bool hasDepth, bool isSmooth = true)
    {
        this.width = width;
        this.height = height;
        m_frame = Rlgl.LoadFramebuffer();
        texture = Rlgl.LoadTexture(null, width, height, format, 1);
        var filter = isSmooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, filter);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.FramebufferAttach(m_frame, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (hasDepth)
        {
            m_depth = Rlgl.LoadTextureDepth(width, height, true);
            Rlgl.FramebufferAttach(m_frame, m_depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(m_frame))
            throw new InvalidOperationException($"The graphics card can't draw into a picture of {width} x {height}, {format}.");
        Rlgl.DisableFramebuffer();
    }

    public int width { get; }
    public int height { get; }
    public uint texture { get; }
    public uint frame => m_frame;

    public void Begin()
    {
        Rlgl.EnableFramebuffer(m_frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(m_frame);
        Rlgl.UnloadTexture(texture);
    }
}
