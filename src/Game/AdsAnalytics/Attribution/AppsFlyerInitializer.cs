namespace Tumblebox;

/// <summary>Finds out which advertisement brought the player.</summary>
[NotRunning]
public sealed class AppsFlyerInitializer : Component
{
    public static event Action<string> OnCoversionDataReceived { add { } remove { } }

    public static string conversionData => Attribution.conversionData;

    public static bool TryInit() => false;
}
