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

    /// <summary>Whether it takes what the game reports. Nothing is kept here: <see cref="EventLog"/> has it.</summary>
    public static bool isCollecting { get; private set; }

    /// <summary>Reports that it has taken since the start.</summary>
    public static int eventsReceived { get; private set; }

    public static void StartDataCollection() => isCollecting = true;

    public static void RecordEvent(string name, IReadOnlyDictionary<string, object?> parameters) => eventsReceived += isCollecting ? 1 : 0;

    /// <summary>Without a name or a password.</summary>
    public static void SignInAnonymously() => isSignedIn = Device.isOnline;
}
