/*
 * Starts the star and win streak tournaments on demand and edits what was collected in them. Both
 * start methods share one sequence: drop the old tournament, refresh the status, move the clock if
 * the next one lies ahead, try to start it and refresh again. WaitFor does the clock step for
 * both.
 */
namespace Tumblebox;

/// <summary>The tournaments for stars and for wins in a row.</summary>
public sealed class DebugStarsTournamentPopup : DebugPopupBase
{
    public override string title => "Tournaments";

    public override void CreateControls(Transform parent)
    {
        DebugLabelControl.Create(parent, "Stars Tournament", DebugLabelControl.Style.NORMAL, true, true);
        // Can't be pressed while the tournament is LOCKED or OFFLINE; the win streak button below
        // keeps the same rule.
        DebugButtonControl.Create(parent, "Start New", StartStarTournament, static () => StarTournamentManager.status is not (StarTournamentManager.Status.LOCKED or StarTournamentManager.Status.OFFLINE),
            DebugButtonControl.Style.NORMAL, true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Stars Collected", static () => Profile.starTournament.starsCollected, SetStars, null, 0, 999999);
        DebugButtonControl.Create(parent, "Show Standings", static () => PopupManager.Show("starTournamentList"), true, false);
        DebugButtonControl.Create(parent, "Show End", static () => PopupManager.Show("starTournamentFinished"), false, true);
        DebugSpacerControl.Create(parent);
        DebugLabelControl.Create(parent, "Win Streak Tournament", DebugLabelControl.Style.NORMAL, true, true);
        DebugButtonControl.Create(parent, "Start New", StartWinStreak, static () => WinStreakManager.status is not (WinStreakManager.Status.LOCKED or WinStreakManager.Status.OFFLINE),
            DebugButtonControl.Style.NORMAL, true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Currency Collected", static () => Profile.winStreak.currencyCollected, static value =>
        {
            Profile.winStreak.currencyCollected = value;
            Profile.Save();
        }, null, 0, 999999);
    }

    /// <summary>Nobody has seen more stars than there are.</summary>
    static void SetStars(int count)
    {
        var profile = Profile.starTournament;
        // Lowers the last seen count along with the new one, but never raises it: with 50 seen, a
        // count of 30 makes it 30, while 80 leaves it at 50.
        profile.lastStarsCollected = Math.Min(profile.lastStarsCollected, count);
        profile.starsCollected = count;
    }

    /// <summary>
    /// The timing is asked for only after the reset and refresh, so it isn't taken from the state
    /// of the old tournament. The start is tried after the clock has moved, and the second refresh
    /// picks up its outcome.
    /// </summary>
    void StartStarTournament()
    {
        StarTournamentManager.ResetTournament();
        StarTournamentManager.RefreshStatus();
        WaitFor(StarTournamentManager.GetNextEventTiming(false).startTime);
        StarTournamentManager.TryStartsNewTournament();
        StarTournamentManager.RefreshStatus();
        ShowToast("New Tournament started");
    }

    /// <summary>
    /// Keeps the order of StartStarTournament, with the win streak's own manager and timing.
    /// </summary>
    void StartWinStreak()
    {
        WinStreakManager.ResetTournament();
        WinStreakManager.RefreshStatus();
        WaitFor(WinStreakManager.GetNextEventTiming().startTime);
        WinStreakManager.TryStartsNewTournament();
        WinStreakManager.RefreshStatus();
        ShowToast("New Tournament started");
    }

    /// <summary>One that has begun already can be joined where it is.</summary>
    static void WaitFor(DateTime start)
    {
        // Moves the clock forward only; a start equal to the present time or behind it changes
        // nothing.
        if (OnlineTimeManager.utcNow < start)
            DebugClock.JumpTo(start);
    }
}
