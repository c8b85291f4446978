using System.Globalization;

namespace Tumblebox.Services;

/// <summary>Tells the time.</summary>
public static class TimeService
{
    public const string URL = "https://time.tumblebox.example/";

    internal static HttpReply Answer(HttpRequest request)
    {
        var data = JsonNode.NewObject();
        data["servertime"] = Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss.ffffff", CultureInfo.InvariantCulture);
        return HttpReply.Ok(PackedJson.Write(data));
    }
}
