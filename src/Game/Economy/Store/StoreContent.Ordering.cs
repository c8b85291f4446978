namespace Tumblebox;

public partial class StoreContent
{
    /// <summary>The lower ones stand further up.</summary>
    enum OrderingType
    {
        BEGINNERS_BUNDLE = 100,
        SEGMENTED_SALE_BUNDLE = 100,
        BUNDLES = 200,
        OTHER_BUNDLES = 300,
        OTHER_COINS = 400,
        COINS = 500,
    }

    /// <summary>A class: sorting a struct is code that each one gets for itself, and compiling that would hold up home's first picture.</summary>
    sealed record OrderingElement(OrderingType orderType, int coinsAmount, SceneObject element);

    const string MINI_BUNDLE = "ShopBundle0";
    const int COLUMNS = 3;

    [Part] Grid m_packs = null!;

    /// <summary>An offer that is made once.</summary>
    bool hasSpecialOffer => m_beginnersBundle.activeSelf || m_segmentedSaleBundle.activeSelf;

    /// <summary>Everything, or only what is enough for somebody who is short of coins.</summary>
    void Arrange()
    {
        m_moreOffersButton.SetActive(!m_fullView);
        var entries = CollectEntries();
        var purchases = Profile.previousPurchases.purchases;
        var isNewBuyer = purchases.Count == 0;
        var highest = m_elements.Where(card => purchases.Exists(p => p.product == card.productID)).Select(static card => GetCoins(card.product)).DefaultIfEmpty().Max();
        entries = hasSpecialOffer || !m_fullView && isNewBuyer ? OrderAllCheapToExpensive(entries) : OrderBundlesExToCheap(entries);
        if (!m_fullView)
            FilterBundlesAndCoins(entries, isNewBuyer || hasSpecialOffer ? 1 : 2, 2, highest, !isNewBuyer && !hasSpecialOffer);
        foreach (var entry in entries)
            entry.element.transform.SetAsLastSibling();
        m_packs.columns = Math.Clamp(entries.Count(static e => e.orderType == OrderingType.COINS && e.element.activeSelf), 1, COLUMNS);
    }

    List<OrderingElement> CollectEntries()
    {
        var entries = new List<OrderingElement>();
        foreach (var card in m_elements)
        {
            if (card.name is "RemoveAds" or "DoublePack")
                continue;
            if (card.name == MINI_BUNDLE)
            {
                card.sceneObject.SetActive(Profile.previousPurchases.purchases.Exists(static p => p.product is not (StoreSale.REMOVE_ADS or StoreSale.DOUBLE_PACK)));
                if (!card.sceneObject.activeSelf)
                    continue;
            }
            var type = FindType(card);
            if (type is OrderingType.BUNDLES or OrderingType.COINS)
                card.sceneObject.SetActive(true);
            entries.Add(new(type, GetCoins(card.product), card.sceneObject));
        }
        var offersNoAds = m_fullView && !Profile.player.adsRemoved && Profile.segmentation.sourceSegment != SegmentationManager.SourceSegment.PAY;
        m_items.SetActive(offersNoAds);
        if (offersNoAds)
            entries.Add(new(OrderingType.OTHER_BUNDLES, 0, m_items));
        if (m_fullView && m_dailyBonusBundle != null)
            entries.Add(new(OrderingType.OTHER_BUNDLES, 1, m_dailyBonusBundle.sceneObject));
        RefreshVideo();
        if (m_rewardedVideo.activeSelf)
            entries.Add(new(OrderingType.OTHER_COINS, 10, m_rewardedVideo));
        return entries;
    }

    OrderingType FindType(StorePopupElement card) =>
        card.sceneObject == m_segmentedSaleBundle ? OrderingType.SEGMENTED_SALE_BUNDLE
        : card.product?.payouts is not { Count: >= 2 } ? OrderingType.COINS
        : card.sceneObject == m_beginnersBundle ? OrderingType.BEGINNERS_BUNDLE
        : OrderingType.BUNDLES;

    static int GetCoins(Product? product) => product == null ? 0 : StoreManager.idsToCoinsValue!.GetValueOrDefault(product.id);

    static List<OrderingElement> OrderAllCheapToExpensive(List<OrderingElement> entries) =>
        [.. entries.OrderBy(static e => e.orderType).ThenBy(static e => e.coinsAmount)];

    static List<OrderingElement> OrderBundlesExToCheap(List<OrderingElement> entries) =>
        [.. entries.OrderBy(static e => e.orderType).ThenBy(static e => e.orderType == OrderingType.COINS ? e.coinsAmount : -e.coinsAmount)];

    /// <summary>
    /// Leaves a few bundles and packs that are enough for what the player wants, and as large as what was bought before; the largest ones when
    /// nothing is that large.
    /// </summary>
    /// <param name="showsFirstPack">The cheapest pack that is enough comes on top of the others.</param>
    void FilterBundlesAndCoins(List<OrderingElement> entries, int maxBundles, int maxPacks, int highest, bool showsFirstPack)
    {
        Filter(OrderingType.BUNDLES, maxBundles, false);
        Filter(OrderingType.COINS, maxPacks, showsFirstPack);

        void Filter(OrderingType type, int left, bool showsFirst)
        {
            var candidates = entries.FindAll(e => e.orderType == type);
            for (var i = 0; i < candidates.Count; i++)
            {
                var (_, coins, element) = candidates[i];
                var isEnough = coins >= m_coinsNeeded;
                var isExtra = showsFirst && i == 0 && isEnough;
                var isShown = isExtra || left > 0 && isEnough && (coins >= highest || i + 1 >= candidates.Count - left);
                if (isShown && !isExtra)
                    left--;
                element.SetActive(isShown);
            }
        }
    }
}
