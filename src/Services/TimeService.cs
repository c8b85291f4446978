using System.Globalization;
using System.IO.Compression;
using System.Text;

namespace Tumblebox.Services;

/// <summary>Tells the time: Base64 of gzip of JSON.</summary>
public static class TimeService
{
    public const string URL = "https://time.tumblebox.example/";

    internal static HttpReply Answer(HttpRequest request)
    {
        var json = JsonNode.NewObject();
        json["data"] = JsonNode.NewObject();
        json["data"]["servertime"] = Clock.utcNow.ToString("yyyy-MM-dd HH:mm:ss.ffffff", CultureInfo.InvariantCulture);
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(Encoding.UTF8.GetBytes(json.ToString()));
        return HttpReply.Ok(Convert.ToBase64String(packed.ToArray()));
    }
}
