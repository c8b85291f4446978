/*
 * Starts a new race and edits the wins and the tier of the present one. The profile holds the
 * numbers, while NoLossRaceManager resets the race and tells its status.
 */
namespace Tumblebox;

/// <summary>The race for wins without a loss.</summary>
public sealed class DebugNoLossRacePopup : DebugPopupBase
{
    public override string title => "No Loss Race";
    public override IReadOnlyCollection<string> keywords => ["boat race"];

    static ProfileNoLossRace profile => Profile.noLossRace;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Start New", StartNew, static () => NoLossRaceManager.status is NoLossRaceManager.Status.NON_ACTIVE or NoLossRaceManager.Status.ACTIVE or NoLossRaceManager.Status.OVER,
            DebugButtonControl.Style.NORMAL, true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Consecutive Wins", static () => profile.consecutiveWins, static value => profile.consecutiveWins = value, null, 0, profile.target);
        // Tiers are stored from 0 and shown from 1: entering 3 stores 2. Math.Max keeps the upper
        // limit from falling below the lower one when there are no tiers.
        DebugValueControl.Create(parent, "Current Tier", static () => profile.tieridx + 1, static value => profile.tieridx = value - 1, static () => profile.tieridx = 0, 1, Math.Max(1, NoLossRaceManager.GetNumOfTiers()));
    }

    void StartNew()
    {
        NoLossRaceManager.ResetRace(false);
        // The status has to be refreshed after the reset, as it decides whether the clock must
        // jump to the next start.
        NoLossRaceManager.RefreshStatus();
        if (NoLossRaceManager.status == NoLossRaceManager.Status.NON_ACTIVE)
            DebugClock.JumpTo(NoLossRaceManager.GetNextEventStartTime());
        ShowToast("New Race started");
    }
}
