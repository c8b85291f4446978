using System.Runtime.InteropServices;
using System.Text;

namespace Tumblebox.Services;

/// <summary>The phone that the game believes to be in.</summary>
public static class Device
{
    const string IDENTIFIER_KEY = "device";

    /// <summary>More than everything that the player would miss.</summary>
    const long ROOM_TO_SAVE = 2 << 20;

    static string? m_identifier;

    static string identifierPath => Path.Combine(Folders.persistent, "device");

    /// <summary>Whether there is a way into the network. The machine's own one doesn't matter: all hosts are inside this process.</summary>
    public static bool isOnline => ServiceSettings.GetCondition("network") != ServiceCondition.OFFLINE;

    /// <summary>
    /// Made up at the game's first start: this machine's own number is nobody's business. It stands in a file of its own, which is never written again,
    /// and among the preferences. Each stands in for the other.
    /// </summary>
    public static string uniqueIdentifier => m_identifier ??= FindIdentifier();

    /// <summary>The next start finds another player.</summary>
    public static void ForgetIdentifier()
    {
        m_identifier = null;
        Preferences.Delete(IDENTIFIER_KEY);
        Folders.Forget("device");
    }

    /// <summary>By which advertisers would know the player again. A desktop has none.</summary>
    public static string advertisingIdentifier => "";

    /// <summary>Two letters in upper case, as the system is set to; empty when it names none.</summary>
    public static string country => ServiceSettings.country;

    /// <summary>Its name and version, in the system's own words. "Ubuntu 24.04" and its like don't say that they are Linux.</summary>
    public static string operatingSystem => OperatingSystem.IsMacOS() ? $"Mac OS {Environment.OSVersion.Version}"
        : OperatingSystem.IsLinux() ? $"Linux: {RuntimeInformation.OSDescription}" : RuntimeInformation.OSDescription;

    /// <summary>Who made it, and which one it is. Computers don't say.</summary>
    public static string model => "";

    /// <summary>What the player reads: two letters in lower case. The game says so.</summary>
    public static string language
    {
        get => field ?? "en";
        set;
    }

    /// <summary>What the player's folder can still take of downloads and logs: the last room is for the saved game. Raises an error when that can't be told.</summary>
    public static long freeBytes => ServiceSettings.GetCondition("storage") == ServiceCondition.WORKING
        ? Math.Max(0, (ServiceSettings.freeBytes ?? new DriveInfo(Folders.persistent).AvailableFreeSpace) - ROOM_TO_SAVE) : 0;

    static string FindIdentifier()
    {
        var noted = Preferences.GetString(IDENTIFIER_KEY);
        try
        {
            var written = File.Exists(identifierPath) ? Encoding.UTF8.GetString(SafeFile.Read(identifierPath)) : "";
            var identifier = Array.Find([written, noted], static text => Guid.TryParseExact(text, "N", out _)) ?? Unique.MakeNumber();
            // First where it is written once more when there is room again.
            if (identifier != noted)
            {
                Preferences.Set(IDENTIFIER_KEY, noted = identifier);
                Preferences.Save();
            }
            if (identifier != written)
                SafeFile.Write(identifierPath, identifier);
            return identifier;
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"The player's number can't be read or kept now: {error.Message}");
            return noted.Length > 0 ? noted : Unique.MakeNumber();
        }
    }
}
