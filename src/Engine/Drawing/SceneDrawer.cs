namespace Tumblebox.Engine;

/// <summary>Draws what the cameras see of the world.</summary>
static class SceneDrawer
{
    /// <summary>The player should see something before the rest is prepared.</summary>
    const int FIRST_PICTURES = 5;

    static WarmUp? m_warmUp;
    static bool m_isCardKnown;

    /// <summary>The window where nothing is drawn.</summary>
    internal static Color emptiness { get; } = new Color32(24, 38, 84);

    /// <param name="viewport">Where on the window, in pixels from the lower left corner.</param>
    internal static void Draw(Rect viewport)
    {
        GpuBin.current.Empty();
        GpuState.Begin();
        if (!m_isCardKnown || Display.quality == Quality.UNKNOWN)
            QualityTest.ChooseForCard();
        m_isCardKnown = true;
        if (Time.frame > FIRST_PICTURES && !(m_warmUp ??= new()).isDone)
            m_warmUp.Step();
        var isDue = Time.frame % App.sceneInterval == 0;
        foreach (var camera in Camera.all)
        {
            if (!isDue && camera.view.hasPicture)
                continue;
            var size = camera.target == null ? viewport.size : new(camera.target.width, camera.target.height);
            camera.view.Update(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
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
