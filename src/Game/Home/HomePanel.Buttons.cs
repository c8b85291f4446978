namespace Tumblebox;

// The buttons at the sides: the most important ones in their order, those with news marked, each drawing the eye in its turn.
public sealed partial class HomePanel
{
    const float DURATION_BETWEEN_IDLE_ANIM = 0.5f;
    const float IDLE_ANIMATIONS_DURATION_CYCLE = 15;
    const int MAX_BUTTONS_PER_SIDE = 5;
    const int MAX_BUTTONS_PER_SIDE_WITH_BANNER = 4;

    readonly List<HomePanelButtonBase> m_buttonsList = [];
    float m_idleTimer;
    int m_idleAnimationsStartedCounter;

    [Part] RectTransform m_buttonsStackRight = null!;

    /// <summary>Shows anew what the player hasn't looked at today.</summary>
    public void ForceUpdateVisualHomeNotificationIcons()
    {
        foreach (var button in m_buttonsList)
            button.UpdateVisualNotificationIcon();
    }

    void InitHomeButtons()
    {
        foreach (var button in GetAllInChildren<HomePanelButtonBase>(inactive: true))
        {
            button.Init();
            m_buttonsList.Add(button);
        }
        SortButtonsList();
    }

    public void RefreshButtons()
    {
        DailyBonusManager.Refresh();
        RefreshSeasonalEventSaleButton();
        foreach (var button in m_buttonsList)
            button.Refresh();
        if (m_weeklyChallengeHomePanel != null)
            m_weeklyChallengeHomePanel.Refresh();
    }

    /// <summary>The season brings its own button, and takes it away again.</summary>
    void RefreshSeasonalEventSaleButton()
    {
        var button = m_buttonsList.Find(static b => b is SeasonalEventSaleButton);
        if (button == null == !SeasonalEventManager.IsSaleActive())
            return;
        if (button != null)
        {
            m_buttonsList.Remove(button);
            button.sceneObject.Destroy();
        }
        else
        {
            m_buttonsList.Add(SeasonalEventSaleButton.Create(m_buttonsStackRight, OnButtonClicked));
            SortButtonsList();
        }
    }

    void SortButtonsList()
    {
        m_buttonsList.Sort(static (a, b) => a.priority - b.priority);
        foreach (var button in m_buttonsList)
            button.transform.SetAsLastSibling();
    }

    /// <summary>Events begin and end while the player looks on: a place that gets free goes to the next button.</summary>
    void LimitButtons()
    {
        var limit = AdvertisingManager.bannerShowing ? MAX_BUTTONS_PER_SIDE_WITH_BANNER : MAX_BUTTONS_PER_SIDE;
        var (left, right) = (0, 0);
        if (!IsInOrder())
            SortButtonsList();
        foreach (var button in m_buttonsList)
        {
            button.Follow();
            if (button.isWanted)
                button.ForceHide((button.isRightSide ? right++ : left++) >= limit);
        }
    }

    /// <summary>What a button is worth can change while there is no room for it.</summary>
    bool IsInOrder()
    {
        for (var i = 1; i < m_buttonsList.Count; i++)
        {
            if (m_buttonsList[i - 1].priority > m_buttonsList[i].priority)
                return false;
        }
        return true;
    }

    /// <summary>One after the other, then the store's sale; then all rest for the remainder of the cycle.</summary>
    void HandleButtonsIdleAnimation()
    {
        m_idleTimer += Time.unscaledDelta;
        if (m_idleTimer >= IDLE_ANIMATIONS_DURATION_CYCLE)
            m_idleTimer = m_idleAnimationsStartedCounter = 0;
        var index = 0;
        foreach (var button in m_buttonsList)
        {
            if (button.isVisibleForAnimation && IsTurnOf(index++))
                button.StartIdleAnimation();
        }
        if (m_navBar.IsStoreSaleIconActive() && IsTurnOf(index))
            m_navBar.PlayStoreIconAnim();
    }

    bool IsTurnOf(int index)
    {
        if (m_idleAnimationsStartedCounter != index || m_idleTimer < index * DURATION_BETWEEN_IDLE_ANIM)
            return false;
        m_idleAnimationsStartedCounter++;
        return true;
    }

    bool AnyButtonGoingToGiveGift() =>
        m_weeklyChallengeHomePanel != null && m_weeklyChallengeHomePanel.isGoingToShowPopupOrScreen
        || m_buttonsList.Exists(static button => button.isGoingToShowPopupOrScreen);

    void OnButtonChanged(HomePanelButtonBase button)
    {
        SortButtonsList();
        Refresh();
    }
}
