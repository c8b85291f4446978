namespace Tumblebox;

[NotRunning]
public sealed class ProfileChests() : ProfileEntry("chests")
{
    /// <summary>Below 1 the chest could be opened.</summary>
    public int starsLeftToCollect => 1;
    public int levelsLeftToWin => 1;

    public void ResetStarsObjective() { }
    public void ResetLevelsObjective() { }
}
