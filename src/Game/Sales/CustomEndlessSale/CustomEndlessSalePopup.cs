namespace Tumblebox;

using Status = CustomEndlessSaleManager.Status;

/// <summary>The short train, in the theme of its days.</summary>
public sealed class CustomEndlessSalePopup : TrackSalePopup
{
    [Part("this")] SaleDress m_dress = null!;

    protected override string elementPath => "Prefabs/UI/Elements/CustomEndlessSaleElement";
    protected override bool isOffline => CustomEndlessSaleManager.status == Status.OFFLINE;
    protected override bool isSaleOver => CustomEndlessSaleManager.status is Status.NON_ACTIVE or Status.LOCKED;
    protected override TimeSpan timeRemaining => CustomEndlessSaleManager.timeRemaining;
    protected override int itemsCollected => Profile.customEndlessSale.itemsCollected;
    protected override int totalRewardsAmount => CustomEndlessSaleManager.GetTotalRewardsAmount();
    protected override string saleID => CustomEndlessSaleManager.currentSale?.reportID ?? "";
    protected override string saleName => $"customEndlessSaleTemplate{CustomEndlessSaleManager.currentTemplateID}";
    protected override string saleSeasonalName => Profile.customEndlessSale.currentSaleID;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        CustomEndlessSaleManager.RefreshTemplate(true);
        if (CustomEndlessSaleManager.currentSale is { } sale)
            m_dress.theme = sale.theme;
        base.OnShow(param);
    }

    protected override void Claim(Reward[] rewards, Dictionary<string, object?> addedParameters) => CustomEndlessSaleManager.Claim(rewards, CustomEndlessSaleManager.REWARD_PREFIX, addedParameters);
}
