namespace Tumblebox.Tests;

/// <summary>A booster that lacks its price would be free, and one that lacks its lesson never explained: each has all that belongs to one.</summary>
public sealed class BoostersPass : DataPass
{
    static readonly string[] VALUES = ["unlockLevel", "price", "packAmount"];

    public override IEnumerable<string> FindFaults() =>
    [
        .. FindFaults<Boost.Type>("game.boosts", "notEnoughBoostersPopup", ["Prefabs/UI/Popups/NotEnoughBoosters:{0}Icon", "Prefabs/UI/Elements/LevelHud:{0}Button", "Prefabs/Level/Level:{0}"]),
        .. FindFaults<PreGameBoost.Type>("game.preGameBoosts", "preGameBoostersBuyPopup", ["Prefabs/UI/Popups/PreGameBoostersBuy:{0}Icon"]),
    ];

    /// <param name="textID">Of what is said when there is none left; its name follows.</param>
    /// <param name="parts">Templates, and what stands in them for it.</param>
    static IEnumerable<string> FindFaults<T>(string key, string textID, string[] parts) where T : struct, Enum
    {
        Config.Load(Config.DEFAULT_PATH, append: false);
        var lessons = JSONUtils.LoadResource("JSON/Tutorials.json")["tutorials"].Select(static lesson => lesson["id"].asString).ToHashSet();
        var texts = JSONUtils.LoadResource("JSON/Strings/en/Level.json");
        foreach (var id in Enum.GetValues<T>().Select(JSONUtils.EnumToKey))
        {
            var name = Utils.ToPascalCase(id);
            foreach (var value in VALUES.Select(value => $"{key}.{id}.{value}").Where(static value => !Config.rawEntries.ContainsKey(value)))
                yield return $"The booster \"{id}\" has no value \"{value}\".";
            foreach (var text in new[] { textID + name, $"{textID}{name}Body" }.Where(text => !texts.Has(text)))
                yield return $"The booster \"{id}\" has no text \"{text}\".";
            if (!lessons.Contains(id))
                yield return $"The booster \"{id}\" has no lesson.";
            foreach (var part in parts.Select(part => string.Format(null, part, name).Split(':')).Where(static part => !Has(part[0], part[1])))
                yield return $"The booster \"{id}\" has no \"{part[1]}\" in {part[0]}.";
        }
    }

    static bool Has(string path, string name)
    {
        var made = Resources.Load<Template>(path)!.Create(active: false);
        var isThere = made.FindChild(name) != null;
        made.DestroyNow();
        return isThere;
    }
}
