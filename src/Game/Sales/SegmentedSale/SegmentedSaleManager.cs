namespace Tumblebox;

/// <summary>An offer made for players of one kind.</summary>
[NotRunning]
public sealed class SegmentedSaleManager : ManagerBase
{
    public enum Status { ACTIVE, NON_ACTIVE, OFFLINE }

    public sealed class SegmentedSaleProperties
    {
        public string id => "";

        /// <summary>Whoever buys it sees no advertisements any more.</summary>
        public bool withRemoveAds => false;
        public Reward[] rewards { get; set; } = [];
        public int levelReviveTime { get; set; }
        public DateTime endTime { get; set; }
        public bool isOneTimeSale { get; set; }
        public int morePrecent { get; set; }
        public string productID => "";
        public bool showOnLossGamePopup { get; set; }
        public bool showOnStore { get; set; }
        public bool showOnMap { get; set; }
        public bool autoOpenPoup { get; set; }

        /// <summary>In minutes; 0 without one.</summary>
        public int timeLimitBeforeCalc => 0;

        public void CalculateEndTime() { }
        public void SetProduct(string id) { }
        public bool CanUseRemoveAds(string id) => false;
    }

    public static event Action OnLoaded { add { } remove { } }
    public static event Action OnStatusChanged { add { } remove { } }

    public static SegmentedSaleManager instance => Current<SegmentedSaleManager>();

    public static Status status => Status.NON_ACTIVE;

    /// <summary>Null when there is none.</summary>
    public static SegmentedSaleProperties? sale => null;
    public static bool IsActive => false;
    public static bool ShouldShowOnStore => false;
    public static string productID => "";
    public static int levelReviveTime => 0;
    public static int saleMorePrecent => 0;
    public static DateTime saleEndTime => default;
    public static TimeSpan timeRemaining => TimeSpan.Zero;
    public static Reward[] saleRewards => [];
    public const string PACK_REMOVE_ADS_PREFIX = "segmentedSaleRemoveAds";
    public static IReadOnlyList<string> PACKS => [];
    public static bool ignoreNoAdsValidation { get; set; }

    public override void Init() { }

    public static void LoadRemote(string data) { }
    public static bool ShouldShowOnGamePlayStore() => false;
    public static void OnPurchase() { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void RefreshStatus() { }
    public static void RefreshSaleProduct() { }
    public static void ForceActiveSale(bool withTimeFromStart) { }
    public static void ForceDisableSale() { }
}
