using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// What one camera sees, and the pictures kept of it: a heap at rest is drawn once. Where quality is low, a finer picture
/// is made bit by bit while nothing moves, and faded in. As long as little changes, only those places are drawn anew in it.
/// </summary>
sealed class CameraView(Camera camera) : IDisposable
{
    /// <summary>Of the picture that holds a heap's finest shadows.</summary>
    public const int SUN_WIDTH = 640;

    const int CALM_FRAMES = 12;
    const int TRIANGLES_A_FRAME = 45_000;
    const float FADE_SECONDS = 0.2f;

    const float SHADOW_SIZE = 1.7f;
    const float SHADOW_DEPTH = 0.5f;
    static readonly Vector3 SHADOW_FALLS = new(0.45f, 0, -0.4f);
    static readonly Rect SOFT_SPOT = ParticleAtlas.Find("soft");

    // A third of a pixel on a large screen; half of one on a small. A heap that shifts by less may rest.
    const float FINE_MOVE = 0.003f;
    const float COARSE_MOVE = 0.008f;

    const int FEW_CHANGES = 12;
    const int MANY_CHANGES = 200;

    // Above any heap. What falls from there darkens too much of the board for a few places to be drawn anew.
    const float HIGH = 5;

    readonly SeenList m_things = new();
    readonly SeenList m_topThings = new();

    /// <summary>What has changed while a finer picture was being made.</summary>
    readonly List<Bounds> m_missed = [];
    ScenePicture? m_quick;
    ScenePicture? m_fine;
    ScenePicture? m_finer;
    LoosePicture? m_top;

    /// <summary>Shared by the fine ones. What is drawn anew in the one while the other is still in work was missed there, and comes again.</summary>
    SmoothFrame? m_smooth;

    /// <summary>Of the next fine one.</summary>
    Sun? m_sun;
    Matrix4x4 m_projection;
    Color m_background;
    Quality m_quality;
    bool m_isFine;
    bool m_isRefining;
    int m_calmFrames;
    float m_opacity;

    /// <summary>The part of the picture over which the things on top lie with their shadows.</summary>
    Rect m_topPart;

    public bool hasPicture => m_quick != null;

    /// <summary>Nothing lies below it on the window.</summary>
    bool isLowest => Camera.main == camera;

    /// <summary>Looks again, and draws what has changed.</summary>
    /// <param name="changed">Takes the parts of the screen where that can be seen, 0 to 1 across it.</param>
    public void Update(int width, int height, List<Rect> changed)
    {
        var wasFading = m_opacity > 0;
        // A picture for somewhere else is looked at closely, and rarely drawn anew.
        Fit(width, height, camera.target == null ? Display.quality : Quality.HIGH);
        m_things.Begin();
        m_topThings.Begin();
        foreach (var renderer in Renderer.visible)
        {
            if ((camera.layers & 1 << renderer.sceneObject.layer) != 0)
                (renderer.isOnTop ? m_topThings : m_things).Add(renderer);
        }
        var haveThingsChanged = m_things.Keep(m_quality == Quality.HIGH ? FINE_MOVE : COARSE_MOVE);
        var background = isLowest ? Color.Lerp(SceneDrawer.emptiness, camera.background with { a = 1 }, camera.background.a) : camera.background;
        var hasCameraChanged = m_projection != camera.projection || m_background != background || m_quick!.isNew;
        (m_projection, m_background) = (camera.projection, background);
        if (haveThingsChanged || hasCameraChanged)
            Draw(hasCameraChanged, changed);
        m_calmFrames = hasCameraChanged || m_things.changes.Count > FEW_CHANGES || m_things.changes.Exists(static c => c.max.Y > HIGH) ? 0 : m_calmFrames + 1;
        if (m_quality != Quality.HIGH && m_things.kept.Length > 0)
            Refine(changed);
        if (wasFading || m_opacity > 0)
            changed.Add(SceneDrawer.WHOLE);
        if (m_topThings.Keep(0) || hasCameraChanged)
        {
            // Where they were, and where they are.
            AddTop(changed);
            DrawTop(width, height);
            AddTop(changed);
        }
        if (m_things.kept.Length == 0 && m_topThings.kept.Length == 0)
            ForgetFine();
    }

    /// <summary>Makes a piece of the large pictures that a heap at rest needs: later that would hold up whoever plays.</summary>
    /// <returns>True when they are there.</returns>
    public bool MakeRoom()
    {
        if (m_quick == null || m_quality == Quality.HIGH)
            return true;
        if (m_smooth == null)
            m_smooth = new(m_quick.width, m_quick.height);
        else if (!m_smooth.isComplete)
            m_smooth.Complete();
        else if (m_finer != null && m_fine != null)
            return true;
        else if (m_sun == null)
            m_sun = new(SUN_WIDTH);
        else if (m_finer == null)
            m_finer = MakeFine();
        else
            m_fine = MakeFine();
        return false;
    }

    /// <summary>Lays the pictures over the window.</summary>
    public void Lay(Rect viewport)
    {
        var texture = (m_isFine ? m_fine! : m_quick!).texture;
        if (isLowest)
            GpuState.Fill(texture);
        else
            GpuState.Lay(texture);
        if (m_opacity > 0)
            GpuState.Lay(m_finer!.texture, m_opacity);
        if (m_topThings.kept.Length == 0)
            return;
        foreach (ref readonly var thing in m_topThings.kept)
            LayShadow(thing.box, viewport);
        m_top!.Lay(viewport);
    }

    public void Dispose()
    {
        camera.target?.Show(0);
        ForgetFine();
        m_quick?.Dispose();
        m_quick = null;
    }

    /// <summary>Where nothing is seen, the large pictures would only take room.</summary>
    void ForgetFine()
    {
        m_fine?.Dispose();
        m_finer?.Dispose();
        m_top?.Dispose();
        m_smooth?.Dispose();
        m_sun?.Dispose();
        (m_fine, m_finer, m_top, m_smooth, m_sun) = (null, null, null, null, null);
        (m_isFine, m_isRefining, m_opacity) = (false, false, 0);
    }

    void Draw(bool hasCameraChanged, List<Rect> changed)
    {
        if (m_opacity > 0)
            TakeFiner();
        if (m_isRefining)
            m_missed.AddRange(m_things.changes);
        if (m_isFine && !hasCameraChanged && m_things.kept.Length > 0 && m_fine!.TryPatch(m_things.kept, m_things.changes, changed))
            return;
        changed.Add(SceneDrawer.WHOLE);
        m_isFine = false;
        m_quick!.Begin(m_projection, camera.transform.position, m_background, m_things.changes.Count > MANY_CHANGES);
        m_quick.Continue(m_things.kept);
        camera.target?.Show(m_quick.texture);
    }

    void Refine(List<Rect> changed)
    {
        if (m_opacity > 0)
        {
            m_opacity += Time.unscaledDelta / FADE_SECONDS;
            if (m_opacity >= 1)
                TakeFiner();
            return;
        }
        // Something may always be moving: that must not keep the rest from becoming fine.
        if (!m_isRefining && !(m_isFine && m_fine!.isEven) && m_calmFrames >= CALM_FRAMES)
        {
            m_isRefining = true;
            m_missed.Clear();
            (m_finer ??= MakeFine()).Begin(m_projection, camera.transform.position, m_background);
        }
        m_isRefining &= m_calmFrames > 0;
        if (!m_isRefining)
            return;
        m_finer!.Continue(m_things.kept, TRIANGLES_A_FRAME);
        if (!m_finer.isDone)
            return;
        m_isRefining = false;
        if (m_missed.Count == 0 || m_finer.TryPatch(m_things.kept, m_missed, changed))
            m_opacity = float.Epsilon;
    }

    ScenePicture MakeFine()
    {
        var sun = m_sun ?? new(SUN_WIDTH);
        m_sun = null;
        return new(m_quick!.width, m_quick.height, Quality.HIGH, sun, m_smooth ??= new(m_quick.width, m_quick.height));
    }

    void TakeFiner()
    {
        (m_fine, m_finer) = (m_finer, m_fine);
        (m_isFine, m_opacity) = (true, 0);
    }

    /// <summary>A soft spot on the heap, or the toy above it would seem pasted on.</summary>
    void LayShadow(Bounds box, Rect viewport)
    {
        var part = FindShadow(box);
        GpuState.SetViewport(new(viewport.x + part.x * viewport.width, viewport.y + part.y * viewport.height, part.width * viewport.width, part.height * viewport.height));
        GpuState.Lay(ParticleAtlas.texture.gpu, SOFT_SPOT, new(0, 0, 0, SHADOW_DEPTH));
        GpuState.SetViewport(viewport);
    }

    Rect FindShadow(Bounds box) => GpuState.Cover(new(box.center + SHADOW_FALLS, box.size * SHADOW_SIZE), m_projection);

    void DrawTop(int width, int height)
    {
        Rect? all = null, withShadows = null;
        foreach (ref readonly var thing in m_topThings.kept)
        {
            var box = thing.box;
            var shadow = FindShadow(box);
            box.Expand(Batches.OUTLINE_WIDTH * 4);
            var part = GpuState.Cover(box, m_projection);
            all = all?.Join(part) ?? part;
            withShadows = (withShadows?.Join(shadow) ?? shadow).Join(part);
        }
        m_topPart = withShadows ?? default;
        if (all is not { } place)
            return;
        var (min, max) = (place.position * new Vector2(width, height), new Vector2(place.xMax * width, place.yMax * height));
        var pixels = Rect.FromCorners(new(MathF.Floor(min.X), MathF.Floor(min.Y)), new(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)));
        (m_top ??= new()).Draw(m_projection, camera.transform.position, m_topThings.kept, new(width, height), pixels);
    }

    void AddTop(List<Rect> changed)
    {
        if (m_topPart.width > 0)
            changed.Add(m_topPart);
    }

    void Fit(int width, int height, Quality quality)
    {
        if (m_quick != null && m_quick.width == width && m_quick.height == height && m_quality == quality)
            return;
        Dispose();
        m_quality = quality;
        m_quick = new(width, height, m_quality);
    }
}
