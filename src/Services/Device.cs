using System.Net.NetworkInformation;

namespace Tumblebox.Services;

/// <summary>The phone that the game believes to be in.</summary>
public static class Device
{
    const string IDENTIFIER_KEY = "device";

    /// <summary>Whether there is a way into the network; not whether anybody answers there.</summary>
    public static bool isOnline => ServiceSettings.GetCondition("network") != ServiceCondition.OFFLINE && NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Made up at the game's first start: this machine's own number is nobody's business.</summary>
    public static string uniqueIdentifier
    {
        get
        {
            var identifier = Preferences.GetString(IDENTIFIER_KEY);
            if (identifier.Length > 0)
                return identifier;
            identifier = Guid.NewGuid().ToString("N");
            Preferences.Set(IDENTIFIER_KEY, identifier);
            Preferences.Save();
            return identifier;
        }
    }

    /// <summary>Two letters in upper case, as the system is set to; empty when it names none.</summary>
    public static string country => SystemLocale.country;

    /// <summary>What the player's folder can still take; -1 when nobody knows.</summary>
    public static long freeBytes
    {
        get
        {
            if (ServiceSettings.GetCondition("storage") != ServiceCondition.WORKING)
                return 0;
            try
            {
                return new DriveInfo(Folders.persistent).AvailableFreeSpace;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Log.Warning($"The free space is unknown: {error.Message}");
                return -1;
            }
        }
    }
}
