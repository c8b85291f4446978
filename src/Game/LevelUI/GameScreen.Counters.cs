namespace Tumblebox;

public partial class GameScreen
{
    const float RIGHT_CONTAINER_ITEMS_INITIAL_WIDTH = 85;
    const float RIGHT_CONTAINER_ITEMS_INITIAL_SCALE = 1;

    /// <summary>So many don't fit at their full size.</summary>
    const int RIGHT_CONTAINER_MANY_ITEMS = 5;
    const float RIGHT_CONTAINER_5_ITEMS_WIDTH = 69;
    const float RIGHT_CONTAINER_5_ITEMS_SCALE = 0.85f;

    [Part] PearlCounter m_pearlCounter = null!;
    [Part] CoinChallengeCounter m_coinCounter = null!;
    [Part("WeeklyItemGameCounter")] WeeklyItemGameCounter m_weeklyItemCounter = null!;
    [Part] TeamChestKeysCounter m_teamChestsKeysCounter = null!;
    [Part] PictureEventCounter m_pictureEventCounter = null!;
    [Part] DecorationCounter m_decorationEventCounter = null!;
    [Part] HolidayChallengeCounter m_holidayChallengeCounter = null!;
    [Part] TeamChestKeyShownAnimation m_teamChestKeyAnim = null!;
    Component[] m_rightContainer = [];

    // What began only during the level has nothing to say at its end.
    bool m_startedTeamChestActive;
    bool m_startedTeamBattleActive;
    bool m_startedDecorationEventActive;
    bool m_startedPictureEventActive;
    bool m_startedHolidayChallengeActive;
    bool m_startedCommunityCollectionActive;

    void InitCounters()
    {
        m_pearlCounter.Init(m_level);
        m_coinCounter.Init(m_level);
        m_weeklyItemCounter.Init();
        m_teamChestsKeysCounter.Init();
        m_pictureEventCounter.Init();
        m_decorationEventCounter.Init();
        m_holidayChallengeCounter.Init();
        m_rightContainer =
        [
            m_pearlCounter, m_coinCounter, m_weeklyItemCounter, m_teamChestsKeysCounter, m_pictureEventCounter, m_decorationEventCounter, m_holidayChallengeCounter,
        ];
        m_teamChestKeyAnim.Init(m_teamChestsKeysCounter.OnKeysBarSpark, m_teamChestsKeysCounter.transform);
    }

    void StartCounters(Level level)
    {
        SizeCounters(RIGHT_CONTAINER_ITEMS_INITIAL_WIDTH, RIGHT_CONTAINER_ITEMS_INITIAL_SCALE);
        m_pearlCounter.Refresh();
        m_coinCounter.Refresh();
        m_pictureEventCounter.Refresh();
        m_decorationEventCounter.Refresh();
        m_holidayChallengeCounter.Refresh(needToRefreshIcon: true);
        m_weeklyItemCounter.OnLevelStarted();
        m_teamChestsKeysCounter.OnLevelStarted();
        var isRegular = !isHoliday;
        m_startedTeamBattleActive = isRegular && TeamBattleManager.IsTeamBattleActive();
        m_startedTeamChestActive = isRegular && TeamChestManager.IsTeamChestActive();
        m_startedPictureEventActive = isRegular && PictureEventManager.status == PictureEventManager.Status.ACTIVE;
        m_startedDecorationEventActive = isRegular && DecorationEventManager.status == DecorationEventManager.Status.ACTIVE;
        m_startedHolidayChallengeActive = isRegular && HolidayChallengeManager.status == HolidayChallengeManager.Status.ACTIVE;
        m_startedCommunityCollectionActive = isRegular && CommunityCollectionManager.status == CommunityCollectionManager.Status.ACTIVE;
        if (!isRegular)
            return;
        level.stats.currentCrownLevel = CrownRushManager.currentLevel;
        m_teamChestKeyAnim.OnLevelStarted(m_startedTeamChestActive, m_state is State.INITIAL or State.FADING_IN ? 0 : 0.5f);
    }

    void SizeCounters(float width, float scale)
    {
        foreach (var counter in m_rightContainer)
        {
            counter.rectTransform.size = counter.rectTransform.size with { X = width };
            counter.transform.localScale = new(scale);
        }
    }

    void OnItemCollected(Item item)
    {
        if (WeeklyChallengeManager.IsGoalItem(item.id))
        {
            m_weeklyItemCounter.Refresh();
        }
        else
        {
            switch (item.type)
            {
                case Item.Type.PEARL:
                    m_pearlCounter.Refresh();
                    break;
                case Item.Type.COIN:
                    m_coinCounter.Refresh();
                    break;
                case Item.Type.TEAM_CHEST_KEYS:
                    m_teamChestsKeysCounter.Refresh();
                    break;
                case Item.Type.PICTURE_ITEMS:
                    m_pictureEventCounter.Refresh();
                    break;
                case Item.Type.DECORATION_ITEM:
                    m_decorationEventCounter.Refresh();
                    break;
                case Item.Type.HOLIDAY_CHALLENGE_ITEMS:
                    m_holidayChallengeCounter.Refresh(needToRefreshIcon: false);
                    break;
            }
        }
        if (m_rightContainer.Count(static counter => counter.sceneObject.activeSelf) >= RIGHT_CONTAINER_MANY_ITEMS)
            SizeCounters(RIGHT_CONTAINER_5_ITEMS_WIDTH, RIGHT_CONTAINER_5_ITEMS_SCALE);
    }
}
