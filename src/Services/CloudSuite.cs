namespace Tumblebox.Services;

/// <summary>What the makers' own cloud services share: who plays, and whether the player is known there.</summary>
public static class CloudSuite
{
    /// <summary>By which the makers know the player.</summary>
    public static string externalUserID { get; set; } = null!;

    public static bool isSignedIn { get; private set; }

    public static ServiceCall Initialize(string environment)
    {
        Log.Info($"The cloud services run in \"{environment}\".");
        return new("cloud");
    }

    /// <summary>Without a name or a password.</summary>
    public static void SignInAnonymously() => isSignedIn = Device.isOnline;
}
