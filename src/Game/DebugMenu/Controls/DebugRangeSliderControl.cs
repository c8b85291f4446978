namespace Tumblebox;

/// <summary>Two whole numbers, the first never above the second.</summary>
public sealed class DebugRangeSliderControl : DebugNumberControl
{
    Action<(int min, int max)> m_setValue = null!;
    int m_minLimit;
    int m_maxLimit;
    [Part] Label m_title = null!;
    [Part] MinMaxSlider m_slider = null!;
    [Part] TextField m_inputFieldMin = null!;
    [Part] TextField m_inputFieldMax = null!;

    public static DebugRangeSliderControl Create(Transform parent, string title, Func<(int min, int max)> getValue, Action<(int min, int max)> setValue, int minLimit, int maxLimit, bool isTop, bool isBottom)
    {
        var row = Create<DebugRangeSliderControl>(parent, title);
        row.SetMarks(isTop, isBottom);
        row.m_title.text = title;
        (row.m_setValue, row.m_minLimit, row.m_maxLimit) = (setValue, minLimit, maxLimit);
        var (min, max) = getValue();
        row.m_slider.wholeNumbers = true;
        row.m_slider.SetValues(min, max, minLimit, maxLimit, notify: false);
        row.m_slider.OnValueChanged += row.OnMoved;
        row.m_inputFieldMin.OnEdited += row.OnMinEdited;
        row.m_inputFieldMax.OnEdited += row.OnMaxEdited;
        row.Show(Math.Clamp(min, minLimit, maxLimit), Math.Clamp(max, minLimit, maxLimit));
        return row;
    }

    void OnMoved(float min, float max) => Set((int)min, (int)max);

    void OnMinEdited(string text)
    {
        var max = (int)m_slider.maxValue;
        if (TryParse(text, out int min))
            Move(Math.Clamp(min, m_minLimit, Math.Max(m_minLimit, max)), max);
    }

    void OnMaxEdited(string text)
    {
        var min = (int)m_slider.minValue;
        if (TryParse(text, out int max))
            Move(min, Math.Clamp(max, Math.Min(min, m_maxLimit), m_maxLimit));
    }

    void Move(int min, int max)
    {
        Set(min, max);
        m_slider.SetValuesWithoutNotify(min, max);
    }

    void Set(int min, int max)
    {
        m_setValue((min, max));
        Show(min, max);
    }

    void Show(int min, int max)
    {
        Show(m_inputFieldMin, min);
        Show(m_inputFieldMax, max);
    }
}
