using System.Collections;

namespace Tumblebox;

/// <summary>
/// A full tier: its prize flies from the bar to the middle of the screen, where the week's toys come and hold it up until a tap takes it. Then the next one
/// flies to the bar.
/// </summary>
public sealed class WeeklyChallengeRewardOverlay : Component
{
    const float IN_DURATION = 0.65f;
    const float OUT_DURATION = 1.35f;

    const float MOVE_DURATION = 0.45f;

    /// <summary>On the way back it flies a little too high, and drops into its place.</summary>
    const float RISE_DURATION = 0.65f;
    const float DROP_DURATION = 0.3f;
    const float DROP = 50;

    [Part("this")] Animator m_animator = null!;

    /// <summary>All but the prizes: it isn't there while one flies.</summary>
    [Part] SceneObject m_stage = null!;
    [Part] Transform m_challengeBigImage = null!;
    [Part] Label m_titleText = null!;

    /// <summary>Where prizes lie in the middle.</summary>
    [Part("Gifts_container")] Transform m_gifts = null!;
    [Part("RewardElementIn")] RewardElement m_inReward = null!;
    [Part("RewardElementOut")] RewardElement m_outReward = null!;
    [Part("MoreRewards")] Transform m_more = null!;
    [Part] Button m_tap = null!;
    RewardElement? m_barReward;

    /// <summary>Runs until the next tier's prize lies at the end of the bar, or the last one was taken.</summary>
    public IEnumerator Show(RewardElement barReward)
    {
        m_barReward = barReward;
        var rewards = DrawRewards();
        Prepare(rewards);
        barReward.sceneObject.SetActive(false);
        sceneObject.SetActive(true);
        SoundEffectManager.Play("weeklyRewardReceive");
        yield return Fly(m_inReward, barReward.transform, m_gifts, IN_DURATION, IN_DURATION, FindPlaceIn);
        m_stage.SetActive(true);
        m_animator.Play("In");

        var isTaken = false;
        m_tap.AddListener(() => isTaken = true);
        yield return Wait.Until(() => isTaken);
        m_tap.RemoveAllListeners();
        WeeklyChallengeManager.OnTierRewardCollected(rewards);
        var goesOn = WeeklyChallengeManager.IsChallengeActive();
        SoundEffectManager.Play(goesOn ? "weeklyRewardClaim" : "");
        if (goesOn)
        {
            var next = DrawRewards();
            ShowFirst(m_outReward, next);
            ShowFirst(barReward, next);
        }
        m_animator.Play(goesOn ? "Click" : "Last");
        yield return Wait.RealSeconds(m_animator.stateLength);
        if (goesOn)
            yield return Fly(m_outReward, m_gifts, barReward.transform, OUT_DURATION, MOVE_DURATION, FindPlaceOut);

        var hasArrived = false;
        var home = GetInParents<MainScreen>()!;
        Hide();
        home.TryToForceFeedbackSequence(() => hasArrived = true);
        while (!hasArrived)
            yield return null;
    }

    public void Hide()
    {
        sceneObject.SetActive(false);
        if (m_barReward != null)
            m_barReward.sceneObject.SetActive(true);
    }

    void Prepare(Reward[] rewards)
    {
        TextLocalization.Show(m_titleText, "weeklyChallengeTier", Profile.weeklyChallenge.currentTier + 1);
        foreach (var guest in m_challengeBigImage.children.Concat(m_more.children))
            guest.sceneObject.Destroy();
        if (WeeklyChallengeManager.GetCurrentChallengeProperties() is { } challenge)
            ResourcesManager.Load<Template>(challenge.uiPrefab)?.Create(m_challengeBigImage);
        ShowFirst(m_inReward, rewards);
        foreach (var reward in rewards.Skip(1))
            RewardElement.Create(m_more, reward, hideCaption: true);
        m_outReward.sceneObject.SetActive(false);
        m_stage.SetActive(false);
    }

    static Reward[] DrawRewards() => RewardManager.GetRewards(WeeklyChallengeManager.GetCurrentTierProperties().reward) ?? [];

    static void ShowFirst(RewardElement element, Reward[] rewards)
    {
        if (rewards is [var reward, ..])
            element.Init(reward, hideCaption: false, hideSymbols: false);
    }

    /// <param name="growth">So long it takes to become as large as it is there.</param>
    /// <param name="findPlace">Between start and end, at a time.</param>
    static IEnumerator Fly(RewardElement reward, Transform from, Transform to, float duration, float growth, Func<Vector3, Vector3, float, Vector3> findPlace)
    {
        reward.sceneObject.SetActive(true);
        var (start, end) = (from.position, to.position);
        for (var time = 0f; time < duration; time += Time.unscaledDelta)
        {
            reward.transform.position = findPlace(start, end, time);
            reward.transform.localScale = new(Easing.Apply(from.localScale.X, to.localScale.X, time, growth, Easing.Type.IN_OUT_CUBIC));
            yield return null;
        }
        (reward.transform.position, reward.transform.localScale) = (end, to.localScale);
    }

    static Vector3 FindPlaceIn(Vector3 start, Vector3 end, float time) => start with
    {
        X = Easing.Apply(start.X, end.X, time, MOVE_DURATION, Easing.Type.IN_CUBIC),
        Y = Easing.Apply(start.Y, end.Y, time, MOVE_DURATION, Easing.Type.IN_OUT_CUBIC),
    };

    static Vector3 FindPlaceOut(Vector3 start, Vector3 end, float time) => start with
    {
        X = Easing.Apply(start.X, end.X, time, MOVE_DURATION, Easing.Type.OUT_CUBIC),
        Y = time <= RISE_DURATION
            ? Easing.Apply(start.Y, end.Y + DROP, time, RISE_DURATION, Easing.Type.IN_OUT_CUBIC)
            : Easing.Apply(end.Y + DROP, end.Y, time - RISE_DURATION, DROP_DURATION, Easing.Type.IN_OUT_BACK),
    };
}
