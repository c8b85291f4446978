namespace Tumblebox;

/// <summary>How far the player has come, and the level that is being played.</summary>
public sealed partial class ProfileProgress() : ProfileEntry("progress")
{
    /// <summary>The next regular level; the first is 0.</summary>
    [Saved] public int level { get; set; }

    /// <summary>Which variant of it is played.</summary>
    [Saved] public Level.Difficulty difficulty { get; set; }

    /// <summary>Something was achieved in this attempt. Lessons are only for those who are still at its beginning.</summary>
    [Saved] public bool matchMade { get; set; }

    /// <summary>Starts of the level so far.</summary>
    [Saved] public int attempts { get; set; }

    /// <summary>The level as it was left; absent when none was.</summary>
    [Saved] public JsonNode savedGame { get; set; } = null!;
    [Saved] public int crownRushLevel { get; set; }
    [Saved] public bool crownRushIntroShown { get; set; }

    /// <summary>By the device's own clock, like <see cref="lastDailyEase"/>.</summary>
    [Saved] public DateTime lastWinDate { get; set; }

    /// <summary>When the day's first level was last made easier.</summary>
    [Saved] public DateTime lastDailyEase { get; set; }

    /// <summary>In the player's whole life.</summary>
    [Saved] public int boostersUsed { get; set; }

    public override void Reset()
    {
        base.Reset();
        savedGame = JsonNode.Parse(TUTORIAL_LEVEL);
    }

    public override void Load(JsonNode data, int version)
    {
        base.Load(data, version);
        // Neither a level before the first nor a saved game that is none could ever be played.
        level = Math.Max(0, level);
        if (!savedGame.isObject)
            savedGame = JsonNode.none;
    }
}
