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

    static Dictionary<int, int[]>? m_finalLoopGroups;
    static int[]? m_finalLoopEasePattern;

    static List<(int ease, int occurrence)> easeToLevelIndex => field ??= [];
    static Dictionary<int, int> easeItemsCounter => field ??= [];

    /// <summary>The level of the game's own that is played at an index.</summary>
    public static int NormalizeLevelIndex(int index) => count == 0 || index < count ? index : FindInFinalLoop(index);

    /// <summary>Replaces the pattern by a JSON array of groups, if it is one.</summary>
    public static void LoadRemoteLoopingPattern(string data)
    {
        try
        {
            var json = JsonNode.Parse(data);
            if (!json.isArray || json.count == 0)
                return;
            m_finalLoopEasePattern = [.. json.Select(ease => ease.asInt)];
            LoadFinalLoopData();
        }
        catch (Exception error)
        {
            Log.Warning($"The pattern of levels that was sent can't be read: {error.Message}");
        }
    }

    static void LoadFinalLoopData()
    {
        m_finalLoopGroups = JSONUtils.LoadResource(FINAL_LOOP_GROUPS_PATH).members
            .ToDictionary(group => int.Parse(group.Key), group => group.Value.Select(number => number.asInt).ToArray());
        easeToLevelIndex.Clear();
        easeItemsCounter.Clear();
        foreach (var ease in m_finalLoopEasePattern ?? DEFAULT_FINAL_LOOP_EASE_PATTERN)
        {
            var occurrence = easeItemsCounter.GetValueOrDefault(ease);
            easeToLevelIndex.Add((ease, occurrence));
            easeItemsCounter[ease] = occurrence + 1;
        }
    }

    static int FindInFinalLoop(int index)
    {
        var (round, position) = Math.DivRem(index - count, easeToLevelIndex.Count);
        var (ease, occurrence) = easeToLevelIndex[position];
        var group = m_finalLoopGroups!.GetValueOrDefault(ease) ?? [];
        var level = group.Length == 0 ? -1 : group[(occurrence + easeItemsCounter[ease] * round) % group.Length] - 1;
        // Patterns come from outside, and name groups that nobody knows. There is always a level to play.
        return level >= 0 && level < count ? level : index % count;
    }
}
