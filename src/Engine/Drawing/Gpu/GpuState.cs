using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Puts the graphics card back as the drawing library believes it to be.</summary>
static class GpuState
{
    /// <param name="viewport">In window pixels from the lower left corner.</param>
    internal static void Restore(Rect viewport)
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        for (var slot = 2; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport((int)viewport.x, (int)viewport.y, (int)viewport.width, (int)viewport.height);
    }
}
