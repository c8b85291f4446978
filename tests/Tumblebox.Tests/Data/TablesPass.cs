/*
 * Goes through the raw tokens of each JSON table and reports a property name that one object holds
 * twice.
 */
using System.Text.Json;

namespace Tumblebox.Tests;

/// <summary>Lines of several features are merged into one table without a conflict: a name that two of them chose must show.</summary>
public sealed class TablesPass : DataPass
{
    static readonly JsonReaderOptions OPTIONS = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public override IEnumerable<string> FindFaults() => Find("JSON", ".json").SelectMany(FindDoubles);

    static List<string> FindDoubles(string path)
    {
        var faults = new List<string>();
        var reader = new Utf8JsonReader(File.ReadAllBytes(Path.Combine(Folders.assets, path + ".json")), OPTIONS);
        // Holds a set of names for each object still open, the innermost on top: a name may come
        // back inside a nested object, but not beside itself. Arrays need no set, as names stand
        // directly in objects only.
        var objects = new Stack<HashSet<string>>();
        while (reader.Read())
        {
            if (reader.TokenType == JsonTokenType.StartObject)
                objects.Push([]);
            else if (reader.TokenType == JsonTokenType.EndObject)
                objects.Pop();
            else if (reader.TokenType == JsonTokenType.PropertyName && !objects.Peek().Add(reader.GetString()!))
                faults.Add($"{path}: \"{reader.GetString()}\" stands in it twice.");
        }
        return faults;
    }
}
