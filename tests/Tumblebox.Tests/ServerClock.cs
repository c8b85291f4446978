using System.Globalization;

namespace Tumblebox.Tests;

/// <summary>The clock by which events begin and end. The player's own stays where it is.</summary>
static class ServerClock
{
    public static void GoTo(DateTime utc) => OnlineTimeManager.offset += utc - OnlineTimeManager.utcNow;
    public static void GoTo(string utc) => GoTo(Read(utc));

    /// <param name="utc">Such as "2027-01-07 10:59".</param>
    public static DateTime Read(string utc) => DateTime.Parse(utc, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
}
