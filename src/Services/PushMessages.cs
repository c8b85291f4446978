namespace Tumblebox.Services;

/// <summary>Messages that the cloud sends to a phone, as soon as it knows the phone's address.</summary>
public static class PushMessages
{
    const string SERVICE = "push";

    /// <summary>The device has a new address. Comes on another thread, like the messages.</summary>
    public static event Action<string>? OnTokenReceived;
    public static event Action<IReadOnlyDictionary<string, string>>? OnMessageReceived;

    /// <param name="onChecked">Hears on another thread whether all that it needs is on the device.</param>
    public static void CheckDependencies(Action<bool> onChecked) => Courier.Ask(SERVICE, areAvailable =>
    {
        onChecked(areAvailable);
        if (areAvailable)
            Courier.Ask(SERVICE, static _ => Events.Raise(OnTokenReceived, Device.uniqueIdentifier));
    });

    /// <summary>As if the cloud had sent one.</summary>
    public static void Send(IReadOnlyDictionary<string, string> data) => ForeignThread.Call(() => Events.Raise(OnMessageReceived, data));
}
