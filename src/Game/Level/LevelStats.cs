namespace Tumblebox;

/// <summary>What happened in the running attempt. It stays readable after the level has ended.</summary>
public sealed class LevelStats
{
    public LevelStats(Board board, Cannons cannons)
    {
        elements = new(board, cannons);
        Reset();
    }

    /// <summary>At the start, like <see cref="boardSizeFactor"/>.</summary>
    public int boardSize { get; set; }
    public float boardSizeFactor { get; set; }
    public int timeUpRevives { get; set; }
    public int hintsUsed { get; set; }
    public int superHintsUsed { get; set; }
    public int magnetsUsed { get; set; }
    public int freezeTimeUsed { get; set; }
    public int shufflesUsed { get; set; }
    public int chargedFanUsed { get; set; }
    public int extraTimeUsed { get; set; }
    public int superLightningUsed { get; set; }

    /// <summary>How often a booster's button asked to be used.</summary>
    public int boosterHighlights { get; set; }
    public int pearlsCollected { get; set; }
    public int coinsCollected { get; set; }
    public int warmUpCollected { get; set; }

    /// <summary>When only one thing was left to find, in seconds that were played.</summary>
    public float finalGoalTime { get; set; }

    /// <summary>Seconds in which the clock ran, and the frames in them.</summary>
    public float totalDuration { get; set; }

    /// <summary>What the level's file says.</summary>
    public float originalDuration { get; set; }
    public int totalFrames { get; set; }
    public float timeRemainingScore { get; set; }
    public float score { get; set; }

    /// <summary>0 to 3.</summary>
    public int starsAwarded { get; set; }

    /// <summary>The crown that the player wore at the start; 0 without one.</summary>
    public int currentCrownLevel { get; set; }

    /// <summary>The level was won.</summary>
    public bool completed { get; set; }
    public ElementStats elements { get; }

    public int averageFps => totalDuration > 0 ? (int)MathF.Round(totalFrames / totalDuration) : 0;

    public void Reset()
    {
        Read(JsonNode.absent);
        boardSizeFactor = 1;
        elements.Reset();
    }

    public JsonNode Serialize()
    {
        var json = JsonNode.NewObject();
        json["boardSize"] = boardSize;
        json["boardSizeFactor"] = boardSizeFactor;
        json["timeUpRevives"] = timeUpRevives;
        json["hintsUsed"] = hintsUsed;
        json["superHintsUsed"] = superHintsUsed;
        json["magnetsUsed"] = magnetsUsed;
        json["freezeTimeUsed"] = freezeTimeUsed;
        json["shufflesUsed"] = shufflesUsed;
        json["chargedFanUsed"] = chargedFanUsed;
        json["extraTimeUsed"] = extraTimeUsed;
        json["superLightningUsed"] = superLightningUsed;
        json["boosterHighlights"] = boosterHighlights;
        json["pearlsCollected"] = pearlsCollected;
        json["coinsCollected"] = coinsCollected;
        json["warmUpCollected"] = warmUpCollected;
        json["finalGoalTime"] = finalGoalTime;
        json["totalDuration"] = totalDuration;
        json["originalDuration"] = originalDuration;
        json["totalFrames"] = totalFrames;
        json["timeRemainingScore"] = timeRemainingScore;
        json["score"] = score;
        json["starsAwarded"] = starsAwarded;
        json["currentCrownLevel"] = currentCrownLevel;
        json["completed"] = completed;
        json["elements"] = elements.Serialize();
        return json;
    }

    public void Deserialize(JsonNode json)
    {
        Read(json);
        elements.Deserialize(json["elements"]);
    }

    void Read(JsonNode json)
    {
        boardSize = json["boardSize"].asInt;
        boardSizeFactor = json["boardSizeFactor"].asFloat;
        timeUpRevives = json["timeUpRevives"].asInt;
        hintsUsed = json["hintsUsed"].asInt;
        superHintsUsed = json["superHintsUsed"].asInt;
        magnetsUsed = json["magnetsUsed"].asInt;
        freezeTimeUsed = json["freezeTimeUsed"].asInt;
        shufflesUsed = json["shufflesUsed"].asInt;
        chargedFanUsed = json["chargedFanUsed"].asInt;
        extraTimeUsed = json["extraTimeUsed"].asInt;
        superLightningUsed = json["superLightningUsed"].asInt;
        boosterHighlights = json["boosterHighlights"].asInt;
        pearlsCollected = json["pearlsCollected"].asInt;
        coinsCollected = json["coinsCollected"].asInt;
        warmUpCollected = json["warmUpCollected"].asInt;
        finalGoalTime = json["finalGoalTime"].asFloat;
        totalDuration = json["totalDuration"].asFloat;
        originalDuration = json["originalDuration"].asFloat;
        totalFrames = json["totalFrames"].asInt;
        timeRemainingScore = json["timeRemainingScore"].asFloat;
        score = json["score"].asFloat;
        starsAwarded = json["starsAwarded"].asInt;
        currentCrownLevel = json["currentCrownLevel"].asInt;
        completed = json["completed"].asBool;
    }
}
