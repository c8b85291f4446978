namespace Tumblebox;

/// <summary>The season's offer, once in a season.</summary>
public sealed class SeasonalEventSalePopup : SingleSalePopup
{
    [Part("DiscountBadge/Text")] Label m_moreText = null!;

    /// <summary>How much more is in it than in a pack of its price.</summary>
    public int percentMore { get; set; }

    protected override bool isOffered => SeasonalEventManager.IsSaleActive() && timeRemaining > TimeSpan.Zero;
    protected override string productID => SeasonalEventManager.current?.saleProductID ?? "";
    protected override TimeSpan timeRemaining => SeasonalEventManager.timeRemaining;

    /// <summary>Without a connection it stays open: nobody knows better.</summary>
    protected override bool isOver => OnlineTimeManager.isReachable && base.isOver;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_moreText, "segmentedSalePopupMore", percentMore);
    }

    protected override Dictionary<string, object?> Describe() => new()
    {
        ["saleId"] = TimeUtils.WriteDay(SeasonalEventManager.current!.startDate),
        ["saleTimeLeft"] = timeRemaining.TotalMinutes,
        ["saleName"] = "seasonalSale",
        ["transactionSource"] = ScreenManager.currentScreenName,
        ["saleSeasonalName"] = SeasonalEventManager.current.id,
    };
}
