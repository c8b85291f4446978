namespace Tumblebox;

/// <summary>A date and a time, or none.</summary>
public sealed class DebugDateTimeControl : DebugControl
{
    static readonly DateTime EARLIEST = new(2000, 1, 1);
    static readonly DateTime LATEST = new(2050, 1, 1);

    Func<DateTime> m_getValue = null!;
    Action<DateTime> m_setValue = null!;
    DateTime m_minValue;
    DateTime m_maxValue;
    [Part] Label m_title = null!;
    [Part] Button m_resetButton = null!;
    [Part] Button m_setButton = null!;
    [Part] SceneObject m_activeContainer = null!;
    [Part] SceneObject m_inactiveContainer = null!;
    [Part] Label m_yearText = null!;
    [Part] Label m_monthText = null!;
    [Part] Label m_dayText = null!;
    [Part] Label m_hourText = null!;
    [Part] Label m_minuteText = null!;

    /// <param name="resetValue">Sets no date when it is not given.</param>
    public static DebugDateTimeControl Create(Transform parent, string title, Func<DateTime> getValue, Action<DateTime> setValue, Action? resetValue, DateTime minValue, DateTime maxValue)
    {
        var row = Create<DebugDateTimeControl>(parent, title);
        row.m_title.text = title;
        (row.m_getValue, row.m_setValue, row.m_minValue, row.m_maxValue) = (getValue, setValue, minValue, maxValue);
        row.m_setButton.AddListener(() => row.Set(Clock.now));
        row.ResetBy(row.m_resetButton, resetValue ?? (() => setValue(default)));
        row.Connect("Year", static (date, count) => date.AddYears(count));
        row.Connect("Month", static (date, count) => date.AddMonths(count));
        row.Connect("Day", static (date, count) => date.AddDays(count));
        row.Connect("Hour", static (date, count) => date.AddHours(count));
        row.Connect("Minute", static (date, count) => date.AddMinutes(count));
        row.Refresh();
        return row;
    }

    public static DebugDateTimeControl Create(Transform parent, string title, Func<DateTime> getValue, Action<DateTime> setValue, Action? resetValue = null) =>
        Create(parent, title, getValue, setValue, resetValue, EARLIEST, LATEST);

    public override void Refresh()
    {
        var date = m_getValue();
        var isSet = date != default;
        m_activeContainer.SetActive(isSet);
        m_resetButton.sceneObject.SetActive(isSet);
        m_inactiveContainer.SetActive(!isSet);
        m_setButton.sceneObject.SetActive(!isSet);
        if (!isSet)
            return;
        m_yearText.text = date.Year.ToString();
        m_monthText.text = $"{date.Month:00}";
        m_dayText.text = $"{date.Day:00}";
        m_hourText.text = $"{date.Hour:00}";
        m_minuteText.text = $"{date.Minute:00}";
    }

    void Connect(string unit, Func<DateTime, int, DateTime> add)
    {
        Find("Increment").OnRepeated += count => Set(add(m_getValue(), count));
        Find("Decrement").OnRepeated += count => Set(add(m_getValue(), -count));

        RepeatingButton Find(string way) => sceneObject.FindChild($"{unit}{way}Button")!.Get<RepeatingButton>()!;
    }

    void Set(DateTime date)
    {
        m_setValue(date < m_minValue ? m_minValue : date > m_maxValue ? m_maxValue : date);
        Refresh();
    }
}
