namespace Tumblebox;

/// <summary>Shows the maker's other games.</summary>
[NotRunning]
public sealed class CrossPromotionManager : ManagerBase
{
    public sealed record Entry(string id, string image, string url);

    /// <summary>Null when there is nothing to show.</summary>
    public static Entry? banner => null;
    public static IReadOnlyList<Entry> popups => [];
    public static IReadOnlyList<Entry> banners => [];
    public static Entry? overridePopup { get; set; }
    public static Entry? overrideBanner { get; set; }

    public override void Init() { }

    public static bool CanShowBanner() => false;
    public static void LoadRandomBanner() { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void LoadRandomPopup() { }
}
