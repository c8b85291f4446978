namespace Tumblebox;

/// <summary>Tuning values that come from outside. For now there are none, but the game already asks.</summary>
[NotRunning]
public sealed class CloudRemoteConfig : Component
{
    static ServiceCall? m_fetch;

    /// <summary>An answer came, or it is certain that none will.</summary>
    public static bool Loaded => m_fetch is { isDone: true };

    public static void Load() => m_fetch = RemoteConfiguration.Fetch();
}
