/*
 * Holds a colour as four floats, blends and multiplies it, and reads it from hex text. Components
 * aren't clamped here, so products may leave 0 to 1; Lerp limits only its t. A Color32 is
 * converted by dividing by 255, and the operator in Color32 clamps and rounds on the way back.
 */
using System.Globalization;
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A colour with components from 0 to 1, as shown on the screen (not linear light, not premultiplied).</summary>
public record struct Color(float r, float g, float b, float a = 1f)
{
    public static Color white => new(1, 1, 1);
    public static Color black => new(0, 0, 0);
    public static Color clear => new(0, 0, 0, 0);
    public static Color red => new(1, 0, 0);
    public static Color green => new(0, 1, 0);
    public static Color blue => new(0, 0, 1);
    public static Color yellow => new(1, 0.92f, 0.016f);
    public static Color grey => new(0.5f, 0.5f, 0.5f);

    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return new(from.r + (to.r - from.r) * t, from.g + (to.g - from.g) * t, from.b + (to.b - from.b) * t, from.a + (to.a - from.a) * t);
    }

    /// <summary>Reads "#rgb", "#rgba", "#rrggbb" and "#rrggbbaa".</summary>
    public static bool TryParseHex(string? text, out Color color)
    {
        // Callers get white when the text is refused.
        color = white;
        if (text == null || text.Length == 0 || text[0] != '#')
            return false;
        var digits = text.AsSpan(1);
        // Parsing all digits at once proves them to be hex, so int.Parse below can't throw; eight
        // digits still fit a uint.
        if (digits.Length is not (3 or 4 or 6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _))
            return false;
        var wide = digits.Length > 4;
        // Alpha stays 1 when the text has no digits for it.
        Span<float> parts = [1, 1, 1, 1];
        for (var i = 0; i < digits.Length / (wide ? 2 : 1); i++)
        {
            var part = wide ? digits.Slice(i * 2, 2) : digits.Slice(i, 1);
            // A single digit counts as if doubled: the 8 in "#f80" gives 8/15, the same as hex 88,
            // 136/255.
            parts[i] = int.Parse(part, NumberStyles.AllowHexSpecifier) / (wide ? 255f : 15f);
        }
        color = new Color(parts[0], parts[1], parts[2], parts[3]);
        return true;
    }

    public static Color operator *(Color a, Color b) => new(a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a);
    public static Color operator *(Color a, float f) => new(a.r * f, a.g * f, a.b * f, a.a * f);
    public static implicit operator Vector4(Color c) => new(c.r, c.g, c.b, c.a);
    public static implicit operator Color(Color32 c) => new(c.r / 255f, c.g / 255f, c.b / 255f, c.a / 255f);
}
