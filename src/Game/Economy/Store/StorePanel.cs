namespace Tumblebox;

/// <summary>The main screen's first page: the store. During a season's sale it wears the season's template.</summary>
public sealed class StorePanel : Panel
{
    const string DEFAULT_PATH = "Prefabs/UI/Elements/StoreContent";

    StoreContent.PurchaseCallback m_purchaseCallback = null!;
    PageScroll? m_pages;
    Dictionary<string, object?>? m_onShowParams;
    SceneObject? m_visual;
    string m_visualPath = "";
    StoreContent m_storeContent = null!;
    bool m_isFocused;
    bool m_isShown;

    static string currentPath =>
        SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE ? SeasonalStoreSaleManager.currentSale!.storeContentPath : DEFAULT_PATH;

    /// <param name="callback">Hears of every purchase that was begun here.</param>
    /// <param name="pages">Stand still while the store moves by itself.</param>
    public void Init(StoreContent.PurchaseCallback callback, PageScroll? pages) => (m_purchaseCallback, m_pages) = (callback, pages);

    /// <summary>Reads the store's template, and makes it the next time: it is as much work as all other pages together.</summary>
    /// <returns>True when nothing is left to do.</returns>
    public bool Prepare()
    {
        if (m_visual != null)
            return true;
        if (Resources.IsLoaded<Template>(currentPath))
            RefreshVisual();
        else
            ResourcesManager.Load<Template>(currentPath);
        return false;
    }

    public override void Show(Dictionary<string, object?>? param)
    {
        m_onShowParams = param;
        RefreshVisual();
        if (m_isShown)
            Hide();
        m_isShown = true;
        m_storeContent.Show(param);
        SeasonalStoreSaleManager.OnStatusChanged += OnSeasonalSaleChanged;
    }

    public override void Hide()
    {
        if (!m_isShown)
            return;
        m_isShown = false;
        m_storeContent.Hide();
        SeasonalStoreSaleManager.OnStatusChanged -= OnSeasonalSaleChanged;
    }

    public override void Refresh() => m_storeContent.Refresh();

    /// <summary>The player came to a page: this one, or another.</summary>
    public void UserScrolledToPanel(bool isStorePanel)
    {
        m_isFocused = isStorePanel;
        if (isStorePanel)
            RefreshVisual();
        m_storeContent.UserScrolledToPanel(isStorePanel);
    }

    /// <summary>The store never changes its clothes under the player's eyes.</summary>
    void OnSeasonalSaleChanged()
    {
        if (!m_isFocused && ScreenManager.currentScreenName == "mainScreen")
            RefreshVisual();
    }

    void RefreshVisual()
    {
        var path = currentPath;
        if (path == m_visualPath)
            return;
        m_visualPath = path;
        if (m_visual != null)
        {
            m_storeContent.Hide();
            m_visual.Destroy();
        }
        m_visual = ResourcesManager.Load<Template>(path)!.Create(transform);
        m_storeContent = m_visual.Get<StoreContent>()!;
        m_storeContent.Init(m_purchaseCallback, m_pages);
        if (m_isShown)
            m_storeContent.Show(m_onShowParams);
    }
}
