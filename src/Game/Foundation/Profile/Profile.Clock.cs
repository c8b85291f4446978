using System.Security.Cryptography;
using System.Text.Json;

namespace Tumblebox;

// A clock that was wrong for a while.
public static partial class Profile
{
    const string BEFORE_LEAP = ".before-leap";

    /// <summary>Time zones, and another system on the same machine, move a clock by less.</summary>
    static readonly TimeSpan LEAP = TimeSpan.FromDays(1);

    /// <summary>What was given or done in a session has its date or its end this near.</summary>
    static readonly TimeSpan REACH = TimeSpan.FromDays(100);

    /// <summary>
    /// Who comes a day later was away, or a clock is wrong: which of them is only seen afterwards. So each such start keeps the file as it was. When the
    /// last session turns out to have been at no time that can be, what goes by the calendar is taken up where it was before, and dates of the player's
    /// own belongings are put right.
    /// </summary>
    static void LoadAtRightTime(string path, bool encrypted)
    {
        var text = ReadText(path);
        var json = Parse(text, encrypted);
        var (now, last) = (Clock.utcNow, GetTime(json));
        if (last == default || (now - last).Duration() < LEAP)
        {
            Deserialize(json);
            return;
        }
        var before = ReadBeforeLeap(path, encrypted);
        if (GetTime(before) > now + LEAP)
            before = JsonNode.absent;
        var wasWrong = last > now + LEAP || last + LEAP < GetTime(before);
        if (wasWrong)
        {
            Log.Warning($"The clock was wrong: the game was last played at {last:O}.");
            PutRight(json, before, last, now);
        }
        Deserialize(json);
        // In this order nothing is lost when the game is killed in between.
        if (!wasWrong || Write(encrypted))
            KeepBeforeLeap(path, text);
    }

    static void PutRight(JsonNode json, JsonNode before, DateTime wrong, DateTime now)
    {
        foreach (var section in sections.Values)
            json[section.key] = section is ProfileTimedEntry timed ? timed.GoBack(before[section.key], json[section.key]) : Move(json[section.key]);

        JsonNode Move(JsonNode node)
        {
            if (node.isArray)
                return JsonNode.NewArray(node.Select(Move));
            foreach (var (name, member) in node.members.ToArray())
                node[name] = Move(member);
            // An hour that was given then is an hour now.
            var date = node.isString ? JSONUtils.DecodeDate(node) : default;
            var distance = (date - wrong).Duration();
            return distance < REACH && distance * 2 < (now - wrong).Duration() ? JSONUtils.EncodeDate(date + (now - wrong)) : node;
        }
    }

    static JsonNode ReadBeforeLeap(string path, bool encrypted)
    {
        try
        {
            return File.Exists(path + BEFORE_LEAP) ? Parse(ReadText(path + BEFORE_LEAP), encrypted) : JsonNode.absent;
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException)
        {
            Log.Warning($"What was kept of the profile could not be read: {error.Message}");
            return JsonNode.absent;
        }
    }

    static void KeepBeforeLeap(string path, string text)
    {
        try
        {
            SafeFile.Write(path + BEFORE_LEAP, text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The profile could not be kept as it was: {error.Message}");
        }
    }

    /// <summary>When it was saved.</summary>
    static DateTime GetTime(JsonNode json) => JSONUtils.DecodeDate(json["meta"]["modifiedTimestamp"]);
}
