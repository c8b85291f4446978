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
    [Saved] public int boardSize { get; set; }
    [Saved] public float boardSizeFactor { get; set; }
    [Saved] public int timeUpRevives { get; set; }
    [Saved] public int hintsUsed { get; set; }
    [Saved] public int superHintsUsed { get; set; }
    [Saved] public int magnetsUsed { get; set; }
    [Saved] public int freezeTimeUsed { get; set; }
    [Saved] public int shufflesUsed { get; set; }
    [Saved] public int chargedFanUsed { get; set; }
    [Saved] public int extraTimeUsed { get; set; }
    [Saved] public int superLightningUsed { get; set; }

    /// <summary>How often a booster's button asked to be used.</summary>
    [Saved] public int boosterHighlights { get; set; }
    [Saved] public int pearlsCollected { get; set; }
    [Saved] public int coinsCollected { get; set; }
    [Saved] public int warmUpCollected { get; set; }

    /// <summary>What counts for the warm-up that ran at the start; empty without one.</summary>
    [Saved] public string warmUpItem { get; set; } = "";

    /// <summary>When only one thing was left to find, in seconds that were played.</summary>
    [Saved] public float finalGoalTime { get; set; }

    /// <summary>Seconds in which the clock ran, and the frames in them.</summary>
    [Saved] public float totalDuration { get; set; }

    /// <summary>What the level's file says.</summary>
    [Saved] public float originalDuration { get; set; }
    [Saved] public int totalFrames { get; set; }
    [Saved] public float timeRemainingScore { get; set; }
    [Saved] public float score { get; set; }

    /// <summary>0 to 3.</summary>
    [Saved] public int starsAwarded { get; set; }

    /// <summary>The crown that the player wore at the start; 0 without one.</summary>
    [Saved] public int currentCrownLevel { get; set; }

    /// <summary>The level was won.</summary>
    [Saved] public bool completed { get; set; }
    public ElementStats elements { get; }

    public int averageFps => totalDuration > 0 ? (int)MathF.Round(totalFrames / totalDuration) : 0;

    public void Reset()
    {
        SavedAttribute.Load(this, JsonNode.absent);
        boardSizeFactor = 1;
        elements.Reset();
    }

    public JsonNode Serialize()
    {
        var json = SavedAttribute.Save(this);
        json["elements"] = elements.Serialize();
        return json;
    }

    /// <summary>What makes no sense counts as an attempt that has just begun.</summary>
    public void Deserialize(JsonNode json)
    {
        if (!json.isObject)
        {
            Reset();
            return;
        }
        SavedAttribute.Load(this, json);
        elements.Deserialize(json["elements"]);
    }
}
