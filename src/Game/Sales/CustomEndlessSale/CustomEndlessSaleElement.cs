using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>A wagon of the short train. Only the last one has a chest.</summary>
public sealed class CustomEndlessSaleElement : TrackSaleElement
{
    static readonly ImmutableArray<int> CHESTS_TIER_BY_SALE_NUM = [99, 99, 99, 99, 99, CustomEndlessSaleManager.MAX_SALES];

    protected override ImmutableArray<int> chestsTierBySaleNum => CHESTS_TIER_BY_SALE_NUM;
    protected override string freeTextID => "customEndlessSaleFreeText";
    protected override int itemsCollected => Profile.customEndlessSale.itemsCollected;

    protected override string? GetProductID(int saleNum) => CustomEndlessSaleManager.SALE_NUM_TO_IAP.GetValueOrDefault(saleNum);
    protected override Reward[]? GetRewards(int saleNum) => CustomEndlessSaleManager.GetRewards(saleNum);
}
