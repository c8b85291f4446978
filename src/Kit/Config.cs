namespace Tumblebox;

/// <summary>
/// The one store of tuning values: limits, prices, durations, switches. Several documents lie on top of each other,
/// the last one wins. Read a value where it is used and keep no copy: the layers change while the game runs.
/// <para>
/// Values can be int, float, bool, string, <see cref="Vector2"/>, <see cref="Vector3"/> and <see cref="Color"/>. What
/// is there but of another kind is converted; the caller's default is only for what is missing or makes no sense. Each number
/// has a least and a most, in "JSON/Config/Limits.json".
/// </para>
/// </summary>
public static class Config
{
    public const string DEFAULT_PATH = "JSON/Config/Android/Config.json";

    static Dictionary<string, JsonNode>? m_rawEntries;
    static Dictionary<(Type, string), object>? m_typedValues;
    static Dictionary<(Type, string), Array>? m_typedArrays;

    /// <summary>A document has been read, and its entries are in the store.</summary>
    public static event Action? OnLoaded;

    /// <summary>A typed value was set from outside a document; tells its key.</summary>
    public static event Action<string>? OnEntryChanged;

    public static bool loaded { get; private set; }

    /// <summary>Everything that was read, by dotted key.</summary>
    public static IReadOnlyDictionary<string, JsonNode> rawEntries => entries;

    static Dictionary<string, JsonNode> entries => m_rawEntries ??= [];
    static Dictionary<(Type, string), object> typedValues => m_typedValues ??= [];
    static Dictionary<(Type, string), Array> typedArrays => m_typedArrays ??= [];

    /// <summary>Reads a document on top of the others, or in place of them. False when there is none or it can't be read.</summary>
    public static bool Load(string path, bool append)
    {
        if (!append)
            entries.Clear();
        ClearTyped();
        JsonNode document;
        try
        {
            document = JSONUtils.LoadResource(path);
        }
        catch (Exception error)
        {
            Log.Warning($"The configuration {path} could not be read: {error.Message}");
            return false;
        }
        if (document.isAbsent)
            return false;
        Flatten(document, "");
        loaded = true;
        Events.Raise(OnLoaded);
        return true;
    }

    public static T GetValue<T>(string key, T defaultValue = default!) => TryGetValue(key, out T value) ? value : defaultValue;

    /// <summary>The same array at every call, or null.</summary>
    public static T[]? GetArray<T>(string key)
    {
        if (typedArrays.TryGetValue((typeof(T), key), out var known))
            return (T[])known;
        if (!entries.TryGetValue(key, out var raw) || !raw.isArray)
            return null;
        try
        {
            var array = raw.Select(Convert<T>).ToArray();
            typedArrays[(typeof(T), key)] = array;
            return array;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public static bool ContainsValue<T>(string key) => TryGetValue<T>(key, out _);

    public static bool ContainsArray<T>(string key) => GetArray<T>(key) != null;

    /// <summary>Holds until the next document is read.</summary>
    public static bool SetValue<T>(string key, T value)
    {
        if (string.IsNullOrEmpty(key) || value == null || !IsSupported(typeof(T)))
            return false;
        typedValues[(typeof(T), key)] = value;
        Events.Raise(OnEntryChanged, key);
        return true;
    }

    public static bool SetArray<T>(string key, T[] value)
    {
        if (string.IsNullOrEmpty(key) || value == null || !IsSupported(typeof(T)))
            return false;
        typedArrays[(typeof(T), key)] = value;
        Events.Raise(OnEntryChanged, key);
        return true;
    }

    /// <summary>
    /// Takes a value of any supported kind, as remote parameters come. A whole number that an int can't hold raises an
    /// <see cref="OverflowException"/>.
    /// </summary>
    public static bool Set(string key, object? value)
    {
        if (string.IsNullOrEmpty(key))
            return false;
        switch (value)
        {
            case int number: return SetBoth(key, number, number);
            case long or uint or ulong:
                // A fraction read before must not outlive the whole number that replaces it.
                typedValues.Remove((typeof(float), key));
                var whole = System.Convert.ToInt32(value, null);
                return SetBoth(key, whole, whole);
            case float number: return SetBoth(key, number, number);
            case double number: return SetBoth(key, (float)number, (float)number);
            case bool flag: return SetBoth(key, flag, flag);
            case string text: return SetBoth(key, text, text);
            case Color color: return SetBoth(key, JSONUtils.EncodeColor(color), color);
            case Vector2 vector: return SetBoth(key, JSONUtils.EncodeVector2(vector), vector);
            case Vector3 vector: return SetBoth(key, JSONUtils.EncodeVector3(vector), vector);
            case double[] numbers: return SetArray(key, Array.ConvertAll(numbers, n => (float)n));
            case int[] array: return SetArray(key, array);
            case float[] array: return SetArray(key, array);
            case bool[] array: return SetArray(key, array);
            case string[] array: return SetArray(key, array);
            case Color[] array: return SetArray(key, array);
            case Vector2[] array: return SetArray(key, array);
            case Vector3[] array: return SetArray(key, array);
            default: return false;
        }
    }

    /// <summary>Replaces what a document said, for every type at once. Tells nobody.</summary>
    public static void SetRawEntry(string key, JsonNode value)
    {
        entries[key] = value;
        ClearTyped();
    }

    static bool SetBoth<T>(string key, JsonNode raw, T value)
    {
        var kept = Enter(key, raw);
        return SetValue(key, kept == raw ? value : Convert<T>(kept));
    }

    /// <summary>Nothing gets in that could end a level at once, or the game.</summary>
    static JsonNode Enter(string key, JsonNode value) =>
        entries[key] = ConfigLimits.Keep(key, value, entries.GetValueOrDefault(key) ?? JsonNode.absent);

    static void ClearTyped()
    {
        typedValues.Clear();
        typedArrays.Clear();
    }

    static void Flatten(JsonNode json, string prefix)
    {
        foreach (var (name, value) in json.members)
        {
            if (name.Length == 0 || name.StartsWith('#') || name.StartsWith("//", StringComparison.Ordinal) || value.isAbsent)
                continue;
            var key = prefix + name;
            if (value.isObject)
                Flatten(value, key + ".");
            else
                Enter(key, value);
        }
    }

    static bool TryGetValue<T>(string key, out T value)
    {
        value = default!;
        if (typedValues.TryGetValue((typeof(T), key), out var known))
        {
            value = (T)known;
            return true;
        }
        if (!entries.TryGetValue(key, out var raw))
            return false;
        try
        {
            value = Convert<T>(raw);
        }
        catch (FormatException)
        {
            return false;
        }
        typedValues[(typeof(T), key)] = value!;
        return true;
    }

    static bool IsSupported(Type type) =>
        type == typeof(int) || type == typeof(float) || type == typeof(bool) || type == typeof(string)
        || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Color);

    static T Convert<T>(JsonNode raw)
    {
        if (typeof(T) == typeof(int))
            return (T)(object)raw.asInt;
        if (typeof(T) == typeof(float))
            return (T)(object)raw.asFloat;
        if (typeof(T) == typeof(bool))
            return (T)(object)raw.asBool;
        if (typeof(T) == typeof(string))
            return (T)(object)raw.asString;
        if (typeof(T) == typeof(Vector2))
            return (T)(object)JSONUtils.DecodeVector2(raw);
        if (typeof(T) == typeof(Vector3))
            return (T)(object)JSONUtils.DecodeVector3(raw);
        if (typeof(T) == typeof(Color))
            return (T)(object)JSONUtils.DecodeColor(raw);
        throw new NotSupportedException($"The configuration holds no values of type {typeof(T).Name}.");
    }
}
