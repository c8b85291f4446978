namespace Tumblebox;

/// <summary>A step has all that it asked for: a key opens its present.</summary>
public sealed class RewardOverlayHolidayChallengeObjective : RewardReveal
{
    [Part("RewardElement")] RewardElement[] m_elements = null!;

    /// <summary>The prizes have been seen.</summary>
    bool m_readyToContinue;

    public void Animate(string reward_type, Action clickCallback, Dictionary<string, object?> addedParameters)
    {
        m_readyToContinue = false;
        SetCBAfterClaim(static () => Profile.holidayChallenge.didRecieveObjectiveRewards = true);
        Begin(reward_type, _ => clickCallback(), HolidayChallengeManager.GetRewardsForStep(HolidayChallengeManager.currentStep), "holidaytier", addedParameters, isGivenUp: false);
        RewardElement.Show(m_elements, m_currRewards, hideSymbols: true);
        SoundEffectManager.Play("prizeIn" + HolidayChallengeManager.theme);
    }

    public override void OnButtonClicked()
    {
        if (m_state == State.ANIMATING_IDLE || m_state == State.ANIMATING_IN && m_readyToClaim)
        {
            m_mainAnimator.Play("Open");
            SetState(State.ANIMATING_REWARDS);
            SoundEffectManager.Play("prizeOut" + HolidayChallengeManager.theme);
        }
        else if (m_state == State.ANIMATING_REWARDS && m_readyToContinue)
        {
            ClaimAndEnd(noAnimation: false);
        }
    }

    protected override void OnStateEntered()
    {
        m_mainAnimator.enabled = m_state != State.ANIMATING_OUT;
        m_outAnimationTime = 0.2f;
    }

    void OnAnimatorEvent()
    {
        m_readyToContinue = true;
        HapticsManager.Play(EHapticType.HEAVY_IMPACT);
    }
}
