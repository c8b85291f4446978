using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A text. It understands &lt;color=#rrggbb&gt;, &lt;b&gt;, &lt;size=..&gt;, &lt;u&gt;, &lt;NOBR&gt;, &lt;br&gt;, &lt;sprite="Coin" index=0&gt; and
/// &lt;link="id"&gt;; a literal one only &lt;NOBR&gt;. What players wrote goes through <see cref="Escape"/>, wherever it is shown.
/// </summary>
public sealed class Label : Graphic
{
    const float MOST_OUTLINE = 0.15f;
    const float BOLDER = 0.02f;
    const float LINE_BELOW = 0.13f;
    const float LINE_THICKNESS = 0.075f;
    const int NONE = -1;

    public enum Align
    {
        CENTER,
        LEFT,
        RIGHT,
        TOP,
        BOTTOM,
    }

    readonly TextBlock m_block = new();
    string m_text = "";
    bool m_isLiteral;
    float m_fontSize = 40;
    float m_leastSize;
    Align m_align;
    Align m_verticalAlign;
    bool m_wraps = true;
    bool m_hasEllipsis;
    bool m_isRead;
    bool m_isFitted;
    Vector2 m_fittedTo;

    public static event Action<Label>? OnTextChanged;

    public string text
    {
        get => m_text;
        set
        {
            value ??= "";
            if (m_text == value)
                return;
            m_text = value;
            Change();
            Events.Raise(OnTextChanged, this);
        }
    }

    public bool isLiteral { get => m_isLiteral; set => Set(ref m_isLiteral, value); }

    /// <summary>In canvas units; capitals are 0.7 times as high.</summary>
    public float fontSize { get => m_fontSize; set => Set(ref m_fontSize, value); }

    /// <summary>The smallest size it may shrink to so as to fit its rectangle; 0 never shrinks.</summary>
    public float leastSize { get => m_leastSize; set => Set(ref m_leastSize, value); }

    /// <summary>LEFT, CENTER or RIGHT.</summary>
    public Align align { get => m_align; set => Set(ref m_align, value); }

    /// <summary>TOP, CENTER or BOTTOM.</summary>
    public Align verticalAlign { get => m_verticalAlign; set => Set(ref m_verticalAlign, value); }
    public bool wraps { get => m_wraps; set => Set(ref m_wraps, value); }

    /// <summary>Ends in "..." where it doesn't fit.</summary>
    public bool hasEllipsis { get => m_hasEllipsis; set => Set(ref m_hasEllipsis, value); }
    public Color outline { get; set; }

    /// <summary>Share of the font size, 0.15 at the most.</summary>
    public float outlineWidth { get; set; }
    public Color shadow { get; set; }

    /// <summary>Share of the font size.</summary>
    public Vector2 shadowOffset { get; set; } = new(0, -0.06f);

    /// <summary>The letters' colour at their feet; clear for the same as above.</summary>
    public Color lowerColor { get; set; }

    /// <summary>How wide it would like to be, on one line.</summary>
    public float preferredWidth
    {
        get
        {
            ReadText();
            m_isFitted = false;
            return m_block.naturalWidth * m_fontSize;
        }
    }

    public int linkCount
    {
        get
        {
            ReadText();
            return m_block.links.Count;
        }
    }

    /// <summary>The lines that it is broken into.</summary>
    internal int lineCount
    {
        get
        {
            Fit();
            return m_block.lineCount;
        }
    }

    /// <summary>The font size that is shown, after shrinking.</summary>
    internal float shownSize
    {
        get
        {
            Fit();
            return m_block.size;
        }
    }

    /// <summary>Whether all of it fits into its rectangle, be it smaller.</summary>
    internal bool hasRoom
    {
        get
        {
            Fit();
            return m_block.hasRoom;
        }
    }

    /// <summary>The letters as they stand, from the lower left corner of the rectangle.</summary>
    internal ReadOnlySpan<Letter> letters
    {
        get
        {
            Fit();
            return m_block.letters;
        }
    }

    /// <summary>What somebody typed, ready to be shown by itself or within a text: its brackets are letters, not tags.</summary>
    public static string Escape(string typed) => TextReader.Escape(typed);

    /// <summary>The link at a point on the screen, or -1.</summary>
    public int FindLink(Vector2 screenPoint)
    {
        if (!rectTransform.TryToLocal(screenPoint, out var point))
            return NONE;
        point -= rectTransform.rect.position;
        foreach (ref readonly var letter in letters)
        {
            // A finger is not that exact: the whole height of the line counts.
            var at = point - letter.place;
            if (letter.link != NONE && at.X >= 0 && at.X <= letter.advance * m_block.size && at.Y >= -0.3f * m_block.size && at.Y <= m_block.size)
                return letter.link;
        }
        return NONE;
    }

    public string GetLinkID(int index)
    {
        ReadText();
        return m_block.links[index];
    }

    /// <summary>Whether a character can be shown, by the game's font, one of the system's or a picture.</summary>
    public static bool HasGlyph(int character) => InlinePictures.FindEmoji(character) != null || Fonts.Find(character) != null;

    /// <summary>Where the caret stands before a character of the source, from the lower left corner of the rectangle; no width.</summary>
    internal Rect FindCaret(int source)
    {
        Fit();
        return m_block.FindCaret(source, rectTransform.size, new(Share(m_align), Share(m_verticalAlign)));
    }

    /// <summary>The place in the source that is nearest to a point, counted from the lower left corner of the rectangle.</summary>
    internal int FindSource(Vector2 point)
    {
        Fit();
        return m_block.FindSource(point, m_text.Length);
    }

    /// <summary>Adds the areas behind a part of the source, one for each line.</summary>
    internal void FindSelection(int from, int to, List<Rect> areas)
    {
        Fit();
        m_block.FindSelection(from, to, areas);
    }

    internal float MeasureHeight(float width)
    {
        ReadText();
        m_isFitted = false;
        return m_block.MeasureHeight(m_wraps ? width : float.PositiveInfinity, m_fontSize);
    }

    internal override void Draw(CanvasPainter painter, in Look look)
    {
        var letters = this.letters;
        var (shapes, lines, pictures) = Count(letters);
        if (shapes + pictures == 0)
            return;
        var corner = rectTransform.rect.position;
        var matrix = FindMatrix(look);
        var bounds = FindBounds(letters, corner, matrix);
        var pen = new LetterPen(painter.glyphs, matrix, corner, m_block.size, painter.FindPixels(matrix));
        var thickness = MathF.Min(outlineWidth, MOST_OUTLINE);
        var hasOutline = thickness > 0 && outline.a > 0;
        var hasShadow = shadow.a > 0;
        // One layer after the other: an outline must not cover the letter before it.
        var layers = 1 + (hasOutline ? 1 : 0) + (hasShadow ? 1 : 0);
        var room = painter.Add(CanvasPainter.Ink.TEXT, painter.glyphs.texture, look, bounds, (shapes + lines) * layers);
        if (!room.IsEmpty)
        {
            if (hasShadow)
                room = DrawLayer(pen, room, letters, look, shadow, thickness, shadowOffset);
            if (hasOutline)
                room = DrawLayer(pen, room, letters, look, outline, thickness, default);
            DrawLetters(pen, room, letters, look);
        }
        for (var i = 0; pictures > 0 && i < letters.Length; i++)
        {
            if (letters[i].picture is { } picture)
                DrawPicture(painter, look, letters[i], picture, corner, matrix);
        }
    }

    Span<CanvasVertex> DrawLayer(scoped in LetterPen pen, Span<CanvasVertex> room, ReadOnlySpan<Letter> letters, in Look look, Color color, float thickness, Vector2 offset)
    {
        var ink = look.Premultiply(color with { a = color.a * shownColor.a });
        foreach (ref readonly var letter in letters)
        {
            if (letter.glyph is { hasShape: true } glyph)
                room = pen.Write(room, glyph, letter, offset, thickness + (letter.isBold ? BOLDER : 0), ink, ink);
            if (letter.showsUnderline)
                room = pen.Underline(room, letter, offset, LINE_BELOW, LINE_THICKNESS, thickness, ink);
        }
        return room;
    }

    void DrawLetters(scoped in LetterPen pen, Span<CanvasVertex> room, ReadOnlySpan<Letter> letters, in Look look)
    {
        var own = shownColor;
        var upper = look.Premultiply(own);
        var lower = lowerColor.a > 0 ? look.Premultiply(lowerColor * tint with { a = own.a }) : upper;
        foreach (ref readonly var letter in letters)
        {
            var (top, bottom) = (upper, lower);
            if (letter.hasColor)
                top = bottom = look.Premultiply(letter.color with { a = letter.color.a * own.a });
            if (letter.glyph is { hasShape: true } glyph)
                room = pen.Write(room, glyph, letter, default, letter.isBold ? BOLDER : 0, top, bottom);
            if (letter.showsUnderline)
                room = pen.Underline(room, letter, default, LINE_BELOW, LINE_THICKNESS, 0, letter.lineColor.a > 0 ? look.Premultiply(letter.lineColor with { a = own.a }) : bottom);
        }
    }

    void DrawPicture(CanvasPainter painter, in Look look, in Letter letter, Sprite picture, Vector2 corner, in Matrix4x4 matrix)
    {
        var size = new Vector2(letter.pictureWidth, Letter.PICTURE_HEIGHT) * (letter.scale * m_block.size);
        // Its middle is that of the capitals beside it.
        var place = corner + letter.place + new Vector2((letter.advance * m_block.size - size.X) / 2, (Fonts.CAPITALS * letter.scale * m_block.size - size.Y) / 2);
        var area = Rect.FromCorners(place, place + size);
        new PictureQuads(painter, look, picture.texture, matrix, area, 1, new Color(1, 1, 1, shownColor.a)).Add(area, PictureQuads.PartOf(picture));
    }

    static (int shapes, int lines, int pictures) Count(ReadOnlySpan<Letter> letters)
    {
        var (shapes, lines, pictures) = (0, 0, 0);
        foreach (ref readonly var letter in letters)
        {
            shapes += letter.glyph is { hasShape: true } ? 1 : 0;
            lines += letter.showsUnderline ? 1 : 0;
            pictures += letter.picture != null ? 1 : 0;
        }
        return (shapes, lines, pictures);
    }

    Rect FindBounds(ReadOnlySpan<Letter> letters, Vector2 corner, in Matrix4x4 matrix)
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var letter in letters)
        {
            // Accents, what hangs below the line, outlines and shadows reach past the letter's own box.
            var size = letter.scale * m_block.size;
            min = Vector2.Min(min, letter.place - new Vector2(0.3f, 0.5f) * size);
            max = Vector2.Max(max, letter.place + new Vector2(letter.advance * m_block.size + 0.3f * size, 1.2f * size));
        }
        return CanvasPainter.Enclose(Rect.FromCorners(corner + min, corner + max), matrix);
    }

    void Fit()
    {
        var room = rectTransform.size;
        if (m_isFitted && m_fittedTo == room)
            return;
        ReadText();
        m_block.Fit(room, m_fontSize, m_leastSize, m_wraps, m_hasEllipsis, new(Share(m_align), Share(m_verticalAlign)));
        m_isFitted = true;
        m_fittedTo = room;
    }

    static float Share(Align align) => align switch
    {
        Align.LEFT or Align.BOTTOM => 0,
        Align.CENTER => 0.5f,
        _ => 1,
    };

    void ReadText()
    {
        // What was cut off may have room now.
        if (m_isRead && !m_block.isCut)
            return;
        m_block.Read(m_text, m_isLiteral, m_fontSize);
        m_isRead = true;
        m_isFitted = false;
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Change();
    }

    void Change()
    {
        m_isRead = m_isFitted = false;
        if (sceneObject != null && transform is RectTransform rectangle)
            rectangle.MarkContent();
    }
}
