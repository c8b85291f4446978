namespace Tumblebox;

/// <summary>The toy of the week.</summary>
public sealed class DebugWeeklyChallengePopup : DebugPopupBase
{
    const int START_HOUR = 11;
    const int DAYS = 7;

    public override string title => "Weekly Challenge";

    static ProfileWeeklyChallenge profile => Profile.weeklyChallenge;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        DebugValueControl.Create(parent, "Tier", static () => profile.currentTier, static value => profile.currentTier = value, null, 0, 999999);
        DebugValueControl.Create(parent, "Items Collected", static () => profile.tierItemsCollected, static value => profile.tierItemsCollected = value, null, 0, 999999);
        DebugSpacerControl.Create(parent);
        _ = new DebugCatalogue(parent, WeeklyChallengeManager.challenges.Values.Select(static c => new DebugCatalogue.Entry(c.id, c.startDate)), static () => profile.currentChallengeId, Choose);
    }

    void Reset()
    {
        ShowToast("Weekly challenge was reset");
        profile.currentChallengeId = "";
        Profile.Save();
    }

    static void Choose(string id)
    {
        var start = WeeklyChallengeManager.challenges[id].startDate.Date.AddHours(START_HOUR);
        DebugClock.JumpTo(start);
        profile.Reset();
        (profile.currentChallengeId, profile.endDate) = (id, start.AddDays(DAYS));
        Profile.Save();
    }
}
