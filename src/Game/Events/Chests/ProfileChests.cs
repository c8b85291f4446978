namespace Tumblebox;

[NotRunning]
public sealed class ProfileChests() : ProfileEntry("chests")
{
    /// <summary>Below 1 the chest could be opened.</summary>
    public int starsLeftToCollect { get => 1; set { } }
    public int levelsLeftToWin { get => 1; set { } }

    public void ResetStarsObjective() { }
    public void ResetLevelsObjective() { }
}
