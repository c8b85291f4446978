using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>
/// Collects what the graphics draw and sends it to the graphics card in as few pieces as the order allows: what touches nothing that
/// was drawn in between joins an earlier piece of its kind.
/// </summary>
sealed class CanvasPainter
{
    const int MOST_QUADS = 16384;
    const int MOST_PLATES = 2048;
    const int MOST_LOOKS_BACK = 40;
    const int NONE = -1;

    readonly record struct Key(Ink ink, uint texture, Rect clip, Particles? particles);

    record struct Batch(Key key, Rect bounds, int firstRun, int lastRun, int firstQuad, int quadCount);

    /// <summary>Quads that lie side by side in their stream; a batch is a chain of them.</summary>
    record struct Run(int firstQuad, int quadCount, int next);

    readonly QuadStream<CanvasVertex> m_quads = new(MOST_QUADS,
        QuadStream<CanvasVertex>.Attribute.FLOAT_2, QuadStream<CanvasVertex>.Attribute.FLOAT_2,
        QuadStream<CanvasVertex>.Attribute.COLOR, QuadStream<CanvasVertex>.Attribute.FLOAT_2);
    readonly QuadStream<PlateVertex> m_plates = new(MOST_PLATES,
        QuadStream<PlateVertex>.Attribute.FLOAT_4, QuadStream<PlateVertex>.Attribute.FLOAT_4,
        QuadStream<PlateVertex>.Attribute.FLOAT_4, QuadStream<PlateVertex>.Attribute.FLOAT_2,
        QuadStream<PlateVertex>.Attribute.COLOR, QuadStream<PlateVertex>.Attribute.COLOR,
        QuadStream<PlateVertex>.Attribute.COLOR, QuadStream<PlateVertex>.Attribute.COLOR, QuadStream<PlateVertex>.Attribute.COLOR);
    readonly GpuShader m_textShader = Shaders.Get("Canvas/Text");
    readonly GpuShader m_pictureShader = Shaders.Get("Canvas/Picture");
    readonly GpuShader m_plateShader = Shaders.Get("Canvas/Plate");
    readonly List<Batch> m_batches = [];
    readonly List<Run> m_runs = [];
    Rect m_viewport;

    public enum Ink
    {
        TEXT,
        PICTURE,
        PLATE,
        PARTICLES,
    }

    public GlyphAtlas glyphs { get; } = new();

    /// <summary>Window pixels a canvas unit.</summary>
    public float pixelsPerUnit { get; private set; }

    /// <summary>Pieces sent in the last frame, for the benchmark.</summary>
    public int batchCount { get; private set; }

    public void Begin(Rect viewport)
    {
        m_viewport = viewport;
        pixelsPerUnit = viewport.width / Display.WIDTH;
        batchCount = 0;
    }

    /// <summary>Room for quads of letters or pictures, to be filled by the caller at once.</summary>
    /// <param name="bounds">Around all of them, in canvas units.</param>
    public Span<CanvasVertex> Add(Ink ink, uint texture, in Look look, Rect bounds, int quads)
    {
        if (quads == 0 || !bounds.Overlaps(look.clip))
            return default;
        if (m_quads.quadCount + quads > m_quads.capacity)
            Flush();
        if (quads > m_quads.capacity)
            return default;
        Join(new(ink, texture, look.clip, null), bounds, m_quads.quadCount, quads);
        return m_quads.Add(quads);
    }

    /// <summary>A plain area of one colour. It goes with the letters, so that it needs no piece of its own.</summary>
    public void AddArea(in Look look, Rect area, in Matrix4x4 matrix, Color color)
    {
        var room = Add(Ink.TEXT, glyphs.texture, look, Enclose(area, matrix), 1);
        if (room.IsEmpty)
            return;
        var ink = look.Premultiply(color);
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector2(i is 1 or 2 ? area.xMax : area.x, i > 1 ? area.yMax : area.y);
            room[i] = new(Vector2.Transform(corner, matrix), glyphs.solid, ink, 0, 1);
        }
    }

    /// <summary>Room for one plate.</summary>
    public Span<PlateVertex> AddPlate(in Look look, Rect bounds)
    {
        if (!bounds.Overlaps(look.clip))
            return default;
        if (m_plates.quadCount == m_plates.capacity)
            Flush();
        Join(new(Ink.PLATE, 0, look.clip, null), bounds, m_plates.quadCount, 1);
        return m_plates.Add(1);
    }

    /// <summary>Sends everything so far to the graphics card.</summary>
    public void Flush()
    {
        if (m_batches.Count == 0)
            return;
        var batches = CollectionsMarshal.AsSpan(m_batches);
        var (quads, plates) = (0, 0);
        foreach (ref var batch in batches)
        {
            ref var counter = ref plates;
            if (batch.key.ink != Ink.PLATE)
                counter = ref quads;
            batch.firstQuad = counter;
            for (var i = batch.firstRun; i != NONE; i = m_runs[i].next)
            {
                var run = m_runs[i];
                if (batch.key.ink == Ink.PLATE)
                    m_plates.Order(run.firstQuad, run.quadCount);
                else
                    m_quads.Order(run.firstQuad, run.quadCount);
                counter += run.quadCount;
            }
            batch.quadCount = counter - batch.firstQuad;
        }
        m_quads.Upload();
        m_plates.Upload();
        Send(batches);
        batchCount += m_batches.Count;
        m_batches.Clear();
        m_runs.Clear();
        m_quads.Clear();
        m_plates.Clear();
    }

    void Send(ReadOnlySpan<Batch> batches)
    {
        GpuState.Begin();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.EnableScissorTest();
        GpuShader? current = null;
        var clip = new Rect(0, 0, -1, -1);
        foreach (ref readonly var batch in batches)
        {
            var shader = batch.key.ink switch
            {
                Ink.TEXT => m_textShader,
                Ink.PICTURE => m_pictureShader,
                _ => m_plateShader,
            };
            if (shader != current)
            {
                current = shader;
                shader.Use();
                shader.Set("unit", new Vector2(2 / Display.width, 2 / Display.height));
            }
            if (batch.key.clip != clip)
                Scissor(clip = batch.key.clip);
            if (batch.key.ink == Ink.PLATE)
            {
                m_plates.Draw(batch.firstQuad, batch.quadCount);
                continue;
            }
            Rlgl.EnableTexture(batch.key.texture);
            m_quads.Draw(batch.firstQuad, batch.quadCount);
        }
        Rlgl.DisableScissorTest();
        GpuState.End(m_viewport);
    }

    void Scissor(Rect clip)
    {
        var left = (int)MathF.Floor(m_viewport.x + clip.x * pixelsPerUnit + 0.5f);
        var bottom = (int)MathF.Floor(m_viewport.y + clip.y * pixelsPerUnit + 0.5f);
        var right = (int)MathF.Floor(m_viewport.x + clip.xMax * pixelsPerUnit + 0.5f);
        var top = (int)MathF.Floor(m_viewport.y + clip.yMax * pixelsPerUnit + 0.5f);
        Rlgl.Scissor(left, bottom, Math.Max(0, right - left), Math.Max(0, top - bottom));
    }

    void Join(Key key, Rect bounds, int firstQuad, int quads)
    {
        var batches = CollectionsMarshal.AsSpan(m_batches);
        var run = m_runs.Count;
        m_runs.Add(new(firstQuad, quads, NONE));
        for (var i = batches.Length - 1; i >= Math.Max(0, batches.Length - MOST_LOOKS_BACK); i--)
        {
            ref var batch = ref batches[i];
            if (batch.key == key)
            {
                CollectionsMarshal.AsSpan(m_runs)[batch.lastRun].next = run;
                batch.lastRun = run;
                batch.bounds = Enclose(batch.bounds, bounds);
                return;
            }
            if (batch.bounds.Overlaps(bounds))
                break;
        }
        m_batches.Add(new(key, bounds, run, run, 0, 0));
    }

    /// <summary>The box on the canvas around a rectangle in a space of its own.</summary>
    public static Rect Enclose(Rect area, in Matrix4x4 matrix)
    {
        var a = Vector2.Transform(area.position, matrix);
        var b = Vector2.Transform(new Vector2(area.xMax, area.y), matrix);
        var c = Vector2.Transform(new Vector2(area.xMax, area.yMax), matrix);
        var d = Vector2.Transform(new Vector2(area.x, area.yMax), matrix);
        return Rect.FromCorners(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    static Rect Enclose(Rect a, Rect b) =>
        Rect.FromCorners(Vector2.Min(a.position, b.position), Vector2.Max(new(a.xMax, a.yMax), new(b.xMax, b.yMax)));
}
