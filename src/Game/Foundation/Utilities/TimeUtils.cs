using System.Globalization;

namespace Tumblebox;

/// <summary>Remaining times as short texts. A month counts 30 days; nothing is rounded up, and what is negative counts as 0.</summary>
public static class TimeUtils
{
    const int DAYS_PER_MONTH = 30;
    const int DAYS_PER_WEEK = 7;

    /// <summary>The three largest units: "1d 2h 3m".</summary>
    public static string FormatTimeSpanLong(TimeSpan span)
    {
        var (first, second, third) = Split(span);
        return third is { } last ? $"{first} {second} {last}" : Join(first, second);
    }

    /// <summary>The two largest units: "1d 2h", or "1d" when the second is 0.</summary>
    public static string FormatTimeSpanMedium(TimeSpan span)
    {
        var (first, second, third) = Split(span);
        // Below an hour the seconds stay: a running clock must not change its width every minute.
        return second is { number: 0 } && third != null ? first.ToString() : Join(first, second);
    }

    /// <summary>A clock: "26:05:07", "5:07".</summary>
    public static string FormatTimeSpanShort(TimeSpan span)
    {
        span = ClampTimeSpan(span);
        return span.TotalHours >= 1
            ? string.Create(CultureInfo.InvariantCulture, $"{(long)span.TotalHours}:{span.Minutes:D2}:{span.Seconds:D2}")
            : string.Create(CultureInfo.InvariantCulture, $"{span.Minutes}:{span.Seconds:D2}");
    }

    /// <summary>The next such day, at the same time of day; the start itself when it is one.</summary>
    public static DateTime GetNextWeekDay(DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + DAYS_PER_WEEK) % DAYS_PER_WEEK);

    public static TimeSpan ClampTimeSpan(TimeSpan t) => t < TimeSpan.Zero ? TimeSpan.Zero : t;

    static string Join(Figure first, Figure? second) => second is { } last ? $"{first} {last}" : first.ToString();

    static (Figure first, Figure? second, Figure? third) Split(TimeSpan span)
    {
        span = ClampTimeSpan(span);
        var days = span.Days;
        var hours = new Figure(span.Hours, "timeAbbreviatedHours");
        var minutes = new Figure(span.Minutes, "timeAbbreviatedMinutes");
        var seconds = new Figure(span.Seconds, "timeAbbreviatedSeconds");
        var weeks = new Figure(days % DAYS_PER_MONTH / DAYS_PER_WEEK, "timeAbbreviatedWeeks");
        var rest = new Figure(days % DAYS_PER_MONTH % DAYS_PER_WEEK, "timeAbbreviatedDays");
        return span switch
        {
            { Days: >= DAYS_PER_MONTH } => (new(days / DAYS_PER_MONTH, "timeAbbreviatedMonths"), weeks, rest),
            { Days: >= DAYS_PER_WEEK } => (weeks, rest, hours),
            { Days: >= 1 } => (new(days, "timeAbbreviatedDays"), hours, minutes),
            { Hours: >= 1 } => (hours, minutes, seconds),
            { Minutes: >= 1 } => (minutes, seconds, null),
            _ => (seconds, null, null),
        };
    }

    readonly record struct Figure(int number, string unit)
    {
        public override string ToString() => number.ToString(CultureInfo.InvariantCulture) + StringManager.GetString(unit);
    }
}
