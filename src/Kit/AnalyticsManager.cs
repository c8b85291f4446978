namespace Tumblebox;

/// <summary>The one door through which the game tells what happens in it.</summary>
public sealed class AnalyticsManager : ManagerBase
{
    const string NO_USER = "0000-0000-0000";

    static AnalyticsLoggerBase[]? m_loggers;
    static string? m_userID;
    static string? m_sessionID;

    public static event Action? OnInitialized;

    public static AnalyticsManager instance => Current<AnalyticsManager>();

    /// <summary>The same on every run on this device; the whole game knows the player by it.</summary>
    public static string userID => m_userID ??= GetUserID();

    /// <summary>New for every run.</summary>
    public static string sessionID => m_sessionID ??= Guid.NewGuid().ToString();

    /// <summary>Null until it is known.</summary>
    public static string? countryCode { get; set; }

    /// <summary>Reports are lost while it is off, and so are those from before the start.</summary>
    public static bool tracking { get; set; }

    public override void Init()
    {
        m_loggers = [.. GetAllInChildren<AnalyticsLoggerBase>()];
        foreach (var logger in m_loggers)
            logger.Init(userID, sessionID);
        App.OnQuit += Terminate;
        tracking = true;
        Events.Raise(OnInitialized);
    }

    /// <summary>Loggers may add to the parameters.</summary>
    public static void ReportEvent(string eventID, Dictionary<string, object?>? parameters)
    {
        foreach (var logger in GetListeners())
            logger.ReportEvent(userID, sessionID, Clock.utcNow, eventID, parameters);
    }

    public static void ReportEvent(string eventID, string key, object? value) => ReportEvent(eventID, new() { [key] = value });

    public static void ReportEvent(string eventID, string key0, object? param0, string key1, object? param1) =>
        ReportEvent(eventID, new() { [key0] = param0, [key1] = param1 });

    public static void ReportEvent(string eventID, string key0, object? param0, string key1, object? param1, string key2, object? param2) =>
        ReportEvent(eventID, new() { [key0] = param0, [key1] = param1, [key2] = param2 });

    public static void ReportTransaction(string eventID, string spentType, string spentName, int spentAmount,
        string receivedType, string receivedName, int receivedAmount, Dictionary<string, object?>? parameters)
    {
        foreach (var logger in GetListeners())
        {
            logger.ReportTransaction(userID, sessionID, Clock.utcNow, eventID, spentType, spentName, spentAmount,
                receivedType, receivedName, receivedAmount, parameters);
        }
    }

    /// <summary>What somebody only tries out is no news.</summary>
    static ReadOnlySpan<AnalyticsLoggerBase> GetListeners() => tracking && !Profile.isLent ? m_loggers : [];

    static void Terminate()
    {
        foreach (var logger in m_loggers!)
            logger.Terminate();
    }

    static string GetUserID()
    {
        try
        {
            var digits = string.Concat(Device.uniqueIdentifier.Where(char.IsAsciiHexDigit)).PadRight(32, '0');
            var text = Base32.FromBytes(Convert.FromHexString(digits[..(digits.Length / 2 * 2)])).PadRight(12, '0');
            return $"{text[..4]}-{text[4..8]}-{text[8..12]}";
        }
        catch (Exception error)
        {
            Log.Warning($"The player has no id: {error.Message}");
            return NO_USER;
        }
    }
}
