using System.Globalization;

namespace Tumblebox;

/// <summary>
/// After the last level earlier ones come again. A pattern of groups says how hard each is to be, and each group gives its levels
/// in turn, so that the game stays varied for years.
/// </summary>
public sealed partial class LevelManager
{
    const string FINAL_LOOP_GROUPS_PATH = "JSON/FinalLoopLevelsGroup.json";

    static readonly int[] DEFAULT_FINAL_LOOP_EASE_PATTERN =
    [
        0, 1, 1, 2, 0, 0, 0, 0, 0, 1,
        4, 0, 0, 1, 1, 0, 0, 0, 1, 9,
        0, 0, 0, 0, 1, 0, 1, 2, 4, 0,
        0, 0, 1, 0, 0, 1, 0, 0, 0, 2,
        4, 0, 0, 0, 1, 0, 0, 0, 1, 0,
        0, 0, 0, 2, 4, 0, 0, 1, 1, 0,
        0, 0, 1, 0, 0, 1, 9, 0, 0, 0,
        0, 1, 2, 0, 0, 1, 0, 0, 1, 4,
        0, 0, 0, 1, 1, 0, 0, 0, 0, 1,
        2, 0, 0, 0, 0, 1, 2, 0, 0, 0,
    ];

    readonly List<(int ease, int occurrence)> m_easeToLevelIndex = [];
    readonly Dictionary<int, int> m_easeItemsCounter = [];
    Dictionary<int, int[]> m_finalLoopGroups = [];
    int[] m_finalLoopEasePattern = DEFAULT_FINAL_LOOP_EASE_PATTERN;

    /// <summary>The level of the game's own that is played at an index.</summary>
    public static int NormalizeLevelIndex(int index) => instance == null || index < instance.m_count ? index : instance.FindInFinalLoop(index);

    /// <summary>Replaces the pattern by a JSON array of groups, if it is one.</summary>
    public static void LoadRemoteLoopingPattern(string data)
    {
        try
        {
            var json = JsonNode.Parse(data);
            if (!json.isArray || json.count == 0)
                return;
            instance.m_finalLoopEasePattern = [.. json.Select(ease => ease.asInt)];
            instance.LoadFinalLoopData();
        }
        catch (Exception error)
        {
            Log.Warning($"The pattern of levels that was sent can't be read: {error.Message}");
        }
    }

    void LoadFinalLoopData()
    {
        m_finalLoopGroups = JSONUtils.LoadResource(FINAL_LOOP_GROUPS_PATH).members
            .ToDictionary(group => int.Parse(group.Key, CultureInfo.InvariantCulture), group => group.Value.Select(number => number.asInt).ToArray());
        m_easeToLevelIndex.Clear();
        m_easeItemsCounter.Clear();
        foreach (var ease in m_finalLoopEasePattern)
        {
            var occurrence = m_easeItemsCounter.GetValueOrDefault(ease);
            m_easeToLevelIndex.Add((ease, occurrence));
            m_easeItemsCounter[ease] = occurrence + 1;
        }
    }

    int FindInFinalLoop(int index)
    {
        var (round, position) = Math.DivRem(index - m_count, m_easeToLevelIndex.Count);
        var (ease, occurrence) = m_easeToLevelIndex[position];
        var group = m_finalLoopGroups.GetValueOrDefault(ease) ?? [];
        var level = group.Length == 0 ? -1 : group[(occurrence + m_easeItemsCounter[ease] * round) % group.Length] - 1;
        // Patterns come from outside, and name groups that nobody knows. There is always a level to play.
        return level >= 0 && level < m_count ? level : index % m_count;
    }
}
