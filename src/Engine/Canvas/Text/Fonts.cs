using System.Numerics;
using Raylib_cs;

namespace Tumblebox.Engine;

/// <summary>Finds a shape for every character: the game's font, the hand-drawn ones, then the system's fonts.</summary>
static unsafe class Fonts
{
    /// <summary>Height of a capital letter, as a share of the font size.</summary>
    internal const float CAPITALS = 0.714f;

    /// <summary>Font size at which shapes are measured and their distance fields are made.</summary>
    internal const int RASTER_SIZE = 144;

    const int DOT = 0x2022;

    static FontFile? m_game;
    static SystemFonts? m_system;
    static Dictionary<int, Glyph?>? m_glyphs;

    /// <summary>Null when no font at hand has the character.</summary>
    internal static Glyph? Find(int character)
    {
        m_glyphs ??= [];
        if (!m_glyphs.TryGetValue(character, out var glyph))
            m_glyphs[character] = glyph = Load(character);
        return glyph;
    }

    /// <summary>Something to see for every character: a dot for what nobody can draw.</summary>
    internal static Glyph Get(int character) => Find(character) ?? Find(DOT)!;

    /// <summary>Draws a character of a font in black and white.</summary>
    /// <param name="use">Gets the pixels, from the top row; their size; and the pen's way to the upper left of them, y down.</param>
    internal static void Rasterise(FontFile font, int character, Action<GlyphInfo, int> use)
    {
        // The rasteriser counts from the highest to the lowest letter of the font, not in font sizes.
        var height = Math.Max(1, (int)MathF.Round(RASTER_SIZE * (font.ascent - font.descent) / (float)font.unitsPerEm));
        fixed (byte* data = font.data)
        {
            var info = Raylib.LoadFontData(data, font.data.Length, height, &character, 1, FontType.Default);
            if (info == null)
                return;
            var baseline = (int)(font.ascent * (height / (float)(font.ascent - font.descent)));
            use(info[0], info[0].OffsetY - baseline);
            Raylib.UnloadFontData(info, 1);
        }
    }

    static Glyph? Load(int character)
    {
        if (IsInvisible(character))
            return new(character, null, 0, default, default);
        if (character == 0xA0)
            return new(character, null, Get(' ').advance, default, default);
        m_game ??= new(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-ExtraBold.ttf"));
        if (m_game.Has(character))
            return Measure(m_game, character);
        if (BrushGlyphs.Find(character) is { } drawn)
            return drawn;
        m_system ??= new();
        return m_system.Find(character) is { } font ? Measure(font, character) : null;
    }

    static Glyph Measure(FontFile font, int character)
    {
        Glyph? glyph = null;
        Rasterise(font, character, (info, top) =>
        {
            const float SCALE = 1f / RASTER_SIZE;
            var hasShape = character != ' ' && info.Image.Data != null && info.Image.Width > 0;
            var size = hasShape ? new Vector2(info.Image.Width, info.Image.Height) * SCALE : default;
            glyph = new(character, font, info.AdvanceX * SCALE, new Vector2(info.OffsetX * SCALE, -top * SCALE - size.Y), size);
        });
        return glyph ?? new(character, null, 0, default, default);
    }

    // Joiners, marks of direction and variants: they change their neighbours in fonts that can do that, and are nothing themselves.
    static bool IsInvisible(int character) =>
        character is < 0x20 or 0x7F or 0xAD or (>= 0x200B and <= 0x200F) or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x206F)
            or (>= 0xFE00 and <= 0xFE0F) or 0xFEFF or (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xE0000 and <= 0xE0FFF);
}
