namespace Tumblebox.Engine;

/// <summary>Draws what the cameras see of the world.</summary>
static class SceneDrawer
{
    /// <param name="viewport">Where on the window, in pixels from the lower left corner.</param>
    internal static void Draw(Rect viewport) { }
}
