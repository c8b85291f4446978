namespace Tumblebox;

/// <summary>The catalogue of levels. Until it is built, it only reads the game's own files.</summary>
[NotRunning]
public sealed class LevelManager : ManagerBase
{
    const string PATH = "JSON/Levels.json";

    static JsonNode? m_levels;

    public static string? levelSet => m_levels?["id"].asString;
    public static int count => m_levels?["count"].asInt ?? 0;

    public override void Init()
    {
        m_levels = JSONUtils.LoadResource(PATH);
        m_initialized = true;
    }

    /// <summary>After the last level earlier ones come again.</summary>
    public static int NormalizeLevelIndex(int index) => index < count || count == 0 ? index : index % count;

    /// <summary>Null when there is no such level.</summary>
    public static LevelProperties? GetProperties(int index, Level.Difficulty difficulty, bool forceEmbedded)
    {
        if (m_levels == null || index < 0 || count == 0)
            return null;
        var format = m_levels["pathFormat"][JSONUtils.EnumToKey(difficulty)].asString;
        try
        {
            return new(format.Replace("{0}", $"{NormalizeLevelIndex(index) + 1}", StringComparison.Ordinal));
        }
        catch (Exception error)
        {
            Log.Warning($"Level {index + 1} can't be read: {error.Message}");
            return null;
        }
    }
}
