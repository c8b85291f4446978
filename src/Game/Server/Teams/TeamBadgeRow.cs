namespace Tumblebox;

/// <summary>Badges side by side, to choose one.</summary>
public sealed class TeamBadgeRow : Component
{
    public const int BADGES = 5;

    [Part("Badge")] TeamBadgeElement[] m_badges = null!;

    Action<int> m_chosen = null!;

    public void Show(int first, Action<int> chosen)
    {
        m_chosen = chosen;
        for (var i = 0; i < m_badges.Length; i++)
            m_badges[i].ChangeBadge(first + i);
    }

    protected override void Wake()
    {
        foreach (var badge in m_badges)
            badge.Get<Button>()!.AddListener(() => m_chosen(badge.BadgeId));
    }
}
