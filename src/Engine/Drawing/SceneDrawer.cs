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
    static Rect m_particles;

    /// <summary>All of the screen.</summary>
    internal static readonly Rect WHOLE = new(0, 0, 1, 1);

    /// <summary>The window where nothing is drawn.</summary>
    internal static Color emptiness { get; } = new Color32(24, 38, 84);

    /// <summary>Brings the cameras' pictures up to date.</summary>
    /// <param name="viewport">Where the screen lies on the window, in pixels from the lower left corner.</param>
    /// <param name="changed">Takes the parts of the screen that look different from the last time, 0 to 1 across it.</param>
    /// <returns>Whether more has changed than particles, which alone can wait for the next picture.</returns>
    internal static bool Update(Rect viewport, List<Rect> changed)
    {
        TexturesInUse.FitTo(viewport.width);
        TexturesInUse.Trim();
        GpuBin.current.Empty();
        var before = changed.Count;
        GpuState.Begin();
        if (!m_isCardKnown || Display.quality == Quality.UNKNOWN)
            QualityTest.ChooseForCard();
        m_isCardKnown = true;
        if (Time.frame > FIRST_PICTURES && !(m_warmUp ??= new()).isDone)
            m_warmUp.Step();
        var cameras = m_cameras ??= [];
        if (!Camera.all.SequenceEqual(cameras))
            changed.Add(WHOLE);
        cameras.Clear();
        cameras.AddRange(Camera.all);
        var isDue = Time.frame % App.sceneInterval == 0 && !PicturesToCome.areAwaited;
        foreach (var camera in Camera.all)
        {
            if (!isDue && camera.view.hasPicture)
                continue;
            var size = camera.target == null ? viewport.size : new(camera.target.width, camera.target.height);
            camera.view.Update(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y), changed);
        }
        var isMore = changed.Count > before;
        // Where they were, and where they are.
        AddParticles(changed);
        m_particles = FindParticles();
        AddParticles(changed);
        GpuState.End(viewport);
        return isMore;
    }

    /// <summary>The part of the screen over which they fly.</summary>
    static Rect FindParticles()
    {
        var camera = Camera.main;
        Rect? all = null;
        foreach (var particles in Particles.inWorld)
        {
            if (camera == null || particles.FindBox() is not { } box)
                continue;
            var part = GpuState.Cover(box, camera.projection);
            all = all?.Join(part) ?? part;
        }
        return all ?? default;
    }

    static void AddParticles(List<Rect> changed)
    {
        if (m_particles.width > 0)
            changed.Add(m_particles);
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
