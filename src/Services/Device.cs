using System.Runtime.InteropServices;

namespace Tumblebox.Services;

/// <summary>The phone that the game believes to be in.</summary>
public static class Device
{
    // Where it used to be.
    const string IDENTIFIER_KEY = "device";

    /// <summary>Whether there is a way into the network. The machine's own one doesn't matter: all hosts are inside this process.</summary>
    public static bool isOnline => ServiceSettings.GetCondition("network") != ServiceCondition.OFFLINE;

    /// <summary>Made up at the game's first start: this machine's own number is nobody's business. In a file of its own, which is never written again.</summary>
    public static string uniqueIdentifier
    {
        get
        {
            var path = Path.Combine(Folders.persistent, "device");
            var identifier = File.Exists(path) ? File.ReadAllText(path) : "";
            if (identifier.Length > 0)
                return identifier;
            identifier = Preferences.GetString(IDENTIFIER_KEY, Guid.NewGuid().ToString("N"));
            try
            {
                SafeFile.Write(path, identifier);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The player will be another one at the next start: {error.Message}");
            }
            return identifier;
        }
    }

    /// <summary>The next start finds another player.</summary>
    public static void ForgetIdentifier()
    {
        Preferences.Delete(IDENTIFIER_KEY);
        Folders.Forget("device");
    }

    /// <summary>By which advertisers would know the player again. A desktop has none.</summary>
    public static string advertisingIdentifier => "";

    /// <summary>Two letters in upper case, as the system is set to; empty when it names none.</summary>
    public static string country => ServiceSettings.country;

    /// <summary>Its name and version, in the system's own words.</summary>
    public static string operatingSystem => OperatingSystem.IsMacOS() ? $"Mac OS {Environment.OSVersion.Version}" : RuntimeInformation.OSDescription;

    /// <summary>Who made it, and which one it is. Computers don't say.</summary>
    public static string model => "";

    /// <summary>What the player reads: two letters in lower case. The game says so.</summary>
    public static string language
    {
        get => field ?? "en";
        set;
    }

    /// <summary>What the player's folder can still take. Raises an error when that can't be told.</summary>
    public static long freeBytes =>
        ServiceSettings.GetCondition("storage") == ServiceCondition.WORKING ? new DriveInfo(Folders.persistent).AvailableFreeSpace : 0;
}
