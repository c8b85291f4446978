namespace Tumblebox;

/// <summary>A row that does something.</summary>
public sealed class DebugButtonControl : DebugControl
{
    public enum Style { NORMAL, CRITICAL }

    static readonly Color32[] COLORS = [new(8, 132, 252), new(255, 55, 95)];

    Func<bool>? m_isEnabled;
    [Part("this")] Button m_button = null!;
    [Part] Label m_text = null!;

    public static DebugButtonControl Create(Transform parent, string text, Action? onClick, Func<bool>? isEnabled, Style style, bool isTop, bool isBottom)
    {
        var row = Create<DebugButtonControl>(parent, text);
        row.SetMarks(isTop, isBottom);
        row.m_text.text = text;
        row.m_text.color = COLORS[(int)style];
        if (onClick != null)
            row.m_button.AddListener(() => row.Act(onClick));
        row.m_isEnabled = isEnabled;
        row.Update();
        return row;
    }

    public static DebugButtonControl Create(Transform parent, string text, Action? onClick, bool isTop, bool isBottom) =>
        Create(parent, text, onClick, null, Style.NORMAL, isTop, isBottom);

    protected override void Update() => m_button.interactable = m_isEnabled == null || m_isEnabled();
}
