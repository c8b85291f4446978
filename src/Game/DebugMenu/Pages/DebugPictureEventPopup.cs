/*
 * Lets one pick a run of the picture event, shows facts about it and edits its steps and
 * currencies. The overrides supply DebugSchedulePage with the schedule, the current run and the
 * manager's calls. The controls work on the profile, and their setters save it after each change.
 */
namespace Tumblebox;

/// <summary>The event of a picture that is completed piece by piece.</summary>
public sealed class DebugPictureEventPopup : DebugSchedulePage
{
    const int MAIN_STEPS = 6;

    public override string title => "Picture Event";

    /// <summary>
    /// The visual ID serves as key in the text form that currentRun also gives; the two must stay
    /// alike for a run to be recognized.
    /// </summary>
    protected override IReadOnlyList<Run> schedule => [.. PictureEventManager.eventsTimeSchedule.Select(static run => new Run($"{run.visualEventId}", $"Event #{run.visualEventId}", run.startTime, run.endTime))];
    /// <summary>
    /// The profile counts events from 0 and the visual IDs from 1: a currentEventId of 2 gives "3".
    /// </summary>
    protected override string currentRun => isOn ? $"{profile.currentEventId + 1}" : "";

    static ProfilePictureEvent profile => Profile.pictureEvent;
    /// <summary>
    /// Needs both a loaded event and a profile in which it runs; the info rows and currentRun
    /// depend on it.
    /// </summary>
    static bool isOn => PictureEventManager.isCurrentEventLoad && profile.isEventRunning;

    public override void CreateControls(Transform parent)
    {
        CreatePicker(parent);
        // The properties are read only while the event is on, since AddInfo tests isOn before it
        // calls the getter.
        AddInfo("Name", static () => Utils.ToTitleCase(PictureEventManager.properties!.currentEventName), true, false);
        AddInfo("Minutes Done Tier 2", static () => profile.minutesToDoneTier2.ToString(), false, false);
        AddInfo("User Start", static () => profile.userExactStartTime.ToString("yyyy-MM-dd, HH:mm:ss"), false, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Current Main Step (1-6)", static () => profile.currentMainStep, SetMainStep, static () => SetMainStep(1), 1, MAIN_STEPS);
        AddCurrency("Currency 1", static () => profile.currency1, static value => profile.currency1 = value);
        AddCurrency("Currency 2", static () => profile.currency2, static value => profile.currency2 = value);
        AddCurrency("Currency 3", static () => profile.currency3, static value => profile.currency3 = value);
        DebugDateTimeControl.Create(parent, "Last Show Extended Popup", static () => profile.lastShowExtendPopup, static date =>
        {
            profile.lastShowExtendPopup = date;
            Profile.Save();
        });
        DebugButtonControl.Create(parent, "Reset Start Popup", ResetStartPopup, true, false);
        DebugButtonControl.Create(parent, "Reset Event", () => Restart("Current Picture Event has reset"), null, DebugButtonControl.Style.CRITICAL, false, true);

        void AddInfo(string title, Func<string> getValue, bool isTop, bool isBottom) => DebugLabelControl.Create(parent, title, () => isOn ? getValue() : "-", isTop, isBottom);

        // Wraps the plain setter, so that each currency is also saved when it changes.
        void AddCurrency(string title, Func<int> getValue, Action<int> setValue) => DebugValueControl.Create(parent, title, getValue, value =>
        {
            setValue(value);
            Profile.Save();
        }, null, 0, 999999);
    }

    protected override void EndCurrentEvent() => PictureEventManager.ForceEndCurrentEvent();
    protected override void CheckEvent() => PictureEventManager.CheckEvent();

    /// <summary>All that comes before it is done.</summary>
    static void SetMainStep(int step)
    {
        // Goes through all main steps, not just the earlier ones, so that going back also reopens
        // parts. With step 3 the parts of 1 and 2 become done, and those of 3 to 6 undone.
        for (var i = 1; i <= MAIN_STEPS; i++)
        {
            foreach (var part in PictureEventManager.MainStepToStepNums(i))
                profile.stepsDone[part] = i < step;
        }
        // Currencies gathered for the former step don't carry over. The single save comes last and
        // takes in the parts, the currencies and the step.
        profile.ResetCurrencies();
        profile.currentMainStep = step;
        Profile.Save();
    }

    void ResetStartPopup()
    {
        profile.showedStartPopup = false;
        Profile.Save();
        ShowToast("Picture Event Start Popup has been reset");
    }
}
