namespace Tumblebox.Engine;

/// <summary>The device's wall clock. Tests set it; then it runs on from there with the game's time.</summary>
public static class Clock
{
    /// <summary>The game has to do with nothing that lies outside. A little beyond, calendars end, and nobody can count on.</summary>
    static readonly DateTime FIRST = DateTime.UnixEpoch;
    static readonly DateTime LAST = new(2200, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static DateTime? m_set;
    static double m_setAt;
    static TimeZoneInfo? m_zone;

    public static DateTime utcNow => m_set is { } set ? set.AddSeconds(Time.unscaledNow - m_setAt) : DateTime.UtcNow;
    public static DateTime now => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(utcNow, zone), DateTimeKind.Local);
    public static TimeZoneInfo zone
    {
        get => m_zone ?? TimeZoneInfo.Local;
        set => m_zone = value;
    }

    /// <summary>Whether to believe a date that comes from a file or an answer. The minimum date stands for none.</summary>
    public static bool IsPossible(DateTime date) => date == default || date >= FIRST && date < LAST;

    /// <summary>As servers count: milliseconds since 1970. The nearest date that can be.</summary>
    public static DateTime FromMilliseconds(long milliseconds) => FIRST.AddMilliseconds(Math.Clamp(milliseconds, 0, (LAST - FIRST).TotalMilliseconds));

    public static void Set(DateTime utc)
    {
        m_set = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
        m_setAt = Time.unscaledNow;
    }
}
