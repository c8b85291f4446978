/*
 * Makes damaged copies of files, texts and JSON for the overnight tests, with the choices drawn
 * from the caller's Random. Do takes raw bytes: what parses as JSON mostly goes on to DoValues,
 * which walks down to one container and removes a value there or has Spoil replace it.
 * ChangeProfile decrypts the profile, hands its JSON to a callback and encrypts the outcome, and
 * DoProfile uses it to reach the values inside. DoValues changes the tree it is given, so callers
 * who need the good one must keep it elsewhere.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Tumblebox.Overnight;

/// <summary>What disks, other programs and people do to files, and what a service says on a bad day.</summary>
static class Damage
{
    static readonly JsonNode[] NUMBERS = [0, -1, 1, 2, 7, 100, 1_000_000, int.MaxValue, int.MinValue, long.MaxValue, long.MinValue, 0.5, -0.001, 1e-30, 1e30, double.MaxValue];

    /// <summary>
    /// Fourteen digits stand for year, month, day, hour, minute and second: 20301332256199 has
    /// month 13, day 32, hour 25, minute 61 and second 99. DoText takes its insertions from here
    /// too, through asString.
    /// </summary>
    static readonly JsonNode[] OTHERS =
    [
        JsonNode.none, true, false, "", " ", "0", "-1", "NaN", "null", "99991231235959", "00010101000000", "20301332256199", "9999-12-31T23:59:59.9999999Z", "0001-01-01T00:00:00",
        "1e400", "../../etc", "a,b,c", "1,2", "\0", "<size=9999>", "{0}{1}{9}", new string('W', 5000), JsonNode.NewArray(), JsonNode.NewObject(),
    ];

    /// <summary>A file that was torn, emptied or spoilt; more often one that reads well and says something impossible.</summary>
    public static byte[] Do(byte[] content, Random random)
    {
        // One draw in twenty skips this, and what doesn't parse falls through as well, to the
        // damage of bytes below.
        if (random.Next(20) != 0 && TryToParse(content) is { } json)
            return Encoding.UTF8.GetBytes(DoValues(json, random).ToString());
        // The end counts as a place too, and empty content gives 0 instead of an index outside it.
        var at = random.Next(content.Length + 1);
        switch (random.Next(5))
        {
            case 0:
                return [];
            case 1:
                return content[..at];
            case 2:
                return new byte[content.Length];
            case 3:
                // The beginning comes twice: "abcdef" with at = 3 becomes "abcabcdef".
                return [.. content[..at], .. content];
            default:
                var spoilt = content.ToArray();
                // Overwrites 1 to 63 bytes, fewer near the end; with at = content.Length nothing
                // changes.
                random.NextBytes(spoilt.AsSpan(at, Math.Min(spoilt.Length - at, random.Next(1, 64))));
                return spoilt;
        }
    }

    /// <summary>A text that was cut, doubled or mixed with another.</summary>
    public static string DoText(string text, Random random)
    {
        // With "abcd", at = 2 and "0" the four outcomes are "abcd", "ab", "ab0" and "ab0cd".
        var (at, with) = (random.Next(text.Length + 1), OTHERS[random.Next(OTHERS.Length)].asString);
        return random.Next(4) switch
        {
            0 => text,
            1 => text[..at],
            2 => text[..at] + with,
            _ => text.Insert(at, with),
        };
    }

    /// <summary>The same for the profile, which nobody reads who doesn't know its key.</summary>
    public static byte[] DoProfile(byte[] content, Random random)
    {
        // One time in forty the encrypted text itself is hit, like another file.
        if (random.Next(40) == 0)
            return Do(content, random);
        try
        {
            return ChangeProfile(content, profile => DoValues(profile, random));
        }
        catch (Exception error) when (error is CryptographicException or FormatException or JsonException)
        {
            // What no longer decodes, decrypts or parses, perhaps from an earlier hit, stays as it
            // is.
            return content;
        }
    }

    /// <summary>
    /// The file is Base64 text around AES-encrypted JSON. Only what change returns is written back,
    /// and errors in decoding go to the caller.
    /// </summary>
    public static byte[] ChangeProfile(byte[] content, Func<JsonNode, JsonNode> change)
    {
        using var aes = Aes.Create();
        aes.Key = Convert.FromHexString(ServiceSettings.profileKey);
        var profile = JsonNode.Parse(aes.DecryptEcb(Convert.FromBase64String(Encoding.UTF8.GetString(content)), PaddingMode.PKCS7));
        return Encoding.UTF8.GetBytes(Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(change(profile).ToString()), PaddingMode.PKCS7)));
    }

    /// <summary>One value that is something else, or gone.</summary>
    public static JsonNode DoValues(JsonNode root, Random random)
    {
        var parent = root;
        // Goes down while the drawn child has children of its own, and stops early one time in
        // six. A leaf ends the walk with its container as parent.
        while (Pick(parent, random) is { count: > 0 } child && random.Next(6) != 0)
            parent = child;
        // Only an empty or plain root gets here. Its replacement is a new node, so callers must
        // use the returned one.
        if (parent.count == 0)
            return Spoil(root, random);
        var at = random.Next(parent.count);
        // Elements of a list are replaced, not removed; a member of an object goes missing one
        // time in six.
        if (parent.isArray)
            parent[at] = Spoil(parent[at], random);
        else if (random.Next(6) == 0)
            parent.Remove(parent.members[at].Key);
        else
            parent[parent.members[at].Key] = Spoil(parent.members[at].Value, random);
        return root;
    }

    /// <summary>Mostly of the same kind: what is of another one is seen through more easily.</summary>
    public static JsonNode Spoil(JsonNode value, Random random)
    {
        // A quarter of the numbers skip this and may change their kind below. A factor from -3 to
        // 99 turns 5 into anything from -15 to 495.
        if (value.isNumber && random.Next(4) != 0)
            return random.Next(3) == 0 ? value.asDouble * random.Next(-3, 100) : NUMBERS[random.Next(NUMBERS.Length)];
        if (value.isBoolean && random.Next(4) != 0)
            return !value.asBool;
        // A date of another day.
        if (value.isString && value.asString.Length == 14 && long.TryParse(value.asString, out _) && random.Next(2) == 0)
            return $"{random.Next(1, 9999):0000}{random.Next(1, 13):00}{random.Next(1, 29):00}{random.Next(24):00}0000";
        return random.Next(5) == 0 ? NUMBERS[random.Next(NUMBERS.Length)] : OTHERS[random.Next(OTHERS.Length)];
    }

    /// <summary>
    /// Null for a node without children ends the walk in DoValues.
    /// </summary>
    static JsonNode? Pick(JsonNode parent, Random random) =>
        parent.count == 0 ? null : parent.isArray ? parent[random.Next(parent.count)] : parent.members[random.Next(parent.count)].Value;

    static JsonNode? TryToParse(byte[] content)
    {
        try
        {
            return JsonNode.Parse(content);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
