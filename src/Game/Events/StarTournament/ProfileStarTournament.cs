/*
 * Holds the star tournament's saved values for one player, which the home button, the popups and
 * the chests read through Profile. StarTournament hands it out as an ITournamentRecord. The
 * interface's members keep nothing themselves but pass on to the star properties, so a change
 * under either name is seen under both.
 */
namespace Tumblebox;

public sealed class ProfileStarTournament() : ProfileTimedEntry("starTournament"), ITournamentRecord
{
    /// <summary>From earlier times; proposed to a player without a name.</summary>
    [Saved] public string nickname { get; set; } = "";
    [Saved] public DateTime playerJoinTime { get; set; }
    [Saved] public DateTime startTime { get; set; }
    [Saved] public DateTime endTime { get; set; }
    [Saved] public DateTime xHoursBeforeEndTime { get; set; }
    [Saved] public int starsCollected { get; set; }

    /// <summary>As many as the tournament's screen has shown: chests up to there are open.</summary>
    [Saved] public int lastStarsCollected { get; set; }
    /// <summary>
    /// Counts from 0 for first place; -1 is no place, and StarTournament.GetRewardName has no
    /// reward for it.
    /// </summary>
    [Saved] public int finalRank { get; set; }
    [Saved] public int finalStars { get; set; }
    [Saved] public bool readyToClaim { get; set; }
    [Saved] public int league { get; set; }
    [Saved] public int firstRankBotFinalStars { get; set; }
    [Saved] public int userJoinTimeGroup { get; set; }
    [Saved] public bool showedPopupForFirstUnlocked { get; set; }
    [Saved] public bool showedPopupForFirstWin { get; set; }
    [Saved] public bool showedTutorial { get; set; }

    int ITournamentRecord.points { get => starsCollected; set => starsCollected = value; }
    int ITournamentRecord.finalPoints { get => finalStars; set => finalStars = value; }
    int ITournamentRecord.firstRankBotFinalPoints { get => firstRankBotFinalStars; set => firstRankBotFinalStars = value; }

    public override void Reset()
    {
        // Goes first, so that the rank of -1 and the league of 2 stand whatever the base sets.
        base.Reset();
        (finalRank, league) = (-1, 2);
    }
}
