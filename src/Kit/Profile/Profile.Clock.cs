using System.Security.Cryptography;
using System.Text.Json;

namespace Tumblebox;

// A clock that was wrong for a while.
public static partial class Profile
{
    /// <summary>A mark in the section of the lives: see <see cref="PutIntoUtc"/>.</summary>
    public const string IN_UTC = "isInUtc";

    const string BEFORE_LEAP = ".before-leap";

    /// <summary>So often the player may come back on another day before somebody notices that the clock is wrong.</summary>
    const int MOST_LEAPS = 10;

    /// <summary>Time zones, and another system on the same machine, move a clock by less.</summary>
    static readonly TimeSpan LEAP = TimeSpan.FromDays(1);

    /// <summary>What was given or done in a session has its date or its end this near.</summary>
    static readonly TimeSpan REACH = TimeSpan.FromDays(100);

    /// <summary>
    /// Hours of free lives, boosts and double toys once had their end by the player's own clock. Whoever comes from there has as many left. The document
    /// says then that it's done.
    /// </summary>
    static void PutIntoUtc(JsonNode json)
    {
        var (lives, player) = (json["lives"], json["player"]);
        if (!lives.isObject || lives[IN_UTC].asBool)
            return;
        (JsonNode owner, string name)[] ends =
        [
            (lives, "unlimitedEndTime"), (player["chargedFan"], "unlimitedEndTime"), (player["extraTime"], "unlimitedEndTime"),
            (player["superLightning"], "unlimitedEndTime"), (json["weeklyChallenge"], "doubleItemsEndDate"),
        ];
        foreach (var (owner, name) in ends)
        {
            var end = JSONUtils.DecodeDate(owner[name]);
            if (end != default)
                owner[name] = JSONUtils.EncodeDate(end - Clock.zone.GetUtcOffset(end));
        }
        lives[IN_UTC] = true;
    }

    /// <param name="file">The profile's own, or one that stands in for it: a power cut can spoil that and the clock together.</param>
    static void LoadAtRightTime(string file, bool encrypted)
    {
        var json = Parse(ReadText(file), encrypted);
        Deserialize(json);
        FollowClock(json, GetPath(encrypted), encrypted);
    }

    /// <summary>The same as at a start, for a game that was open when the clock leapt.</summary>
    public static void FollowClock()
    {
        if (isLent)
            return;
        try
        {
            FollowClock(Serialize(Get<ProfileMeta>().modifiedTimestamp), GetPath(encrypted: true), encrypted: true);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"Whether the clock was wrong can't be told now: {error.Message}");
        }
    }

    /// <summary>
    /// Who comes a day later was away, or a clock is wrong: which of them is only seen afterwards. So the profile is kept each time as it was. When the
    /// clock later comes back to where it had leapt from, all since then was at no time that can be: what goes by the calendar is taken up where it was
    /// before, and dates of the player's own belongings are put right.
    /// </summary>
    /// <param name="json">As the game was left.</param>
    static void FollowClock(JsonNode json, string path, bool encrypted)
    {
        var (now, last) = (Clock.utcNow, GetTime(json));
        if (last == default || (now - last).Duration() < LEAP)
            return;
        var leaps = ReadLeaps(path, encrypted);
        var wrong = leaps.FindLastIndex(leap => leap.IsTakenBack(last, now));
        var before = wrong < 0 ? JsonNode.absent : leaps[wrong].profile;
        var left = JsonNode.Parse((wrong < 0 ? json : before).ToString());
        if (wrong >= 0)
            leaps.RemoveRange(wrong, leaps.Count - wrong);
        // Whoever puts the clock right may need more than one try.
        if ((now - GetTime(left)).Duration() >= LEAP)
            leaps.Add(new(left, now));
        var wasWrong = wrong >= 0 || last > now + LEAP;
        if (wasWrong)
        {
            Log.Warning($"The clock was wrong: the game was last played at {last:O}.");
            PutRight(json, before, last, now);
            Deserialize(json);
        }
        // In this order nothing is lost when the game is killed in between.
        if (!wasWrong || Write(encrypted))
            KeepLeaps(path, leaps.TakeLast(MOST_LEAPS), encrypted);
    }

    static void PutRight(JsonNode json, JsonNode before, DateTime wrong, DateTime now)
    {
        foreach (var section in sections.Values)
        {
            var left = Move(json[section.key], before[section.key]);
            json[section.key] = section is ProfileTimedEntry timed ? timed.GoBack(before[section.key], left) : left;
        }

        JsonNode Move(JsonNode node, JsonNode known)
        {
            if (node.isArray)
                return JsonNode.NewArray(node.Select((element, index) => Move(element, known[index])));
            foreach (var (name, member) in node.members.ToArray())
                node[name] = Move(member, known[name]);
            // An hour that was given then is an hour now. What hasn't changed since the clock was right needs nothing.
            var date = node.isString && node.asString != known.asString ? JSONUtils.DecodeDate(node) : default;
            var distance = (date - wrong).Duration();
            return distance < REACH && distance * 2 < (now - wrong).Duration() ? JSONUtils.EncodeDate(date + (now - wrong)) : node;
        }
    }

    static List<Leap> ReadLeaps(string path, bool encrypted)
    {
        try
        {
            return File.Exists(path + BEFORE_LEAP)
                ? [.. Parse(ReadText(path + BEFORE_LEAP), encrypted)["leaps"].Select(static leap => new Leap(leap["profile"], JSONUtils.DecodeDate(leap["to"])))]
                : [];
        }
        catch (Exception error) when (error is FormatException or CryptographicException or JsonException)
        {
            Log.Warning($"What was kept of the profile could not be read: {error.Message}");
            return [];
        }
    }

    static void KeepLeaps(string path, IEnumerable<Leap> leaps, bool encrypted)
    {
        var json = JsonNode.NewObject();
        json["leaps"] = JsonNode.NewArray(leaps.Select(static leap =>
        {
            var node = JsonNode.NewObject();
            node["to"] = JSONUtils.EncodeDate(leap.to);
            node["profile"] = leap.profile;
            return node;
        }));
        try
        {
            SafeFile.Write(path + BEFORE_LEAP, encrypted ? Encrypt(json.ToString()) : json.ToString());
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"The profile could not be kept as it was: {error.Message}");
        }
    }

    /// <summary>When it was saved.</summary>
    static DateTime GetTime(JsonNode json) => JSONUtils.DecodeDate(json["meta"]["modifiedTimestamp"]);

    /// <param name="profile">As it was when the game was left.</param>
    /// <param name="to">When it was started again.</param>
    sealed record Leap(JsonNode profile, DateTime to)
    {
        readonly DateTime m_from = GetTime(profile);

        /// <summary>The clock was ahead and is where it was before, or was behind and is again beyond.</summary>
        public bool IsTakenBack(DateTime last, DateTime now) =>
            m_from <= now + LEAP && (last > now ? to > now : to < m_from && last < m_from);
    }
}
