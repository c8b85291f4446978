namespace Tumblebox;

/// <summary>How somebody's ask for lives stands.</summary>
public sealed class TeamChatMessageContentResponse
{
    /// <summary>By which one answers it.</summary>
    public int req_id;
    public int desired;
    public int received;

    /// <summary>The player may give a life.</summary>
    public bool can_response;
}
