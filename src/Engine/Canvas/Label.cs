using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A text. It understands &lt;color=#rrggbb&gt;, &lt;b&gt;, &lt;size=..&gt;, &lt;u&gt;, &lt;NOBR&gt;, &lt;sprite="Coin" index=0&gt; and &lt;link="id"&gt;, unless it is literal: what
/// players wrote is never more than letters.
/// </summary>
public sealed class Label : Graphic
{
    public enum Align
    {
        CENTER,
        LEFT,
        RIGHT,
    }

    string m_text = "";

    public static event Action<Label>? OnTextChanged;

    public string text
    {
        get => m_text;
        set
        {
            if (m_text == value)
                return;
            m_text = value ?? "";
            Events.Raise(OnTextChanged, this);
        }
    }

    public bool isLiteral { get; set; }
    public float fontSize { get; set; } = 40;

    /// <summary>The smallest size it may shrink to so as to fit its rectangle; 0 never shrinks.</summary>
    public float leastSize { get; set; }
    public Align align { get; set; }
    public Align verticalAlign { get; set; }
    public bool wraps { get; set; } = true;

    /// <summary>Ends in "..." where it doesn't fit.</summary>
    public bool hasEllipsis { get; set; }
    public Color outline { get; set; }

    /// <summary>Share of the font size, 0.15 at the most.</summary>
    public float outlineWidth { get; set; }
    public Color shadow { get; set; }
    public Vector2 shadowOffset { get; set; }

    /// <summary>How wide it would like to be, on one line.</summary>
    public float preferredWidth => throw new NotImplementedException();
    public float preferredHeight => throw new NotImplementedException();

    public int linkCount => throw new NotImplementedException();

    /// <summary>The link at a point on the screen, or -1.</summary>
    public int FindLink(Vector2 screenPoint) => throw new NotImplementedException();
    public string GetLinkID(int index) => throw new NotImplementedException();

    /// <summary>Whether a character can be shown, by the game's font or one of the system's.</summary>
    public static bool HasGlyph(int character) => throw new NotImplementedException();
}
