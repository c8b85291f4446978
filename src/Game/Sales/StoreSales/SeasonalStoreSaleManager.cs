namespace Tumblebox;

/// <summary>A store that dresses up for the season.</summary>
[NotRunning]
public sealed class SeasonalStoreSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, NON_ACTIVE, OFFLINE }

    public static event Action OnStatusChanged { add { } remove { } }

    public static Status status => Status.LOCKED;

    /// <summary>Null while none is near.</summary>
    public static SeasonalStoreSaleProperties? currentSale => null;
    public static TimeSpan timeRemaining => TimeSpan.Zero;
    public static int percentMoreCoins => 0;
    public static IReadOnlyDictionary<string, SeasonalStoreSaleProperties> sales => new Dictionary<string, SeasonalStoreSaleProperties>();

    public override void Init() { }

    public static void TryToUnlock() { }
    public static int GetCalculatedCoinsAmount(int coins) => coins;
    public static void RefreshStatus(bool force) { }
}
