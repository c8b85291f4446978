namespace Tumblebox;

/// <summary>A game between levels, as "MiniGames.json" describes it.</summary>
public sealed class MiniGameProperties(string id, JsonNode json)
{
    /// <summary>At which levels a game is up.</summary>
    public sealed class ActiveLevelsSetProperties(JsonNode json)
    {
        /// <summary>Ascending; the first level is 1.</summary>
        public List<int> activeLevels { get; } = [.. json["activeLevel"].Select(static level => level.asInt)];

        /// <summary>After the last of them the game comes again every so many levels; 0 when it doesn't.</summary>
        public int levelsIntervalAfterMax { get; } = json["levelsIntervalAfterMax"].asInt;
    }

    public string id { get; } = id;
    public string preGamePopupName { get; } = json["preGamePopupName"].asString;
    public string levelFailedPopupName { get; } = json["levelFailedPopupName"].asString;
    public string levelQuitPopupName { get; } = json["levelQuitPopupName"].asString;

    /// <summary>A table of "Rewards.json".</summary>
    public string rewardName { get; } = json["rewardName"].asString;
    public string gameScreenName { get; } = json["gameScreenName"].asString;

    /// <summary>The configuration chooses one.</summary>
    public Dictionary<string, ActiveLevelsSetProperties> activeLevelsSets { get; } =
        json["activeLevelsSets"].members.ToDictionary(static set => set.Key, static set => new ActiveLevelsSetProperties(set.Value));
}
