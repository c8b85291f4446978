namespace Tumblebox;

/// <summary>
/// Opens a full pig: it hops in, a tap opens it, another one takes what was in it. It is given at the end; whoever leaves before that finds the pig as
/// full as it was.
/// </summary>
public sealed class CoinChallengeRewardOverlay : Component
{
    [Part("this")] Animator m_animator = null!;
    [Part("Tap")] Button m_button = null!;
    [Part("Gift_01")] RewardElement m_gift = null!;

    /// <summary>One for each tier.</summary>
    [Part("CoinChallengeChest")] SceneObject[] m_chests = null!;
    [Part("OpenChest")] SceneObject[] m_openChests = null!;
    Action? m_onComplete;

    public void Hide() => sceneObject.SetActive(false);

    public void Animate(Action onComplete)
    {
        m_onComplete = onComplete;
        m_gift.Init(new(Reward.Type.COIN, CoinChallengeManager.GetCurrentTierGoalSize()), hideCaption: true, hideSymbols: true);
        for (var i = 0; i < m_chests.Length; i++)
        {
            m_chests[i].SetActive(i == Profile.coinChallenge.currentTier);
            m_openChests[i].SetActive(i == Profile.coinChallenge.currentTier);
        }
        m_button.RemoveAllListeners();
        sceneObject.SetActive(true);
        m_animator.Trigger("in");
        SoundEffectManager.Play("coinVaultIn");
    }

    public void OnInAnimComplete() => Await(OnOpenClicked);
    public void OnOpenAnimComplete() => Await(OnContinueClicked);

    public void OnOutAnimComplete()
    {
        sceneObject.SetActive(false);
        FeedbackManager.AddToFeedbackList(new Reward(Reward.Type.COIN, CoinChallengeManager.GetCurrentTierGoalSize()));
        CoinChallengeManager.OnTierRewardCollected();
        Events.Raise(m_onComplete);
    }

    void OnOpenClicked()
    {
        m_animator.Trigger("open");
        SoundEffectManager.Play("coinVaultOpen");
    }

    void OnContinueClicked() => m_animator.Trigger("out");

    void Await(Action tap)
    {
        m_button.RemoveAllListeners();
        m_button.AddListener(() =>
        {
            m_button.RemoveAllListeners();
            tap();
        });
    }
}
