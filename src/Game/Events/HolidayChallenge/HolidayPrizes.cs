namespace Tumblebox;

/// <summary>What a level of the holiday gives, side by side; many of them get smaller.</summary>
public sealed class HolidayPrizes : Component
{
    [Part("RewardElement")] RewardElement[] m_elements = null!;

    /// <summary>The room that they have.</summary>
    public float width { get; set; }

    public void Show(Reward[] rewards)
    {
        RewardElement.Show(m_elements, rewards, hideSymbols: true);
        transform.localScale = new(Math.Min(1, width / Math.Max(1, rectTransform.size.X)));
    }
}
