namespace Tumblebox;

/// <summary>Cuts the text of the label beside it where it gets too wide.</summary>
public sealed class TextWidthLimit : Component
{
    const string ELLIPSIS = "…";

    Label m_text = null!;
    string m_cachedString = "";
    float m_ellipsisWidth;
    float m_maxWidth = 500;

    public float maxWidth
    {
        get => m_maxWidth;
        set
        {
            m_maxWidth = value;
            if (m_text != null)
                Refresh();
        }
    }

    protected override void Wake()
    {
        m_text = Get<Label>()!;
        var text = m_text.text;
        m_ellipsisWidth = Measure(ELLIPSIS);
        m_text.text = text;
    }

    protected override void LateUpdate()
    {
        if (m_text.text != m_cachedString)
            Refresh();
    }

    void Refresh()
    {
        m_cachedString = m_text.text;
        if (m_text.preferredWidth <= m_maxWidth)
            return;
        for (var length = m_cachedString.Length - 1; length >= 0; length--)
        {
            // Half an emoji is no letter.
            if (length > 0 && char.IsHighSurrogate(m_cachedString[length - 1]) || m_maxWidth <= Measure(m_cachedString[..length]) + m_ellipsisWidth)
                continue;
            m_text.text += ELLIPSIS;
            break;
        }
        m_cachedString = m_text.text;
    }

    float Measure(string text)
    {
        m_text.text = text;
        return m_text.preferredWidth;
    }
}
