namespace Tumblebox;

/// <summary>Says something. A long press copies it.</summary>
public sealed class DebugLabelControl : DebugControl
{
    public enum Style { NORMAL, HEADER }

    const float CONTENT_WIDTH = 856;
    const float TITLE_VALUE_SPACING = 40;
    const float MINIMUM_VALUE_WIDTH = 100;
    const float MAXIMUM_TITLE_WIDTH = 620;

    static readonly Color32[] TITLE_COLORS = [new(210, 210, 212), new(255, 255, 255)];

    string m_titleString = "";
    string m_valueString = "";
    Func<string>? m_getValue;
    [Part] Label m_title = null!;
    [Part("Title")] TextWidthLimit m_titleLimit = null!;
    [Part] Label m_value = null!;
    [Part("Value")] TextWidthLimit m_valueLimit = null!;
    [Part] Tweener m_toast = null!;
    [Part("this")] LongPressDetector m_longPress = null!;

    /// <param name="text">What it says as long as nobody else is asked.</param>
    public static DebugLabelControl Create(Transform parent, string title, string text, Func<string>? getValue, Style style, bool isTop, bool isBottom)
    {
        var row = Create<DebugLabelControl>(parent, title.Length > 0 ? title : text);
        row.SetMarks(isTop, isBottom);
        (row.m_titleString, row.m_valueString, row.m_getValue) = (title, text, getValue);
        row.m_title.color = TITLE_COLORS[(int)style];
        row.m_longPress.OnLongPress += row.Copy;
        row.Arrange(getValue == null && text.Length == 0);
        row.Refresh();
        return row;
    }

    public static DebugLabelControl Create(Transform parent, string title, string text, bool isTop, bool isBottom) =>
        Create(parent, title, text, null, Style.NORMAL, isTop, isBottom);

    public static DebugLabelControl Create(Transform parent, string title, Func<string> getValue, bool isTop, bool isBottom) =>
        Create(parent, title, "", getValue, Style.NORMAL, isTop, isBottom);

    public static DebugLabelControl Create(Transform parent, string title, Style style, bool isTop, bool isBottom) =>
        Create(parent, title, "", null, style, isTop, isBottom);

    public static string FormatDate(DateTime date) => date == default ? "-" : date.ToString("yyyy-MM-dd, HH:mm");

    public override void Refresh() => m_value.text = Label.Escape(m_getValue == null ? m_valueString : m_getValue());

    protected override void Update()
    {
        if (m_getValue != null)
            Refresh();
    }

    /// <summary>The value gets what the title leaves.</summary>
    void Arrange(bool isAlone)
    {
        m_title.text = Label.Escape(m_titleString);
        var width = m_title.preferredWidth;
        m_titleLimit.maxWidth = isAlone ? CONTENT_WIDTH : MAXIMUM_TITLE_WIDTH;
        var left = MathF.Max(MINIMUM_VALUE_WIDTH, CONTENT_WIDTH - TITLE_VALUE_SPACING - MathF.Min(width, MAXIMUM_TITLE_WIDTH));
        m_valueLimit.maxWidth = left;
        m_value.rectTransform.size = m_value.rectTransform.size with { X = left };
    }

    void Copy()
    {
        var value = m_getValue == null ? m_valueString : m_getValue();
        Input.clipboard = value.Length > 0 || m_getValue != null ? value : m_titleString;
        m_toast.Reset();
        m_toast.Play();
    }
}
