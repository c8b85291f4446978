namespace Tumblebox;

/// <summary>Somebody in a team.</summary>
public sealed class TeamMemberEntry
{
    public int uid;
    public string nick = "";

    /// <summary>Counted from 0.</summary>
    public int lvl;

    /// <summary>Lives that they have given.</summary>
    public int helps;
    public int avatar;
    public bool weekly_pass;
}
