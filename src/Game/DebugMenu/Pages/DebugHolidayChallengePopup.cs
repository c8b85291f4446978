/*
 * Lets one pick a run of the holiday challenge and change the progress within it. The overrides
 * give DebugSchedulePage the schedule, the running challenge and the manager's calls to end and
 * check an event; the rest of the page edits the profile and saves it.
 */
namespace Tumblebox;

/// <summary>The extra levels for the holidays.</summary>
public sealed class DebugHolidayChallengePopup : DebugSchedulePage
{
    public override string title => "Holiday Challenge";

    protected override string header => "Current Challenge";
    protected override IReadOnlyList<Run> schedule => [.. HolidayChallengeManager.challengesTimeSchedule.Select(static run => new Run(run.Key, run.Key, run.Value.startTime, run.Value.endTime))];
    /// <summary>
    /// Falls back to the present time when the base class has none to offer.
    /// </summary>
    protected override DateTime? quietTime => base.quietTime ?? OnlineTimeManager.utcNow;
    /// <summary>
    /// Empty unless the event is loaded and the profile says that it runs, so a leftover challenge
    /// ID isn't taken for a current one.
    /// </summary>
    protected override string currentRun => HolidayChallengeManager.isCurrentEventLoad && profile.isEventRunning ? profile.currentChallengeID : "";

    static ProfileHolidayChallenge profile => Profile.holidayChallenge;

    public override void CreateControls(Transform parent)
    {
        CreatePicker(parent);
        // The 15 in the label is plain text, while the limit comes from MAX_STEPS: change both
        // together.
        DebugValueControl.Create(parent, "Current Step (1-15)", static () => profile.currentStepNum, SetStep, static () => SetStep(1), 1, HolidayChallengeManager.MAX_STEPS);
        DebugValueControl.Create(parent, "Currency", static () => profile.currency, SetCurrency, null, 0, 999999);
        DebugButtonControl.Create(parent, "Reset Challenge", () => Restart("Current Holiday Challenge was reset"), null, DebugButtonControl.Style.CRITICAL, true, false);
        DebugButtonControl.Create(parent, "Reset Start Popup", ResetStartPopup, false, true);
    }

    protected override void EndCurrentEvent() => HolidayChallengeManager.ForceEndCurrentEvent();
    protected override void CheckEvent() => HolidayChallengeManager.CheckEvent();

    static void SetStep(int step)
    {
        // A change of step also drops the currencies gathered so far.
        profile.ResetCurrencies();
        profile.currentStepNum = step;
        Profile.Save();
    }

    /// <summary>Nobody has seen more of it than there is.</summary>
    static void SetCurrency(int amount)
    {
        // With lastCurrency at 50, an amount of 20 lowers it to 20, while an amount of 80 leaves
        // it at 50.
        profile.lastCurrency = Math.Min(profile.lastCurrency, amount);
        profile.currency = amount;
        Profile.Save();
    }

    void ResetStartPopup()
    {
        profile.showedStartPopup = false;
        Profile.Save();
        ShowToast("Holiday Challenge Start Popup was reset");
    }
}
