namespace Tumblebox;

/// <summary>Starts the advertising network.</summary>
public static class Configurator
{
    static IConfiguratorListener? m_listener;

    /// <summary>Through whom advertisements come; null until the network was started.</summary>
    public static string? MediatorName { get; private set; }

    public static bool IsLoggingEnabled { get; private set; }

    public static void SetListener(IConfiguratorListener listener) => m_listener = listener;
    public static void SetUserId(string userId) => TAdsSDK.SetUserId(userId);

    public static void StartTAds(InitParameters parameters)
    {
        if (TAdsSDK.IsTAdsInitialized())
        {
            Log.Info($"TAds SDK has already been initialized - Mediation: {MediatorName}");
            return;
        }
        IsLoggingEnabled = parameters.DebugLogsEnabled;
        TAdsSDK.StartTAds(parameters, InitCallback);
    }

    /// <summary>Comes on the network's thread.</summary>
    static void InitCallback(bool isInitialized, string? error)
    {
        if (isInitialized)
            MediatorName = TAdsSDK.GetMediationName();
        MainThreadDispatcher.Invoke(() => m_listener?.OnTadsInitialized(isInitialized, error), true);
    }
}
