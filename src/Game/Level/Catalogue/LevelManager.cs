namespace Tumblebox;

/// <summary>
/// Where levels come from. What the remote configuration sends goes first, then the downloaded bundle, then the game's own files;
/// whatever comes from outside has to pass <see cref="LevelValidator"/>.
/// </summary>
public sealed partial class LevelManager : ManagerBase
{
    const string PATH = "JSON/Levels.json";
    const string BUNDLE_FILE = "RemoteLevels.zip";

    /// <summary>A level that is over before anybody could win it costs a life each time. Makers of levels can go as low as this.</summary>
    const float LEAST_SECONDS = LevelEditor.DURATION_MIN_VALUE;
    const float MOST_SECONDS = 3600;
    const float LEAST_SHARE = SegmentationOverrideEditor.SLIDER_MIN_VALUE / 100f;

    const string BLANK = """{"duration": 120, "goals": [[]], "board": []}""";

    static string BUNDLE_PASSWORD => ServiceSettings.bundlePassword;

    static string? m_id;
    static bool m_hasRemoteBundle;

    /// <summary>Without those that somebody has added on this machine.</summary>
    static int m_ownCount;

    /// <summary>From here on what was sent from outside can be handed in.</summary>
    public static event Action? OnLoaded;

    public static LevelManager instance => Current<LevelManager>();

    /// <summary>Levels of the game's own, in each difficulty.</summary>
    public static int count { get; private set; }

    /// <summary>What the set of levels in use is called; null before it is known.</summary>
    public static string? levelSet => m_hasRemoteBundle && bundleID.Length > 0 ? bundleID : m_id;

    public static Stats stats => new(2 * count, m_id ?? "", m_hasRemoteBundle ? ZipUtils.GetFileCount(GetBundleFilePath()) : 0,
        m_hasRemoteBundle ? bundleID : "", remoteLevels.Count);

    static Dictionary<Level.Difficulty, string> pathFormat => field ??= [];
    static Dictionary<int, LevelProperties> remoteLevels => field ??= [];
    static Dictionary<int, LevelMetaProperties> metaPropLevels => field ??= [];
    static string bundleID => Path.GetFileNameWithoutExtension(Profile.remoteLevels.url);

    public override void Init()
    {
        try
        {
            var json = JSONUtils.LoadResource(PATH);
            if (!json.isObject)
                throw new FormatException("there is no catalogue of levels.");
            m_id = json["id"].asString;
            count = m_ownCount = json["count"].asInt;
            foreach (var (name, format) in json["pathFormat"].members)
                pathFormat[Enum.Parse<Level.Difficulty>(name, ignoreCase: true)] = format.asString;
            CountAdded();
            LoadFinalLoopData();
            m_initialized = true;
        }
        catch (Exception error)
        {
            Log.Error($"{PATH}: {error.Message}");
            return;
        }
        Events.Raise(OnLoaded);
    }

    /// <summary>Null when there is no such level. The record may be shared: clone it before changing it.</summary>
    /// <param name="index">From 0, also past the last level.</param>
    /// <param name="forceEmbedded">Only the game's own.</param>
    public static LevelProperties? GetProperties(int index, Level.Difficulty difficulty, bool forceEmbedded)
    {
        if (instance == null || !instance.initialized || index < 0 || count <= 0)
            return null;
        index = NormalizeLevelIndex(index);
        return (forceEmbedded ? null : GetRemote(index, difficulty)) ?? GetEmbedded(index, difficulty, mustBePlayable: !forceEmbedded);
    }

    /// <summary>The game's own file of a level, with its extension; empty for a difficulty that has none.</summary>
    public static string GetPath(int index, Level.Difficulty difficulty) =>
        pathFormat.TryGetValue(difficulty, out var format) ? format.Replace("{0}", (index + 1).ToString()) : "";

    /// <summary>Remembered from the first time on, so that screens can ask for it whenever they are drawn.</summary>
    public static LevelMetaProperties? GetMetaProperties(int index, bool forceEmbedded)
    {
        index = NormalizeLevelIndex(index);
        if (!metaPropLevels.TryGetValue(index, out var meta) && GetProperties(index, Level.Difficulty.NORMAL, forceEmbedded) is { } level)
            metaPropLevels[index] = meta = new(level.badge);
        return meta;
    }

    public static string GetBundleFilePath() => Folders.persistent + "/" + BUNDLE_FILE;

    /// <summary>Levels by their number, each for both difficulties. They add to those that were sent before.</summary>
    public static void LoadRemote(string data)
    {
        try
        {
            foreach (var (number, level) in JsonNode.Parse(data).members)
                remoteLevels[int.Parse(number) - 1] = new(level);
        }
        catch (Exception error)
        {
            Log.Warning($"The levels that were sent can't all be read: {error.Message}");
        }
    }

    /// <summary>Fetches the bundle at that address, unless it is already here. An empty one does away with it.</summary>
    public static void LoadRemoteBundle(string remoteBundleUrl)
    {
        var path = GetBundleFilePath();
        if (Profile.remoteLevels.url == remoteBundleUrl && File.Exists(path))
        {
            m_hasRemoteBundle = true;
            return;
        }
        Folders.Forget(BUNDLE_FILE);
        if (remoteBundleUrl.Length > 0)
            instance.StartRoutine(ZipUtils.DownloadAndSaveFile(remoteBundleUrl, path, success => OnBundleDownloaded(success, remoteBundleUrl)));
    }

    public static void Save() { }

    /// <summary>Appends an empty level, in the player's own folder. Answers its index.</summary>
    public static int Add()
    {
        var index = count;
        foreach (var difficulty in pathFormat.Keys)
        {
            // Where somebody has taken out a file by hand, others may still lie behind the gap.
            if (!File.Exists(GetAddedPath(index, difficulty)))
                SafeFile.Write(GetAddedPath(index, difficulty), BLANK);
        }
        CountAdded();
        return index;
    }

    /// <summary>Badges may have changed.</summary>
    public static void ResetMetaProperties() => metaPropLevels.Clear();

    static string GetAddedPath(int index, Level.Difficulty difficulty) => Folders.GetOwn(GetPath(index, difficulty));

    static void CountAdded()
    {
        while (File.Exists(GetAddedPath(count, Level.Difficulty.NORMAL)))
            count++;
    }

    static void OnBundleDownloaded(bool success, string url)
    {
        if (!success)
            return;
        m_hasRemoteBundle = true;
        Profile.remoteLevels.url = url;
        Profile.remoteLevels.downloadDate = DateTime.UtcNow;
        Profile.Save();
    }

    /// <summary>Null when nothing came from outside, or nothing that can be played.</summary>
    static LevelProperties? GetRemote(int index, Level.Difficulty difficulty)
    {
        try
        {
            if (!remoteLevels.TryGetValue(index, out var level) && m_hasRemoteBundle)
            {
                var entry = GetPath(index, difficulty).Replace("Levels/", "");
                if (ZipUtils.GetFileFromZip(GetBundleFilePath(), entry, BUNDLE_PASSWORD) is { } text)
                    level = new(JsonNode.Parse(text));
            }
            return IsPlayable(level) ? level : null;
        }
        catch (Exception error)
        {
            Log.Warning($"What was sent for level {index + 1} can't be used: {error.Message}");
            return null;
        }
    }

    // Waves and kinds of toys without a single one take their time, too.
    static bool IsPlayable(LevelProperties? level) =>
        level is { duration: >= LEAST_SECONDS and <= MOST_SECONDS, goals.waves.Length: <= LevelValidator.MAX_ITEMS, board.items.Length: <= LevelValidator.MAX_ITEMS }
        && (level.segmentationOverrides?.overrides ?? []).All(static some => some.levelTimeMultiplier >= LEAST_SHARE) && LevelValidator.IsValid(level);

    /// <param name="mustBePlayable">For one that was made on this machine and can't be played, one of the game's own stands in.</param>
    static LevelProperties? GetEmbedded(int index, Level.Difficulty difficulty, bool mustBePlayable)
    {
        var files = Folders.FindAll(GetPath(index, difficulty)).ToArray();
        foreach (var file in files)
        {
            try
            {
                var level = new LevelProperties(JsonNode.Parse(SafeFile.Read(file)));
                if (!mustBePlayable || index < m_ownCount && file == files[^1] || IsPlayable(level))
                    return level;
            }
            catch (Exception error)
            {
                Log.Warning($"Level {index + 1} can't be read: {error.Message}");
            }
        }
        return mustBePlayable && index >= m_ownCount ? GetEmbedded(FindInFinalLoop(index + count) % m_ownCount, difficulty, mustBePlayable) : null;
    }

    /// <summary>Where the levels of this run come from.</summary>
    /// <param name="embeddedCount">Both difficulties together.</param>
    /// <param name="engageCount">Those that were sent one by one.</param>
    public sealed record Stats(int embeddedCount, string embeddedID, int bundleCount, string bundleID, int engageCount);
}
