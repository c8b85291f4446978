using System.Runtime.InteropServices;

namespace Tumblebox.Services;

/// <summary>The country that the system is set to. The build knows no cultures, so the system is asked itself.</summary>
static unsafe partial class SystemLocale
{
    internal static string country
    {
        get
        {
            var parts = name.Split('.', '@')[0].Split('_', '-');
            return parts.Length > 1 && parts[^1] is { Length: 2 } code ? code.ToUpperInvariant() : "";
        }
    }

    static string name
    {
        get
        {
            if (!OperatingSystem.IsWindows())
                return Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            const int LONGEST = 85;
            var buffer = stackalloc char[LONGEST];
            return GetUserDefaultLocaleName((ushort*)buffer, LONGEST) > 0 ? new string(buffer) : "";
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(ushort* buffer, int length);
}
