/*
 * Packs distance fields from left to right into rows of a byte array and keeps a texture in step
 * with it. TryFind makes and places a glyph when it is first wanted; if Place finds no room it
 * sets m_isFull, and nothing more is placed until BeginFrame doubles the height or, at the
 * greatest height, starts again from empty. A glyph's own place tells whether it is in.
 */
using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>One texture with the distance fields of all characters that were drawn so far.</summary>
sealed unsafe class GlyphAtlas
{
    const int WIDTH = 1024;
    const int LEAST_HEIGHT = 1024;
    const int MOST_HEIGHT = 4096;
    const int BLOCK = 8;

    readonly List<Glyph> m_placed = [];
    byte[] m_texels = new byte[WIDTH * LEAST_HEIGHT];
    int m_x, m_y, m_rowHeight;
    bool m_isFull;

    public GlyphAtlas()
    {
        Clear();
        // What nearly every text needs is made at once, on all cores.
        var common = Enumerable.Range('!', '~' - ' ').Select(Fonts.Get).ToArray();
        // Fonts.Get has already run on one thread, as it fills a shared dictionary; the parallel
        // part only makes fields, each into its own slot. Placing moves m_x and m_y, so it goes in
        // order.
        var fields = new byte[common.Length][];
        Parallel.For(0, common.Length, i => fields[i] = MakeField(common[i]));
        for (var i = 0; i < common.Length; i++)
            Place(common[i], fields[i]);
        Upload();
    }

    public uint texture { get; private set; }
    public int height => m_texels.Length / WIDTH;

    /// <summary>The middle of a patch that is all inside: for lines and plain areas.</summary>
    public Vector2 solid => new Vector2(BLOCK / 2) / new Vector2(WIDTH, height);

    /// <summary>Makes room if the last frame lacked it: never while the texture is being drawn from.</summary>
    public void BeginFrame()
    {
        if (!m_isFull)
            return;
        m_isFull = false;
        // The width stays, so each texel keeps its offset and each place stays valid; only the
        // shares that TryFind works out from the height change.
        if (height < MOST_HEIGHT)
            Array.Resize(ref m_texels, m_texels.Length * 2);
        else
            Clear();
        Upload();
    }

    /// <summary>The glyph's part of the texture, 0 to 1, its margin included; false when there is no room in this frame.</summary>
    public bool TryFind(Glyph glyph, out Rect part)
    {
        if (glyph.place.width == 0 && !m_isFull)
            Place(glyph, MakeField(glyph));
        part = new(glyph.place.x / WIDTH, glyph.place.y / height, glyph.place.width / WIDTH, glyph.place.height / height);
        return glyph.place.width > 0;
    }

    static byte[] MakeField(Glyph glyph)
    {
        var (width, height) = DistanceField.Measure(glyph.size);
        if (glyph.font == null)
            return BrushGlyphs.MakeField(glyph, width, height);
        byte[] field = [];
        Fonts.Rasterise(glyph.font, glyph.character, (info, _) =>
        {
            var (w, h) = (info.Image.Width, info.Image.Height);
            field = DistanceField.FromPicture(new ReadOnlySpan<byte>(info.Image.Data, w * h), w, h, width, height);
        });
        return field;
    }

    void Place(Glyph glyph, byte[] field)
    {
        var (width, height) = DistanceField.Measure(glyph.size);
        // With m_x at 1000, a width of 24 still fits, and 25 starts a new row below the tallest
        // field of this one.
        if (m_x + width > WIDTH)
            (m_x, m_y, m_rowHeight) = (0, m_y + m_rowHeight, 0);
        if (m_y + height > this.height)
        {
            m_isFull = true;
            return;
        }
        for (var y = 0; y < height; y++)
            field.AsSpan(y * width, width).CopyTo(m_texels.AsSpan((m_y + y) * WIDTH + m_x));
        glyph.place = new(m_x, m_y, width, height);
        m_placed.Add(glyph);
        // No texture exists yet while the constructor places; its Upload sends them all together.
        if (texture != 0)
        {
            fixed (byte* data = field)
                Rlgl.UpdateTexture(texture, m_x, m_y, width, height, PixelFormat.UncompressedGrayscale, data);
        }
        m_x += width;
        m_rowHeight = Math.Max(m_rowHeight, height);
    }

    /// <summary>
    /// The texture's id can change here, so it must be read anew after BeginFrame.
    /// </summary>
    void Upload()
    {
        if (texture != 0)
            Rlgl.UnloadTexture(texture);
        fixed (byte* data = m_texels)
            texture = Rlgl.LoadTexture(data, WIDTH, height, PixelFormat.UncompressedGrayscale, 1);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    void Clear()
    {
        // Forgotten places make TryFind draw these glyphs again. Old texels remain until new
        // fields cover them.
        foreach (var glyph in m_placed)
            glyph.place = default;
        m_placed.Clear();
        for (var y = 0; y < BLOCK; y++)
            m_texels.AsSpan(y * WIDTH, BLOCK).Fill(255);
        (m_x, m_y, m_rowHeight) = (BLOCK, 0, BLOCK);
    }
}
