using System.Security.Cryptography;
using System.Text;

namespace Tumblebox.Workshop;

/// <summary>
/// The workshop's mark on a level that it wrote. The level editor leaves it out, and after any other change it doesn't fit: such a level belongs
/// to whoever changed it.
/// </summary>
static class Seal
{
    const string MEMBER = "seal";

    public static string Of(LevelProperties level) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(level.Serialize().ToString())))[..8];

    public static string Put(LevelProperties level)
    {
        var json = level.Serialize();
        json[MEMBER] = Of(level);
        return json + "\n";
    }

    public static bool IsWhole(string text) => JsonNode.Parse(text) is var json && json[MEMBER].asString == Of(new(json));
}
