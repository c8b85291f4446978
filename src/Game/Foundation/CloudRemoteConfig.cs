namespace Tumblebox;

/// <summary>Tuning values that come from outside. For now it behaves as without a network.</summary>
[NotRunning]
public sealed class CloudRemoteConfig : Component
{
    /// <summary>An answer came, or it is certain that none will.</summary>
    public static bool Loaded { get; private set; }

    public static void Load() => Loaded = true;
}
