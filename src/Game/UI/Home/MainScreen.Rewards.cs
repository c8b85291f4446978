namespace Tumblebox;

// Prizes over the whole screen, and their way into the counters.
public sealed partial class MainScreen
{
    MainScreenSeasonalEventHandler m_seasonalEventHandler = null!;

    [Part("ButtonPlay/AnimationContainer")] Animator m_buttonPlayAnimator = null!;

    [Part] CoinChallengeRewardOverlay m_coinRewardOverlay = null!;

    public void ShowGenericRewardAnimation(Reward reward, string reward_name, Action<string>? callback = null, string? title = null, Dictionary<string, object?>? addedParameters = null) =>
        Give([reward], reward_name, callback);

    /// <param name="isDay7">The last day's gift comes in a chest.</param>
    public void ShowDailyBonusRewardAnimation(Action<string>? callback = null, bool isDay7 = false) => ShowGiftRewardAnimation("daily_bonus", callback);

    public void ShowChestRewardAnimation(string reward_type, Action<string>? callback = null) =>
        Give(RewardManager.GetRewards(Utils.ToCamelCase(reward_type.Replace('_', ' '))), reward_type, callback);

    public void ShowGiftRewardAnimation(string reward_type, Action<string>? callback = null) => ShowChestRewardAnimation(reward_type, callback);
    public void ShowShortRewardAnimation(string reward_type, Action<string>? callback = null) => ShowChestRewardAnimation(reward_type, callback);
    public void ShowCoinChallengeRewardAnimation(Action onComplete) => m_coinRewardOverlay.Animate(onComplete);

    /// <summary>Lets what the player was given fly into the counters. False when there is nothing; it calls back in any case.</summary>
    public bool TryToForceFeedbackSequence(Action? endCB = null)
    {
        if (!FeedbackManager.isThereAnyItemsInFeedbackList)
        {
            endCB?.Invoke();
            return false;
        }
        ForceFeedbackSequence(endCB);
        return false;
    }

    public void ForceFeedbackSequence(Action? endCB = null)
    {
        FeedbackManager.ClearFeedbackList();
        endCB?.Invoke();
    }

    /// <summary>Off while coins are on their way to the counter.</summary>
    public void SetCoinCounterAutoUpdate(bool val) => m_coinCounter.autoUpdate = val;

    /// <summary>The first coin of a reward has arrived: the counter counts on.</summary>
    public void OnFirstCoinReachedWallet(Reward coinsReward) => m_coinCounter.AnimateCounting(coinsReward.amount, () => m_coinCounter.autoUpdate = true);

    public void OnCoinSpark() => OnCoinFeedbackOnly();
    public void OnCoinFeedbackOnly() => m_coinCounterAnimator.Play("TopBarCoinsWalletPurchaseFeedback");
    public void OnHeartSpark() => m_heartCounterAnimator.Play("TopBarLivesWalletPurchaseFeedback");
    public void OnPlayButtonSpark() => OnPlayButtonFeedbackOnly();
    public void OnPlayButtonFeedbackOnly() => m_buttonPlayAnimator.Play("PlayButtonRewardFeedback");

    void InitRewards()
    {
        m_coinRewardOverlay.Init();
        m_seasonalEventHandler = sceneObject.Add<MainScreenSeasonalEventHandler>();
        m_seasonalEventHandler.Init();
    }

    static void Give(Reward[]? rewards, string name, Action<string>? callback)
    {
        RewardManager.Claim(rewards, name, null);
        callback?.Invoke(name);
    }

    void StopFeedback() => m_buttonPlayAnimator.Play("Rest");
}
