using System.Numerics;
using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>The letters of a text in their lines.</summary>
sealed class TextBlock
{
    /// <summary>From line to line, as a share of the font size.</summary>
    const float LINE_HEIGHT = 1.2f;

    /// <summary>How exactly lines are made equally long, as a share of the font size.</summary>
    const float BALANCE = 0.25f;

    const int ELLIPSIS = 0x2026;
    const float ROUNDING = 1.0005f;

    /// <param name="width">Without the spaces at its end, at a font size of 1.</param>
    /// <param name="scale">Of its largest letter.</param>
    readonly record struct Line(int first, int count, float width, float scale);

    readonly List<Letter> m_letters = [];
    readonly List<Line> m_lines = [];
    readonly List<string> m_links = [];
    bool m_hasSplitWord;

    public ReadOnlySpan<Letter> letters => CollectionsMarshal.AsSpan(m_letters);
    public IReadOnlyList<string> links => m_links;
    public int lineCount => m_lines.Count;

    /// <summary>The font size that it came down to.</summary>
    public float size { get; private set; }

    /// <summary>Whether letters were left out to make it fit.</summary>
    public bool isCut { get; private set; }

    /// <summary>Whether all of it fits, be it smaller.</summary>
    public bool hasRoom { get; private set; }

    /// <summary>Of the longest line, without any wrapping, at a font size of 1.</summary>
    public float naturalWidth
    {
        get
        {
            Break(float.PositiveInfinity);
            return Widest();
        }
    }

    public void Read(string text, bool isLiteral, float fontSize)
    {
        m_letters.Clear();
        m_links.Clear();
        isCut = false;
        new TextReader(text, MathF.Max(1, fontSize), m_letters, m_links).Read(isLiteral);
    }

    /// <summary>How high it is when wrapped to a width.</summary>
    public float MeasureHeight(float width, float fontSize)
    {
        Break(width / fontSize);
        return Height() * fontSize;
    }

    /// <summary>Puts the letters into a rectangle, smaller or cut off if that is wanted and needed.</summary>
    public void Fit(Vector2 room, float fontSize, float leastSize, bool wraps, bool hasEllipsis, Vector2 align)
    {
        size = fontSize;
        hasRoom = Fits(room, size, wraps);
        if (!hasRoom && leastSize > 0 && leastSize < fontSize)
        {
            Shrink(room, leastSize, wraps);
            hasRoom = Fits(room, size, wraps);
        }
        if (hasEllipsis && !hasRoom)
            Cut(room, wraps);
        else if (wraps && align.X == 0.5f)
            Balance(room.X / size);
        Place(room, align);
    }

    /// <summary>Where a caret stands before a character of the source; no width.</summary>
    public Rect FindCaret(int source, Vector2 room, Vector2 align)
    {
        foreach (ref readonly var letter in letters)
        {
            if (letter.source >= source)
                return CaretAt(letter.place);
        }
        var line = m_lines[^1];
        if (line.count > 0)
        {
            var last = m_letters[line.first + line.count - 1];
            return CaretAt(last.place + new Vector2(last.advance * size, 0));
        }
        var height = LINE_HEIGHT * size;
        var bottom = (room.Y - Height() * size) * align.Y;
        return CaretAt(new(room.X * align.X, bottom + (height - Fonts.CAPITALS * size) / 2));
    }

    /// <summary>The place in the source that is nearest to a point.</summary>
    public int FindSource(Vector2 point, int end)
    {
        var (nearest, found) = (float.MaxValue, end);
        for (var i = 0; i < m_letters.Count; i++)
        {
            var letter = m_letters[i];
            Consider(letter.place, letter.source);
            if (!letter.endsLine)
                Consider(letter.place + new Vector2(letter.advance * size, 0), i + 1 < m_letters.Count ? m_letters[i + 1].source : end);
        }
        return Math.Min(found, end);

        void Consider(Vector2 place, int source)
        {
            // Another line is further away than any letter of the same one.
            var way = point - CaretAt(place).center;
            var distance = MathF.Abs(way.X) + MathF.Max(0, MathF.Abs(way.Y) - LINE_HEIGHT * size / 2) * 1000;
            if (distance >= nearest)
                return;
            (nearest, found) = (distance, source);
        }
    }

    public void FindSelection(int from, int to, List<Rect> areas)
    {
        foreach (var line in m_lines)
        {
            var area = default(Rect?);
            foreach (ref readonly var letter in letters.Slice(line.first, line.count))
            {
                if (letter.source < from || letter.source >= to)
                    continue;
                var start = area ?? CaretAt(letter.place);
                area = start with { width = letter.place.X + letter.advance * size - start.x };
            }
            if (area is { } found)
                areas.Add(found);
        }
    }

    Rect CaretAt(Vector2 place) => new(place.X, place.Y - 0.22f * size, 0, 1.15f * size);

    void Shrink(Vector2 room, float leastSize, bool wraps)
    {
        var (small, large) = (leastSize, size);
        while (large - small > 0.5f)
        {
            var middle = (small + large) / 2;
            if (Fits(room, middle, wraps))
                small = middle;
            else
                large = middle;
        }
        size = small;
    }

    /// <summary>Makes the lines of a centred text about equally long, so that no word is left alone on the last one.</summary>
    void Balance(float width)
    {
        var count = m_lines.Count;
        if (count < 2 || m_hasSplitWord)
            return;
        var narrow = width / 2;
        while (width - narrow > BALANCE)
        {
            var middle = (narrow + width) / 2;
            Break(middle);
            if (m_lines.Count > count || m_hasSplitWord)
                narrow = middle;
            else
                width = middle;
        }
        Break(width);
    }

    bool Fits(Vector2 room, float fontSize, bool wraps)
    {
        Break(wraps ? room.X / fontSize : float.PositiveInfinity);
        // The space between lines is no part of the last one.
        var height = Height() - (LINE_HEIGHT - 1);
        return !m_hasSplitWord && Widest() * fontSize <= room.X * ROUNDING && (m_lines.Count == 1 || height * fontSize <= room.Y * ROUNDING);
    }

    /// <summary>Ends the last line that has room with an ellipsis.</summary>
    void Cut(Vector2 room, bool wraps)
    {
        var last = 0;
        var height = 1 - LINE_HEIGHT;
        for (var i = 0; i < m_lines.Count; i++)
        {
            height += m_lines[i].scale * LINE_HEIGHT;
            if (i > 0 && height * size > room.Y * ROUNDING)
                break;
            last = i;
        }
        var line = m_lines[last];
        if (last == m_lines.Count - 1 && line.width * size <= room.X * ROUNDING)
            return;
        var dots = Fonts.Get(ELLIPSIS);
        var keep = line.count;
        var width = 0f;
        for (var i = 0; i < line.count; i++)
            width += m_letters[line.first + i].advance;
        while (keep > 0 && (width + dots.advance * line.scale) * size > room.X)
            width -= m_letters[line.first + --keep].advance;
        while (keep > 0 && m_letters[line.first + keep - 1].isSpace)
            keep--;
        var end = line.first + keep;
        var model = m_letters[Math.Clamp(end - 1, 0, m_letters.Count - 1)];
        m_letters.RemoveRange(end, m_letters.Count - end);
        m_letters.Add(model with { glyph = dots, picture = null, isSpace = false, endsLine = false, canBreak = false });
        isCut = true;
        Break(wraps ? room.X / size * 1.01f : float.PositiveInfinity);
    }

    void Break(float limit)
    {
        m_lines.Clear();
        m_hasSplitWord = false;
        limit *= ROUNDING;
        var all = CollectionsMarshal.AsSpan(m_letters);
        var start = 0;
        var breakAt = -1;
        float pen = 0, width = 0, widthAtBreak = 0;
        for (var i = 0; i < all.Length; i++)
        {
            ref var letter = ref all[i];
            if (letter.endsLine)
            {
                End(i + 1, width, all);
                continue;
            }
            pen += letter.advance;
            if (!letter.isSpace)
            {
                if (pen > limit && i > start)
                {
                    var isBetweenWords = breakAt >= start;
                    m_hasSplitWord |= !isBetweenWords;
                    var next = isBetweenWords ? breakAt + 1 : i;
                    End(next, isBetweenWords ? widthAtBreak : width, all);
                    i = next - 1;
                    continue;
                }
                width = pen;
            }
            if (letter.canBreak)
                (breakAt, widthAtBreak) = (i, width);
        }
        End(all.Length, width, all);

        void End(int next, float lineWidth, Span<Letter> all)
        {
            float scale = 0;
            foreach (ref var letter in all[start..next])
                scale = MathF.Max(scale, letter.scale);
            m_lines.Add(new(start, next - start, lineWidth, scale == 0 ? 1 : scale));
            start = next;
            pen = width = widthAtBreak = 0;
        }
    }

    void Place(Vector2 room, Vector2 align)
    {
        var all = CollectionsMarshal.AsSpan(m_letters);
        var top = room.Y * align.Y + Height() * size * (1 - align.Y);
        foreach (var line in m_lines)
        {
            var height = line.scale * LINE_HEIGHT * size;
            // Capitals stand in the middle of their line: what hangs below it doesn't weigh much to the eye.
            var baseline = top - (height + Fonts.CAPITALS * line.scale * size) / 2;
            var pen = (room.X - line.width * size) * align.X;
            var end = pen + line.width * size;
            foreach (ref var letter in all.Slice(line.first, line.count))
            {
                var next = pen + letter.advance * size;
                letter.place = new(pen, baseline);
                letter.isTrailing = letter.isSpace && (pen + next) / 2 > end;
                pen = next;
            }
            top -= height;
        }
    }

    float Widest()
    {
        float widest = 0;
        foreach (var line in m_lines)
            widest = MathF.Max(widest, line.width);
        return widest;
    }

    float Height()
    {
        float height = 0;
        foreach (var line in m_lines)
            height += line.scale * LINE_HEIGHT;
        return height;
    }
}
