namespace Tumblebox;

/// <summary>What is left to do until the chests at home can be opened: below 1 they are full, and less than that already counts for the next ones.</summary>
public sealed class ProfileChests() : ProfileEntry("chests")
{
    [Saved] public int starsLeftToCollect { get; set; }
    [Saved] public int levelsLeftToWin { get; set; }

    /// <summary>The number of the level that is reached when the level chest is full.</summary>
    public int calculatedReachLevelChestObjective => Profile.progress.level + levelsLeftToWin + 1;

    static int interval => Math.Max(1, Config.GetValue("chests.levelsAmountObjective", 0));

    public void ResetStarsObjective() => starsLeftToCollect = Config.GetValue("chests.starsAmountObjective", 0);

    /// <summary>The next one is full at the next round number of a level, however late the last one was opened.</summary>
    public void ResetLevelsObjective()
    {
        var number = Profile.progress.level + 1;
        levelsLeftToWin = (number / interval + 1) * interval - number;
    }

    public override void Reset()
    {
        ResetStarsObjective();
        levelsLeftToWin = interval - 1;
    }
}
