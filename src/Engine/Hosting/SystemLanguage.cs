using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>The language that the system speaks. The build knows no cultures, so the few names needed stand here.</summary>
static unsafe partial class SystemLanguage
{
    internal static string name => code switch
    {
        "de" => "German",
        "fr" => "French",
        "es" => "Spanish",
        "pt" => "Portuguese",
        "it" => "Italian",
        "tr" => "Turkish",
        "ru" => "Russian",
        _ => "English",
    };

    static string code
    {
        get
        {
            if (OperatingSystem.IsWindows())
            {
                const int LONGEST = 85;
                var buffer = stackalloc char[LONGEST];
                return GetUserDefaultLocaleName((ushort*)buffer, LONGEST) > 2 ? new string(buffer, 0, 2) : "en";
            }
            var text = Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            return text.Length >= 2 ? text[..2] : "en";
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(ushort* buffer, int length);
}
