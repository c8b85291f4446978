namespace Tumblebox;

using Status = EndlessSaleManager.Status;

/// <summary>The goods train. A season may bring its own template with the same component.</summary>
public sealed class EndlessSalePopup : TrackSalePopup
{
    const string TRANSACTION_NAME = "endlessMarathon";

    string m_seasonalID = "";

    protected override string elementPath => "Prefabs/UI/Elements/EndlessSaleElement";
    protected override bool isOffline => EndlessSaleManager.status == Status.OFFLINE;
    protected override bool isSaleOver => EndlessSaleManager.status is Status.OVER or Status.LOCKED;
    protected override TimeSpan timeRemaining => EndlessSaleManager.timeRemaining;
    protected override int itemsCollected => Profile.endlessSale.itemsCollected;
    protected override int totalRewardsAmount => EndlessSaleManager.GetTotalRewardsAmount();
    protected override string saleID => EndlessSaleManager.startDateID;
    protected override string saleName => TRANSACTION_NAME;
    protected override string saleSeasonalName => m_seasonalID;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_seasonalID = GetParam(param, "seasonalID", "");
        base.OnShow(param);
    }

    protected override void Claim(Reward[] rewards, Dictionary<string, object?> addedParameters) => EndlessSaleManager.Claim(rewards, TRANSACTION_NAME, addedParameters);
}
