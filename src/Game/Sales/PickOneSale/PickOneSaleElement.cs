namespace Tumblebox;

/// <summary>One of the bundles to choose from: larger ones also have lives, and a layout of their own.</summary>
public sealed class PickOneSaleElement : Component
{
    [Part] PickOneSaleContents m_pickOneContainerBig = null!;
    [Part] PickOneSaleContents m_pickOneContainerSmall = null!;
    [Part] Label m_priceText = null!;

    string m_productId = "";
    int m_visualSaleNum;
    Action<Product?, int> m_clickCallback = null!;

    /// <summary>Null while the shop is closed.</summary>
    public Product? product { get; private set; }

    /// <param name="callback">Hears of a tap: the product, and where it is.</param>
    /// <param name="visualSaleNum">Its place among the three, from 1 on.</param>
    public void Init(Action<Product?, int> callback, string productId, int visualSaleNum)
    {
        (m_clickCallback, m_productId, m_visualSaleNum) = (callback, productId, visualSaleNum);
        product = StoreManager.products?.WithID(m_productId);
        if (product == null)
            return;
        m_priceText.text = StoreManager.GetFormattedPriceString(product);
        var rewards = (product.payouts ?? []).Select(static payout => new Reward(payout)).ToArray();
        var isBig = Array.Exists(rewards, static reward => reward.type == Reward.Type.UNLIMITED_LIFE);
        m_pickOneContainerBig.sceneObject.SetActive(isBig);
        m_pickOneContainerSmall.sceneObject.SetActive(!isBig);
        (isBig ? m_pickOneContainerBig : m_pickOneContainerSmall).Show(rewards);
    }

    protected override void Wake()
    {
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(() => m_clickCallback(product, m_visualSaleNum));
    }
}
