namespace Tumblebox;

/// <summary>A whole number: typed, or by ones and tens while a button is held.</summary>
public sealed class DebugValueControl : DebugNumberControl
{
    Func<int> m_getValue = null!;
    Action<int> m_setValue = null!;
    int m_minValue;
    int m_maxValue;
    [Part] Label m_title = null!;
    [Part] TextField m_inputField = null!;
    [Part] Button m_resetButton = null!;
    [Part] RepeatingButton m_minusTenButton = null!;
    [Part] RepeatingButton m_minusOneButton = null!;
    [Part] RepeatingButton m_plusOneButton = null!;
    [Part] RepeatingButton m_plusTenButton = null!;

    /// <param name="resetValue">Sets 0 when it is not given.</param>
    public static DebugValueControl Create(Transform parent, string title, Func<int> getValue, Action<int> setValue, Action? resetValue, int minValue, int maxValue)
    {
        var row = Create<DebugValueControl>(parent, title);
        row.m_title.text = title;
        (row.m_getValue, row.m_setValue, row.m_minValue, row.m_maxValue) = (getValue, setValue, minValue, maxValue);
        row.m_inputField.OnEdited += row.OnEdited;
        row.ResetBy(row.m_resetButton, resetValue ?? (() => setValue(0)));
        row.m_minusTenButton.OnRepeated += count => row.Step(-10 * count);
        row.m_minusOneButton.OnRepeated += count => row.Step(-count);
        row.m_plusOneButton.OnRepeated += row.Step;
        row.m_plusTenButton.OnRepeated += count => row.Step(10 * count);
        row.Refresh();
        return row;
    }

    public override void Refresh() => Show(m_inputField, m_getValue());

    void OnEdited(string text)
    {
        if (TryParse(text, out int value))
            Set(value);
    }

    void Step(int change) => Set((long)m_getValue() + change);

    void Set(long value)
    {
        Act(() => m_setValue((int)Math.Clamp(value, m_minValue, m_maxValue)));
        Refresh();
    }
}
