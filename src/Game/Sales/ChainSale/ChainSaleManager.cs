namespace Tumblebox;

/// <summary>A row of offers, each of which opens the next.</summary>
[NotRunning]
public sealed class ChainSaleManager : ManagerBase
{
    public enum Status { LOCKED, ACTIVE, NON_ACTIVE, OFFLINE }

    public const int MAX_ITEMS_INCLUDING_FINAL = 5;

    public static Status status => Status.LOCKED;

    /// <summary>Null while none runs.</summary>
    public static ChainSaleProperties? currentSale => null;

    public static string currentTemplateID => "0";
    public static IReadOnlyDictionary<string, ChainSaleProperties> sales => new Dictionary<string, ChainSaleProperties>();

    public override void Init() { }

    public static Reward[] GetRewards(int id) => [];
    public static void RefreshStatus(bool force) { }
}
