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
        SORT,
        SUN,
        BLUR,
        THINGS,
        DONE,
    }

    readonly Quality m_quality;
    readonly int m_detail;
    readonly GpuTarget m_target;
    readonly Batches m_batches = new();
    readonly Sun? m_sun;
    readonly HeapHeights? m_heap;
    readonly Action<GpuShader> m_prepare;
    Matrix4x4 m_view;
    Vector3 m_eye;
    Color m_background;
    Stage m_stage;
    int m_next;

    public ScenePicture(int width, int height, Quality quality)
    {
        m_quality = quality;
        m_detail = quality == Quality.HIGH ? 0 : 1;
        m_target = new(width, height, hasDepth: true, isSmooth: quality == Quality.HIGH);
        if (quality == Quality.LOW)
            m_heap = new();
        else
            m_sun = new(quality == Quality.HIGH ? 1024 : 256);
        m_prepare = Prepare;
    }

    public int width => m_target.width;
    public int height => m_target.height;
    public uint texture => m_target.texture;
    public bool isDone => m_stage == Stage.DONE;

    public void Begin(Matrix4x4 view, Vector3 eye, Color background)
    {
        (m_view, m_eye, m_background) = (view, eye, background);
        m_stage = Stage.SORT;
        m_next = 0;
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
                    m_heap?.Upload();
                    m_batches.Build(things, m_eye, m_detail, m_heap);
                    m_stage = m_sun == null ? Stage.THINGS : Stage.SUN;
                    break;
                case Stage.SUN:
                    m_next = m_sun!.Draw(m_batches, m_next, budget);
                    if (m_next == m_batches.count)
                        m_stage = Stage.BLUR;
                    break;
                case Stage.BLUR:
                    m_sun!.Blur();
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

    public void Dispose()
    {
        m_target.Dispose();
        m_sun?.Dispose();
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
