namespace Tumblebox;

/// <summary>For who is short of coins: the smallest pack, or a film.</summary>
public sealed class NotEnoughCoinsPopup : Popup
{
    const string PRODUCT_ID = "coinPack01";
    const string ENTRY_POINT = "notEnoughCoins";

    [Part] SceneObject m_frame = null!;
    [Part] SceneObject m_rewardedVideoButton = null!;
    [Part] SceneObject m_rewardedVideoButtonDisabled = null!;
    [Part("Film/Count")] Label m_rewardedVideoCoinCount = null!;
    [Part] SceneObject m_buyButton = null!;
    [Part("BuyButton/Caption")] Label m_buyButtonPrice = null!;
    [Part("Pack/Count")] Label m_buyButtonCount = null!;
    [Part] SceneObject m_buyButtonDisabled = null!;

    static int videoReward => Config.GetValue("game.notEnoughCoinsVideoReward", 0);

    protected override Transform animatingElement => m_frame.transform;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_frame.SetActive(true);
        m_rewardedVideoCoinCount.text = $"{videoReward}";
        ShowPack();
        RefreshVideo();
        StoreManager.OnProductsInitialized += OnProductsInitialized;
    }

    protected override void OnHide() => StoreManager.OnProductsInitialized -= OnProductsInitialized;

    protected override void OnUpdate()
    {
        RefreshVideo();
        if (!PurchaseLoadingOverlay.showing && m_frame.activeSelf)
            CloseOnEscape("DeclineButton");
    }

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "RewardedVideoButton":
                RewardedVideoConsent.Ask(ShowRewardedVideo);
                break;
            case "BuyButton":
                PurchaseFlow.Start(PRODUCT_ID, null, success => PurchaseFlow.ShowResult(success, (_, _) => Close(true)));
                break;
            case "DeclineButton" or CLOSE_BUTTON when !PurchaseLoadingOverlay.showing:
                Close(true);
                break;
        }
    }

    void OnProductsInitialized(ProductCollection products) => ShowPack();

    void ShowPack()
    {
        var canPurchase = StoreManager.CanPurchase(PRODUCT_ID);
        m_buyButton.SetActive(canPurchase);
        m_buyButtonDisabled.SetActive(!canPurchase);
        m_buyButtonPrice.text = StoreManager.GetFormattedPriceString(PRODUCT_ID);
        if (StoreManager.idsToCoinsValue is { } coins && coins.TryGetValue(PRODUCT_ID, out var count))
            m_buyButtonCount.text = $"{count}";
    }

    void RefreshVideo()
    {
        var canShow = AdvertisingManager.CanShowRewardedVideo(false);
        m_rewardedVideoButton.SetActive(canShow);
        m_rewardedVideoButtonDisabled.SetActive(!canShow);
    }

    void ShowRewardedVideo()
    {
        m_frame.SetActive(false);
        RewardedVideoFlow.Start(ENTRY_POINT, OnRewardedVideoShown);
    }

    void OnRewardedVideoShown(bool completed)
    {
        if (completed)
        {
            FeedbackManager.Give(new(Reward.Type.COIN, videoReward));
            Profile.Save();
        }
        Close(!completed);
    }
}
