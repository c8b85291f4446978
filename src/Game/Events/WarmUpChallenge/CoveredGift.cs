namespace Tumblebox;

/// <summary>A gift below something that goes bit by bit: ice gets clearer, a tent's door is rolled up. What it was in stays when it has been taken.</summary>
public sealed class CoveredGift : Component
{
    [Part] Picture m_cover = null!;
    [Part] SceneObject m_covered = null!;
    [Part] SceneObject m_taken = null!;
    [Part("Tooltip")] RewardTooltip m_tooltip = null!;

    public RewardTooltip tooltip => m_tooltip;

    /// <param name="freed">From 0 to 1.</param>
    public void Show(float freed, bool isTaken)
    {
        m_covered.SetActive(!isTaken);
        m_taken.SetActive(isTaken);
        Get<Button>()!.interactable = !isTaken;
        if (m_cover.kind == Picture.Kind.SIMPLE)
            m_cover.color = m_cover.color with { a = (byte)(255 * (1 - freed)) };
        else
            m_cover.fillAmount = 1 - freed;
    }
}
