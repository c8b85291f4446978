namespace Tumblebox;

/// <summary>How far the player has come, and the level that is being played.</summary>
public sealed partial class ProfileProgress() : ProfileEntry("progress")
{
    /// <summary>The next regular level; the first is 0.</summary>
    public int level { get; set; }

    /// <summary>Which variant of it is played.</summary>
    public Level.Difficulty difficulty { get; set; }

    /// <summary>Something was achieved in this attempt. Lessons are only for those who are still at its beginning.</summary>
    public bool matchMade { get; set; }

    /// <summary>Starts of the level so far.</summary>
    public int attempts { get; set; }

    /// <summary>The level as it was left; absent when none was.</summary>
    public JsonNode savedGame { get; set; } = null!;
    public int crownRushLevel { get; set; }
    public bool crownRushIntroShown { get; set; }

    /// <summary>By the device's own clock, like <see cref="lastDailyEase"/>.</summary>
    public DateTime lastWinDate { get; set; }

    /// <summary>When the day's first level was last made easier.</summary>
    public DateTime lastDailyEase { get; set; }

    /// <summary>In the player's whole life.</summary>
    public int boostersUsed { get; set; }

    public override void Reset()
    {
        level = 0;
        difficulty = Level.Difficulty.NORMAL;
        matchMade = false;
        attempts = 0;
        savedGame = JsonNode.Parse(TUTORIAL_LEVEL);
        crownRushLevel = 0;
        crownRushIntroShown = false;
        lastWinDate = lastDailyEase = default;
        boostersUsed = 0;
    }

    public override void Load(JsonNode data, int version)
    {
        if (data.isAbsent)
            return;
        level = data["level"].asInt;
        difficulty = JSONUtils.DecodeEnum(data["difficulty"], Level.Difficulty.NORMAL);
        matchMade = data["matchMade"].asBool;
        attempts = data["attempts"].asInt;
        savedGame = data["savedGame"];
        crownRushLevel = data["crownRushLevel"].asInt;
        crownRushIntroShown = data["crownRushIntroShown"].asBool;
        lastWinDate = JSONUtils.DecodeDate(data["lastWinDate"]);
        lastDailyEase = JSONUtils.DecodeDate(data["lastDailyEase"]);
        boostersUsed = data["boostersUsed"].asInt;
    }

    public override JsonNode Save(DateTime timestamp)
    {
        var json = JsonNode.NewObject();
        json["level"] = level;
        json["difficulty"] = JSONUtils.EncodeEnum(difficulty);
        json["matchMade"] = matchMade;
        json["attempts"] = attempts;
        json["savedGame"] = savedGame;
        json["crownRushLevel"] = crownRushLevel;
        json["crownRushIntroShown"] = crownRushIntroShown;
        json["lastWinDate"] = JSONUtils.EncodeDate(lastWinDate);
        json["lastDailyEase"] = JSONUtils.EncodeDate(lastDailyEase);
        json["boostersUsed"] = boostersUsed;
        return json;
    }
}
