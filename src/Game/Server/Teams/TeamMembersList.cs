namespace Tumblebox;

/// <summary>A team's members by rank, below each other. Stands beside the <see cref="RowList"/> that shows them.</summary>
public sealed class TeamMembersList : Component, IRowSource
{
    readonly List<TeamMemberEntry> m_members = [];
    int m_ownerId;

    [Part("this")] RowList m_rows = null!;

    public int count => m_members.Count;

    /// <summary>Members can be blocked or sent away here.</summary>
    public bool canDoActions { get; set; }

    /// <summary>The leader has sent somebody away.</summary>
    public event Action? OnKicked;

    public void Show(ReadTeamResponse team)
    {
        m_ownerId = team.owner_light_id;
        m_members.Clear();
        m_members.AddRange(team.members.Take(team.members_total));
        m_rows.source = this;
        m_rows.Reload();
    }

    public void Clear() => Show(new());

    int IRowSource.GetItemCount() => m_members.Count;

    void IRowSource.SetCell(SceneObject cell, int index)
    {
        var member = m_members[index];
        var isOwner = TeamsManager.userLightId != 0 && m_ownerId == TeamsManager.userLightId;
        cell.Get<TeamMemberListElement>()!.Init(member, index + 1, member.uid == m_ownerId, isOwner, canDoActions, rectTransform, OnMemberClicked, OnMemberKicked);
    }

    void OnMemberClicked(TeamMemberListElement row)
    {
        foreach (var other in GetAllInChildren<TeamMemberListElement>())
        {
            if (other != row)
                other.HideActionOptions();
        }
    }

    void OnMemberKicked(TeamMemberEntry member)
    {
        m_members.Remove(member);
        m_rows.Refresh();
        Events.Raise(OnKicked);
    }
}
