namespace Tumblebox.Engine;

/// <summary>Draws the canvases over the world.</summary>
static class CanvasDrawer
{
    /// <param name="viewport">Where on the window, in pixels from the lower left corner; one canvas is 1080 units wide across it.</param>
    internal static void Draw(Rect viewport) { }
}
