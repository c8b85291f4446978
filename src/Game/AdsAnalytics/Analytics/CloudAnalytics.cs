using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>Decides once in each run whether the makers' cloud may collect what the game reports: not before the player has accepted the terms.</summary>
public sealed class CloudAnalytics : Component
{
    static readonly FrozenSet<string> ALLOWED_COUNTRIES =
        "US GB UK CA AU NZ DE AT CH FR SE DK NO FI RU JP IL BR IT UA KR".Split(' ').ToFrozenSet();

    public static CloudAnalytics? instance { get; private set; }

    /// <summary>It was decided. Reports from before are lost.</summary>
    public static bool IsInitialized { get; private set; }

    /// <summary>Collects only where it pays.</summary>
    public bool countryFilter { get; set; }

    public void Init() => Get<UserCountryFinder>()!.GetCountry(OnCountryFound);

    public static bool IsUserCountryBlocked(string? countryCode) => !string.IsNullOrEmpty(countryCode) && !ALLOWED_COUNTRIES.Contains(countryCode);

    protected override void Wake()
    {
        instance = this;
        sceneObject.survivesScenes = true;
    }

    protected override void Update()
    {
        if (IsInitialized || AnalyticsManager.countryCode == null || !Profile.player.termsAccepted)
            return;
        IsInitialized = true;
        if (!countryFilter || !IsUserCountryBlocked(AnalyticsManager.countryCode))
            CloudSuite.StartDataCollection();
    }

    static void OnCountryFound(string countryCode) => AnalyticsManager.countryCode = countryCode;
}
