namespace Tumblebox;

static class TUAdsDebug
{
    /// <summary>Only for whoever asked for it.</summary>
    public static void Log(string message)
    {
        if (Configurator.IsLoggingEnabled)
            Engine.Log.Info(message);
    }

    public static void LogError(string message) => Engine.Log.Error(message);
}
