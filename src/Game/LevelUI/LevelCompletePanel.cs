namespace Tumblebox;

/// <summary>The level is won: its stars and what else it brought, over the toys that dance for joy.</summary>
public sealed class LevelCompletePanel() : VictoryPanel("preLevelComplete", "levelComplete")
{
    [Part("this")] Animator m_animator = null!;
    [Part] LevelRibbon m_ribbon = null!;
    [Part] SceneObject m_starLeft = null!;
    [Part] SceneObject m_starCenter = null!;
    [Part] SceneObject m_starRight = null!;
    [Part] RectTransform m_bottomConatiner = null!;
    [Part("TimeCounter/Text")] Label m_timeCounterText = null!;
    [Part("PearlCounter/Text")] Label m_pearlCounterText = null!;
    [Part("CoinCounter/Text")] Label m_coinCounterText = null!;
    [Part("FirstTryChallengeCounter/Text")] Label m_firstTryChallengeCounterText = null!;
    [Part("WeeklyItemCounter/Text")] Label m_weeklyItemCounterText = null!;
    [Part("WeeklyItemCounter/Icon")] Picture m_weeklyItemIcon = null!;
    [Part("TeamChestKeysCounter/Text")] Label m_teamChestKeysCounterText = null!;
    [Part("DecorationEventCounter/Text")] Label m_decorationEventCounterText = null!;
    [Part("HolidayChallengeCounter/Text")] Label m_holidayChallengeCounterText = null!;
    [Part("HolidayChallengeCounter/Icon")] Picture m_holidayChallengeIcon = null!;
    [Part("NoLossRaceItemCounter/Text")] Label m_noLossRaceText = null!;
    [Part] PictureEventLevelCompleteCounter m_pictureEventCounter = null!;
    Level m_level = null!;

    /// <summary>For what was collected: longer rows get smaller.</summary>
    public float mostWidth { get; set; } = 1000;

    /// <param name="closeCallback">Leads on when the player has seen enough.</param>
    public void Init(Level level, Action? closeCallback)
    {
        m_level = level;
        m_pictureEventCounter.Init();
        Init(closeCallback);
    }

    public void Show()
    {
        m_ribbon.Show(m_level.badge);
        ShowCounters(m_level.stats);
        m_timeCounterText.text = $"{(int)m_level.timeRemaining / 60}:{(int)m_level.timeRemaining % 60:D2}";
        ShowStars(0);
        SetState(State.PRE_AD);
    }

    protected override void SetState(State state)
    {
        base.SetState(state);
        if (state == State.FADING_IN)
            m_animator.Play("Open");
        else if (state == State.STARS_ANIMATING)
            ShowStars(m_level.stats.starsAwarded);
    }

    /// <summary>Stars that are switched on stamp themselves into place.</summary>
    void ShowStars(int count)
    {
        m_starLeft.SetActive(count > 0);
        m_starCenter.SetActive(count > 1);
        m_starRight.SetActive(count > 2);
    }

    void ShowCounters(LevelStats stats)
    {
        Show(m_pearlCounterText, stats.pearlsCollected);
        // After its end a pig keeps only what filled it.
        Show(m_coinCounterText, CoinChallengeManager.isKnownAsActive ? stats.coinsCollected : 0);
        Show(m_firstTryChallengeCounterText, FirstTryChallengeManager.isCollectedOnLastLevel ? 1 : 0);
        Show(m_weeklyItemCounterText, WeeklyChallengeManager.levelItemsCollected);
        EventIcons.Show(m_weeklyItemIcon, EventIcons.weeklyItem);
        Show(m_teamChestKeysCounterText, TeamChestManager.IsTeamChestActive() ? TeamChestManager.teamChestKeyCollectCount : 0);
        Show(m_decorationEventCounterText, DecorationEventManager.currencyCollectCount);
        Show(m_holidayChallengeCounterText, HolidayChallengeManager.currencyCollectCount);
        EventIcons.Show(m_holidayChallengeIcon, EventIcons.holidayItem);
        m_pictureEventCounter.Refresh();
        Show(m_noLossRaceText, NoLossRaceManager.isCollectedOnLastLevel ? 1 : 0);
        m_bottomConatiner.localScale = new(Math.Min(1, mostWidth / m_bottomConatiner.size.X));

        static void Show(Label label, int count)
        {
            label.text = $"{count}";
            label.transform.parent!.sceneObject.SetActive(count > 0);
        }
    }
}
