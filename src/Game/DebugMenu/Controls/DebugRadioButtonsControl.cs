namespace Tumblebox;

/// <summary>One of a few, side by side.</summary>
public sealed class DebugRadioButtonsControl : DebugControl
{
    const float WIDTH = 640;
    const float SPACING = 10;
    const float MARGINS = 16;

    /// <summary>For short words.</summary>
    const float MOST_WIDTH = 160;

    readonly List<(Button button, object data)> m_buttons = [];
    Func<object?>? m_getValue;
    [Part] Label m_titleText = null!;
    [Part] Transform m_container = null!;

    public static DebugRadioButtonsControl Create(Transform parent, string title, string[]? texts, object[]? data, Func<object?>? getValue, Action<object>? setValue)
    {
        var row = Create<DebugRadioButtonsControl>(parent, title);
        row.m_titleText.text = title;
        row.m_getValue = getValue;
        if (texts != null && data != null && texts.Length == data.Length)
        {
            for (var i = 0; i < texts.Length; i++)
                row.Add(texts[i], data[i], setValue);
        }
        row.ShareWidth();
        row.Refresh();
        return row;
    }

    /// <summary>The chosen one can't be pressed again.</summary>
    public void SetSelected(object? data)
    {
        foreach (var (button, own) in m_buttons)
            button.interactable = !Equals(own, data);
    }

    public override void Refresh()
    {
        if (m_getValue != null)
            SetSelected(m_getValue());
    }

    void Add(string text, object data, Action<object>? setValue)
    {
        var button = ResourcesManager.Load<Template>("Templates/UI/Debug/Controls/DebugRadioButton")!.Create(m_container).Get<Button>()!;
        button.name = text;
        button.GetInChildren<Label>(inactive: true)!.text = text;
        button.AddListener(() =>
        {
            SetSelected(data);
            setValue?.Invoke(data);
        });
        m_buttons.Add((button, data));
    }

    /// <summary>Long words get more of the row.</summary>
    void ShareWidth()
    {
        float[] widths = [.. m_buttons.Select(static choice => choice.button.GetInChildren<Label>(inactive: true)!.preferredWidth + MARGINS)];
        var spare = (WIDTH + SPACING - widths.Sum()) / Math.Max(1, widths.Length) - SPACING;
        for (var i = 0; i < widths.Length; i++)
        {
            var rectangle = m_buttons[i].button.rectTransform;
            rectangle.size = rectangle.size with { X = MathF.Min(MathF.Max(MOST_WIDTH, widths[i]), widths[i] + spare) };
        }
    }
}
