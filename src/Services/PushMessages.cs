namespace Tumblebox.Services;

/// <summary>Messages that the cloud sends to a phone. Without an address none can come.</summary>
public static class PushMessages
{
    public static string address => "";
}
