using System.IO.Compression;
using System.Text;

namespace Tumblebox.Services;

/// <summary>How the game's own hosts write their answers: Base64 of gzip of JSON, whose "data" is what was asked for.</summary>
static class PackedJson
{
    public static byte[] Write(JsonNode data)
    {
        var json = JsonNode.NewObject();
        json["data"] = data;
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest))
            gzip.Write(Encoding.UTF8.GetBytes(json.ToString()));
        return Encoding.ASCII.GetBytes(Convert.ToBase64String(packed.ToArray()));
    }
}
