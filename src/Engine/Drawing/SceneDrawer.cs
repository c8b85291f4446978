namespace Tumblebox.Engine;

/// <summary>Draws what the cameras see of the world.</summary>
static class SceneDrawer
{
    static bool m_hasDrawn;

    /// <param name="viewport">Where on the window, in pixels from the lower left corner.</param>
    internal static void Draw(Rect viewport)
    {
        GpuBin.current.Empty();
        if (Camera.all.Count == 0)
            return;
        GpuState.Begin();
        if (Display.quality == Quality.UNKNOWN)
            Display.quality = QualityTest.Run();
        if (Time.frame % App.sceneInterval == 0 || !m_hasDrawn)
        {
            m_hasDrawn = true;
            foreach (var camera in Camera.all)
            {
                var (width, height) = camera.target == null ? ((int)viewport.width, (int)viewport.height) : (camera.target.width, camera.target.height);
                camera.view.Update(width, height);
            }
        }
        GpuState.End(viewport);
        GpuState.Begin();
        foreach (var camera in Camera.all)
        {
            if (camera.target != null)
                continue;
            camera.view.Lay(viewport);
            ParticleDrawer.DrawWorld(camera);
        }
        GpuState.End(viewport);
    }
}
