namespace Tumblebox;

/// <summary>A team as the server tells it.</summary>
public sealed class ReadTeamResponse
{
    public int badge { get; set; }
}
