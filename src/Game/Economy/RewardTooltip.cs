namespace Tumblebox;

/// <summary>What somebody will win, in a bubble that goes by itself.</summary>
public sealed class RewardTooltip : Toast
{
    [Part("TooltipContainer")] RectTransform m_container = null!;
    Reward[]? m_rewards;

    public void Show(Reward[] rewards)
    {
        if (m_rewards != rewards)
            RewardElement.Fill(m_container, rewards);
        m_rewards = rewards;
        transform.SetAsLastSibling();
        Animate(0);
        Play();
    }
}
