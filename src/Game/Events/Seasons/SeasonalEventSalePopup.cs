namespace Tumblebox;

/// <summary>The season's offer, once in a season.</summary>
public sealed class SeasonalEventSalePopup : SingleSalePopup
{
    protected override bool isOffered => SeasonalEventManager.IsSaleActive() && timeRemaining > TimeSpan.Zero;
    protected override string productID => SeasonalEventManager.current?.saleProductID ?? "";
    protected override TimeSpan timeRemaining => SeasonalEventManager.timeRemaining;

    protected override Dictionary<string, object?> Describe() => new()
    {
        ["saleId"] = $"{SeasonalEventManager.current!.startDate:ddMMyyyy}",
        ["saleTimeLeft"] = timeRemaining.TotalMinutes,
        ["saleName"] = "seasonalSale",
        ["transactionSource"] = ScreenManager.currentScreenName,
        ["saleSeasonalName"] = SeasonalEventManager.current.id,
    };
}
