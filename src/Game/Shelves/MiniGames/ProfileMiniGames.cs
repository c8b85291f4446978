namespace Tumblebox;

/// <summary>How far the player has come in the games between levels.</summary>
public sealed class ProfileMiniGames() : ProfileEntry("miniGames")
{
    /// <summary>The player's level when the last one was won or skipped; -1 before the first.</summary>
    [Saved] public int lastlevelIdxComplete { get; set; }

    /// <summary>Of the one that is up now.</summary>
    [Saved] public int levelAttempts { get; set; }

    /// <summary>Whose prize waits at home; empty when none does.</summary>
    [Saved] public string availableRewardGameId { get; set; } = "";

    /// <summary>The games that the player was shown how to play.</summary>
    [Saved] public List<string> tutorialsCompleted { get; set; } = [];

    public override void Reset()
    {
        base.Reset();
        lastlevelIdxComplete = -1;
    }
}
