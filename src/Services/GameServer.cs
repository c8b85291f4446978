namespace Tumblebox.Services;

/// <summary>Keeps teams, leaderboards and the sums of all players. It is closed for now.</summary>
public static class GameServer
{
    public const string URL = "https://server.tumblebox.example/";

    internal static HttpReply Answer(HttpRequest request) => HttpReply.Failed(503);
}
