namespace Tumblebox;

/// <summary>The list of everything that is for sale. What lies in it is the template's; which of it is shown, and in what order, is decided here.</summary>
public sealed partial class StoreContent : Component
{
    public delegate void PurchaseCallback(bool success);

    const float TOP_WITH_SALE = 25;
    const float TOP_WITHOUT_SALE = -5;

    [Part] SceneObject m_viewport = null!;
    [Part] SceneObject m_items = null!;
    [Part] SceneObject m_beginnersBundle = null!;
    [Part] SceneObject m_segmentedSaleBundle = null!;
    [Part] SceneObject m_moreOffersButton = null!;
    [Part] SceneObject m_connectingOverlay = null!;
    [Part("ConnectingOverlay/Run")] SceneObject m_connectingRing = null!;
    [Part("ConnectingOverlay/Text")] Label m_connectingText = null!;
    [Part("Scroll View")] ScrollView m_scrollView = null!;
    [Part] Stack m_buttonsContainer = null!;
    [Part] SceneObject m_header = null!;
    [Part] SceneObject m_saleHeader = null!;
    [Part("SaleHeader/Title")] Label m_saleTitle = null!;
    [Part("SaleHeader/TimerText")] Label m_timerText = null!;

    List<StorePopupElement> m_elements = [];
    PurchaseCallback m_purchaseCallback = null!;
    PageScroll? m_pages;
    bool m_fullView = true;
    int m_coinsNeeded;
    bool m_isFromCardsShuffle;
    int m_percentShown;

    /// <summary>A card or a button that is tapped now counts.</summary>
    bool isInputEnabled => !PurchaseLoadingOverlay.showing && !m_isSnapping;

    /// <param name="purchaseCallback">Hears of every purchase that was begun here.</param>
    /// <param name="pages">Stand still while the list moves by itself.</param>
    public void Init(PurchaseCallback purchaseCallback, PageScroll? pages = null)
    {
        (m_purchaseCallback, m_pages) = (purchaseCallback, pages);
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(() => OnButtonClicked(button.name));
        m_elements = GetAllInChildren<StorePopupElement>(inactive: true);
        foreach (var element in m_elements)
            element.Init(OnElementClicked);
        InitDailyBonus();
        TimeLeft.Show(m_timerText, static () => StoreSale.timeRemaining);
    }

    /// <param name="parameters">See <see cref="StorePopup.GetCurrentPopup"/>.</param>
    public void Show(Dictionary<string, object?>? parameters)
    {
        m_isFromCardsShuffle = View.GetParam(parameters, "isFromCardsShuffle", m_isFromCardsShuffle);
        m_fullView = View.GetParam(parameters, "isFullView", m_fullView);
        m_coinsNeeded = View.GetParam(parameters, "coinsNeeded", m_coinsNeeded);
        StoreManager.OnProductsInitialized += OnProductsInitialized;
        StoreManager.OnPurchaseComplete += OnPurchaseComplete;
        SegmentedSaleManager.OnStatusChanged += Refresh;
        ShowHeader();
        ShowVideosLeft();
        var isOpen = StoreManager.products != null;
        m_viewport.SetActive(isOpen);
        m_connectingOverlay.SetActive(!isOpen);
        ShowConnecting();
        if (isOpen)
            Refresh();
        else
            m_moreOffersButton.SetActive(false);
    }

    public void Hide()
    {
        StoreManager.OnProductsInitialized -= OnProductsInitialized;
        StoreManager.OnPurchaseComplete -= OnPurchaseComplete;
        SegmentedSaleManager.OnStatusChanged -= Refresh;
    }

    public void ScrollToTop() => m_scrollView.normalizedPosition = Vector2.One;

    public void Refresh()
    {
        RefreshDailyBonus();
        m_segmentedSaleBundle.SetActive(SegmentedSaleManager.status == SegmentedSaleManager.Status.ACTIVE && SegmentedSaleManager.ShouldShowOnStore());
        m_beginnersBundle.SetActive(!m_segmentedSaleBundle.activeSelf && !Profile.previousPurchases.WasPurchased(StoreSale.BEGINNER_BUNDLE));
        foreach (var element in m_elements)
            element.Refresh();
        Arrange();
    }

    protected override void Update()
    {
        RefreshVideo();
        if (m_connectingRing.activeSelf == StoreManager.isClosed)
            ShowConnecting();
        if (m_percentShown != StoreSale.percentMoreCoins)
        {
            ShowHeader();
            Refresh();
        }
        Snap();
    }

    /// <summary>Nobody is kept waiting in front of a closed shop.</summary>
    void ShowConnecting()
    {
        m_connectingRing.SetActive(!StoreManager.isClosed);
        TextLocalization.Show(m_connectingText, StoreManager.isClosed ? "storeClosed" : "storeConnecting");
    }

    void ShowHeader()
    {
        m_percentShown = StoreSale.percentMoreCoins;
        m_header.SetActive(!StoreSale.isRunning);
        m_saleHeader.SetActive(StoreSale.isRunning);
        m_buttonsContainer.padding = m_buttonsContainer.padding with { W = StoreSale.isRunning ? TOP_WITH_SALE : TOP_WITHOUT_SALE };
        TextLocalization.Show(m_saleTitle, "storeSaleTitle", m_percentShown);
    }

    void OnProductsInitialized(ProductCollection products)
    {
        m_viewport.SetActive(true);
        m_connectingOverlay.SetActive(false);
        Refresh();
    }

    /// <summary>Wherever it was bought: what is sold only once must not be offered again.</summary>
    void OnPurchaseComplete(bool success, Product? product, Dictionary<string, object?>? context) => Refresh();

    void OnButtonClicked(string name)
    {
        if (!isInputEnabled)
            return;
        switch (name)
        {
            case "RewardedVideoButton":
                RewardedVideoConsent.Ask(ShowVideo);
                break;
            case "MoreOffersButton":
                Report(name);
                m_fullView = true;
                Refresh();
                break;
        }
    }

    void OnElementClicked(Product? product)
    {
        if (!isInputEnabled || product == null)
            return;
        Report(product.id);
        PurchaseFlow.Start(product.id, GetContext(product.id), success => m_purchaseCallback(success));
    }

    Dictionary<string, object?> GetContext(string productId)
    {
        var context = productId == SegmentedSaleManager.productID ? new() { ["analytics"] = SegmentedSaleManager.Describe() }
            : StoreSale.Includes(productId) ? StoreSale.GetContext()
            : new() { ["analytics"] = new Dictionary<string, object?>() };
        var analytics = (Dictionary<string, object?>)context["analytics"]!;
        analytics["transactionSource"] = ScreenManager.currentScreenName;
        if (m_isFromCardsShuffle)
        {
            analytics["cardsShuffleStep"] = Profile.cardsShuffle.currentStep;
            analytics["cardsShuffleNum"] = Profile.cardsShuffle.runningCount;
        }
        return context;
    }

    static void Report(string name) =>
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UILocation", ScreenManager.currentScreenName, "UIName", name);
}
