/*
 * Gives DebugSchedulePage the runs of the event and edits the player's progress in it. The base
 * class draws the picker and, after a choice or a restart, calls EndCurrentEvent and then
 * CheckEvent, which both go on to CardsShuffleManager. It finds the chosen run by its id, so
 * schedule and currentRun have to use the same one.
 */
namespace Tumblebox;

/// <summary>The event of hidden cards.</summary>
public sealed class DebugCardsShufflePopup : DebugSchedulePage
{
    public override string title => "Cards Shuffle";

    protected override IReadOnlyList<Run> schedule => [.. CardsShuffleManager.eventsTimeSchedule.Select(static run => new Run(run.eventId, run.eventId, run.startTime, run.endTime))];
    /// <summary>
    /// The id in the profile counts only while the manager has the event loaded and the profile
    /// says that it runs.
    /// </summary>
    protected override string currentRun => CardsShuffleManager.isCurrentEventLoad && profile.isEventRunning ? profile.eventId : "";

    static ProfileCardsShuffle profile => Profile.cardsShuffle;

    public override void CreateControls(Transform parent)
    {
        CreatePicker(parent);
        // The limit is MAX_STEPS. The 25 in the title is plain text and has to be changed by hand
        // along with it.
        DebugValueControl.Create(parent, "Current Main Step (1-25)", static () => profile.currentStep, SetStep, static () => SetStep(1), 1, CardsShuffleManager.MAX_STEPS);
        DebugLabelControl.Create(parent, "FTUE Running Count", static () => profile.runningCount.ToString(), true, false);
        DebugButtonControl.Create(parent, "Reset FTUE (running count)", ResetRunningCount, false, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset Start Popup", ResetStartPopup, false, false);
        DebugButtonControl.Create(parent, "Reset Event", () => Restart("Current Cards Shuffle has reset"), null, DebugButtonControl.Style.CRITICAL, false, true);
    }

    protected override void EndCurrentEvent() => CardsShuffleManager.ForceEndCurrentEvent();
    protected override void CheckEvent() => CardsShuffleManager.CheckEvent();

    static void SetStep(int step)
    {
        profile.currentStep = step;
        Profile.Save();
    }

    void ResetRunningCount()
    {
        // The count starts over at 1, not 0. It is set before SetStep because that does the saving
        // for both values.
        profile.runningCount = 1;
        SetStep(1);
        Reload();
        ShowToast("Cards Shuffle FTUE Flow has been reset");
    }

    void ResetStartPopup()
    {
        profile.showedStartPopup = false;
        Profile.Save();
        ShowToast("Cards Shuffle Start Popup has been reset");
    }
}
