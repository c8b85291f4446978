using System.Text;

namespace Tumblebox;

/// <summary>
/// Numbers and bytes as texts that people can read out and type: letter case doesn't count, and the letters that look like
/// digits are read as those.
/// </summary>
public static class Base32
{
    public const string DIGITS = "0123456789abcdefghjkmnpqrstvwxyz";

    const int BITS = 5;
    const char FILL = '=';

    /// <summary>0 to 31, or -1 for a character that is no symbol.</summary>
    public static int ToBase10(char c) => char.ToLowerInvariant(c) switch
    {
        'o' => 0,
        'i' or 'l' => 1,
        var symbol => DIGITS.IndexOf(symbol),
    };

    public static bool IsValid(string? s) => string.IsNullOrEmpty(s) || s.All(c => ToBase10(c) >= 0);

    /// <summary>0 for an empty text; an error for one that <see cref="IsValid"/> refuses.</summary>
    public static ulong ToBase10(string? s)
    {
        if (!IsValid(s))
            throw new ArgumentException($"'{s}' is not a valid base 32 string.", nameof(s));
        var num = 0UL;
        foreach (var c in s ?? "")
            num = (num << BITS) | (uint)ToBase10(c);
        return num;
    }

    public static string FromBase10(ulong num)
    {
        var text = new StringBuilder();
        do
        {
            text.Insert(0, DIGITS[(int)(num % 32)]);
            num >>= BITS;
        }
        while (num > 0);
        return text.ToString();
    }

    /// <summary>The one spelling that all spellings of a number share.</summary>
    public static string Normalized(string? s) => FromBase10(ToBase10(s));

    public static string FromBytes(byte[]? input)
    {
        if (input == null || input.Length == 0)
            return "";
        var text = new StringBuilder();
        var (buffer, bits) = (0, 0);
        foreach (var part in input)
        {
            buffer = (buffer << 8 | part) & 0xFFFF;
            for (bits += 8; bits >= BITS; bits -= BITS)
                text.Append(DIGITS[buffer >> (bits - BITS) & 31]);
        }
        if (bits > 0)
            text.Append(DIGITS[buffer << (BITS - bits) & 31]);
        return text.Append(FILL, (input.Length + 4) / 5 * 8 - text.Length).ToString();
    }

    /// <summary>The bytes of <see cref="FromBytes"/>; null for an empty text. Ask <see cref="IsValid"/> first.</summary>
    public static byte[]? ToBytes(string? input)
    {
        if (string.IsNullOrEmpty(input))
            return null;
        var symbols = input.TrimEnd(FILL);
        var bytes = new byte[symbols.Length * BITS / 8];
        var (buffer, bits, count) = (0, 0, 0);
        foreach (var c in symbols)
        {
            buffer = (buffer << BITS | ToBase10(c) & 31) & 0xFFFF;
            bits += BITS;
            if (bits < 8)
                continue;
            bits -= 8;
            bytes[count++] = (byte)(buffer >> bits);
        }
        return bytes;
    }

    public static string Random(int length, bool allowLeadingZero = true) =>
        string.Concat(Enumerable.Range(0, length).Select(i => DIGITS[Rng.Range(i == 0 && !allowLeadingZero ? 1 : 0, DIGITS.Length)]));
}
