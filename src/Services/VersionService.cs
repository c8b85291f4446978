namespace Tumblebox.Services;

/// <summary>Says which versions of the game are too old. None is.</summary>
public static class VersionService
{
    public const string URL = "https://content.tumblebox.example/tindle/live/versions.json";

    internal static HttpReply Answer(HttpRequest request) => HttpReply.Ok("""{"versions":{}}""");
}
