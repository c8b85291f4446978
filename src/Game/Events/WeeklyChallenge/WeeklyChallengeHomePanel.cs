using System.Collections;

namespace Tumblebox;

/// <summary>
/// The week's bar at the top of home. What a level has found flies in from the play button, and a full tier pays before the rest fills the next one.
/// </summary>
public sealed class WeeklyChallengeHomePanel : WeeklyChallengeProgress, IAnimate, IIsAnimating
{
    const string ITEM_ANIMATION_TEMPLATE = "Prefabs/UI/Elements/WeeklyChallengeCollect";
    const string REWARD_OVERLAY_TEMPLATE = "Prefabs/UI/Rewards/Weekly";
    const float PROGRESS_DURATION = 1;

    [Part("WeeklyChallengeButton")] Animator m_animator = null!;
    [Part("WeeklyChallengeButton")] SceneObject m_unLockedContainer = null!;
    [Part("WeeklyChallengeLockedButton")] SceneObject m_lockedContainer = null!;
    [Part("WeeklyChallengeOfflineContainer")] SceneObject m_offlineContainer = null!;
    [Part] Label m_lockedText = null!;
    HomePanel m_homePanel = null!;
    Transform m_animationOrigin = null!;
    WeeklyChallengeRewardOverlay? m_rewardOverlay;
    WeeklyChallengeCollectAnimation? m_flight;

    public bool animating { get; private set; }

    /// <summary>A prize is ready that will open by itself.</summary>
    public bool isGoingToShowPopupOrScreen => WeeklyChallengeManager.IsTierFull();

    /// <summary>It covers home, and waits for the player.</summary>
    public bool isShowingPrize => m_rewardOverlay != null && m_rewardOverlay.isActiveAndEnabled;

    protected override bool isOver => !animating && !m_lockedContainer.activeSelf && base.isOver;

    /// <param name="origin">Where the toys fly from.</param>
    public void Init(HomePanel home, Transform origin)
    {
        Init();
        (m_homePanel, m_animationOrigin) = (home, origin);
    }

    public override void Refresh()
    {
        var minimumLevel = Config.GetValue("weeklyChallenge.minimumLevel", 0);
        // Where it opens it stays locked until its first week has been announced.
        var missing = minimumLevel - 1 - Profile.progress.level;
        var isLocked = missing > 0 || missing == 0 && !WeeklyChallengeManager.IsChallengeActive();
        m_lockedContainer.SetActive(isLocked && Profile.weeklyChallenge.currentTier < WeeklyChallengeManager.tiers.Count);
        m_unLockedContainer.SetActive(!isLocked);
        if (!isLocked)
        {
            base.Refresh();
            return;
        }
        sceneObject.SetActive(Config.GetValue("weeklyChallenge.enabled", false));
        TextLocalization.Show(m_lockedText, "weeklyChallengeLocked", minimumLevel);
    }

    public void OnButtonClicked(string name)
    {
        if (name == "WeeklyChallengeLockedButton")
        {
            PopupManager.Show("weeklyChallenge");
        }
        else if (name == "WeeklyChallengeButton")
        {
            m_homePanel.ReportClick(name);
            PopupManager.Show("weeklyChallengeTiers", m_homePanel.OnEventPopupClosed);
        }
    }

    public void Animate()
    {
        if (!WeeklyChallengeManager.IsChallengeActive() || !isActiveAndEnabled)
            return;
        animating = true;
        StartRoutine(ShowWhatWasFound());
    }

    /// <summary>Something is still to fly in, or to be paid.</summary>
    public static bool HasAnimation() => WeeklyChallengeManager.levelItemsCollected > 0 || WeeklyChallengeManager.IsTierFull();

    /// <summary>What was found has arrived, unless it brings a prize.</summary>
    public void Settle()
    {
        if (!animating || isShowingPrize || WeeklyChallengeManager.IsTierFull())
            return;
        StopRoutines();
        Leave();
        WeeklyChallengeManager.OnLevelItemsCollectedAnimComplete();
        Refresh();
    }

    /// <summary>For testers: as if a level had been won with so many toys.</summary>
    public void AnimateDebug(int amount)
    {
        WeeklyChallengeManager.DebugAddItems(amount);
        Animate();
    }

    /// <summary>Without what is still to fly in.</summary>
    protected override void UpdateProgressAmount() => amount = Profile.weeklyChallenge.tierItemsCollected - WeeklyChallengeManager.levelItemsCollected;

    protected override void Update()
    {
        base.Update();
        m_offlineContainer.SetActive(!OnlineTimeManager.ready && !OnlineTimeManager.isAsking);
    }

    /// <summary>Home isn't kept waiting when it is left halfway: what was found is banked, and a full tier opens the next time.</summary>
    protected override void Disable() => Leave();

    void Leave()
    {
        animating = false;
        if (m_flight != null)
            m_flight.sceneObject.Destroy();
        if (m_rewardOverlay != null)
            m_rewardOverlay.Hide();
    }

    IEnumerator ShowWhatWasFound()
    {
        if (WeeklyChallengeManager.levelItemsCollected > 0)
        {
            m_flight = ResourcesManager.Load<Template>(ITEM_ANIMATION_TEMPLATE)!.Create(m_homePanel.transform).Get<WeeklyChallengeCollectAnimation>()!;
            SoundEffectManager.Play("weeklyMapFillIn");
            yield return m_flight.Fly(m_animationOrigin, itemIcon.transform, WeeklyChallengeManager.levelItemsCollected);
            m_animator.Trigger("Collect");
            SoundEffectManager.Play("weeklyMapFillLand");
        }
        while (HasAnimation())
        {
            if (WeeklyChallengeManager.levelItemsCollected > 0)
                yield return Fill();
            if (!WeeklyChallengeManager.IsTierFull())
                continue;
            if (m_rewardOverlay == null)
                m_rewardOverlay = ResourcesManager.Load<Template>(REWARD_OVERLAY_TEMPLATE)!.Create(m_homePanel.GetInParents<MainScreen>()!.transform).Get<WeeklyChallengeRewardOverlay>()!;
            yield return m_rewardOverlay.Show(rewardElement);
            m_homePanel.Refresh();
        }
        animating = false;
    }

    IEnumerator Fill()
    {
        var to = Math.Min(Profile.weeklyChallenge.tierItemsCollected, WeeklyChallengeManager.GetCurrentTierProperties().goalSize);
        var from = Math.Min(Profile.weeklyChallenge.tierItemsCollected - WeeklyChallengeManager.levelItemsCollected, to);
        for (var time = 0f; time < PROGRESS_DURATION; time += Time.unscaledDelta)
        {
            amount = Easing.Apply(from, to, time, PROGRESS_DURATION, Easing.Type.IN_CUBIC);
            yield return null;
        }
        amount = to;
        WeeklyChallengeManager.OnLevelItemsCollectedAnimComplete();
    }
}
