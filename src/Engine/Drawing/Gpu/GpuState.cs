using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Changes between drawing by own calls and by those of the drawing library, which believes to know the card's state.</summary>
static class GpuState
{
    const int ONE = 1;
    const int ONE_MINUS_SOURCE_ALPHA = 0x0303;
    const int ADD = 0x8006;

    static uint m_nothing;
    static bool m_isInWindow;

    /// <summary>
    /// What is drawn into in place of the window itself. It lies in memory as windows do, from the top row down: so it only needs to be copied there, which
    /// saves a tenth of the work without a graphics card.
    /// </summary>
    internal static GpuTarget? window { get; set; }

    /// <summary>Where up is for the graphics card: 1, or -1 in the window.</summary>
    internal static float up => m_isInWindow ? -1 : 1;

    /// <summary>Own calls go to the window from here on.</summary>
    internal static void EnterWindow(Rect viewport)
    {
        window!.Begin();
        m_isInWindow = true;
        SetViewport(viewport);
    }

    /// <summary>Where on the window or picture the next calls draw, in pixels from the lower left corner.</summary>
    internal static void SetViewport(Rect pixels) => Rlgl.Viewport((int)pixels.x, FindRow(pixels), (int)pixels.width, (int)pixels.height);

    /// <summary>The same for what they may touch.</summary>
    internal static void SetScissor(Rect pixels) => Rlgl.Scissor((int)pixels.x, FindRow(pixels), (int)pixels.width, (int)pixels.height);

    static int FindRow(Rect pixels) => m_isInWindow ? window!.height - (int)pixels.y - (int)pixels.height : (int)pixels.y;

    /// <summary>From here on own calls: solid things, hidden by what is nearer.</summary>
    internal static void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        BlendPremultiplied();
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>All colours are: an alpha of 0 adds light, and pictures drawn into pictures get no dark edges.</summary>
    internal static void BlendPremultiplied()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactors(ONE, ONE_MINUS_SOURCE_ALPHA, ADD);
        Rlgl.SetBlendMode(BlendMode.Custom);
    }

    /// <summary>Gives the card back.</summary>
    /// <param name="viewport">In window pixels from the lower left corner.</param>
    internal static void End(Rect viewport)
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        for (var slot = 2; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.DisableFramebuffer();
        m_isInWindow = false;
        SetViewport(viewport);
    }

    /// <summary>A rectangle over the whole viewport, whose corners the shader makes up itself.</summary>
    /// <param name="isTurned">Upside down.</param>
    internal static void FillScreen(bool isTurned = false)
    {
        if (m_nothing == 0)
            m_nothing = Rlgl.LoadVertexArray();
        Rlgl.SetCullFace(isTurned ? 0 : 1);
        Rlgl.EnableVertexArray(m_nothing);
        Rlgl.DrawVertexArray(0, 6);
    }

    /// <summary>Fills the viewport with a texture of its own size, whatever was there.</summary>
    /// <param name="isSolid">False when what was there shines through.</param>
    /// <param name="isWindow">It lies in memory as the window does.</param>
    internal static void Fill(uint texture, bool isSolid = true, bool isWindow = false)
    {
        Rlgl.DisableDepthTest();
        if (isSolid)
            Rlgl.DisableColorBlend();
        else
            Rlgl.EnableColorBlend();
        // Pixel on pixel there is nothing to smooth, and smoothing doubles the cost without a graphics card.
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_NEAREST);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_NEAREST);
        var shader = Shaders.Get("Passes/Whole");
        shader.Use();
        shader.SetTexture("uTexture", 0, texture);
        FillScreen(shader, isWindow);
        Rlgl.EnableDepthTest();
    }

    /// <summary>Lays a texture over the viewport.</summary>
    /// <param name="isWindow">It lies in memory as the window does.</param>
    internal static void Lay(uint texture, float opacity = 1, bool isWindow = false) => Lay(texture, new(0, 0, 1, 1), new(opacity), isWindow);

    /// <param name="part">In the texture, 0 to 1 across it.</param>
    /// <param name="tint">Premultiplied.</param>
    internal static void Lay(uint texture, Rect part, Vector4 tint, bool isWindow = false)
    {
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        var shader = Shaders.Get("Passes/Copy");
        shader.Use();
        shader.SetTexture("uTexture", 0, texture);
        shader.Set("uPart", new Vector4(part.x, part.y, part.width, part.height));
        shader.Set("uTint", tint);
        FillScreen(shader, isWindow);
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
    }

    /// <summary>The part of a picture that a box can touch, 0 to 1 across it; it may reach beyond.</summary>
    internal static Rect Cover(Bounds box, in Matrix4x4 view)
    {
        var (min, max) = (new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));
        for (var corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
            var point = Vector4.Transform(new Vector4(box.center + box.size * side, 1), view);
            if (point.W <= 0)
                return new(0, 0, 1, 1);
            var place = (new Vector2(point.X, point.Y) / point.W + Vector2.One) / 2;
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        }
        return Rect.FromCorners(min, max);
    }

    static void FillScreen(GpuShader shader, bool isWindow)
    {
        var isTurned = m_isInWindow != isWindow;
        shader.Set("uTurned", isTurned ? 1f : 0);
        FillScreen(isTurned);
    }
}
