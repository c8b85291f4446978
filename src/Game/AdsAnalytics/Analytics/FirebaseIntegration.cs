namespace Tumblebox;

/// <summary>Tells the people who help players where to reach this device, and hands them the messages that are meant for them.</summary>
public static class FirebaseIntegration
{
    const string TOKEN_KEY = "androidPushToken";
    const string SUPPORT_ORIGIN = "helpshift";

    static Action? m_updatePushToken;

    /// <param name="updatePushTokenDelegate">After each new address.</param>
    public static void InitFirebaseMessaging(Action? updatePushTokenDelegate) => PushMessages.CheckDependencies(areAvailable => MainThreadDispatcher.Invoke(() =>
    {
        if (!areAvailable)
            return;
        m_updatePushToken = updatePushTokenDelegate;
        PushMessages.OnTokenReceived += static token => MainThreadDispatcher.Invoke(() => OnTokenReceived(token), true);
        PushMessages.OnMessageReceived += static data => MainThreadDispatcher.Invoke(() => OnMessageReceived(data), true);
    }, true));

    static void OnTokenReceived(string token)
    {
        SupportDesk.RegisterPushToken(token);
        Preferences.Set(TOKEN_KEY, token);
        Preferences.Save();
        m_updatePushToken?.Invoke();
    }

    static void OnMessageReceived(IReadOnlyDictionary<string, string> data)
    {
        if (data.GetValueOrDefault("origin") == SUPPORT_ORIGIN)
            SupportDesk.HandlePush(new Dictionary<string, string>(data));
    }
}
