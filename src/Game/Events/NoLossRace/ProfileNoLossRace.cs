namespace Tumblebox;

/// <summary>The race that runs, or that has ended and not been seen yet. The minimum date stands for none.</summary>
public sealed class ProfileNoLossRace() : ProfileTimedEntry("noLossRace")
{
    /// <summary>Nobody could win so often in the days of a race.</summary>
    const int MOST_WINS = 1000;

    [Saved] public DateTime startTime { get; set; }

    /// <summary>When the week began in which the last race was started.</summary>
    [Saved] public DateTime lastEventStartTime { get; set; }

    /// <summary>When the race ends if nobody arrives before.</summary>
    [Saved] public DateTime endTime { get; set; }
    [Saved] public DateTime raceFinishedTime { get; set; }
    [Saved] public DateTime lastStartPopupShown { get; set; }

    /// <summary>How far the player has come. 0 while a level runs: the manager holds it until that is won.</summary>
    [Saved] public int consecutiveWins { get; set; }

    /// <summary>Counted from 0.</summary>
    [Saved] public int tieridx { get; set => field = Math.Max(value, 0); }
    [Saved] public int target { get; set => field = Math.Clamp(value, 0, MOST_WINS); }

    /// <summary>Counted from 0.</summary>
    [Saved] public int finalRank { get; set; }
    [Saved] public bool isUserWin { get; set; }

    /// <summary>The race's screen has been seen.</summary>
    [Saved] public bool popupEverShown { get; set; }

    /// <summary>Races started in this tier.</summary>
    [Saved] public int attempsInCurrentTier { get; set; }

    /// <summary>Home invites to the next race.</summary>
    [Saved] public bool shouldShowStartPopup { get; set; }

    /// <summary>Everybody's wins at the end, the player's first; empty while the race runs.</summary>
    [Saved] public List<int> finalResults { get; set; } = [];

    /// <summary>The same as the player saw them last: from there the boats sail on.</summary>
    [Saved] public List<int> lastProgressShown { get; set; } = [];
}
