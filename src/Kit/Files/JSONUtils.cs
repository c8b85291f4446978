using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Tumblebox;

/// <summary>
/// The game's own kinds of values as JSON and back. These text forms stand in profiles, levels and configurations,
/// so they are the same whatever the language of the machine. Decoders give the default for what is absent.
/// </summary>
public static class JSONUtils
{
    /// <summary>Timestamps count from here.</summary>
    public static readonly DateTime EPOCH = DateTime.UnixEpoch;

    const string DATE_FORMAT = "yyyyMMddHHmmss";
    const float PRECISION = 0.0001f;

    /// <summary>Added to a date, it still gives one.</summary>
    static readonly TimeSpan LONGEST = TimeSpan.FromDays(365 * 300);

    /// <summary>The clock's digits as they are, whatever zone they belong to.</summary>
    public static JsonNode EncodeDate(DateTime date) => date.ToString(DATE_FORMAT, CultureInfo.InvariantCulture);

    public static DateTime DecodeDate(JsonNode node, DateTime defaultValue = default)
    {
        if (node.isAbsent)
            return defaultValue;
        var digits = string.Concat(node.asString.Trim().Where(c => c is not ('-' or '_' or '/' or '\\' or ' ' or ':')));
        return digits.Length is 8 or 12 or 14
            && DateTime.TryParseExact(digits, DATE_FORMAT[..digits.Length], CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) && Clock.IsPossible(date)
            ? date : defaultValue;
    }

    public static JsonNode EncodeTimestamp(DateTime date) => (date.ToUniversalTime() - EPOCH).TotalSeconds;

    public static DateTime DecodeTimestamp(JsonNode node, DateTime defaultValue = default) =>
        TryReadSpan(node, out var span) && span >= DateTime.MinValue - EPOCH && span <= DateTime.MaxValue - EPOCH ? EPOCH + span : defaultValue;

    public static JsonNode EncodeTimeSpan(TimeSpan span) => span.TotalSeconds;

    public static TimeSpan DecodeTimeSpan(JsonNode node, TimeSpan defaultValue = default) => TryReadSpan(node, out var span) ? span : defaultValue;

    public static JsonNode EncodeDecimal(decimal dec) => Math.Round(dec, 4).ToString(CultureInfo.InvariantCulture);

    public static decimal DecodeDecimal(JsonNode node, decimal defaultValue = default) =>
        !node.isAbsent && decimal.TryParse(node.asString, NumberStyles.Number, CultureInfo.InvariantCulture, out var dec) ? dec : defaultValue;

    public static JsonNode EncodeVector2(Vector2 vec) => $"{Rounded(vec.X)},{Rounded(vec.Y)}";

    public static Vector2 DecodeVector2(JsonNode node, Vector2 defaultValue = default) =>
        Parts(node) is { Length: 2 } p ? new(Float(p[0]), Float(p[1])) : defaultValue;

    public static JsonNode EncodeVector3(Vector3 vec) => $"{Rounded(vec.X)},{Rounded(vec.Y)},{Rounded(vec.Z)}";

    public static Vector3 DecodeVector3(JsonNode node, Vector3 defaultValue = default) =>
        Parts(node) is { Length: 3 } p ? new(Float(p[0]), Float(p[1]), Float(p[2])) : defaultValue;

    public static JsonNode EncodeVector2Int(Vector2Int vec) => string.Create(CultureInfo.InvariantCulture, $"{vec.x},{vec.y}");

    public static Vector2Int DecodeVector2Int(JsonNode node, Vector2Int defaultValue = default) =>
        Parts(node) is { Length: 2 } p ? new(Int(p[0]), Int(p[1])) : defaultValue;

    public static JsonNode EncodeVector3Int(Vector3Int vec) => string.Create(CultureInfo.InvariantCulture, $"{vec.x},{vec.y},{vec.z}");

    public static Vector3Int DecodeVector3Int(JsonNode node, Vector3Int defaultValue = default) =>
        Parts(node) is { Length: 3 } p ? new(Int(p[0]), Int(p[1]), Int(p[2])) : defaultValue;

    /// <summary>As angles in degrees, which people can read and edit.</summary>
    public static JsonNode EncodeQuaternion(Quaternion q) => EncodeVector3(Maths.ToEuler(q));

    public static Quaternion DecodeQuaternion(JsonNode node) => Maths.Euler(DecodeVector3(node));

    public static JsonNode EncodeRect(Rect r) => $"{Rounded(r.x)},{Rounded(r.y)},{Rounded(r.width)},{Rounded(r.height)}";

    public static Rect DecodeRect(JsonNode node, Rect defaultValue = default) =>
        Parts(node) is { Length: 4 } p ? new(Float(p[0]), Float(p[1]), Float(p[2]), Float(p[3])) : defaultValue;

    public static JsonNode EncodeColor(Color color) => $"{Rounded(color.r)},{Rounded(color.g)},{Rounded(color.b)},{Rounded(color.a)}";

    public static Color DecodeColor(JsonNode node, Color defaultValue = default) =>
        Parts(node) is { Length: 3 or 4 } p ? new(Float(p[0]), Float(p[1]), Float(p[2]), p.Length == 4 ? Float(p[3]) : 1) : defaultValue;

    public static JsonNode EncodeColor32(Color32 color) => string.Create(CultureInfo.InvariantCulture, $"{color.r},{color.g},{color.b},{color.a}");

    /// <summary>Four bytes, or an HTML colour such as "#ff8000".</summary>
    public static Color32 DecodeColor32(JsonNode node, Color32 defaultValue = default)
    {
        if (node.asString.StartsWith('#'))
            return Color.TryParseHex(node.asString, out var color) ? color : defaultValue;
        if (Parts(node) is not { Length: 3 or 4 } parts)
            return defaultValue;
        Span<byte> channels = [0, 0, 0, 255];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!byte.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out channels[i]))
                return defaultValue;
        }
        return new(channels[0], channels[1], channels[2], channels[3]);
    }

    public static JsonNode EncodeEnum<T>(T val) where T : struct, Enum => EnumToKey(val);

    public static T DecodeEnum<T>(JsonNode node, T defaultValue = default) where T : struct, Enum =>
        !node.isAbsent && Enum.TryParse<T>(Utils.ToSnakeCase(node.asString), true, out var val) && Enum.IsDefined(val) ? val : defaultValue;

    /// <summary>SUPER_HINT becomes superHint.</summary>
    public static string EnumToKey<T>(T val) where T : struct, Enum => Utils.ToCamelCase(val.ToString().ToLowerInvariant().Replace('_', ' '));

    /// <summary>superHint becomes SUPER_HINT. A name that matches no member is an error.</summary>
    public static T KeyToEnum<T>(string key) where T : struct, Enum => Enum.Parse<T>(Utils.ToSnakeCase(key), true);

    /// <summary>
    /// Plain values: dictionaries, arrays, numbers, bools and texts. A whole number is an int, or a long where an int
    /// can't hold it.
    /// </summary>
    public static object? ToObject(JsonNode json)
    {
        if (json.isObject)
            return ToDictionary(json);
        if (json.isArray)
            return json.Select(ToObject).ToArray();
        if (json.isNumber)
        {
            var number = json.asDouble;
            if (number != Math.Truncate(number) || Math.Abs(number) >= long.MaxValue)
                return number;
            return json.asLong is >= int.MinValue and <= int.MaxValue ? (object)json.asInt : json.asLong;
        }
        return json.isBoolean ? json.asBool : json.isString ? json.asString : null;
    }

    /// <summary>The members of an object, in their order; null for anything else.</summary>
    public static Dictionary<string, object?>? ToDictionary(JsonNode json) =>
        json.isObject ? json.members.ToDictionary(m => m.Key, m => ToObject(m.Value)) : null;

    public static JsonNode GetJSON(object? obj) => obj switch
    {
        null => JsonNode.none,
        JsonNode node => node,
        bool value => value,
        int value => value,
        long value => value,
        float value => value,
        double value => value,
        string text => text,
        IDictionary members => NewObject(members),
        IEnumerable elements => JsonNode.NewArray(elements.Cast<object?>().Select(GetJSON)),
        _ => Convert.ToString(obj, CultureInfo.InvariantCulture),
    };

    /// <summary>
    /// A built-in JSON text by its path, with its extension; JSON's null when there is none. Nothing is kept: load a
    /// table once and hold on to it.
    /// </summary>
    public static JsonNode LoadResource(string filename)
    {
        const string FOLDER = "/Resources/";
        var start = filename.IndexOf(FOLDER, StringComparison.Ordinal);
        var path = start < 0 ? filename : filename[(start + FOLDER.Length)..];
        var end = path.LastIndexOf('.');
        if (end < 0)
            throw new ArgumentException($"\"{filename}\" has no extension.", nameof(filename));
        JsonException? fault = null;
        foreach (var file in Folders.FindAll(path[..end] + ".json"))
        {
            try
            {
                var json = JsonNode.Parse(SafeFile.Read(file));
                if (fault != null)
                    Log.Warning($"{path} was replaced by a file that can't be read; the game's own is taken: {fault.Message}");
                return json;
            }
            catch (JsonException error)
            {
                fault = error;
            }
        }
        return fault == null ? JsonNode.none : throw fault;
    }

    static JsonNode NewObject(IDictionary members)
    {
        var json = JsonNode.NewObject();
        foreach (DictionaryEntry member in members)
            json[Convert.ToString(member.Key, CultureInfo.InvariantCulture)!] = GetJSON(member.Value);
        return json;
    }

    static bool TryReadSpan(JsonNode node, out TimeSpan span)
    {
        span = default;
        var ticks = node.asDouble * TimeSpan.TicksPerSecond;
        if (node.isAbsent || node.asString.Length == 0 || Math.Abs(ticks) > LONGEST.Ticks)
            return false;
        span = new((long)Math.Round(ticks));
        return true;
    }

    static string Rounded(float value) => (Utils.RoundToNearest(value, PRECISION) + 0f).ToString("G7", CultureInfo.InvariantCulture); // + 0 drops the sign of -0

    static string[]? Parts(JsonNode node) => node.isAbsent ? null : node.asString.Split(',');

    static float Float(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : throw NoNumber(text);

    static int Int(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : throw NoNumber(text);

    static FormatException NoNumber(string text) => new($"\"{text}\" is no number that can be worked with.");
}
