/*
 * Turns text from data files into a value of the type a caller asks for. TryRead strips a nullable
 * wrapper and hands over to Read, which picks a parser by exact type. Types without a parser of
 * their own go through TryReadNumbers to FromNumbers, where the type and the count of numbers
 * together decide the result. Inside, null means that the text doesn't fit, and TryRead turns that
 * into false.
 */
using System.Globalization;
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Reads values as they are written in data: numbers with a point, several of them apart by spaces or commas.</summary>
static class ValueReader
{
    /// <summary>
    /// Both the longest case in FromNumbers and a full curve key take four. A type with more
    /// numbers needs this raised too.
    /// </summary>
    const int MOST_NUMBERS = 4;

    internal static bool TryRead(Type type, string text, out object? value)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        value = Read(type, text);
        return value != null;
    }

    /// <summary>
    /// Empty text succeeds with no numbers. After a failure the array is only partly filled.
    /// </summary>
    internal static bool TryReadNumbers(string text, out float[] numbers)
    {
        // One more than anything has, so that too many are noticed. Split would leave an array behind for each of a screen's ten thousand.
        Span<Range> parts = stackalloc Range[MOST_NUMBERS + 1];
        // The last range takes whatever is left: "1 2 3 4 5" gives five numbers, which no type
        // accepts, while in "1 2 3 4 5 6" the fifth part is "5 6" and fails to parse.
        numbers = new float[text.AsSpan().SplitAny(parts, " ,\n\t", StringSplitOptions.RemoveEmptyEntries)];
        for (var i = 0; i < numbers.Length; i++)
        {
            if (!float.TryParse(text.AsSpan(parts[i]), NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        }
        return true;
    }

    internal static object? ReadEnum(Type type, string text)
    {
        // "filledRound" means FILLED_ROUND.
        var wanted = text.Replace("_", "");
        foreach (var name in Enum.GetNames(type))
        {
            if (name.Replace("_", "").Equals(wanted, StringComparison.OrdinalIgnoreCase))
                return Enum.Parse(type, name);
        }
        return null;
    }

    static object? Read(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type.IsEnum)
            return ReadEnum(type, text);
        // A boxed false is not null, so "false" still counts as read.
        if (type == typeof(bool))
            return bool.TryParse(text, out var isTrue) ? isTrue : null;
        // Wide numbers don't pass through float, which would turn 16777217 into 16777216.
        if (type == typeof(double))
            return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var exact) ? exact : null;
        if (type == typeof(int))
            return int.TryParse(text, out var whole) ? whole : null;
        if (type == typeof(long))
            return long.TryParse(text, out var large) ? large : null;
        if (type == typeof(Color) || type == typeof(Color32))
            return Color.TryParseHex(text, out var color) ? type == typeof(Color) ? color : (Color32)color : null;
        if (type == typeof(Curve))
            return ReadCurve(text);
        return TryReadNumbers(text, out var n) ? FromNumbers(type, n) : null;
    }

    /// <summary>
    /// A lone number fills a whole float vector: "2" as Vector3 is (2, 2, 2). Integer vectors need
    /// their full count, and the casts cut fractions off, so 1.9 becomes 1.
    /// </summary>
    static object? FromNumbers(Type type, float[] n) => n.Length switch
    {
        1 when type == typeof(float) => n[0],
        1 when type == typeof(Vector2) => new Vector2(n[0]),
        1 when type == typeof(Vector3) => new Vector3(n[0]),
        1 when type == typeof(Vector4) => new Vector4(n[0]),
        2 when type == typeof(Vector2) => new Vector2(n[0], n[1]),
        2 when type == typeof(Vector2Int) => new Vector2Int((int)n[0], (int)n[1]),
        3 when type == typeof(Vector3) => new Vector3(n[0], n[1], n[2]),
        3 when type == typeof(Vector3Int) => new Vector3Int((int)n[0], (int)n[1], (int)n[2]),
        3 when type == typeof(Quaternion) => Maths.Euler(n[0], n[1], n[2]),
        4 when type == typeof(Vector4) => new Vector4(n[0], n[1], n[2], n[3]),
        4 when type == typeof(Rect) => new Rect(n[0], n[1], n[2], n[3]),
        _ => null,
    };

    /// <summary>Keys apart by semicolons: time, value, and if it isn't flat there the slope, or those before and after it.</summary>
    static Curve? ReadCurve(string text)
    {
        var parts = text.Split(';', StringSplitOptions.RemoveEmptyEntries);
        var keys = new Curve.Key[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            // One bad key refuses the whole curve.
            if (!TryReadNumbers(parts[i], out var n) || n.Length is < 2 or > 4)
                return null;
            // "0 1" is flat, "0 1 2" has slope 2 on both sides, and "0 1 2 -2" has 2 before the
            // key and -2 after it.
            var slope = n.Length > 2 ? n[2] : 0;
            keys[i] = new(n[0], n[1], slope, n.Length > 3 ? n[3] : slope);
        }
        return new(keys);
    }
}
