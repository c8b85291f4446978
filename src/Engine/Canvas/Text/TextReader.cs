using System.Globalization;
using System.Text;

namespace Tumblebox.Engine;

/// <summary>Turns a text with its tags into letters. What is no tag that it knows is text like any other.</summary>
ref struct TextReader(ReadOnlySpan<char> text, float fontSize, List<Letter> letters, List<string> links)
{
    // Where Unicode leaves room for private characters: the text keeps its length, and whoever looks for brackets in it finds none.
    const int ESCAPED = 0xE000;
    const int NO_LINK = -1;
    const int DEEPEST = 8;

    readonly ReadOnlySpan<char> m_text = text;
    ColorStack m_colors;
    ColorStack m_lineColors;
    float m_scale = 1;
    int m_bold;
    int m_unbroken;
    int m_link = NO_LINK;

    [System.Runtime.CompilerServices.InlineArray(DEEPEST)]
    struct Colors
    {
        Color m_first;
    }

    struct ColorStack
    {
        Colors m_colors;

        public int count { get; private set; }
        public readonly Color top => count == 0 ? default : m_colors[Math.Min(count, DEEPEST) - 1];

        public void Push(Color color)
        {
            if (count < DEEPEST)
                m_colors[count] = color;
            count++;
        }

        public void Pop() => count = Math.Max(0, count - 1);
    }

    public static string Escape(string text) => text.Replace('<', Escaped('<')).Replace('[', Escaped('[')).Replace(']', Escaped(']'));

    static char Escaped(char bracket) => (char)(ESCAPED + bracket);

    public void Read(bool isLiteral)
    {
        for (var at = 0; at < m_text.Length;)
        {
            if (m_text[at] == '<' && TryReadTag(m_text[at..], at, isLiteral, out var length))
            {
                at += length;
                continue;
            }
            Rune.DecodeFromUtf16(m_text[at..], out var rune, out var used);
            Add(rune.Value, at);
            at += used;
        }
    }

    void Add(int character, int source)
    {
        if (character == '\r')
            return;
        if (character is > ESCAPED and <= ESCAPED + ']')
            character -= ESCAPED;
        if (character == '\n')
        {
            letters.Add(new() { endsLine = true, isSpace = true, source = source, scale = m_scale, link = NO_LINK });
            return;
        }
        var isSpace = character is ' ' or '\t';
        var letter = Make(source);
        letter.picture = InlinePictures.FindEmoji(character);
        if (letter.picture == null)
            letter.glyph = Fonts.Get(isSpace ? ' ' : character);
        letter.isSpace = isSpace;
        letter.canBreak = m_unbroken == 0 && (isSpace && !EndsLoneLetter(source) || character is '-' or '\u200B' || IsIdeograph(character));
        letters.Add(letter);
    }

    /// <summary>Whether a word of one letter stands before a space: "a" and "I" go on to the next line with what follows.</summary>
    readonly bool EndsLoneLetter(int space) => space > 0 && char.IsLetter(m_text[space - 1]) && (space == 1 || char.IsWhiteSpace(m_text[space - 2]));

    readonly Letter Make(int source) => new()
    {
        source = source,
        scale = m_scale,
        color = m_colors.top,
        hasColor = m_colors.count > 0,
        isBold = m_bold > 0,
        isUnderlined = m_lineColors.count > 0,
        lineColor = m_lineColors.top,
        link = m_link,
    };

    bool TryReadTag(ReadOnlySpan<char> text, int source, bool isLiteral, out int length)
    {
        length = text.IndexOf('>') + 1;
        if (length < 3)
            return false;
        var tag = text[1..(length - 1)];
        var isEnd = tag[0] == '/';
        if (isEnd)
            tag = tag[1..];
        var nameLength = tag.IndexOfAny(' ', '=');
        var name = nameLength < 0 ? tag : tag[..nameLength];
        var rest = nameLength < 0 ? default : tag[nameLength..];
        // The game's own texts have it wherever a mark must not begin a line, and any label may show them.
        if (Is(name, "nobr"))
            return Count(ref m_unbroken, isEnd);
        if (isLiteral)
            return false;
        if (Is(name, "color"))
            return isEnd ? Pop(ref m_colors) : PushColor(rest);
        if (Is(name, "size"))
            return isEnd ? SetScale(1) : ReadSize(rest);
        if (Is(name, "b"))
            return Count(ref m_bold, isEnd);
        if (Is(name, "u"))
        {
            if (isEnd)
                return Pop(ref m_lineColors);
            m_lineColors.Push(Color.TryParseHex(Find(rest, "color").ToString(), out var color) ? color : Color.clear);
            return true;
        }
        if (Is(name, "br"))
        {
            Add('\n', source);
            return true;
        }
        if (Is(name, "link"))
        {
            if (!isEnd)
                links.Add(Unquote(rest).ToString());
            m_link = isEnd ? NO_LINK : links.Count - 1;
            return true;
        }
        return !isEnd && Is(name, "sprite") && AddPicture(rest, source);

        static bool Is(ReadOnlySpan<char> name, string wanted) => name.Equals(wanted, StringComparison.OrdinalIgnoreCase);

        static bool Pop(ref ColorStack stack)
        {
            stack.Pop();
            return true;
        }

        static bool Count(ref int depth, bool isEnd)
        {
            depth = Math.Max(0, depth + (isEnd ? -1 : 1));
            return true;
        }
    }

    bool PushColor(ReadOnlySpan<char> value)
    {
        if (!Color.TryParseHex(Unquote(value).ToString(), out var color))
            return false;
        m_colors.Push(color);
        return true;
    }

    bool SetScale(float scale)
    {
        m_scale = scale;
        return true;
    }

    /// <summary>A font size, or a share of the label's in percent.</summary>
    bool ReadSize(ReadOnlySpan<char> value)
    {
        value = Unquote(value);
        var isShare = value.EndsWith("%");
        return float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var size) && size > 0
            && SetScale(isShare ? size / 100 : size / fontSize);
    }

    /// <summary>A picture from "Textures/Inline/": the file of that name, or for an index above 0 the one with the index at its end.</summary>
    bool AddPicture(ReadOnlySpan<char> attributes, int source)
    {
        var name = attributes.StartsWith("=") ? Unquote(attributes) : Find(attributes, "name");
        if (name.IsEmpty)
            return false;
        var index = Find(attributes, "index");
        var letter = Make(source);
        letter.picture = InlinePictures.Find(index.IsEmpty || index is "0" ? name.ToString() : $"{name}{index}");
        letters.Add(letter);
        return true;
    }

    /// <summary>The value of name="value", or nothing.</summary>
    static ReadOnlySpan<char> Find(ReadOnlySpan<char> attributes, string name)
    {
        var at = attributes.IndexOf(name + "=", StringComparison.OrdinalIgnoreCase);
        return at < 0 ? default : Unquote(attributes[(at + name.Length)..]);
    }

    /// <summary>What follows "=", up to the closing quote or the next space.</summary>
    static ReadOnlySpan<char> Unquote(ReadOnlySpan<char> value)
    {
        if (!value.StartsWith("="))
            return default;
        value = value[1..];
        var isQuoted = value.StartsWith("\"");
        if (isQuoted)
            value = value[1..];
        var end = value.IndexOf(isQuoted ? '"' : ' ');
        return end < 0 ? value : value[..end];
    }

    // Chinese, Japanese and Korean have no spaces between words, or need none to end a line.
    static bool IsIdeograph(int character) => character is (>= 0x2E80 and <= 0x9FFF) or (>= 0xAC00 and <= 0xD7AF) or (>= 0x20000 and <= 0x3FFFF);
}
