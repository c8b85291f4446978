using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Draws what the cameras see of the world.</summary>
static class SceneDrawer
{
    /// <summary>The player should see something before the rest is prepared.</summary>
    const int FIRST_PICTURES = 5;

    static WarmUp? m_warmUp;
    static bool m_isCardKnown;
    static List<Camera>? m_cameras;
    static bool m_hadParticles;

    /// <summary>The window where nothing is drawn.</summary>
    internal static Color emptiness { get; } = new Color32(24, 38, 84);

    /// <summary>Brings the cameras' pictures up to date. True when anything looks different from the last time.</summary>
    /// <param name="viewport">Where the screen lies on the window, in pixels from the lower left corner.</param>
    internal static bool Update(Rect viewport)
    {
        TexturesInUse.FitTo(viewport.width);
        TexturesInUse.Trim();
        GpuBin.current.Empty();
        GpuState.Begin();
        if (!m_isCardKnown || Display.quality == Quality.UNKNOWN)
            QualityTest.ChooseForCard();
        m_isCardKnown = true;
        if (Time.frame > FIRST_PICTURES && !(m_warmUp ??= new()).isDone)
            m_warmUp.Step();
        var hasParticles = Particles.inWorld.Exists(static p => p.IsAlive(withChildren: false));
        var cameras = m_cameras ??= [];
        var hasChanged = hasParticles || m_hadParticles || !Camera.all.SequenceEqual(cameras);
        m_hadParticles = hasParticles;
        cameras.Clear();
        cameras.AddRange(Camera.all);
        var isDue = Time.frame % App.sceneInterval == 0;
        foreach (var camera in Camera.all)
        {
            if (!isDue && camera.view.hasPicture)
                continue;
            var size = camera.target == null ? viewport.size : new(camera.target.width, camera.target.height);
            hasChanged |= camera.view.Update(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        }
        GpuState.End(viewport);
        return hasChanged;
    }

    /// <summary>Lays the pictures over what own calls draw into.</summary>
    internal static void Lay(Rect viewport)
    {
        if (Camera.main == null)
        {
            Color32 empty = emptiness;
            Rlgl.ClearColor(empty.r, empty.g, empty.b, empty.a);
            Rlgl.ClearScreenBuffers();
        }
        foreach (var camera in Camera.all)
        {
            if (camera.target != null)
                continue;
            camera.view.Lay(viewport);
            ParticleDrawer.DrawWorld(camera);
        }
    }
}
