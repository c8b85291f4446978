using System.Collections;
using System.Reflection;

namespace Tumblebox;

/// <summary>
/// A property that a document keeps under its own name or the given one. What is absent reads as 0, false, an empty text or list, the
/// minimum date or null. Objects with saved properties of their own are kept as well; one without a setter is read into as it is, and an
/// entry reads and writes itself.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SavedAttribute(string? name = null) : Attribute
{
    static Dictionary<Type, (string key, PropertyInfo property)[]>? m_known;

    public static void Load(object owner, JsonNode data)
    {
        foreach (var (key, property) in Find(owner.GetType()))
        {
            if (property.PropertyType.IsSubclassOf(typeof(ProfileEntry)))
                ((ProfileEntry)property.GetValue(owner)!).Load(data[key], Profile.FORMAT_VERSION);
            else if (property.CanWrite)
                property.SetValue(owner, Decode(data[key], property.PropertyType));
            else
                Load(property.GetValue(owner)!, data[key]);
        }
    }

    public static JsonNode Save(object owner)
    {
        var json = JsonNode.NewObject();
        foreach (var (key, property) in Find(owner.GetType()))
            json[key] = Encode(property.GetValue(owner));
        return json;
    }

    /// <summary>In the order in which they are written in the class.</summary>
    static (string key, PropertyInfo property)[] Find(Type type)
    {
        m_known ??= [];
        if (!m_known.TryGetValue(type, out var found))
        {
            m_known[type] = found = [.. from property in type.GetProperties()
                                        let saved = property.GetCustomAttribute<SavedAttribute>()
                                        where saved != null
                                        orderby property.MetadataToken
                                        select (saved.m_name ?? property.Name, property)];
        }
        return found;
    }

    readonly string? m_name = name;

    static object? Decode(JsonNode json, Type type)
    {
        if (type.IsArray)
            return ToArray(json, type.GetElementType()!);
        if (type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(HashSet<>)))
            return Activator.CreateInstance(type, ToArray(json, type.GenericTypeArguments[0]));
        if (type.IsEnum)
            return Enum.TryParse(type, Utils.ToSnakeCase(json.asString), true, out var value) && Enum.IsDefined(type, value) ? value : Enum.ToObject(type, 0);
        return type switch
        {
            _ when type == typeof(int) => json.asInt,
            _ when type == typeof(long) => json.asLong,
            _ when type == typeof(float) => json.asFloat,
            _ when type == typeof(double) => json.asDouble,
            _ when type == typeof(bool) => json.asBool,
            _ when type == typeof(string) => json.asString,
            _ when type == typeof(DateTime) => JSONUtils.DecodeDate(json),
            _ when type == typeof(TimeSpan) => JSONUtils.DecodeTimeSpan(json),
            _ when type == typeof(JsonNode) => json,
            _ when Find(type).Length == 0 => throw new NotSupportedException($"A {type.Name} has nothing that could be saved."),
            _ => json.isObject ? Make(json, type) : null,
        };
    }

    /// <summary>Where records are kept, whatever is none is left out: nobody counts on a gap.</summary>
    static Array ToArray(JsonNode json, Type elementType)
    {
        var elements = json.isArray ? json.Select(element => Decode(element, elementType)).OfType<object>().ToArray() : [];
        var array = Array.CreateInstance(elementType, elements.Length);
        Array.Copy(elements, array, elements.Length);
        return array;
    }

    static object Make(JsonNode json, Type type)
    {
        var made = Activator.CreateInstance(type)!;
        Load(made, json);
        return made;
    }

    static JsonNode Encode(object? value) => value switch
    {
        null => JsonNode.none,
        JsonNode node => node,
        ProfileEntry entry => entry.Save(default),
        DateTime date => JSONUtils.EncodeDate(date),
        TimeSpan span => JSONUtils.EncodeTimeSpan(span),
        Enum member => Utils.ToCamelCase(member.ToString().ToLowerInvariant().Replace('_', ' ')),
        IList list => JsonNode.NewArray(list.Cast<object?>().Select(Encode)),
        _ when Find(value.GetType()).Length > 0 => Save(value),
        _ => JSONUtils.GetJSON(value),
    };
}
