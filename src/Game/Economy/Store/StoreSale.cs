namespace Tumblebox;

/// <summary>More coins for the same price, while a sale runs in the store. A season's sale goes before the general one.</summary>
public static class StoreSale
{
    public const string SEASONAL = "isSeasonalStoreSaleActive";
    public const string GENERAL = "isGeneralSaleActive";
    public const string REMOVE_ADS = "removeAds";
    public const string DOUBLE_PACK = "doublePack";
    public const string BEGINNER_BUNDLE = "beginnerBundle";

    public static bool isRunning => isSeasonal || isGeneral;
    public static int percentMoreCoins => isSeasonal ? SeasonalStoreSaleManager.percentMoreCoins : GeneralStoreSaleManager.percentMoreCoins;

    /// <summary>Of the general sale when both run.</summary>
    public static TimeSpan timeRemaining => isGeneral ? GeneralStoreSaleManager.timeRemaining : SeasonalStoreSaleManager.timeRemaining;

    static bool isSeasonal => SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE;
    static bool isGeneral => GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE;

    /// <summary>Offers that are made once have their own price.</summary>
    public static bool Includes(string productId) => isRunning && productId is not (REMOVE_ADS or DOUBLE_PACK or BEGINNER_BUNDLE);

    public static int GetCoins(int coins) => isSeasonal ? SeasonalStoreSaleManager.GetCalculatedCoinsAmount(coins) : GeneralStoreSaleManager.GetCalculatedCoinsAmount(coins);

    /// <summary>The sale that a purchase was begun in; empty without one.</summary>
    public static string GetPromise(Dictionary<string, object?>? context) => IsSet(context, SEASONAL) ? SEASONAL : IsSet(context, GENERAL) ? GENERAL : "";

    /// <summary>What a purchase has to know of the sale: <see cref="StorePurchaseHandler"/> adds the coins.</summary>
    public static Dictionary<string, object?> GetContext() => isSeasonal ? new()
    {
        [SEASONAL] = true,
        ["analytics"] = new Dictionary<string, object?>
        {
            ["saleId"] = $"{SeasonalStoreSaleManager.currentSale!.startTime:ddMMyyyy}",
            ["saleTimeLeft"] = SeasonalStoreSaleManager.timeRemaining.TotalMinutes,
            ["saleName"] = "SeasonalStoreSale",
            ["extraPercentage"] = percentMoreCoins / 100f,
            ["saleEndTime"] = SeasonalStoreSaleManager.currentSale.endTime,
            ["saleSeasonalName"] = SeasonalStoreSaleManager.currentSale.id,
        },
    }
    : new()
    {
        [GENERAL] = true,
        ["analytics"] = new Dictionary<string, object?>
        {
            ["saleId"] = GeneralStoreSaleManager.saleID,
            ["saleTimeLeft"] = GeneralStoreSaleManager.timeRemaining.TotalMinutes,
            ["saleName"] = "GeneralStoreSale",
            ["extraPercentage"] = percentMoreCoins / 100f,
            ["saleEndTime"] = GeneralStoreSaleManager.endTime,
        },
    };

    /// <summary>For the report of a purchase of the player's own offer.</summary>
    public static Dictionary<string, object?> DescribeSegmentedSale() => new()
    {
        ["saleTimeLeft"] = SegmentedSaleManager.timeRemaining.TotalMinutes,
        ["saleId"] = SegmentedSaleManager.sale is { } sale ? sale.id : "",
        ["saleName"] = "segmentedSale",
        ["transactionSource"] = ScreenManager.currentScreenName,
    };

    static bool IsSet(Dictionary<string, object?>? context, string flag) => context != null && context.TryGetValue(flag, out var value) && value is true;
}
