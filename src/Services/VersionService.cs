namespace Tumblebox.Services;

/// <summary>Says which versions of the game are too old, from "JSON/Services/Versions.json".</summary>
public static class VersionService
{
    public const string URL = "https://content.tumblebox.example/tindle/live/versions.json";

    const string PATH = "JSON/Services/Versions.json";

    internal static HttpReply Answer(HttpRequest request) => Folders.Find(PATH) is { } file ? HttpReply.Ok(File.ReadAllText(file)) : HttpReply.Failed(404);
}
