/*
 * Gives DebugSchedulePage the runs of the event, and edits the currency and the colour picked at
 * each step. The base class draws the picker and calls EndCurrentEvent and then CheckEvent after a
 * choice or a restart; both go on to DecorationEventManager.
 */
namespace Tumblebox;

/// <summary>The event of a room that gets its colours.</summary>
public sealed class DebugDecorationEventPopup : DebugSchedulePage
{
    /// <summary>The colour of a thing in the room.</summary>
    public enum StepOptionsEnum { NONE, FIRST, SECOND, THIRD }

    /// <summary>
    /// One row is made for each, so profile.stepsDone needs at least this many entries: indexes 0
    /// to 9 appear as Step 1 to Step 10.
    /// </summary>
    const int STEPS = 10;

    public override string title => "Decoration Event";

    protected override IReadOnlyList<Run> schedule => [.. DecorationEventManager.eventsTimeSchedule.Select(static run => new Run($"{run.visualEventId}", $"Event #{run.visualEventId}", run.startTime, run.endTime))];
    /// <summary>
    /// The profile counts from one lower than visualEventId, which the runs have as their id. A
    /// currentEventId of 4 is therefore the run "5", and without the addition the picker would mark
    /// the wrong one.
    /// </summary>
    protected override string currentRun => DecorationEventManager.isCurrentEventLoad && profile.isEventRunning ? $"{profile.currentEventId + 1}" : "";
    /// <summary>
    /// A second after the first run's end, not an hour before its start as in the base class. With
    /// an empty schedule it is null, and choosing None then leaves the clock alone.
    /// </summary>
    protected override DateTime? quietTime => schedule.Count > 0 ? schedule[0].end.AddSeconds(1) : null;

    static ProfileDecorationEvent profile => Profile.decorationEvent;

    public override void CreateControls(Transform parent)
    {
        CreatePicker(parent);
        DebugValueControl.Create(parent, "Currency", static () => profile.currency, static value =>
        {
            profile.currency = value;
            Profile.Save();
        }, null, 0, 999999);
        var options = Enum.GetValues<StepOptionsEnum>();
        for (var i = 0; i < STEPS; i++)
        {
            // Each turn needs its own copy, because the lambdas run later and would share i, which
            // is 10 once the loop is over and so past the last step.
            var step = i;
            DebugRadioButtonsControl.Create(parent, $"Step {step + 1}", [.. options.Select(static option => DebugNames.Of(option))], [.. options.Cast<object>()],
                () => (StepOptionsEnum)profile.stepsDone[step], option =>
                {
                    // The option is stored as its number, from NONE as 0 to THIRD as 3, so
                    // reordering the enum would change what saved profiles mean.
                    profile.stepsDone[step] = (int)option;
                    Profile.Save();
                });
        }
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset Start Popup", ResetStartPopup, true, false);
        DebugButtonControl.Create(parent, "Reset Event", () => Restart("Current Decoration Event has reset"), null, DebugButtonControl.Style.CRITICAL, false, true);
    }

    protected override void EndCurrentEvent() => DecorationEventManager.ForceEndCurrentEvent();
    protected override void CheckEvent() => DecorationEventManager.CheckEvent();

    void ResetStartPopup()
    {
        profile.showedStartPopup = false;
        Profile.Save();
        ShowToast("Decoration Event Start Popup has been reset");
    }
}
