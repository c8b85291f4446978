namespace Tumblebox.Services;

/// <summary>Values that the game's makers change from afar. They have changed none.</summary>
public static class RemoteConfiguration
{
    public static ServiceCall Fetch() => new("configuration");
}
