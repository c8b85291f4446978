namespace Tumblebox;

/// <summary>What a tournament keeps in the profile. The minimum date stands for none.</summary>
public interface ITournamentRecord
{
    DateTime startTime { get; set; }
    DateTime endTime { get; set; }

    /// <summary>From then on nobody joins any more.</summary>
    DateTime xHoursBeforeEndTime { get; set; }

    /// <summary>The first points of the present run; its start before that.</summary>
    DateTime playerJoinTime { get; set; }

    int points { get; set; }

    /// <summary>The last run's, counted from 0; -1 when the league has taken note of it.</summary>
    int finalRank { get; set; }
    int finalPoints { get; set; }

    /// <summary>The run has ended with points, and its prize waits.</summary>
    bool readyToClaim { get; set; }

    /// <summary>0 to 4.</summary>
    int league { get; set; }

    /// <summary>What the strongest opponent will have in the end, for somebody who joined when the player did.</summary>
    int firstRankBotFinalPoints { get; set; }

    /// <summary>3, 2 or 1: joined in the first, second or last third.</summary>
    int userJoinTimeGroup { get; set; }

    bool showedPopupForFirstUnlocked { get; set; }
    bool showedPopupForFirstWin { get; set; }
    bool showedTutorial { get; set; }

    void Reset();
}
