namespace Tumblebox;

/// <summary>A gift in a block of ice that gets clearer as it thaws. When it has been taken, a puddle stays.</summary>
public sealed class FrozenGift : Component
{
    [Part] Picture m_ice = null!;
    [Part] SceneObject m_frozen = null!;
    [Part] SceneObject m_taken = null!;
    [Part("Tooltip")] RewardTooltip m_tooltip = null!;

    public RewardTooltip tooltip => m_tooltip;

    /// <param name="thawed">From 0 to 1.</param>
    public void Show(float thawed, bool isTaken)
    {
        m_frozen.SetActive(!isTaken);
        m_taken.SetActive(isTaken);
        Get<Button>()!.interactable = !isTaken;
        m_ice.color = m_ice.color with { a = (byte)(255 * (1 - thawed)) };
    }
}
