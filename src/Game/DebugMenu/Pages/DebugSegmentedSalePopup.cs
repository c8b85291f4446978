/*
 * Starts, stops and edits the segmented sale. Its settings exist only while
 * SegmentedSaleManager.sale is not null, so the controls test for that on each read and write.
 * Activate and Reset change the sale through the manager and then call Refresh, which updates the
 * controls in m_controls and rebuilds the purchase rows in m_labels. CreateControls must come
 * before Refresh, as it stores the parent those rows are created under.
 */
namespace Tumblebox;

/// <summary>The offer for players of one kind, in all that can be said of it.</summary>
public sealed class DebugSegmentedSalePopup : DebugPopupBase
{
    /// <summary>
    /// Lower limit for the number of rewards, and also the value its reset action sets.
    /// </summary>
    const int LEAST_REWARDS = 2;

    /// <summary>
    /// The controls that Refresh brings up to date; spacers and the Reset button are not kept here.
    /// </summary>
    readonly List<DebugControl> m_controls = [];
    /// <summary>
    /// Purchase rows, whose number varies; they are destroyed and created again instead of
    /// refreshed.
    /// </summary>
    readonly List<DebugLabelControl> m_labels = [];
    Transform m_parent = null!;

    public override string title => "Segmented Sale";

    static SegmentedSaleManager.SegmentedSaleProperties? sale => SegmentedSaleManager.sale;
    static ProfileSegmentedSale profile => Profile.segmnetedSale;
    static bool isActive => SegmentedSaleManager.status == SegmentedSaleManager.Status.ACTIVE;
    /// <summary>
    /// False as well when there is no sale, since the pattern does not match null.
    /// </summary>
    static bool hasTimeLimit => sale is { timeLimitBeforeCalc: > 0 };

    /// <summary>
    /// Builds a new array at each read, so a slice given to a sale shares nothing with later ones.
    /// The order matters: a count of 3 takes the coins, the magnet and the super hint.
    /// </summary>
    static Reward[] rewards =>
    [
        new(Reward.Type.COIN, 100), new(Reward.Type.MAGNET, 1), new(Reward.Type.SUPER_HINT, 1), new(Reward.Type.EXTRA_TIME, 1), new(Reward.Type.FREEZE_TIME, 1),
        new(Reward.Type.SUPER_LIGHTNING, 1), new(Reward.Type.HINT, 1),
    ];

    public override void CreateControls(Transform parent)
    {
        m_parent = parent;
        // Both lists are emptied so that building the page again leaves no controls of the former
        // build for Refresh to touch.
        m_controls.Clear();
        m_labels.Clear();
        // Both switches show the same isActive. While no sale runs either can be used; once one
        // runs, only the switch that fits its time limit stays usable, so a sale is turned off
        // with the matching one.
        m_controls.Add(DebugToggleSwitchControl.Create(parent, "Activate", static () => isActive, isOn => Activate(isOn, false), static () => !isActive || !hasTimeLimit, true, true));
        m_controls.Add(DebugToggleSwitchControl.Create(parent, "Activate with time limit", static () => isActive, isOn => Activate(isOn, true), static () => !isActive || hasTimeLimit, true, true));
        DebugSpacerControl.Create(parent);
        AddSwitch("Is One Time Sale", static sale => sale.isOneTimeSale, static (sale, isOn) => sale.isOneTimeSale = isOn, true, false);
        AddSwitch("Show Map Icon", static sale => sale.showOnMap, static (sale, isOn) => sale.showOnMap = isOn, false, false);
        AddSwitch("Show Store Bundle", static sale => sale.showOnStore, static (sale, isOn) => sale.showOnStore = isOn, false, false);
        AddSwitch("Show On Time Up", static sale => sale.showOnLossGamePopup, static (sale, isOn) => sale.showOnLossGamePopup = isOn, false, false);
        AddSwitch("Auto Open Popup", static sale => sale.autoOpenPoup, static (sale, isOn) => sale.autoOpenPoup = isOn, false, false);
        DebugSpacerControl.Create(parent);
        m_controls.Add(DebugToggleSwitchControl.Create(parent, "Ignore Purchase Validation", static () => SegmentedSaleManager.ignoreNoAdsValidation, IgnoreValidation, true, true));
        DebugSpacerControl.Create(parent);
        AddValue("Displayed More Precent", static sale => sale.morePrecent, static (sale, value) => sale.morePrecent = value, 0, 1000);
        // The limits, 2 and 7, keep the slice within the rewards array; a count above its length
        // would throw.
        AddValue("Number Of Rewards", static sale => sale.rewards.Length, static (sale, count) => sale.rewards = rewards[..count], LEAST_REWARDS, rewards.Length);
        AddValue("Revive Time", static sale => sale.levelReviveTime, static (sale, value) => sale.levelReviveTime = value, 0, 60);
        m_controls.Add(DebugDateTimeControl.Create(parent, "End Time", static () => sale?.endTime ?? default, static date =>
        {
            if (sale != null)
                sale.endTime = date;
        }));
        m_controls.Add(DebugDateTimeControl.Create(parent, "Last Popup Shown", static () => profile.lastForcePopupShown, static date =>
        {
            profile.lastForcePopupShown = date;
            Profile.Save();
        }));
        string[] packs = [.. SegmentedSaleManager.PACKS];
        // The pack ids serve as toggle values, and the lambda's sale?.productID picks the selected
        // one, or null without a sale.
        m_controls.Add(DebugToggleGroupControl.Create(parent, [.. packs.Select(Utils.ToTitleCase)], packs, static () => sale?.productID, id => ChooseProduct((string?)id), true, true));
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        ShowPurchases();

        // Without a sale the switch reads as off and a change is dropped. It can be used only
        // while the sale is active.
        void AddSwitch(string title, Func<SegmentedSaleManager.SegmentedSaleProperties, bool> getValue, Action<SegmentedSaleManager.SegmentedSaleProperties, bool> setValue, bool isTop, bool isBottom) =>
            m_controls.Add(DebugToggleSwitchControl.Create(parent, title, () => sale != null && getValue(sale), isOn =>
            {
                if (sale != null)
                    setValue(sale, isOn);
            }, static () => isActive, isTop, isBottom));

        // Without a sale the value reads 0 and Set does nothing. The reset action goes to min,
        // which is 2 for the rewards and 0 for the others.
        void AddValue(string title, Func<SegmentedSaleManager.SegmentedSaleProperties, int> getValue, Action<SegmentedSaleManager.SegmentedSaleProperties, int> setValue, int min, int max)
        {
            m_controls.Add(DebugValueControl.Create(parent, title, () => sale == null ? 0 : getValue(sale), Set, () => Set(min), min, max));

            void Set(int value)
            {
                if (sale != null)
                    setValue(sale, value);
            }
        }
    }

    public void Refresh()
    {
        foreach (var control in m_controls)
            control.Refresh();
        ShowPurchases();
    }

    void Activate(bool isOn, bool withTimeFromStart)
    {
        if (isOn)
            SegmentedSaleManager.ForceActiveSale(withTimeFromStart);
        else
            SegmentedSaleManager.ForceDisableSale();
        // Needed because the usability of most switches hangs on isActive, and their values on a
        // sale that may just have come or gone.
        Refresh();
    }

    static void IgnoreValidation(bool isOn)
    {
        SegmentedSaleManager.ignoreNoAdsValidation = isOn;
        // The flag is stored even without a sale; with one, its product is worked out again at
        // once.
        if (sale != null)
            SegmentedSaleManager.RefreshSaleProduct();
    }

    /// <summary>
    /// The checks run in this order: no sale, then a remove-ads pack this sale can't use, then a
    /// missing id. The first two tell the player why; a null or empty id is passed over in silence,
    /// as the null-conditional test for the prefix is not true for it.
    /// </summary>
    void ChooseProduct(string? id)
    {
        if (sale == null)
            ShowToast("Sale Is Not Active");
        else if (id?.StartsWith(SegmentedSaleManager.PACK_REMOVE_ADS_PREFIX, StringComparison.Ordinal) == true && !sale.CanUseRemoveAds(id))
            ShowToast("Can't Use This Pack");
        else if (!string.IsNullOrEmpty(id))
            sale.SetProduct(id);
    }

    /// <summary>
    /// The cleared profile is saved before the status is refreshed. The sale is read only after
    /// that, as the refresh may have replaced or removed it, and its end time is calculated before
    /// the controls show it.
    /// </summary>
    void Reset()
    {
        ShowToast("Segmented sale were reset");
        profile.Reset();
        Profile.Save();
        SegmentedSaleManager.RefreshStatus();
        sale?.CalculateEndTime();
        Refresh();
    }

    /// <summary>
    /// Replaces the old rows with a heading and one row per purchase. The last two flags mark the
    /// top and bottom of the block: with no purchases the heading is both, with three the row at
    /// index 2 is the bottom.
    /// </summary>
    void ShowPurchases()
    {
        foreach (var label in m_labels)
            label.sceneObject.Destroy();
        m_labels.Clear();
        var sales = profile.purchasedSaleIDs;
        m_labels.Add(DebugLabelControl.Create(m_parent, sales.Count == 0 ? "No Sales Purchased" : DebugNames.Count(sales.Count, "Sale", "Purchased"), DebugLabelControl.Style.HEADER, true, sales.Count == 0));
        for (var i = 0; i < sales.Count; i++)
            m_labels.Add(DebugLabelControl.Create(m_parent, DebugNames.Of(sales[i]), DebugLabelControl.Style.NORMAL, false, i == sales.Count - 1));
    }
}
