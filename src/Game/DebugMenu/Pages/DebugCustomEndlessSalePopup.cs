/*
 * Starts any custom endless sale by moving the clock to its beginning, and edits the items
 * collected and the time of the last popup. The catalogue marks the profile's current sale only
 * while the manager's status is ACTIVE, and hands a picked id to Choose. The warm-up check can be
 * switched off for sales that it would hold back.
 */
namespace Tumblebox;

/// <summary>The endless rows of offers that belong to events.</summary>
public sealed class DebugCustomEndlessSalePopup : DebugPopupBase
{
    public override string title => "Custom Endless Sale";

    static ProfileCustomEndlessSale profile => Profile.customEndlessSale;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", () => Reset(profile, "Custom Endless Sale was reset"), true, true);
        DebugSpacerControl.Create(parent);
        DebugDateTimeControl.Create(parent, "Last Popup Showed", static () => profile.lastForcePopupShowingTime, static date => profile.lastForcePopupShowingTime = date);
        DebugValueControl.Create(parent, "Items Collected", static () => profile.itemsCollected, static value => profile.itemsCollected = value, null, 0, 999999);
        DebugToggleSwitchControl.Create(parent, "Ignore Warm Up Validation", static () => CustomEndlessSaleManager.ignoreWarmUpValidation, static value =>
        {
            // The refresh has to follow the flag, since the status was worked out under the old
            // setting and would otherwise stay so until something else refreshed it.
            CustomEndlessSaleManager.ignoreWarmUpValidation = value;
            CustomEndlessSaleManager.RefreshStatus(true);
        }, true, true);
        DebugSpacerControl.Create(parent);
        _ = new DebugCatalogue(parent, CustomEndlessSaleManager.sales.Values.Select(static sale => new DebugCatalogue.Entry(sale.id, sale.startTime)),
            static () => CustomEndlessSaleManager.status == CustomEndlessSaleManager.Status.ACTIVE ? profile.currentSaleID : "", Choose);
    }

    void Choose(string id)
    {
        DebugClock.JumpTo(CustomEndlessSaleManager.sales[id].startTime);
        CustomEndlessSaleManager.RefreshStatus(true);
        // The count is cleared after the refresh, so the sale begins with nothing collected
        // whatever the refresh left there, and the save then covers both.
        profile.itemsCollected = 0;
        Profile.Save();
    }
}
