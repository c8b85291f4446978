namespace Tumblebox;

[NotRunning]
public sealed class ProfileWinStreak() : ProfileEntry("winStreak")
{
    public int currencyCollected => 0;
    public bool showedPreGamePopupTutorial { get; set; }
}
