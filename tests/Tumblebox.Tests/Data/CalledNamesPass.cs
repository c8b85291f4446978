using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>The texts, sounds, effects and tunes that the code asks for by name are in their tables: a wrong name is silent in the game.</summary>
public sealed partial class CalledNamesPass : DataPass
{
    [GeneratedRegex("""\b(StringManager\.(?:GetString|FormatString)|SoundEffectManager\.Play|VisualEffectManager\.Play|MusicManager\.(?:CrossFade|Play)|TextLocalization\.Show)\((?:\w+, )?"(\w[\w-]*)"[,)]""")]
    private static partial Regex Call();

    public override IEnumerable<string> FindFaults()
    {
        var texts = Names(JSONUtils.LoadResource("JSON/Strings/Strings.json")["languages"][0]["files"].SelectMany(static f => JSONUtils.LoadResource(f.asString).members));
        var sounds = Names(JSONUtils.LoadResource("JSON/SoundEffects.json")["effects"].members);
        var effects = Names(JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"].members);
        var tunes = Names(JSONUtils.LoadResource("JSON/Music.json")["tracks"].members);
        var source = Path.Combine(Folders.assets, "../src/Game");
        foreach (var file in Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            foreach (Match call in Call().Matches(File.ReadAllText(file)))
            {
                var table = call.Groups[1].Value[0] switch { 'M' => tunes, 'V' => effects, _ => call.Groups[1].Value.StartsWith("So", StringComparison.Ordinal) ? sounds : texts };
                if (!table.Contains(call.Groups[2].Value))
                    yield return $"{Path.GetRelativePath(source, file)}: {call.Value} asks for what is in no table.";
            }
        }
    }

    static HashSet<string> Names(IEnumerable<KeyValuePair<string, JsonNode>> members) => [.. members.Select(static m => m.Key)];
}
