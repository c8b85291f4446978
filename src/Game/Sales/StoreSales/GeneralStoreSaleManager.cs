namespace Tumblebox;

/// <summary>More coins for the same price, everywhere in the store.</summary>
[NotRunning]
public sealed class GeneralStoreSaleManager : ManagerBase
{
    public enum Status { ACTIVE, OVER, OFFLINE }

    public static event Action OnStatusChanged { add { } remove { } }

    public static Status status => Status.OVER;
    public static TimeSpan timeRemaining => TimeSpan.Zero;
    public static string saleID => "";
    public static int percentMoreCoins => 0;
    public static DateTime endTime => default;
    public sealed record GeneralStoreSalePreDefinedEntry(string id, DateTime startTime, DateTime endTime);
    public static IReadOnlyList<GeneralStoreSalePreDefinedEntry> preDefinedEvents => [];

    public override void Init() { }

    public static int GetCalculatedCoinsAmount(int coins) => coins;
    public static void RefreshStatus() { }
    public static void ForceActiveStoreSale() { }
    public static void ForceDisableStoreSale() { }
}
