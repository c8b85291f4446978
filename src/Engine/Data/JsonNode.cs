using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Tumblebox.Engine;

/// <summary>
/// A JSON document or a part of one. Objects keep their members in the order in which they came.
/// What isn't there reads as <see cref="absent"/>, so a chain of members never fails: every reading of an absent
/// node is 0, false or the empty text.
/// </summary>
public sealed class JsonNode : IEnumerable<JsonNode>
{
    public enum Kind { ABSENT, NULL, OBJECT, ARRAY, STRING, INTEGER, SINGLE, DOUBLE, BOOLEAN }

    /// <summary>Objects deeper than this are refused: they only come from damaged or hostile texts.</summary>
    public const int MAX_DEPTH = 128;

    const string INDENTATION = "    ";

    readonly OrderedDictionary<string, JsonNode>? m_members;
    readonly List<JsonNode>? m_elements;
    readonly string? m_text;
    readonly long m_integer;
    readonly double m_number;

    JsonNode(Kind kind) => this.kind = kind;

    JsonNode(OrderedDictionary<string, JsonNode> members) : this(Kind.OBJECT) => m_members = members;

    JsonNode(List<JsonNode> elements) : this(Kind.ARRAY) => m_elements = elements;

    public JsonNode(string text) : this(Kind.STRING) => m_text = text;

    public JsonNode(bool value) : this(Kind.BOOLEAN) => m_integer = value ? 1 : 0;

    public JsonNode(long value) : this(Kind.INTEGER) => m_number = m_integer = value;

    /// <summary>Written with the digits that a float needs, not with those of the double it would become.</summary>
    public JsonNode(float value) : this(Kind.SINGLE) => m_number = float.IsFinite(value) ? value : 0;

    public JsonNode(double value) : this(Kind.DOUBLE) => m_number = double.IsFinite(value) ? value : 0;

    /// <summary>What a member or an element that isn't there reads as.</summary>
    public static JsonNode absent { get; } = new(Kind.ABSENT);

    /// <summary>JSON's own null.</summary>
    public static JsonNode none { get; } = new(Kind.NULL);

    public static JsonNode NewObject() => new(new OrderedDictionary<string, JsonNode>());

    public static JsonNode NewArray() => new(new List<JsonNode>());

    public static JsonNode NewArray(IEnumerable<JsonNode> elements) => new(elements.ToList());

    public static implicit operator JsonNode(string? text) => text == null ? none : new(text);
    public static implicit operator JsonNode(bool value) => new(value);
    public static implicit operator JsonNode(int value) => new((long)value);
    public static implicit operator JsonNode(long value) => new(value);
    public static implicit operator JsonNode(float value) => new(value);
    public static implicit operator JsonNode(double value) => new(value);

    public Kind kind { get; }

    /// <summary>True for a missing member and for null alike.</summary>
    public bool isAbsent => kind is Kind.ABSENT or Kind.NULL;
    public bool isObject => kind == Kind.OBJECT;
    public bool isArray => kind == Kind.ARRAY;
    public bool isString => kind == Kind.STRING;
    public bool isNumber => kind is Kind.INTEGER or Kind.SINGLE or Kind.DOUBLE;
    public bool isBoolean => kind == Kind.BOOLEAN;

    /// <summary>The number of members or elements.</summary>
    public int count => m_members?.Count ?? m_elements?.Count ?? 0;

    /// <summary>The members of an object, in order; nothing for other kinds.</summary>
    public IReadOnlyList<KeyValuePair<string, JsonNode>> members => m_members != null ? m_members : [];

    /// <summary>A member; setting one that exists keeps its place. Setting a member of anything but an object is an error.</summary>
    public JsonNode this[string name]
    {
        get => m_members != null && m_members.TryGetValue(name, out var member) ? member : absent;
        set => (m_members ?? throw new InvalidOperationException($"A JSON {kind} has no member \"{name}\" to set."))[name] = value ?? none;
    }

    public JsonNode this[int index]
    {
        get => m_elements != null && (uint)index < (uint)m_elements.Count ? m_elements[index] : absent;
        set => (m_elements ?? throw new InvalidOperationException($"A JSON {kind} has no elements to set."))[index] = value ?? none;
    }

    public bool Has(string name) => m_members != null && m_members.ContainsKey(name);

    public bool Remove(string name) => m_members != null && m_members.Remove(name);

    public void Add(JsonNode element) => (m_elements ?? throw new InvalidOperationException($"A JSON {kind} takes no elements.")).Add(element ?? none);

    public void Add(string name, JsonNode member) => this[name] = member;

    /// <summary>Takes over what another object says; what that one doesn't speak of stays.</summary>
    public void Merge(JsonNode other)
    {
        foreach (var (name, value) in other.members)
        {
            if (value.isObject && this[name].isObject)
                this[name].Merge(value);
            else
                this[name] = value;
        }
    }

    /// <summary>The text of a string, a number or a boolean ("True", "False"); empty for the other kinds.</summary>
    public string asString => kind switch
    {
        Kind.STRING => m_text!,
        Kind.INTEGER => m_integer.ToString(CultureInfo.InvariantCulture),
        Kind.SINGLE => ((float)m_number).ToString(CultureInfo.InvariantCulture),
        Kind.DOUBLE => m_number.ToString(CultureInfo.InvariantCulture),
        Kind.BOOLEAN => m_integer != 0 ? bool.TrueString : bool.FalseString,
        _ => "",
    };

    /// <summary>The number, or the text read as one; 0 for everything that isn't a number.</summary>
    public double asDouble => kind switch
    {
        Kind.INTEGER or Kind.SINGLE or Kind.DOUBLE => m_number,
        Kind.STRING when double.TryParse(m_text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) => number,
        _ => 0,
    };

    public float asFloat => (float)asDouble;

    /// <summary>Fractions are cut off; what an int can't hold becomes the nearest that it can.</summary>
    public int asInt => (int)Math.Clamp(asLong, int.MinValue, int.MaxValue);

    public long asLong => kind switch
    {
        Kind.INTEGER => m_integer,
        Kind.STRING when long.TryParse(m_text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var integer) => integer,
        _ => (long)asDouble,
    };

    /// <summary>Texts other than "false" and the empty one are true, and so is every number, 0 included.</summary>
    public bool asBool => kind switch
    {
        Kind.BOOLEAN => m_integer != 0,
        Kind.STRING => bool.TryParse(m_text, out var value) ? value : m_text!.Length > 0,
        _ => isNumber,
    };

    /// <summary>The elements of an array, or the values of an object's members.</summary>
    public IEnumerator<JsonNode> GetEnumerator() => (m_elements ?? m_members?.Values ?? Enumerable.Empty<JsonNode>()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Comments and trailing commas are allowed. Raises a <see cref="JsonException"/> that names the line.</summary>
    public static JsonNode Parse(string text) => Parse(Encoding.UTF8.GetBytes(text));

    public static JsonNode Parse(ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith(Encoding.UTF8.Preamble))
            utf8 = utf8[Encoding.UTF8.Preamble.Length..];
        var reader = new Utf8JsonReader(utf8, new JsonReaderOptions
        {
            AllowTrailingCommas = true,
            CommentHandling = JsonCommentHandling.Skip,
            MaxDepth = MAX_DEPTH,
        });
        try
        {
            reader.Read();
            var root = Read(ref reader);
            reader.Read(); // complains about anything behind the document
            return root;
        }
        catch (InvalidOperationException e)
        {
            throw new JsonException("A text holds half a character.", e);
        }
    }

    static JsonNode Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var members = new OrderedDictionary<string, JsonNode>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = reader.GetString()!;
                    reader.Read();
                    members[name] = Read(ref reader);
                }
                return new(members);
            case JsonTokenType.StartArray:
                var elements = new List<JsonNode>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    elements.Add(Read(ref reader));
                return new(elements);
            case JsonTokenType.String:
                return new(reader.GetString()!);
            case JsonTokenType.Number:
                return reader.TryGetInt64(out var integer) ? new(integer) : new(reader.GetDouble());
            case JsonTokenType.True:
                return new(true);
            case JsonTokenType.False:
                return new(false);
            default:
                return none;
        }
    }

    /// <summary>On one line, without spaces.</summary>
    public override string ToString() => ToString(false);

    public string ToString(bool indented)
    {
        var text = new StringBuilder();
        Write(text, indented, 0);
        return text.ToString();
    }

    void Write(StringBuilder text, bool indented, int depth)
    {
        switch (kind)
        {
            case Kind.OBJECT:
                text.Append('{');
                for (var i = 0; i < m_members!.Count; i++)
                {
                    var (name, member) = m_members.GetAt(i);
                    Separate(text, i > 0, indented, depth + 1);
                    WriteText(text, name);
                    text.Append(indented ? " : " : ":");
                    member.Write(text, indented, depth + 1);
                }
                Separate(text, false, indented, depth);
                text.Append('}');
                break;
            case Kind.ARRAY:
                text.Append('[');
                for (var i = 0; i < m_elements!.Count; i++)
                {
                    Separate(text, i > 0, indented, depth + 1);
                    m_elements[i].Write(text, indented, depth + 1);
                }
                Separate(text, false, indented, depth);
                text.Append(']');
                break;
            case Kind.STRING:
                WriteText(text, m_text!);
                break;
            case Kind.INTEGER:
                text.Append(CultureInfo.InvariantCulture, $"{m_integer}");
                break;
            case Kind.SINGLE:
                text.Append(CultureInfo.InvariantCulture, $"{(float)m_number}");
                break;
            case Kind.DOUBLE:
                text.Append(CultureInfo.InvariantCulture, $"{m_number}");
                break;
            case Kind.BOOLEAN:
                text.Append(m_integer != 0 ? "true" : "false");
                break;
            default:
                text.Append("null");
                break;
        }
    }

    static void Separate(StringBuilder text, bool comma, bool indented, int depth)
    {
        if (comma)
            text.Append(',');
        if (!indented)
            return;
        text.Append('\n');
        for (var i = 0; i < depth; i++)
            text.Append(INDENTATION);
    }

    static void WriteText(StringBuilder text, string value)
    {
        text.Append('"');
        var written = 0;
        for (var i = 0; i < value.Length; i++)
        {
            var c = value[i];
            if (c >= ' ' && c != '"' && c != '\\')
                continue;
            text.Append(value, written, i - written);
            written = i + 1;
            text.Append('\\');
            switch (c)
            {
                case '\n': text.Append('n'); break;
                case '\r': text.Append('r'); break;
                case '\t': text.Append('t'); break;
                case < ' ': text.Append(CultureInfo.InvariantCulture, $"u{(int)c:x4}"); break;
                default: text.Append(c); break;
            }
        }
        text.Append(value, written, value.Length - written).Append('"');
    }
}
