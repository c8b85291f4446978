using System.Reflection;

namespace Tumblebox;

/// <summary>
/// Plain types as the server wants them: the public fields are the members of a JSON object, in their order. Texts, whole numbers, yes and no,
/// and lists of such records travel; anything else stays here.
/// </summary>
public static class ServerRecord
{
    public static JsonNode Write(object record)
    {
        var json = JsonNode.NewObject();
        foreach (var field in GetFields(record.GetType()))
        {
            var value = field.GetValue(record);
            if (field.FieldType == typeof(string))
                json[field.Name] = (string?)value ?? "";
            else if (value is int or long or bool)
                json[field.Name] = JSONUtils.GetJSON(value);
            else if (IsList(field.FieldType))
                json[field.Name] = JsonNode.NewArray((value as Array ?? Array.Empty<object>()).Cast<object>().Select(Write));
        }
        return json;
    }

    /// <summary>What the answer doesn't mention keeps its default.</summary>
    public static T Read<T>(JsonNode json) where T : new() => (T)Read(typeof(T), json);

    public static T[] ReadList<T>(JsonNode json) where T : new() => [.. json.Select(Read<T>)];

    static object Read(Type type, JsonNode json)
    {
        var record = Activator.CreateInstance(type)!;
        foreach (var field in GetFields(type))
        {
            if (json[field.Name] is { isAbsent: false } member && ReadValue(field.FieldType, member) is { } value)
                field.SetValue(record, value);
        }
        return record;
    }

    static object? ReadValue(Type type, JsonNode member)
    {
        if (!IsList(type))
            return type == typeof(string) ? member.asString : type == typeof(int) ? member.asInt : type == typeof(long) ? member.asLong : type == typeof(bool) ? member.asBool : null;
        var list = Array.CreateInstance(type.GetElementType()!, member.count);
        for (var i = 0; i < list.Length; i++)
            list.SetValue(Read(type.GetElementType()!, member[i]), i);
        return list;
    }

    static bool IsList(Type type) => type.GetElementType() is { IsPrimitive: false } element && element != typeof(string) && element != typeof(object);

    static IEnumerable<FieldInfo> GetFields(Type type) => type.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(static field => field.MetadataToken);
}
