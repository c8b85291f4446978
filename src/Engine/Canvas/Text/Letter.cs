using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One character or inline picture of a text, as its tags want it and where the lines put it.</summary>
struct Letter
{
    public Glyph? glyph;
    public Sprite? picture;

    /// <summary>Font size as a share of the label's.</summary>
    public float scale;
    public Color color;
    public bool hasColor;
    public bool isBold;
    public bool isUnderlined;

    /// <summary>Of the line below it; clear for the letter's own.</summary>
    public Color lineColor;
    public bool isSpace;

    /// <summary>A space at the end of its line, where nobody looks for it.</summary>
    public bool isTrailing;

    /// <summary>A line may end after it.</summary>
    public bool canBreak;
    public bool endsLine;
    public int link;

    /// <summary>Where it stands in the source text.</summary>
    public int source;

    /// <summary>The pen's place on the baseline, from the lower left of the label's rectangle.</summary>
    public Vector2 place;

    public readonly bool showsUnderline => isUnderlined && !isTrailing;

    /// <summary>How far it moves the pen, at a font size of 1.</summary>
    public readonly float advance => (glyph != null ? glyph.advance : picture != null ? pictureWidth + PICTURE_GAP : 0) * scale;

    /// <summary>Height of an inline picture, as a share of the font size.</summary>
    public const float PICTURE_HEIGHT = 1.15f;

    const float PICTURE_GAP = 0.12f;

    public readonly float pictureWidth => picture == null ? 0 : PICTURE_HEIGHT * picture.part.width / MathF.Max(1, picture.part.height);
}
