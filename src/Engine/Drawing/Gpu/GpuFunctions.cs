using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>The few calls of the graphics driver that the drawing library has no names for.</summary>
sealed unsafe class GpuFunctions
{
    const int RENDERBUFFER = 0x8D41;
    const int FRAMEBUFFER = 0x8D40;
    const int READ_FRAMEBUFFER = 0x8CA8;
    const int DRAW_FRAMEBUFFER = 0x8CA9;
    const int COLOR_ATTACHMENT = 0x8CE0;
    const int DEPTH_ATTACHMENT = 0x8D00;
    const int RGBA8 = 0x8058;
    const int DEPTH24 = 0x81A6;
    const int COMPLETE = 0x8CD5;
    const int COLOR_BIT = 0x4000;
    const int NEAREST = 0x2600;
    const int RENDERER = 0x1F01;
    const int TEXTURE_2D = 0x0DE1;
    const int RGBA = 0x1908;
    const int BGRA = 0x80E1;
    const int BYTE = 0x1401;
    const int MAX_LEVEL = 0x813D;

    static GpuFunctions? m_current;
    readonly delegate* unmanaged<int, uint*, void> m_genRenderbuffers;
    readonly delegate* unmanaged<int, uint*, void> m_deleteRenderbuffers;
    readonly delegate* unmanaged<int, uint, void> m_bindRenderbuffer;
    readonly delegate* unmanaged<int, int, int, int, int, void> m_storage;
    readonly delegate* unmanaged<int, int, int, uint, void> m_attach;
    readonly delegate* unmanaged<int, int> m_status;
    readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> m_blit;
    readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> m_texImage;
    readonly delegate* unmanaged<int, int, int, void> m_setTexture;
    readonly delegate* unmanaged<int, uint*, void> m_genTextures;
    readonly delegate* unmanaged<void> m_flush;
    readonly delegate* unmanaged<void> m_finish;
    readonly delegate* unmanaged<int, byte*> m_getString;

    GpuFunctions()
    {
        m_genRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers");
        m_deleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers");
        m_bindRenderbuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer");
        m_storage = (delegate* unmanaged<int, int, int, int, int, void>)Find("glRenderbufferStorageMultisample");
        m_attach = (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer");
        m_status = (delegate* unmanaged<int, int>)Find("glCheckFramebufferStatus");
        m_blit = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer");
        m_texImage = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage2D");
        m_setTexture = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri");
        m_genTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures");
        m_flush = (delegate* unmanaged<void>)Find("glFlush");
        m_finish = (delegate* unmanaged<void>)Find("glFinish");
        m_getString = (delegate* unmanaged<int, byte*>)Find("glGetString");
    }

    internal static GpuFunctions current => m_current ??= new();

    /// <summary>Room for the colours or depths of a smoothed picture; 0 when the driver can't.</summary>
    internal uint MakeSmoothBuffer(int width, int height, bool isDepth)
    {
        const int SAMPLES = 4;
        if (m_storage == null || m_blit == null)
            return 0;
        uint buffer;
        m_genRenderbuffers(1, &buffer);
        m_bindRenderbuffer(RENDERBUFFER, buffer);
        m_storage(RENDERBUFFER, SAMPLES, isDepth ? DEPTH24 : RGBA8, width, height);
        m_bindRenderbuffer(RENDERBUFFER, 0);
        return buffer;
    }

    /// <summary>Lets a frame draw into them; false when the driver can't.</summary>
    internal bool AttachSmooth(uint frame, uint color, uint depth)
    {
        Raylib_cs.Rlgl.EnableFramebuffer(frame);
        m_attach(FRAMEBUFFER, COLOR_ATTACHMENT, RENDERBUFFER, color);
        m_attach(FRAMEBUFFER, DEPTH_ATTACHMENT, RENDERBUFFER, depth);
        var isComplete = m_status(FRAMEBUFFER) == COMPLETE;
        Raylib_cs.Rlgl.DisableFramebuffer();
        return isComplete;
    }

    internal void DeleteBuffers(uint a, uint b)
    {
        var buffers = stackalloc uint[2] { a, b };
        m_deleteRenderbuffers(2, buffers);
    }

    /// <summary>Copies part of one frame's colours to the same place in another.</summary>
    /// <param name="isTurned">Upside down.</param>
    internal void Copy(uint from, uint to, int x, int y, int width, int height, bool isTurned = false)
    {
        Raylib_cs.Rlgl.BindFramebuffer(READ_FRAMEBUFFER, from);
        Raylib_cs.Rlgl.BindFramebuffer(DRAW_FRAMEBUFFER, to);
        var (first, last) = isTurned ? (y + height, y) : (y, y + height);
        m_blit(x, y, x + width, y + height, x, first, x + width, last, COLOR_BIT, NEAREST);
    }

    /// <summary>Makes a texture whose colours lie as in windows, blue first: a driver without a graphics card draws with it several times as fast.</summary>
    /// <param name="pixels">In that order, and behind them ever smaller copies; null to draw into it.</param>
    internal uint MakeTexture(void* pixels, int width, int height, int sizes = 1)
    {
        uint texture;
        m_genTextures(1, &texture);
        Raylib_cs.Rlgl.EnableTexture(texture);
        // Said before the first one comes. Otherwise some drivers make room for that alone, and soon begin anew for all of them.
        m_setTexture(TEXTURE_2D, MAX_LEVEL, sizes - 1);
        var next = (uint*)pixels;
        for (var size = 0; size < sizes; size++)
        {
            m_texImage(TEXTURE_2D, size, RGBA, width, height, 0, BGRA, BYTE, next);
            if (next != null)
                next += width * height;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        Raylib_cs.Rlgl.DisableTexture();
        return texture;
    }

    /// <summary>What draws, as the driver calls it.</summary>
    internal string renderer => Marshal.PtrToStringUTF8((nint)m_getString(RENDERER)) ?? "";

    /// <summary>Has everything asked for so far drawn before what comes next.</summary>
    internal void Flush() => m_flush();

    /// <summary>Waits until everything asked for is drawn: for measurements.</summary>
    internal void Finish() => m_finish();

    static nint Find(string name)
    {
        var (file, finder) = OperatingSystem.IsWindows() ? ("opengl32.dll", "wglGetProcAddress")
            : OperatingSystem.IsMacOS() ? ("/System/Library/Frameworks/OpenGL.framework/OpenGL", null)
            : ("libGL.so.1", "glXGetProcAddressARB");
        var library = NativeLibrary.Load(file);
        if (finder != null)
        {
            var find = (delegate* unmanaged<byte*, nint>)NativeLibrary.GetExport(library, finder);
            var text = Marshal.StringToCoTaskMemUTF8(name);
            var found = find((byte*)text);
            Marshal.FreeCoTaskMem(text);
            if (found != 0)
                return found;
        }
        // The oldest calls are only found by their export.
        return NativeLibrary.TryGetExport(library, name, out var export) ? export : 0;
    }
}
