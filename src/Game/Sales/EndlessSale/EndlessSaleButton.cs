namespace Tumblebox;

using Status = EndlessSaleManager.Status;

/// <summary>Home's way to the goods train.</summary>
public sealed class EndlessSaleButton() : SaleButton<Status>(Status.OVER)
{
    public override EButtonsPriority priority => EButtonsPriority.ENDLESS_SALE;
    protected override Status status => EndlessSaleManager.status;
    protected override TimeSpan? timeRemaining => status == Status.ACTIVE ? EndlessSaleManager.timeRemaining : null;
    protected override string titleID => "endlessSaleTitle";

    /// <summary>The season may bring its own. Without the server's clock nobody knows the season, and it stays as it is.</summary>
    protected override string visualPath => look != null && !OnlineTimeManager.ready ? ""
        : SeasonalEventManager.IsEventActive() && SeasonalEventManager.current is { endlessButtonPrefab.Length: > 0 } season ? season.endlessButtonPrefab
        : "Prefabs/UI/Elements/EndlessSaleButton";

    protected override void OpenSale(HomePanel home) => SeasonalEventManager.ShowSalePopup(SeasonalEventManager.current?.endlessPopupID, "endlessSale");
}
