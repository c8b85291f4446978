namespace Tumblebox;

/// <summary>Gifts that come with a message from outside.</summary>
[NotRunning]
public sealed class PushNotifications : Component
{
    public static string titleText => "";
    public static string promoId => "";

    public static void Init() { }

    /// <summary>What came with the last message and wasn't taken yet.</summary>
    public static Reward[] GetRewards() => [];
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void clearRewards() { }
    public static string registrationId => "";
    public static void GiveRewards() { }
}
