using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Tumblebox;

/// <summary>Small functions that everybody needs: spellings of names, rounding, curves.</summary>
public static partial class Utils
{
    [GeneratedRegex("(?<=[a-z])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])|(?<=[0-9])(?=[A-Z][a-z])|(?<=[a-zA-Z])(?=[0-9])")]
    private static partial Regex WordBorder();

    /// <summary>minimumLevel2 becomes Minimum Level 2.</summary>
    public static string ToTitleCase(string str) => CapitalizeWords(WordBorder().Replace(str, " "));

    /// <summary>"blue box" becomes BlueBox.</summary>
    public static string ToPascalCase(string str)
    {
        var spaced = new StringBuilder(str.Length + 8);
        for (var i = 0; i < str.Length; i++)
        {
            if (i > 0 && char.IsAsciiLetterUpper(str[i]) && (char.IsLetterOrDigit(str[i - 1]) || str[i - 1] == '_'))
                spaced.Append(' ');
            spaced.Append(str[i]);
        }
        return CapitalizeWords(spaced.ToString()).Replace(" ", "");
    }

    /// <summary>"blue box" becomes blueBox.</summary>
    public static string ToCamelCase(string str)
    {
        var pascal = ToPascalCase(str);
        return pascal.Length < 2 ? pascal : char.ToLowerInvariant(pascal[0]) + pascal[1..];
    }

    /// <summary>blueBox1 becomes blue_box_1.</summary>
    public static string ToSnakeCase(string str) => Separated(str, '_');

    /// <summary>blueBox1 becomes blue-box-1.</summary>
    public static string ToKebabCase(string str) => Separated(str, '-');

    public static string Truncate(string str, int length) => length < str.Length ? str[..length] + "…" : str;

    /// <summary>For comparing identifiers that people type: letter case, "_", "-", "'" and spaces don't count.</summary>
    public static string NormalizedString(string? str) =>
        str == null ? "" : str.ToLowerInvariant().Replace("_", "").Replace("-", "").Replace(" ", "").Replace("'", "").Trim();

    public static string ColorToHex(Color32 color) => $"{color.r:x2}{color.g:x2}{color.b:x2}";

    /// <summary>The nearest multiple; exact halves go to the even one.</summary>
    public static float RoundToNearest(float x, float interval) => MathF.Round(x / interval) * interval;

    public static double RoundToNearest(double x, double interval) => Math.Round(x / interval) * interval;

    public static int RoundToNearest(int x, int interval) => (int)(MathF.Round((float)x / interval) * interval);

    public static Vector3 QuadraticBezier(Vector3 p0, Vector3 p1, Vector3 p2, float t)
    {
        t = Maths.Clamp01(t);
        var u = 1 - t;
        return u * u * p0 + 2 * u * t * p1 + t * t * p2;
    }

    public static Vector3 CubicBezier(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Maths.Clamp01(t);
        var u = 1 - t;
        return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
    }

    public static Vector3 CatmullRom(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = Maths.Clamp01(t);
        return 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * (t * t) + (3 * p1 - p0 - 3 * p2 + p3) * (t * t * t));
    }

    /// <summary>A curve from p0 to p2 that passes through p1 at <paramref name="p1t"/>.</summary>
    public static Vector3 CurveThroughPoints(Vector3 p0, Vector3 p1, Vector3 p2, float t, float p1t = 0.5f)
    {
        var u = 1 - p1t;
        var control = (p1 - u * u * p0 - p1t * p1t * p2) / (2 * u * p1t);
        return (1 - t) * (1 - t) * p0 + 2 * (1 - t) * t * control + t * t * p2;
    }

    // The rules are the same on every machine: keys made here are stored, and a player's language must not change them.
    static string CapitalizeWords(string str) => CultureInfo.InvariantCulture.TextInfo.ToTitleCase(str.ToLowerInvariant());

    static string Separated(string str, char separator)
    {
        var text = new StringBuilder(str.Length + 8);
        for (var i = 0; i < str.Length; i++)
        {
            if (i > 0 && (char.IsUpper(str[i]) || char.IsDigit(str[i])))
                text.Append(separator);
            text.Append(char.ToLowerInvariant(str[i]));
        }
        return text.ToString();
    }
}
