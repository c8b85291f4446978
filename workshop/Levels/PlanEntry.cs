using System.Text.RegularExpressions;

namespace Tumblebox.Workshop;

/// <summary>One thing, or several alike, in the lists of a plan: "apple 3 @2", "pear*2", "kiwi 4 in crate", "mug as spammer".</summary>
/// <param name="id">A toy, or a group of them.</param>
readonly partial record struct PlanEntry(
    string id, float amount = 1, int area = 0, Item.Container container = Item.Container.NONE, Item.Modifier modifier = Item.Modifier.NONE)
{
    public int count => (int)amount;

    public static PlanEntry[] ReadAll(string? list) => [.. (list ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Read)];

    public override string ToString() => id + (count == 1 ? "" : $" {count}") + (area == 0 ? "" : $" @{area}")
        + (container == Item.Container.NONE ? "" : $" in {JSONUtils.EnumToKey(container)}") + (modifier == Item.Modifier.NONE ? "" : $" as {JSONUtils.EnumToKey(modifier)}");

    static PlanEntry Read(string text)
    {
        var parts = Form().Match(text);
        if (!parts.Success)
            throw new FormatException($"\"{text}\" can't be read.");
        return new(parts.Groups["id"].Value, Number("amount", 1), Number("area", 0), Name<Item.Container>("container"), Name<Item.Modifier>("modifier"));

        int Number(string name, int otherwise) => parts.Groups[name] is { Success: true } found ? int.Parse(found.Value) : otherwise;
        T Name<T>(string name) where T : struct, Enum => parts.Groups[name] is { Success: true } found ? JSONUtils.KeyToEnum<T>(found.Value) : default;
    }

    [GeneratedRegex(@"^(?<id>[#\w]+)([ *](?<amount>\d+))?( @(?<area>\d+))?( in (?<container>\w+))?( as (?<modifier>\w+))?$")]
    private static partial Regex Form();
}
