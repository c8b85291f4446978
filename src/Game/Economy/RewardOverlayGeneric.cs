namespace Tumblebox;

/// <summary>The reveal of a single reward that the caller brings, with a title if there is one.</summary>
public sealed class RewardOverlayGeneric : RewardReveal
{
    const float OUT_DURATION = 0.5f;

    [Part] Label m_titleText = null!;
    [Part("RewardContainer/RewardElement")] RewardElement m_rewardElement = null!;

    /// <param name="rewardName">For the report, and for the callback.</param>
    public void Animate(Reward reward, string rewardName, Action<string>? clickCallback, string? title = null, Dictionary<string, object?>? addedParameters = null)
    {
        m_titleText.text = title ?? "";
        m_outAnimationTime = OUT_DURATION;
        Begin(rewardName, clickCallback, [reward], rewardName, addedParameters, isGivenUp: true);
        m_rewardElement.Init(reward, hideCaption: true, hideSymbols: true);
    }

    protected override void OnStateEntered()
    {
        if (m_state == State.ANIMATING_OUT)
            m_mainAnimator.Play("RewardOverlayGenericOut01");
    }
}
