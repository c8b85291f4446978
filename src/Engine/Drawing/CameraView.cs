using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// What one camera sees, and the pictures kept of it: a heap at rest is drawn once. Where quality is low, a finer picture
/// is made bit by bit while nothing moves, and faded in.
/// </summary>
sealed class CameraView(Camera camera) : IDisposable
{
    const int RESTING_FRAMES = 12;
    const int TRIANGLES_A_FRAME = 45_000;
    const float FADE_SECONDS = 0.2f;

    readonly SeenList m_things = new();
    readonly SeenList m_topThings = new();
    ScenePicture? m_picture;
    ScenePicture? m_fine;
    LoosePicture? m_top;
    Matrix4x4 m_projection;
    Color m_background;
    Quality m_quality;
    int m_restingFrames;
    float m_fineOpacity;

    /// <summary>Looks again, and draws what has changed.</summary>
    public void Update(int width, int height)
    {
        // A picture for somewhere else is looked at closely, and rarely drawn anew.
        Fit(width, height, camera.target == null ? Display.quality : Quality.HIGH);
        m_things.Begin();
        m_topThings.Begin();
        foreach (var renderer in Renderer.visible)
        {
            if ((camera.layers & 1 << renderer.sceneObject.layer) != 0)
                (renderer.isOnTop ? m_topThings : m_things).Add(renderer);
        }
        var hasChanged = m_things.Keep() | m_projection != camera.projection | m_background != camera.background;
        if (hasChanged || !m_picture!.isDone)
        {
            (m_projection, m_background) = (camera.projection, camera.background);
            (m_restingFrames, m_fineOpacity) = (0, 0);
            m_picture!.Begin(m_projection, camera.transform.position, m_background);
            m_picture.Continue(m_things.kept);
            camera.target?.Show(m_picture.texture);
        }
        else if (m_quality != Quality.HIGH && m_things.kept.Length > 0)
        {
            Refine();
        }
        m_topThings.Keep();
        if (m_topThings.kept.Length > 0)
            (m_top ??= new(width, height)).Draw(m_projection, camera.transform.position, m_topThings.kept, Cover(m_topThings.kept, new(width, height)));
    }

    /// <summary>Lays the pictures over the window.</summary>
    public void Lay(Rect viewport)
    {
        if (m_fineOpacity < 1)
            GpuState.Lay(m_picture!.texture);
        if (m_fineOpacity > 0)
            GpuState.Lay(m_fine!.texture, m_fineOpacity);
        if (m_topThings.kept.Length > 0)
            m_top!.Lay(viewport);
    }

    public void Dispose()
    {
        camera.target?.Show(0);
        m_picture?.Dispose();
        m_fine?.Dispose();
        m_top?.Dispose();
        (m_picture, m_fine, m_top) = (null, null, null);
    }

    void Refine()
    {
        m_restingFrames++;
        if (m_restingFrames < RESTING_FRAMES)
            return;
        if (m_restingFrames == RESTING_FRAMES)
            (m_fine ??= new(m_picture!.width, m_picture.height, Quality.HIGH)).Begin(m_projection, camera.transform.position, m_background);
        if (m_fine!.isDone)
            m_fineOpacity = MathF.Min(1, m_fineOpacity + Time.unscaledDelta / FADE_SECONDS);
        else
            m_fine.Continue(m_things.kept, TRIANGLES_A_FRAME);
    }

    void Fit(int width, int height, Quality quality)
    {
        if (m_picture != null && m_picture.width == width && m_picture.height == height && m_quality == quality)
            return;
        Dispose();
        m_quality = quality;
        m_picture = new(width, height, m_quality);
    }

    /// <summary>The pixels that things can touch.</summary>
    Rect Cover(ReadOnlySpan<Seen> things, Vector2 size)
    {
        var (min, max) = (size, Vector2.Zero);
        foreach (ref readonly var thing in things)
        {
            var box = thing.renderer.bounds;
            box.Expand(Batches.OUTLINE_WIDTH * 4);
            for (var corner = 0; corner < 8; corner++)
            {
                var side = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
                var point = Vector4.Transform(new Vector4(box.center + box.size * side, 1), m_projection);
                if (point.W <= 0)
                    return new(0, 0, size.X, size.Y);
                var pixel = (new Vector2(point.X, point.Y) / point.W + Vector2.One) / 2 * size;
                (min, max) = (Vector2.Min(min, pixel), Vector2.Max(max, pixel));
            }
        }
        return Rect.FromCorners(new(MathF.Floor(min.X), MathF.Floor(min.Y)), new(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)));
    }
}
