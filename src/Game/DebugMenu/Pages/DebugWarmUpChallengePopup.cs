/*
 * Starts a chosen warm-up challenge and edits the items and tiers reached in it. Edits go to the
 * profile, except for added items, which pass through WarmUpChallengeManager. Choose and Refresh
 * use the two value controls kept in fields, so CreateControls has to come first.
 */
namespace Tumblebox;

/// <summary>The challenges that come before bigger events.</summary>
public sealed class DebugWarmUpChallengePopup : DebugPopupBase
{
    DebugValueControl m_itemsCollected = null!;
    DebugValueControl m_tierRewarded = null!;

    public override string title => "Warm Up Challenge";

    static ProfileWarmUpChallenge profile => Profile.warmUpChallenge;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Warm up Challenge was reset"), true, true);
        DebugSpacerControl.Create(parent);
        // Tiers are indexed from zero, so the last one's target is the upper limit. Tiers Rewarded
        // is a count and may reach NUM_OF_TIERS itself.
        m_itemsCollected = DebugValueControl.Create(parent, "Items Collected", static () => profile.itemsCollected, SetItems, null, 0, WarmUpChallengeManager.GetTierTarget(WarmUpChallengeManager.NUM_OF_TIERS - 1));
        m_tierRewarded = DebugValueControl.Create(parent, "Tiers Rewarded", static () => profile.tiersRewarded, static value =>
        {
            profile.tiersRewarded = value;
            Profile.Save();
        }, null, 0, WarmUpChallengeManager.NUM_OF_TIERS);
        _ = new DebugCatalogue(parent, WarmUpChallengeManager.events.Values.Select(static e => new DebugCatalogue.Entry(e.id, e.startTime)),
            static () => WarmUpChallengeManager.status == WarmUpChallengeManager.Status.ACTIVE ? profile.lastEventID : "", Choose);
    }

    public void Refresh()
    {
        m_tierRewarded.Refresh();
        m_itemsCollected.Refresh();
    }

    /// <summary>What is more than before counts as found in a level.</summary>
    static void SetItems(int count)
    {
        // Only the difference is collected: going from 10 to 15 collects 5. An equal or lower
        // count can't be collected, so it is written and saved directly.
        if (count > profile.itemsCollected)
        {
            WarmUpChallengeManager.CollectItems(count - profile.itemsCollected);
            return;
        }
        profile.itemsCollected = count;
        Profile.Save();
    }

    /// <summary>
    /// The clock is moved, the progress zeroed and the id taken off the completed list before the
    /// status is refreshed, so that the manager judges the challenge as one not yet played. The two
    /// controls are refreshed last to show the zeros.
    /// </summary>
    void Choose(string id)
    {
        DebugClock.JumpTo(WarmUpChallengeManager.events[id].startTime);
        profile.itemsCollected = profile.tiersRewarded = 0;
        profile.completedChallenges.Remove(id);
        WarmUpChallengeManager.RefreshStatus(true);
        Profile.Save();
        Refresh();
        ShowToast("Challenge started, items collected has been reset");
    }
}
