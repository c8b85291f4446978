namespace Tumblebox;

/// <summary>Gifts that come with a message from outside.</summary>
[NotRunning]
public sealed class PushNotifications : Component
{
    public static void Init() { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void clearRewards() { }
}
