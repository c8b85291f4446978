using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>The shape of a character. Measures are shares of the font size, counted from the pen on the baseline, y up.</summary>
/// <param name="font">Null when the workshop drew it by hand, or it has no shape.</param>
sealed class Glyph(int character, FontFile? font, float advance, Vector2 corner, Vector2 size)
{
    public int character { get; } = character;
    public FontFile? font { get; } = font;
    public float advance { get; } = advance;

    /// <summary>Lower left of the shape, without the reach of its distance field.</summary>
    public Vector2 corner { get; } = corner;
    public Vector2 size { get; } = size;

    /// <summary>Where its distance field lies in the atlas, in texels; nothing until it is drawn.</summary>
    public Rect place { get; set; }

    public bool hasShape => size.X > 0;
}
