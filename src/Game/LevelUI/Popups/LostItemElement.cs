namespace Tumblebox;

/// <summary>One thing that giving up costs, and how much of it.</summary>
public sealed class LostItemElement : Component
{
    [Part] SceneObject m_livesIcon = null!;
    [Part] SceneObject m_starIcon = null!;
    [Part] SceneObject m_pearlIcon = null!;
    [Part] SceneObject m_coinIcon = null!;
    [Part] Picture m_weeklyChallenge = null!;
    [Part] SceneObject m_teamChestKeysPanel = null!;
    [Part] SceneObject m_decorationEventIcon = null!;
    [Part] Picture m_holidayChallengeIcon = null!;
    [Part] SceneObject m_pictureEventPanel = null!;
    [Part] Picture m_pictureEventIcon = null!;
    [Part("PictureEventItem")] Picture[] m_pictureEventItems = null!;
    [Part] SceneObject m_amount = null!;
    [Part] Label m_amountText = null!;

    public void Show(LostItemsPanel.LostItem item)
    {
        var type = item.type;
        m_livesIcon.SetActive(type == LostItemsPanel.LostItemsType.LIVES);
        m_starIcon.SetActive(type == LostItemsPanel.LostItemsType.STARS);
        m_pearlIcon.SetActive(type == LostItemsPanel.LostItemsType.PEARLS);
        m_coinIcon.SetActive(type == LostItemsPanel.LostItemsType.COINS);
        m_weeklyChallenge.sceneObject.SetActive(type == LostItemsPanel.LostItemsType.WEEKLY_CHALLENGE);
        m_teamChestKeysPanel.SetActive(type == LostItemsPanel.LostItemsType.TEAM_CHEST_KEYS);
        m_decorationEventIcon.SetActive(type == LostItemsPanel.LostItemsType.DECORATION_EVENT_ITEM);
        m_holidayChallengeIcon.sceneObject.SetActive(type == LostItemsPanel.LostItemsType.HOLIDAY_CHALLENGE_ITEMS);
        m_pictureEventPanel.SetActive(type == LostItemsPanel.LostItemsType.PICTURE_EVENT_ITEMS);
        EventIcons.Show(m_weeklyChallenge, EventIcons.weeklyItem);
        EventIcons.Show(m_holidayChallengeIcon, EventIcons.holidayItem);
        if (type == LostItemsPanel.LostItemsType.PICTURE_EVENT_ITEMS)
            ShowPictureItems();
        // How many stars it would have been nobody knows yet; what the picture needs is counted by kind.
        m_amount.SetActive(type is not (LostItemsPanel.LostItemsType.STARS or LostItemsPanel.LostItemsType.PICTURE_EVENT_ITEMS));
        m_amountText.text = $"{item.amount}";
    }

    void ShowPictureItems()
    {
        if (PictureEventManager.properties is not { } picture)
            return;
        EventIcons.Show(m_pictureEventIcon, ResourcesManager.Load<Sprite>(picture.currentGameplayIcon));
        PictureEventItems.Show(m_pictureEventItems, PictureEventItems.found);
    }
}
