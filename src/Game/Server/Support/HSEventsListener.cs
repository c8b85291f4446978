namespace Tumblebox;

/// <summary>Hears from the support desk, on whatever thread it speaks.</summary>
public sealed class HSEventsListener : ISupportListener
{
    /// <summary>Answers that the player hasn't read.</summary>
    public static int UnreadSupportMessages { get; private set; }

    /// <summary>Not always on the game's thread.</summary>
    public static event Action<int>? OnUnreadSupportRequestUpdated;

    public static void RaiseUnreadSupportRequestUpdated(int counter)
    {
        UnreadSupportMessages = counter;
        Events.Raise(OnUnreadSupportRequestUpdated, counter);
    }

    public void OnEvent(string eventName, IReadOnlyDictionary<string, object>? data)
    {
        if (data == null)
            return;
        if (eventName == "receivedUnreadMessageCount" && data.TryGetValue("count", out var count))
            RaiseUnreadSupportRequestUpdated(Convert.ToInt32(count));
        else if (eventName is "helpshiftSessionEnded" or "conversationEnd")
            RaiseUnreadSupportRequestUpdated(0);
    }

    public void OnAuthenticationFailed() { }
}
