/*
 * Lets a tester fix which popup and which banner is shown for the other games, or leave it to
 * chance. The choice is held in an override of CrossPromotionManager, where null stands for
 * Random. The local function Add builds both lists and is told how to read and write the override
 * of each.
 */
namespace Tumblebox;

/// <summary>The maker's other games.</summary>
public sealed class DebugCrossPromotionPopup : DebugPopupBase
{
    const string RANDOM = "Random";

    public override string title => "Cross Promotion";

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Show Popup", ShowPopup, static () => CrossPromotionManager.overridePopup != null, DebugButtonControl.Style.NORMAL, true, true);
        Add("Popups", CrossPromotionManager.popups, static () => CrossPromotionManager.overridePopup, static entry => CrossPromotionManager.overridePopup = entry);
        Add("Banners", CrossPromotionManager.banners, static () => CrossPromotionManager.overrideBanner, static entry =>
        {
            // A chosen banner also switches banners on in the configuration. Going back to Random
            // clears the override but leaves them on.
            CrossPromotionManager.overrideBanner = entry;
            if (entry != null)
                Config.SetValue("crossPromotion.banners.enabled", true);
        });

        void Add(string title, IReadOnlyList<CrossPromotionManager.Entry> entries, Func<CrossPromotionManager.Entry?> getValue, Action<CrossPromotionManager.Entry?> setValue)
        {
            string[] ids = [RANDOM, .. entries.Select(static entry => entry.id).Order(StringComparer.OrdinalIgnoreCase)];
            DebugSpacerControl.Create(parent);
            DebugLabelControl.Create(parent, title, DebugLabelControl.Style.HEADER, true, false);
            // RANDOM matches no entry, so FirstOrDefault gives null and the override is cleared;
            // reading turns that null back into RANDOM. This holds only as long as no entry has
            // "Random" for its id.
            DebugToggleGroupControl.Create(parent, [.. ids.Select(Utils.ToTitleCase)], ids, () => getValue()?.id ?? RANDOM, id => setValue(entries.FirstOrDefault(entry => entry.id == (string?)id)), false, true);
        }
    }

    static void ShowPopup()
    {
        CrossPromotionManager.LoadRandomPopup();
        PopupManager.Show("crossPromotion");
    }
}
