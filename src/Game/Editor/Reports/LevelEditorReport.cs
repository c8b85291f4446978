using System.Text;

namespace Tumblebox;

/// <summary>What all reports about levels need.</summary>
static class LevelEditorReport
{
    /// <summary>All levels on this machine, each in every difficulty.</summary>
    public static IEnumerable<(int index, Level.Difficulty difficulty, LevelProperties level)> ReadLevels()
    {
        for (var index = 0; index < LevelManager.count; index++)
        {
            foreach (var difficulty in Enum.GetValues<Level.Difficulty>())
            {
                yield return (index, difficulty, LevelManager.GetProperties(index, difficulty, forceEmbedded: true)
                    ?? throw new IOException($"Level {index + 1} ({difficulty}) can't be read: there is no report without it."));
            }
        }
    }

    /// <summary>Writes it beside the player's own levels and shows it.</summary>
    public static string Write(string name, StringBuilder text)
    {
        var path = Folders.GetOwn($"{name}_{Clock.now:yyyyMMddHHmmss}.csv");
        SafeFile.Write(path, text.ToString());
        Utils.OpenFile(path);
        return path;
    }
}
