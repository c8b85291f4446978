using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>A wagon of the goods train.</summary>
public sealed class EndlessSaleElement : TrackSaleElement
{
    static readonly ImmutableArray<int> CHESTS_TIER_BY_SALE_NUM = [11, 21, 38, 50, 62, 74];

    protected override ImmutableArray<int> chestsTierBySaleNum => CHESTS_TIER_BY_SALE_NUM;
    protected override string freeTextID => "endlessSaleFreeText";
    protected override int itemsCollected => Profile.endlessSale.itemsCollected;

    protected override string? GetProductID(int saleNum) => EndlessSaleManager.SALE_NUM_TO_ID.GetValueOrDefault(saleNum);
    protected override Reward[]? GetRewards(int saleNum) => EndlessSaleManager.GetRewards(saleNum);
}
