namespace Tumblebox;

/// <summary>A whole number between two ends, in steps.</summary>
public sealed class DebugIntSliderControl : DebugNumberControl
{
    Func<int> m_getValue = null!;
    Action<int> m_setValue = null!;
    int m_minValue;
    int m_maxValue;
    int m_step;
    [Part] Label m_title = null!;
    [Part] Slider m_slider = null!;
    [Part] TextField m_inputField = null!;

    public static DebugIntSliderControl Create(Transform parent, string title, Func<int> getValue, Action<int> setValue, int minValue, int maxValue, int step, bool isTop, bool isBottom)
    {
        var row = Create<DebugIntSliderControl>(parent, title);
        row.SetMarks(isTop, isBottom);
        row.m_title.text = title;
        (row.m_getValue, row.m_setValue, row.m_minValue, row.m_maxValue, row.m_step) = (getValue, setValue, minValue, Math.Max(minValue, maxValue), Math.Max(1, step));
        row.m_slider.wholeNumbers = true;
        (row.m_slider.min, row.m_slider.max) = (row.m_minValue / row.m_step, row.m_maxValue / row.m_step);
        row.Place(getValue());
        row.m_slider.OnChanged += row.OnMoved;
        row.m_inputField.OnEdited += row.OnEdited;
        row.Refresh();
        return row;
    }

    public override void Refresh() => Show(m_inputField, Math.Clamp(m_getValue(), m_minValue, m_maxValue));

    void OnMoved(float position)
    {
        var value = Math.Clamp((int)position * m_step, m_minValue, m_maxValue);
        m_setValue(value);
        Show(m_inputField, value);
    }

    void OnEdited(string text)
    {
        if (!TryParse(text, out int value))
            return;
        value = Utils.RoundToNearest(Math.Clamp(value, m_minValue, m_maxValue), m_step);
        m_setValue(value);
        Show(m_inputField, value);
        Place(value);
    }

    void Place(int value) => m_slider.SetSilently(Math.Clamp(value / m_step, m_slider.min, m_slider.max));
}
