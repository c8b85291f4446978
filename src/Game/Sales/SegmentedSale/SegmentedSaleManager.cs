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

    public override void Init() { }

    public static void LoadRemote(string data) { }
    public static bool ShouldShowOnGamePlayStore() => false;
    public static void OnPurchase() { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
