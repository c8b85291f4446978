namespace Tumblebox;

public static class CanvasUtils
{
    /// <summary>Forgets what is drawn and touched on a hidden canvas. Canvases leave the engine's lists when they are switched off, so nothing is left to do.</summary>
    public static void ClearCanvasFromGraphicRegistry(Canvas canvas) { }
}
