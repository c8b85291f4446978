/*
 * Holds one entry of the achievements table and judges it against the player's profile. The entry
 * itself never changes; the count and the completed ids lie in the profile, shared by the
 * achievements of one type. RefreshValue compares count with target and passes on to
 * MarkAsComplete, which reports, records and saves.
 */
using System.Collections.Frozen;

namespace Tumblebox;

/// <summary>So many levels won, or so many stars.</summary>
public sealed class Achievement
{
    public enum Type { NONE, LEVELS, STARS }

    static readonly FrozenDictionary<string, Type> STR_TO_TYPE = new Dictionary<string, Type> { ["levels"] = Type.LEVELS, ["stars"] = Type.STARS }.ToFrozenDictionary();

    public Achievement(JsonNode entry)
    {
        id = entry["id"].asString;
        nativeID = entry["appleID"].asString;
        target = entry["target"].asInt;
        typeStr = entry["type"].asString;
        // Throws for a type that isn't in the table above, so ask IsKnown first.
        type = STR_TO_TYPE[typeStr];
    }

    public string id { get; }

    /// <summary>Its name in the phone's own list of achievements.</summary>
    public string nativeID { get; }
    public int target { get; }
    public Type type { get; }
    public string typeStr { get; }

    public int count => profileEntry.count;
    public bool completed => profileEntry.completedIDs.Contains(id);
    public bool canMarkAsComplete => !completed && count >= target;

    /// <summary>
    /// Never null here, because the constructor only lets LEVELS or STARS through.
    /// </summary>
    ProfileAchievements.AchievementTypeEntry profileEntry => GetAchievementEntry(type)!;

    public static ProfileAchievements.AchievementTypeEntry? GetAchievementEntry(Type type) => type switch
    {
        Type.LEVELS => Profile.achievements.levels,
        Type.STARS => Profile.achievements.stars,
        _ => null,
    };

    public static bool IsKnown(JsonNode entry) => STR_TO_TYPE.ContainsKey(entry["type"].asString);

    public void RefreshValue()
    {
        if (canMarkAsComplete)
            MarkAsComplete();
    }

    public void MarkAsComplete()
    {
        // Keeps a second call from reporting the event again.
        if (completed)
            return;
        AnalyticsManager.ReportEvent("achievements", "achievementId", id, "achievementType", typeStr, "socialConnected", false);
        profileEntry.completedIDs.Add(id);
        Profile.Save();
    }
}
