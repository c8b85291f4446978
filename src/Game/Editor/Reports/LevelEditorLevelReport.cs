/*
 * Builds a CSV with one row for each level in each difficulty, in the order ReadLevels hands them
 * out. Generate collects the rows, Describe turns one level into cells that must follow the order
 * of HEADER, and FindSpecial gathers the names for the last cell. Lists within a cell are
 * separated by spaces, since commas separate the cells.
 */
using System.Text;

namespace Tumblebox;

/// <summary>A table of all levels for a spreadsheet: times, goals, boards and what is special about them.</summary>
public static class LevelEditorLevelReport
{
    const string HEADER = "Level,Difficulty,Duration,Badge,Assist,Ease,Shape,Cannons,Total Goal Items,Total Waves,Total Board Items,Wave 1,Wave 2, Wave 3, Wave 4,Board Items,Special";
    /// <summary>
    /// HEADER has this many wave columns, so both must change together.
    /// </summary>
    const int WAVES = 4;

    /// <returns>Where it was written.</returns>
    public static string Generate()
    {
        var text = new StringBuilder().AppendLine(HEADER);
        foreach (var (index, difficulty, level) in LevelEditorReport.ReadLevels())
            text.Append(Describe(index, difficulty, level)).Append('\n');
        return LevelEditorReport.Write(LevelManager.stats.embeddedID, text);
    }

    static string Describe(int index, Level.Difficulty difficulty, LevelProperties level)
    {
        var (waves, board) = (level.goals!.waves, level.board!.items);
        // Comes to 17 cells whatever the level: with two waves the cells for waves 3 and 4 stay
        // empty, and a fifth wave counts in the totals but gets no cell of its own.
        IEnumerable<string> cells =
        [
            $"{index + 1}",
            $"{difficulty}".ToLowerInvariant(),
            $"{level.duration}",
            $"{level.badge}".ToLowerInvariant(),
            $"{level.assist}",
            $"{level.ease}",
            level.shape?.id ?? "",
            $"{level.cannons?.count ?? 0}",
            $"{waves.Sum(static wave => wave.items.Sum(static item => item.count))}",
            $"{waves.Length}",
            $"{board.Sum(static item => item.count)}",
            .. Enumerable.Range(0, WAVES).Select(i => i < waves.Length ? string.Join(' ', waves[i].items.Select(static item => item.id)) : ""),
            string.Join(' ', board.Select(static item => item.id)),
            string.Concat(FindSpecial(waves, board).Select(static name => name + " ")),
        ];
        return string.Join(',', cells);
    }

    /// <summary>
    /// Containers are taken from goals and board alike, modifiers and special ids from the board
    /// only. Each name appears once, and sorting makes the cell independent of the order of the
    /// items.
    /// </summary>
    static IEnumerable<string> FindSpecial(GoalWaveProperties[] waves, BoardItemProperties[] board)
    {
        var containers = waves.SelectMany(static wave => wave.items).Select(static item => item.container).Concat(board.Select(static item => item.container));
        return containers.Where(static container => container != Item.Container.NONE).Select(static container => JSONUtils.EnumToKey(container))
            .Concat(board.Where(static item => item.modifier != Item.Modifier.NONE).Select(static item => JSONUtils.EnumToKey(item.modifier)))
            .Concat(board.Where(static item => ItemManager.IsSpecialItem(item.id)).Select(static item => item.id))
            .Distinct().Order(StringComparer.Ordinal);
    }
}
