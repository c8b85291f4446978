namespace Tumblebox;

/// <summary>Colours what stands [between square brackets] on the label beside it, so that translators can say what matters.</summary>
public sealed class TextHighlight : Component
{
    Label m_text = null!;

    public Color highlightColor { get; set; } = new Color32(255, 235, 4);

    public void Apply() => m_text.text = m_text.text.Replace("[", $"<color=#{Utils.ColorToHex((Color32)highlightColor)}>").Replace("]", "</color>");

    protected override void Wake()
    {
        m_text = Get<Label>()!;
        m_text.isLiteral = false;
    }

    protected override void Enable()
    {
        Apply();
        Label.OnTextChanged += OnTextChanged;
    }

    protected override void Disable() => Label.OnTextChanged -= OnTextChanged;

    void OnTextChanged(Label label)
    {
        if (label != m_text)
            return;
        // Its own change is no news.
        Label.OnTextChanged -= OnTextChanged;
        Apply();
        Label.OnTextChanged += OnTextChanged;
    }
}
