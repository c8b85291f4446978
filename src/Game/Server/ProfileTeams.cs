namespace Tumblebox;

[NotRunning]
public sealed class ProfileTeams() : ProfileEntry("teams")
{
    /// <summary>Milliseconds since 1970; 0 when the player takes part in none.</summary>
    public long endTimeOfTeamChest => 0;
}
