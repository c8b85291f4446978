namespace Tumblebox;

// What lies on the store's button: a sale that moves now and then, or the day's gift and the hand that shows the way to it.
public sealed partial class NavBar
{
    const string DEFAULT_STORE_SALE_PATH = "Prefabs/UI/Elements/BottomBarStoreSale";

    SceneObject m_tutorialBackground = null!;
    SceneObject? m_visualStoreSale;
    string m_visualStoreSalePath = "";
    Animator m_storeSaleAnimator = null!;
    bool m_playStoreSaleStartAnim;
    float m_tutorialsRefreshTimer;

    [Part] SceneObject m_storeSaleContainer = null!;
    [Part] SceneObject m_dailyBonus = null!;
    [Part] SceneObject m_tutorialContainer = null!;
    [Part] SceneObject m_tutorialNotificationIcon = null!;

    public bool IsStoreSaleIconActive() => m_storeSaleContainer.activeSelf;

    public void PlayStoreIconAnim()
    {
        if (!m_dailyBonus.activeSelf && (m_storeSaleAnimator.state != "BottomBarStoreSaleStart" || m_storeSaleAnimator.time >= 1))
            PlaySale("BottomBarStoreSaleIdle", 1);
    }

    /// <summary>Shows the way to the daily gift, once in a player's life.</summary>
    /// <param name="force">At once; otherwise now and then.</param>
    public void RefreshTutorials(bool force = false)
    {
        if (!force && m_tutorialsRefreshTimer < REFRESH_INTERVAL)
            return;
        m_tutorialsRefreshTimer = 0;
        ShowTutorial(IsDailyBonusStoreReady() && !Profile.dailyBonus.showedDailyBonusStoreFirstTime && StoreManager.products != null);
        RefreshDailyBonusNotification();
    }

    void DisableTutorials() => ShowTutorial(false);

    void ShowTutorial(bool isShown)
    {
        m_tutorialContainer.SetActive(isShown);
        m_tutorialBackground.SetActive(isShown);
    }

    bool IsDailyBonusStoreReady() => Config.GetValue("dailyBonus.showInStorePanel", false) && m_currPanel == MainScreen.PanelType.HOME && DailyBonusManager.CanClaim();

    void RefreshDailyBonusNotification()
    {
        var isReady = IsDailyBonusStoreReady();
        if (isReady == m_dailyBonus.activeSelf)
            return;
        m_dailyBonus.SetActive(isReady);
        m_tutorialNotificationIcon.SetActive(isReady);
        RefreshStoreSaleNotification();
    }

    void RefreshStoreSaleNotification()
    {
        LoadStoreSaleVisual();
        m_storeSaleContainer.SetActive(GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE || SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE);
    }

    /// <summary>A season brings its own.</summary>
    void LoadStoreSaleVisual()
    {
        var path = SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE ? SeasonalStoreSaleManager.currentSale!.bottomBarButtonPath : DEFAULT_STORE_SALE_PATH;
        if (path == m_visualStoreSalePath || ResourcesManager.Load<Template>(path) is not { } template)
            return;
        if (m_visualStoreSale != null)
            m_visualStoreSale.Destroy();
        m_visualStoreSalePath = path;
        m_visualStoreSale = template.Create(m_storeSaleContainer.transform);
        m_storeSaleAnimator = m_visualStoreSale.GetInChildren<Animator>(inactive: true)!;
    }

    void PlayStoreSaleStart()
    {
        if (!m_playStoreSaleStartAnim || m_dailyBonus.activeSelf)
            return;
        m_playStoreSaleStartAnim = false;
        PlaySale("BottomBarStoreSaleStart", 1);
    }

    /// <summary>It only moves while the player is at home.</summary>
    void ResetStoreIconAnim()
    {
        if (IsStoreSaleIconActive())
            PlaySale("BottomBarStoreSaleIdle", 0);
    }

    void PlaySale(string state, float speed)
    {
        m_storeSaleAnimator.Rebind();
        m_storeSaleAnimator.speed = speed;
        m_storeSaleAnimator.Play(state);
    }
}
