namespace Tumblebox;

/// <summary>What flies into home's button: the thing that the present step asks for.</summary>
public sealed class HolidayChallengeWinnings : Component
{
    [Part] Picture m_wonIcon = null!;
    [Part] SceneObject m_ring = null!;

    /// <param name="hasProgress">There is a step to fill.</param>
    public void Refresh(bool hasProgress)
    {
        EventIcons.Show(m_wonIcon, EventIcons.holidayItem);
        m_ring.SetActive(hasProgress);
    }
}
