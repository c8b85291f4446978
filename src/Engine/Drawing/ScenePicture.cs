using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// One picture of the world at one quality. It can be drawn at once or a bit at a time: a machine without a graphics card
/// affords the finest picture of a heap at rest that way.
/// </summary>
sealed class ScenePicture : IDisposable
{
    enum Stage
    {
        NEW,
        SORT,
        SUN,
        BLUR,
        THINGS,
        DONE,
    }

    const int MOST_CHANGES = 150;
    const float LARGEST_PATCH = 0.5f;

    /// <summary>Patches up to this share of the picture are as fine as the rest: a box that stirs would otherwise make its neighbours flicker.</summary>
    const float LARGEST_FINE_PATCH = 0.3f;
    const float SHADE = 0.4f;
    static readonly Vector3 SHADOW_FALLS = new(0.45f, -1, -0.38f);

    readonly Quality m_quality;
    readonly GpuTarget m_target;
    readonly SmoothFrame? m_ownSmooth;
    readonly Batches m_batches = new();
    readonly Sun? m_sun;
    readonly HeapHeights? m_heap;
    readonly Action<GpuShader> m_prepare;
    readonly List<(Rect part, Rect sunPart)> m_patches = [];
    Seen[] m_near = [];
    Matrix4x4 m_view;
    Vector3 m_eye;
    Color m_background;
    int m_detail;
    Stage m_stage;
    int m_next;

    /// <param name="sun">For the finest quality, and its own from now on; it makes one if there is none.</param>
    /// <param name="smooth">For the finest quality. Pictures can share one as long as each draws its places from the ground up; it makes its own if there is none.</param>
    public ScenePicture(int width, int height, Quality quality, Sun? sun = null, SmoothFrame? smooth = null)
    {
        m_quality = quality;
        m_ownSmooth = quality == Quality.HIGH && smooth == null ? new(width, height) : null;
        m_target = new(width, height, hasDepth: true, smooth: smooth ?? m_ownSmooth);
        if (quality == Quality.LOW)
            m_heap = new();
        else
            m_sun = sun ?? new(quality == Quality.HIGH ? 1024 : 256);
        m_prepare = Prepare;
    }

    public int width => m_target.width;
    public int height => m_target.height;
    public uint texture => m_target.texture;
    public bool isNew => m_stage == Stage.NEW;
    public bool isDone => m_stage == Stage.DONE;

    /// <summary>No place in it was drawn anew more coarsely than the rest.</summary>
    public bool isEven { get; private set; }

    /// <param name="isHasty">So much moves that nobody can look closely.</param>
    public void Begin(Matrix4x4 view, Vector3 eye, Color background, bool isHasty = false)
    {
        m_detail = m_quality == Quality.HIGH ? 0 : isHasty ? 2 : 1;
        (m_view, m_eye, m_background) = (view, eye, background);
        m_stage = Stage.SORT;
        m_next = 0;
        isEven = true;
    }

    /// <summary>Draws on until it is done, or about so many triangles are drawn.</summary>
    public void Continue(ReadOnlySpan<Seen> things, int budget = int.MaxValue)
    {
        do
        {
            switch (m_stage)
            {
                case Stage.SORT:
                    m_heap?.Build(things);
                    m_heap?.LightFloor(things);
                    m_batches.Build(things, m_eye, m_detail, m_heap);
                    m_stage = m_sun == null ? Stage.THINGS : Stage.SUN;
                    break;
                case Stage.SUN:
                    m_next = m_sun!.Draw(m_batches, m_next, budget);
                    if (m_next == m_batches.count)
                        (m_stage, m_next) = (Stage.BLUR, 0);
                    break;
                case Stage.BLUR:
                    m_sun!.Blur(m_next++);
                    if (m_next == Sun.blurs)
                        (m_stage, m_next) = (Stage.THINGS, 0);
                    break;
                case Stage.THINGS:
                    m_target.Begin();
                    if (m_next == 0)
                        Clear();
                    m_next = m_batches.Draw(m_next, budget, m_quality, m_prepare);
                    if (m_next < m_batches.count)
                        break;
                    m_target.End();
                    m_stage = Stage.DONE;
                    break;
            }
        }
        while (m_stage != Stage.DONE && budget == int.MaxValue);
    }

    /// <summary>
    /// Draws only the places anew where something has changed, when they are a small part of the picture; false when they are not.
    /// </summary>
    /// <param name="drawn">Takes these places, 0 to 1 across the picture.</param>
    public bool TryPatch(ReadOnlySpan<Seen> things, List<Bounds> changes, List<Rect> drawn)
    {
        m_patches.Clear();
        if (changes.Count > MOST_CHANGES)
            return false;
        foreach (var change in changes)
            AddPatch(change);
        var area = 0f;
        foreach (var patch in m_patches)
            area += patch.part.width * patch.part.height;
        if (area > LARGEST_PATCH)
            return false;
        var detail = area > LARGEST_FINE_PATCH ? 1 : 0;
        isEven &= detail == 0;
        foreach (var patch in m_patches)
        {
            Gather(things, patch.sunPart, m_sun!.view, detail);
            m_sun.Patch(m_batches, patch.sunPart);
        }
        m_target.Begin();
        Rlgl.EnableScissorTest();
        foreach (var patch in m_patches)
        {
            Gather(things, patch.part, m_view, detail);
            var pixels = ToPixels(patch.part);
            Rlgl.Scissor((int)pixels.x, (int)pixels.y, (int)pixels.width, (int)pixels.height);
            Clear();
            m_batches.Draw(0, int.MaxValue, m_quality, m_prepare);
            drawn.Add(patch.part);
        }
        Rlgl.DisableScissorTest();
        foreach (var patch in m_patches)
            m_target.End(ToPixels(patch.part));
        return true;
    }

    public void Dispose()
    {
        m_target.Dispose();
        m_ownSmooth?.Dispose();
        m_sun?.Dispose();
        m_heap?.Dispose();
        m_batches.Dispose();
    }

    /// <summary>Notes a place to be drawn anew, as one with those that it overlaps.</summary>
    void AddPatch(Bounds box)
    {
        // With the shade around it, and its shadow: the higher it is, the further to the lower right that falls.
        box.Expand(SHADE);
        var shadow = box;
        shadow.center += SHADOW_FALLS * MathF.Max(SHADE, box.max.Y);
        box.Encapsulate(shadow);
        var all = new Rect(0, 0, 1, 1);
        var (part, sunPart) = (GpuState.Cover(box, m_view).Intersect(all), GpuState.Cover(box, m_sun!.view).Intersect(all));
        for (var i = 0; i < m_patches.Count; i++)
        {
            if (!m_patches[i].part.Overlaps(part))
                continue;
            (part, sunPart) = (part.Join(m_patches[i].part), sunPart.Join(m_patches[i].sunPart));
            m_patches.RemoveAt(i);
            i = -1;
        }
        if (part.width > 0 && part.height > 0)
            m_patches.Add((part, sunPart));
    }

    /// <summary>Prepares what can be seen in a part of a picture.</summary>
    void Gather(ReadOnlySpan<Seen> things, Rect part, in Matrix4x4 view, int detail)
    {
        if (m_near.Length < things.Length)
            m_near = new Seen[things.Length * 2];
        var count = 0;
        foreach (ref readonly var thing in things)
        {
            if (GpuState.Cover(thing.box, view).Overlaps(part))
                m_near[count++] = thing;
        }
        m_batches.Build(m_near.AsSpan(0, count), m_eye, detail, heap: null);
    }

    Rect ToPixels(Rect part)
    {
        var min = new Vector2(MathF.Floor(part.xMin * width), MathF.Floor(part.yMin * height));
        return Rect.FromCorners(min, new(MathF.Ceiling(part.xMax * width), MathF.Ceiling(part.yMax * height)));
    }

    void Clear()
    {
        Color32 color = new Color(m_background.r * m_background.a, m_background.g * m_background.a, m_background.b * m_background.a, m_background.a);
        Rlgl.ClearColor(color.r, color.g, color.b, color.a);
        Rlgl.ClearScreenBuffers();
    }

    void Prepare(GpuShader shader)
    {
        shader.Set("uView", m_view);
        shader.Set("uEye", m_eye);
        Sun.ApplyDirection(shader);
        m_sun?.Apply(shader);
        m_heap?.Apply(shader);
    }
}
