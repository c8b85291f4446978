using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>The language that the system speaks. The build knows no cultures, so the few names needed stand here.</summary>
static partial class SystemLanguage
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
                Span<char> buffer = stackalloc char[85];
                var length = GetUserDefaultLocaleName(buffer, buffer.Length);
                return length > 2 ? new string(buffer[..2]) : "en";
            }
            var text = Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
            return text.Length >= 2 ? text[..2] : "en";
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(Span<char> buffer, int length);
}
