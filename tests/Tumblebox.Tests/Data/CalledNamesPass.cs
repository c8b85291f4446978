using System.Text.RegularExpressions;

namespace Tumblebox.Tests;

/// <summary>The windows, texts, prizes, sounds, effects, tunes, values, toys and products that the code asks for by name are in their tables: a wrong name is silent in the game.</summary>
public sealed partial class CalledNamesPass : DataPass
{
    /// <summary>Values that do something by being there.</summary>
    static readonly string[] OPTIONAL = ["segmentation.playerHabit", "segmentation.source.nonPayerToCPILevel"];

    [GeneratedRegex("""\b(StringManager\.(?:GetString|FormatString)|SoundEffectManager\.Play|VisualEffectManager\.Play|MusicManager\.(?:CrossFade|Play)|TextLocalization\.Show|PopupManager\.Show|ScreenManager\.SetScreen|RewardManager\.GetRewards|home\.ShowRewardAnimation|Config\.(?:Get|Contains)\w+(?:<\w+>)?)\((?:\w+, )?"(\w[\w.-]*)"[,)]""")]
    private static partial Regex Call();

    [GeneratedRegex("""const string \w*(ITEM|PRODUCT)_?ID = "(\w+)";""", RegexOptions.IgnoreCase)]
    private static partial Regex Constant();

    [GeneratedRegex("""(?:case|is|or|==) "(\w+)""")]
    private static partial Regex Comparison();

    public override IEnumerable<string> FindFaults()
    {
        var texts = Names(JSONUtils.LoadResource("JSON/Strings/Strings.json")["languages"][0]["files"].SelectMany(static f => JSONUtils.LoadResource(f.asString).members));
        var source = Path.Combine(Folders.assets, "../src");
        var code = Directory.GetFiles(source, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal).ToDictionary(static file => file, File.ReadAllText);
        var prizes = Names(JSONUtils.LoadResource("JSON/Rewards.json").members);
        Config.Load(Config.DEFAULT_PATH, append: false);
        Dictionary<string, HashSet<string>> tables = new(StringComparer.OrdinalIgnoreCase)
        {
            ["StringManager"] = texts,
            ["TextLocalization"] = texts,
            ["SoundEffectManager"] = Names(JSONUtils.LoadResource("JSON/SoundEffects.json")["effects"].members),
            ["VisualEffectManager"] = Names(JSONUtils.LoadResource("JSON/VisualEffects.json")["effects"].members),
            ["MusicManager"] = Names(JSONUtils.LoadResource("JSON/Music.json")["tracks"].members),
            ["PopupManager"] = Names(JSONUtils.LoadResource("JSON/UI/Popups.json")["popups"].members),
            ["ScreenManager"] = Names(JSONUtils.LoadResource("JSON/UI/Screens.json")["screens"].members),
            ["RewardManager"] = prizes,
            // Some events have a way of their own to find what they give.
            ["home"] = [.. prizes, .. code.Values.SelectMany(static text => Comparison().Matches(text)).Select(static m => m.Groups[1].Value)],
            ["Config"] = [.. Config.rawEntries.Keys, .. OPTIONAL],
            ["ITEM"] = Ids("JSON/Items.json", "items"),
            ["PRODUCT"] = Ids("JSON/Store.json", "products"),
        };
        foreach (var (file, text) in code)
        {
            foreach (var call in Call().Matches(text).Concat(Constant().Matches(text)).Where(call => !tables[call.Groups[1].Value.Split('.')[0]].Contains(call.Groups[2].Value)))
                yield return $"{Path.GetRelativePath(source, file)}:{text.AsSpan(0, call.Index).Count('\n') + 1}: {call.Value} asks for what is in no table.";
        }
    }

    static HashSet<string> Ids(string path, string list) => [.. JSONUtils.LoadResource(path)[list].Select(static entry => entry["id"].asString)];

    static HashSet<string> Names(IEnumerable<KeyValuePair<string, JsonNode>> members) => [.. members.Select(static m => m.Key)];
}
