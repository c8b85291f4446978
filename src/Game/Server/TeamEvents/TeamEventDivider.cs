namespace Tumblebox;

/// <summary>Stands between members who have brought something and those who haven't.</summary>
public sealed class TeamEventDivider : Component
{
    [Part] SceneObject m_bodyTextClaimKeys = null!;
    [Part] SceneObject m_bodyTextNotParticipate = null!;

    /// <param name="canParticipate">Those below it still can; the others came too late.</param>
    public void Show(bool canParticipate)
    {
        m_bodyTextClaimKeys.SetActive(canParticipate);
        m_bodyTextNotParticipate.SetActive(!canParticipate);
    }
}
