namespace Tumblebox;

/// <summary>So many days, hours and minutes, also backwards.</summary>
public sealed class DebugTimeSpanControl : DebugControl
{
    static readonly TimeSpan YEAR = TimeSpan.FromDays(365);

    Func<TimeSpan> m_getValue = null!;
    Action<TimeSpan> m_setValue = null!;
    TimeSpan m_minValue;
    TimeSpan m_maxValue;
    [Part] Label m_title = null!;
    [Part] Button m_resetButton = null!;
    [Part] Label m_dayText = null!;
    [Part] Label m_hourText = null!;
    [Part] Label m_minuteText = null!;
    [Part] RepeatingButton m_dayIncrementButton = null!;
    [Part] RepeatingButton m_dayDecrementButton = null!;
    [Part] RepeatingButton m_hourIncrementButton = null!;
    [Part] RepeatingButton m_hourDecrementButton = null!;
    [Part] RepeatingButton m_minuteIncrementButton = null!;
    [Part] RepeatingButton m_minuteDecrementButton = null!;

    /// <param name="resetValue">Sets none when it is not given.</param>
    public static DebugTimeSpanControl Create(Transform parent, string title, Func<TimeSpan> getValue, Action<TimeSpan> setValue, Action? resetValue, TimeSpan minValue, TimeSpan maxValue)
    {
        var row = Create<DebugTimeSpanControl>(parent, title);
        row.m_title.text = title;
        (row.m_getValue, row.m_setValue, row.m_minValue, row.m_maxValue) = (getValue, setValue, minValue, maxValue);
        row.ResetBy(row.m_resetButton, resetValue ?? (() => setValue(TimeSpan.Zero)));
        row.Connect(row.m_dayIncrementButton, row.m_dayDecrementButton, TimeSpan.FromDays(1));
        row.Connect(row.m_hourIncrementButton, row.m_hourDecrementButton, TimeSpan.FromHours(1));
        row.Connect(row.m_minuteIncrementButton, row.m_minuteDecrementButton, TimeSpan.FromMinutes(1));
        row.Refresh();
        return row;
    }

    public static DebugTimeSpanControl Create(Transform parent, string title, Func<TimeSpan> getValue, Action<TimeSpan> setValue, Action? resetValue = null) =>
        Create(parent, title, getValue, setValue, resetValue, -YEAR, YEAR);

    public override void Refresh()
    {
        var span = m_getValue();
        m_dayText.text = $"{span.Days} d";
        m_hourText.text = $"{span.Hours} h";
        m_minuteText.text = $"{span.Minutes} m";
    }

    void Connect(RepeatingButton more, RepeatingButton less, TimeSpan unit)
    {
        more.OnRepeated += count => Set(m_getValue() + unit * count);
        less.OnRepeated += count => Set(m_getValue() - unit * count);
    }

    void Set(TimeSpan span)
    {
        m_setValue(span < m_minValue ? m_minValue : span > m_maxValue ? m_maxValue : span);
        Refresh();
    }
}
