namespace Tumblebox;

[NotRunning]
public sealed class ProfileWinStreak() : ProfileEntry("winStreak")
{
    public int currencyCollected { get; set; }
    public bool showedPreGamePopupTutorial { get; set; }
}
