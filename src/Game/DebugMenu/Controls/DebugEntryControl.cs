namespace Tumblebox;

/// <summary>The way to a page.</summary>
public sealed class DebugEntryControl : DebugControl
{
    public enum Color { RED, ORANGE, YELLOW, GREEN, MINT, TEAL, CYAN, BLUE, INDIGO, PURPLE, PINK, BROWN, GRAY }

    static readonly Color32[] COLORS =
    [
        new(255, 69, 58), new(255, 159, 10), new(255, 214, 10), new(50, 215, 75), new(102, 212, 207), new(106, 196, 220), new(90, 200, 245),
        new(10, 132, 255), new(94, 92, 230), new(191, 90, 242), new(255, 55, 95), new(172, 142, 104), new(152, 152, 157),
    ];

    static readonly Color32 WHITE = new(255, 255, 255);
    static readonly Color32 ON_GRAY = new(210, 210, 212);

    [Part("this")] Button m_button = null!;
    [Part] Label m_text = null!;
    [Part] Graphic m_iconBackground = null!;
    [Part] Label m_icon = null!;

    public static DebugEntryControl Create(Transform parent, string text, char icon, Color color, Action? onClick, bool isTop, bool isBottom)
    {
        var row = Create<DebugEntryControl>(parent, text);
        row.SetMarks(isTop, isBottom);
        row.m_text.text = text;
        row.m_icon.text = icon.ToString();
        row.m_icon.color = color == Color.GRAY ? ON_GRAY : WHITE;
        row.m_iconBackground.color = COLORS[(int)color];
        if (onClick != null)
            row.m_button.AddListener(onClick);
        return row;
    }
}
