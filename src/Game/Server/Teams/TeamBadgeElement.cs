namespace Tumblebox;

/// <summary>A team's badge.</summary>
public sealed class TeamBadgeElement : Component
{
    public const int MAX_BADGES = 110;

    const string PATH = "Teams/TeamsBadges/BadgeIcon";

    [Part("BadgeIcon")] Picture m_currBadge = null!;

    /// <summary>1 to <see cref="MAX_BADGES"/>; 0 for none, which looks like the first.</summary>
    public int BadgeId { get; private set; }

    /// <summary>Nothing is seen for a number that has no badge.</summary>
    public void ChangeBadge(int badge)
    {
        m_currBadge.enabled = badge <= MAX_BADGES;
        if (!m_currBadge.enabled)
            return;
        BadgeId = badge;
        m_currBadge.sprite = ResourcesManager.Load<Sprite>($"{PATH}{Math.Max(badge, 1)}");
    }
}
