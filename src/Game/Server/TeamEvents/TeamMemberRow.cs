namespace Tumblebox;

/// <summary>A member of the player's team, and what they have brought to its event.</summary>
public abstract class TeamMemberRow : RankedRow
{
    [Part] Label m_amountText = null!;

    /// <param name="rank">Counted from 1.</param>
    public virtual void Init(TeamChestStatusMemberEntry member, int rank)
    {
        Show(rank, member.nick, member.is_my_user);
        m_amountText.text = $"{member.stars}";
    }
}
