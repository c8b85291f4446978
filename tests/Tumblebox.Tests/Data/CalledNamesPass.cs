using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>The windows, texts, prizes, sounds, effects and tunes that the code asks for by name are in their tables: a wrong name is silent in the game.</summary>
public sealed partial class CalledNamesPass : DataPass
{
    [GeneratedRegex("""\b(StringManager\.(?:GetString|FormatString)|SoundEffectManager\.Play|VisualEffectManager\.Play|MusicManager\.(?:CrossFade|Play)|TextLocalization\.Show|PopupManager\.Show|ScreenManager\.SetScreen|RewardManager\.GetRewards)\((?:\w+, )?"(\w[\w-]*)"[,)]""")]
    private static partial Regex Call();

    public override IEnumerable<string> FindFaults()
    {
        var texts = Names(JSONUtils.LoadResource("JSON/Strings/Strings.json")["languages"][0]["files"].SelectMany(static f => JSONUtils.LoadResource(f.asString).members));
        Dictionary<string, HashSet<string>> tables = new()
        {
            ["StringManager"] = texts,
            ["TextLocalization"] = texts,
            ["SoundEffectManager"] = Names(JSONUtils.LoadResource("JSON/SoundEffects.json")["effects"].members),
            ["VisualEffectManager"] = Names(JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"].members),
            ["MusicManager"] = Names(JSONUtils.LoadResource("JSON/Music.json")["tracks"].members),
            ["PopupManager"] = Names(JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"].members),
            ["ScreenManager"] = Names(JSONUtils.LoadResource("JSON/UI/Screens.json")["screens"].members),
            ["RewardManager"] = Names(JSONUtils.LoadResource("JSON/Rewards.json").members),
        };
        var source = Path.Combine(Folders.assets, "../src/Game");
        foreach (var file in Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var text = File.ReadAllText(file);
            foreach (var call in Call().Matches(text).Where(call => !tables[call.Groups[1].Value.Split('.')[0]].Contains(call.Groups[2].Value)))
                yield return $"{Path.GetRelativePath(source, file)}:{text.AsSpan(0, call.Index).Count('\n') + 1}: {call.Value} asks for what is in no table.";
        }
    }

    static HashSet<string> Names(IEnumerable<KeyValuePair<string, JsonNode>> members) => [.. members.Select(static m => m.Key)];
}
