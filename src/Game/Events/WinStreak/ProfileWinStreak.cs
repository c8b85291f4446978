namespace Tumblebox;

public sealed class ProfileWinStreak() : ProfileTimedEntry("winStreak"), ITournamentRecord
{
    [Saved] public DateTime playerJoinTime { get; set; }
    [Saved] public DateTime startTime { get; set; }
    [Saved] public DateTime endTime { get; set; }
    [Saved] public DateTime xHoursBeforeEndTime { get; set; }
    [Saved] public int currencyCollected { get; set; }
    [Saved] public int finalRank { get; set; }
    [Saved] public int finalCurrency { get; set; }
    [Saved] public bool readyToClaim { get; set; }
    [Saved] public int league { get; set; }
    [Saved] public int firstRankBotFinalCurrency { get; set; }
    [Saved] public int userJoinTimeGroup { get; set; }
    [Saved] public bool showedPopupForFirstUnlocked { get; set; }
    [Saved] public bool showedPopupForFirstWin { get; set; }
    [Saved] public bool showedTutorial { get; set; }

    /// <summary>The player was told before a level that crowns count in this tournament.</summary>
    [Saved] public bool showedPreGamePopupTutorial { get; set; }

    int ITournamentRecord.points { get => currencyCollected; set => currencyCollected = value; }
    int ITournamentRecord.finalPoints { get => finalCurrency; set => finalCurrency = value; }
    int ITournamentRecord.firstRankBotFinalPoints { get => firstRankBotFinalCurrency; set => firstRankBotFinalCurrency = value; }

    public override void Reset()
    {
        base.Reset();
        (finalRank, league) = (-1, 2);
    }
}
