using System.Runtime.InteropServices;

namespace Tumblebox.Engine;

/// <summary>The language and country that the system is set to. The build knows no cultures, so the system is asked itself.</summary>
public static unsafe partial class SystemLocale
{
    /// <summary>In English.</summary>
    public static string language => code.Split('_', '-')[0] switch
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

    /// <summary>Two letters in upper case; empty when the system names none.</summary>
    public static string country => code.Split('_', '-') is [_, .., { Length: 2 } last] ? last.ToUpperInvariant() : "";

    /// <summary>Such as "pt_BR" or "pt-BR".</summary>
    static string code
    {
        get
        {
            if (!OperatingSystem.IsWindows())
            {
                var name = Environment.GetEnvironmentVariable("LC_ALL") is { Length: > 0 } all ? all : Environment.GetEnvironmentVariable("LANG") ?? "";
                return name.Split('.', '@')[0];
            }
            const int LONGEST = 85;
            var buffer = stackalloc char[LONGEST];
            return GetUserDefaultLocaleName((ushort*)buffer, LONGEST) > 0 ? new string(buffer) : "";
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(ushort* buffer, int length);
}
