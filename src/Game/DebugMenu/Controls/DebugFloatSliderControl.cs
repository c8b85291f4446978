using System.Globalization;

namespace Tumblebox;

/// <summary>Any number between two ends.</summary>
public sealed class DebugFloatSliderControl : DebugNumberControl
{
    Func<float> m_getValue = null!;
    Action<float> m_setValue = null!;
    float m_minValue;
    float m_maxValue;
    [Part] Label m_title = null!;
    [Part] Slider m_slider = null!;
    [Part] TextField m_inputField = null!;

    public static DebugFloatSliderControl Create(Transform parent, string title, Func<float> getValue, Action<float> setValue, float minValue, float maxValue, bool isTop, bool isBottom)
    {
        var row = Create<DebugFloatSliderControl>(parent, title);
        row.SetMarks(isTop, isBottom);
        row.m_title.text = title;
        (row.m_getValue, row.m_setValue, row.m_minValue, row.m_maxValue) = (getValue, setValue, minValue, MathF.Max(minValue, maxValue));
        (row.m_slider.min, row.m_slider.max) = (row.m_minValue, row.m_maxValue);
        row.m_slider.SetSilently(row.Clamp(getValue()));
        row.m_slider.OnChanged += row.Set;
        row.m_inputField.OnEdited += row.OnEdited;
        row.Refresh();
        return row;
    }

    public override void Refresh() => Show(Clamp(m_getValue()));

    void OnEdited(string text)
    {
        if (!TryParse(text, out float value))
            return;
        Set(value);
        m_slider.SetSilently(Clamp(value));
    }

    void Set(float value)
    {
        value = Clamp(value);
        m_setValue(value);
        Show(value);
    }

    void Show(float value)
    {
        var range = m_maxValue - m_minValue;
        Show(m_inputField, value.ToString(range >= 1000 ? "F0" : range >= 100 ? "F1" : "F2", CultureInfo.InvariantCulture));
    }

    float Clamp(float value) => Math.Clamp(value, m_minValue, m_maxValue);
}
