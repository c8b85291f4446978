namespace Tumblebox;

/// <summary>A colour by its three parts.</summary>
public sealed class DebugColorControl : DebugNumberControl
{
    Func<Color32>? m_getValue;
    Action<Color32>? m_setValue;
    [Part] Label m_titleText = null!;
    [Part] Slider m_redSlider = null!;
    [Part] Slider m_greenSlider = null!;
    [Part] Slider m_blueSlider = null!;
    [Part] TextField m_redInputField = null!;
    [Part] TextField m_greenInputField = null!;
    [Part] TextField m_blueInputField = null!;
    [Part] Graphic m_colorImage = null!;

    public static DebugColorControl Create(Transform parent, string text, Func<Color32>? getValue, Action<Color32>? setValue)
    {
        var row = Create<DebugColorControl>(parent, text);
        row.m_titleText.text = text;
        (row.m_getValue, row.m_setValue) = (getValue, setValue);
        row.Connect(row.m_redSlider, row.m_redInputField);
        row.Connect(row.m_greenSlider, row.m_greenInputField);
        row.Connect(row.m_blueSlider, row.m_blueInputField);
        row.Refresh();
        return row;
    }

    public override void Refresh()
    {
        if (m_getValue == null)
            return;
        var color = m_getValue();
        Show(m_redSlider, m_redInputField, color.r);
        Show(m_greenSlider, m_greenInputField, color.g);
        Show(m_blueSlider, m_blueInputField, color.b);
        m_colorImage.color = color;
    }

    void Connect(Slider slider, TextField field)
    {
        slider.OnChanged += value =>
        {
            Show(field, Round(value));
            var color = new Color32(Round(m_redSlider.value), Round(m_greenSlider.value), Round(m_blueSlider.value));
            m_setValue?.Invoke(color);
            m_colorImage.color = color;
        };
        field.OnEdited += text =>
        {
            if (!TryParse(text, out int value))
                return;
            slider.value = Math.Clamp(value, byte.MinValue, byte.MaxValue);
            // The slider says nothing when it was there already.
            Show(field, Round(slider.value));
        };
    }

    static void Show(Slider slider, TextField field, byte value)
    {
        slider.SetSilently(value);
        Show(field, value);
    }

    static byte Round(float value) => (byte)MathF.Round(value);
}
