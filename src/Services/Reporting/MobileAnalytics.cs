namespace Tumblebox.Services;

/// <summary>Counts a few milestones of players on phones. Here they go into <see cref="EventLog"/>.</summary>
public static class MobileAnalytics
{
    public enum ConsentType { ANALYTICS_STORAGE, AD_STORAGE, AD_USER_DATA, AD_PERSONALIZATION }

    const string SERVICE = "mobileAnalytics";

    /// <summary>What the player has agreed to; null before anybody said.</summary>
    public static IReadOnlyDictionary<ConsentType, bool>? consent { get; private set; }

    /// <summary>By which it knows the player.</summary>
    public static string? userID { get; set; }

    /// <param name="onChecked">Hears on another thread whether all that it needs is on the device.</param>
    public static void CheckDependencies(Action<bool> onChecked) =>
        Courier.Ask(SERVICE, _ => onChecked(ServiceSettings.GetCondition(SERVICE) == ServiceCondition.WORKING));

    public static void LogEvent(string name, params ReadOnlySpan<KeyValuePair<string, JsonNode>> values) => EventLog.Write(SERVICE, name, values.ToArray());

    public static void SetConsent(IReadOnlyDictionary<ConsentType, bool> consent) => MobileAnalytics.consent = consent;
}
