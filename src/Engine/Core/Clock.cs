namespace Tumblebox.Engine;

/// <summary>The device's wall clock. Tests set it; then it runs on from there with the game's time.</summary>
public static class Clock
{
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

    public static void Set(DateTime utc)
    {
        m_set = DateTime.SpecifyKind(utc, DateTimeKind.Utc);
        m_setAt = Time.unscaledNow;
    }
}
