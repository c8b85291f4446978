namespace Tumblebox.Services;

/// <summary>The people who help players. Here nobody sits there, so what they write comes from testers.</summary>
public static class SupportDesk
{
    public static int unreadMessages { get; private set; }

    /// <summary>Where the device can be reached; null as long as nobody has said.</summary>
    public static string? pushToken { get; private set; }

    public static void RegisterPushToken(string token) => pushToken = token;

    /// <summary>A message from them has come by way of <see cref="PushMessages"/>.</summary>
    public static void HandlePush(IReadOnlyDictionary<string, string> data) => unreadMessages++;
}
