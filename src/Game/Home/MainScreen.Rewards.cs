namespace Tumblebox;

// Prizes over the whole screen, and their way into the counters.
public sealed partial class MainScreen
{
    [Part("ButtonPlay/AnimationContainer")] Animator m_buttonPlayAnimator = null!;
    [Part] Particles m_coinBarSpark = null!;
    [Part] Particles m_playButtonSpark = null!;

    [Part] CoinChallengeRewardOverlay m_coinRewardOverlay = null!;
    [Part("RewardSequenceOverlayPanel")] FeedbackSequenceOverlay m_feedbackSequenceOverlay = null!;

    /// <summary>By the name of their template: each is made when it is first needed.</summary>
    readonly Dictionary<string, RewardReveal> m_reveals = [];

    /// <summary>Something is on its way into the counters.</summary>
    public bool isShowingGains => m_feedbackSequenceOverlay.isAnimating;

    bool isRevealing => m_reveals.Values.Any(static reveal => reveal.IsShowing);

    /// <summary>What helps in levels flies to the upper edge of the play button; from another page, to the button that leads there.</summary>
    Vector3 boosterPosition
    {
        get
        {
            if (currentPanel != PanelType.HOME)
                return m_navBar.GetPosition(PanelType.HOME);
            m_horizontalScroll.UpdateLayout();
            var playButton = (RectTransform)m_homePanel.GetPlayButtonTransform();
            return playButton.position + new Vector3(0, playButton.rect.height / 2, 0);
        }
    }

    public void ShowGenericRewardAnimation(Reward reward, string reward_name, Action<string>? callback = null, string? title = null, Dictionary<string, object?>? addedParameters = null) =>
        GetReveal<RewardOverlayGeneric>("Single").Animate(reward, reward_name, callback, title, addedParameters);

    /// <param name="isDay7">The last day's gift comes in a chest.</param>
    public void ShowDailyBonusRewardAnimation(Action<string>? callback = null, bool isDay7 = false) =>
        GetReveal<RewardOverlay>(isDay7 ? "DailyChest" : "DailyGift").Animate("daily_bonus", type =>
        {
            callback?.Invoke(type);
            BringGainsHome();
        });

    public void ShowChestRewardAnimation(string reward_type, Action<string>? callback = null) =>
        GetReveal<RewardOverlay>(reward_type == "pearl_challenge" ? "DailyChest" : "Chest").Animate(reward_type, callback);

    public void ShowCoinChallengeRewardAnimation(Action onComplete) => m_coinRewardOverlay.Animate(onComplete);

    /// <param name="name">Its template's: see <see cref="RewardReveal.PATH"/>.</param>
    public T GetReveal<T>(string name) where T : RewardReveal
    {
        if (m_reveals.TryGetValue(name, out var known))
            return (T)known;
        var reveal = RewardReveal.Create<T>(transform, name);
        m_reveals[name] = reveal;
        return reveal;
    }

    /// <summary>Lets what the player was given fly into the counters, on whatever page that is. False when there is nothing; it calls back in any case.</summary>
    public bool TryToForceFeedbackSequence(Action? endCB = null)
    {
        if (!FeedbackManager.isThereAnyItemsInFeedbackList)
        {
            endCB?.Invoke();
            return false;
        }
        ForceFeedbackSequence(endCB);
        return true;
    }

    public void ForceFeedbackSequence(Action? endCB = null)
    {
        if (currentPanel == PanelType.HOME)
            m_homePanel.SetFeedbackSequenceState(true);
        TellOfEndedEvents();
        // Counters that are still dropping in are aimed at where they come to rest.
        var time = m_topBarAnimator.time;
        m_topBarAnimator.Play("Appear", 1);
        m_feedbackSequenceOverlay.Animate(m_topBarCoinIcon.position, m_topBarLivesIcon.position, boosterPosition, () =>
        {
            m_homePanel.SetFeedbackSequenceState(false);
            // The last coin lands before all are counted.
            if (!m_coinCounter.isCounting)
                CountByItself();
            endCB?.Invoke();
        });
        m_topBarAnimator.Play("Appear", time);
    }

    /// <summary>Whatever is on its way there has arrived.</summary>
    public void SettleGains()
    {
        m_feedbackSequenceOverlay.Settle();
        CountByItself();
    }

    /// <summary>Off while coins are on their way to the counter.</summary>
    public void SetCoinCounterAutoUpdate(bool val) => m_coinCounter.autoUpdate = val;

    /// <summary>The first coin of a reward has arrived: the counter counts on.</summary>
    public void OnFirstCoinReachedWallet(Reward coinsReward) => m_coinCounter.AnimateCounting(coinsReward.amount, CountByItself);

    /// <summary>The first that arrive strike sparks.</summary>
    public void OnCoinSpark()
    {
        OnCoinFeedbackOnly();
        m_coinBarSpark.Play();
    }

    public void OnPlayButtonSpark()
    {
        OnPlayButtonFeedbackOnly();
        m_playButtonSpark.Play();
    }

    public void OnCoinFeedbackOnly() => m_coinCounterAnimator.Play("TopBarCoinsWalletPurchaseFeedback");
    public void OnHeartSpark() => m_heartCounterAnimator.Play("TopBarLivesWalletPurchaseFeedback");
    public void OnPlayButtonFeedbackOnly() => m_buttonPlayAnimator.Play("PlayButtonRewardFeedback");

    void InitRewards()
    {
        m_coinRewardOverlay.Hide();
        m_feedbackSequenceOverlay.Init();
    }

    /// <summary>Coins that are still to come may have been given before there was a counter, or while nobody looked at it.</summary>
    void ShowCoins()
    {
        m_coinCounter.Set(Math.Max(0, Profile.player.coins - FeedbackManager.coinsToCome));
        CountByItself();
    }

    /// <summary>What comes from the store is seen to arrive at home, where the player goes on.</summary>
    void BringGainsHome()
    {
        if (FeedbackManager.isThereAnyItemsInFeedbackList)
            SetPanel(PanelType.HOME);
    }

    /// <summary>Nobody wonders where prizes come from that they hadn't fetched in time.</summary>
    void TellOfEndedEvents()
    {
        var ended = Profile.openRewards.endedEvents;
        if (ended.Count == 0)
            return;
        ShowToast(StringManager.FormatString("eventEndedPrizes", string.Join(", ", ended.Distinct().Select(StringManager.GetString)))!);
        ended.Clear();
    }

    /// <summary>Unless more coins are to come.</summary>
    void CountByItself() => m_coinCounter.autoUpdate = !FeedbackManager.isThereAnyCoinsInFeedbackList;

    void StopFeedback()
    {
        m_coinRewardOverlay.Hide();
        m_feedbackSequenceOverlay.StopAllFeedbackAnimations();
    }
}
