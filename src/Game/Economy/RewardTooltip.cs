namespace Tumblebox;

/// <summary>What somebody will win, in a bubble that goes by itself.</summary>
public sealed class RewardTooltip : Toast
{
    [Part("TooltipContainer")] RectTransform m_container = null!;
    Reward[]? m_rewards;

    public void Show(Reward[] rewards)
    {
        if (m_rewards != rewards)
            Fill(rewards);
        transform.SetAsLastSibling();
        Animate(0);
        Play();
    }

    public void Hide()
    {
        Stop();
        Animate(0);
    }

    void Fill(Reward[] rewards)
    {
        m_rewards = rewards;
        foreach (var child in m_container.children.ToArray())
            child.sceneObject.Destroy();
        foreach (var reward in rewards)
            RewardElement.Create(m_container, reward, hideCaption: true);
    }
}
