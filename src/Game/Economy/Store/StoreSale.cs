using System.Globalization;

namespace Tumblebox;

/// <summary>More coins for the same price, while a sale runs in the store. A season's sale goes before the general one.</summary>
public static class StoreSale
{
    public const string SEASONAL = "isSeasonalStoreSaleActive";
    public const string GENERAL = "isGeneralSaleActive";
    public const string REMOVE_ADS = "removeAds";
    public const string DOUBLE_PACK = "doublePack";
    public const string BEGINNER_BUNDLE = "beginnerBundle";

    public static bool isRunning => percentMoreCoins > 0;

    /// <summary>0 while none runs.</summary>
    public static int percentMoreCoins => isSeasonal ? SeasonalStoreSaleManager.percentMoreCoins : isGeneral ? GeneralStoreSaleManager.percentMoreCoins : 0;
    public static TimeSpan timeRemaining => isSeasonal ? SeasonalStoreSaleManager.timeRemaining : GeneralStoreSaleManager.timeRemaining;

    static bool isSeasonal => SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE;
    static bool isGeneral => GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE;

    /// <summary>Offers that are made once have their own price.</summary>
    public static bool Includes(string productId) => isRunning && productId is not (REMOVE_ADS or DOUBLE_PACK or BEGINNER_BUNDLE);

    public static int GetCoins(int coins) => isSeasonal ? SeasonalStoreSaleManager.GetCalculatedCoinsAmount(coins) : GeneralStoreSaleManager.GetCalculatedCoinsAmount(coins);

    /// <summary>How many coins become of one.</summary>
    public static double GetFactor(int percent) => (percent + 100) / 100.0;

    /// <summary>Rounded up to the next ten.</summary>
    public static int AddPercent(double coins, int percent)
    {
        var tens = GetFactor(percent) * coins / 10;
        // What is only there because such numbers aren't exact must not be rounded up.
        return (int)(Math.Ceiling(Math.Round(tens, 3)) * 10);
    }

    /// <summary>
    /// How many percent more a purchase that begins now was promised; empty without a sale. The shop keeps it until the purchase is paid: then the sale
    /// may be over, or be another one.
    /// </summary>
    public static string GetPromise(Dictionary<string, object?>? context)
    {
        var percent = IsSet(context, SEASONAL) ? SeasonalStoreSaleManager.percentMoreCoins : IsSet(context, GENERAL) ? GeneralStoreSaleManager.percentMoreCoins : 0;
        return percent > 0 ? percent.ToString(CultureInfo.InvariantCulture) : "";
    }

    /// <param name="promise">As the shop kept it.</param>
    public static int GetPromisedCoins(double coins, string promise) =>
        int.TryParse(promise, NumberStyles.None, CultureInfo.InvariantCulture, out var percent) ? AddPercent(coins, percent) : (int)Math.Round(coins);

    /// <summary>What a purchase has to know of the sale: <see cref="StorePurchaseHandler"/> adds the coins.</summary>
    public static Dictionary<string, object?> GetContext() => isSeasonal ? new()
    {
        [SEASONAL] = true,
        ["analytics"] = new Dictionary<string, object?>
        {
            ["saleId"] = SeasonalStoreSaleManager.currentSale!.reportID,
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

    static bool IsSet(Dictionary<string, object?>? context, string flag) => context != null && context.TryGetValue(flag, out var value) && value is true;
}
