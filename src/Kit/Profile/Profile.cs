using System.Security.Cryptography;
using System.Text;

namespace Tumblebox;

/// <summary>
/// Everything that the player would miss, in one file. Each feature owns a section of it. Load the configuration before
/// the first use: a new player's coins come from there.
/// </summary>
public static partial class Profile
{
    public const int FORMAT_VERSION = 1;
    public const string ENCRYPTED_FILE_NAME = "/profile.dat";
    public const string UNENCRYPTED_FILE_NAME = "/profile.json";

    const string COPY = ".copy";
    const string PREVIOUS = ".previous";
    const string OLDER = ".older";
    const string REPLACED = ".replaced";

    /// <summary>By then the system has surely brought a file to the disk itself.</summary>
    static readonly TimeSpan SETTLED = TimeSpan.FromMinutes(1);

    /// <summary>The file holds something that could not be read. It may still be worth something to somebody, so it is never written over.</summary>
    static bool m_isFileDamaged;

    /// <summary>The last save failed: there is more than the file says.</summary>
    static bool m_isBehind;

    /// <summary>Saves wait for the end of <see cref="SaveTogether"/>.</summary>
    static bool m_isHeld;

    /// <summary>Each section as it was last written, for the day on which one fails to be.</summary>
    static Dictionary<string, JsonNode>? m_written;

    /// <summary>As the player left it, while somebody else uses it.</summary>
    static JsonNode? m_lent;

    /// <summary>Somebody tries things out with it: nothing of that is written, or told to other players.</summary>
    public static bool isLent => m_lent != null;

    /// <summary>There is a file, but another program or the disk keeps it to itself. Nothing is written until it has been read: it holds all that the player has.</summary>
    public static bool isOutOfReach { get; private set; }

    public static event Action? OnPreSave;
    public static event Action<bool>? OnPostSave;
    public static event Action? OnPreLoad;
    public static event Action<bool>? OnPostLoad;

    static byte[] ENCRYPTION_KEY => Convert.FromHexString(ServiceSettings.profileKey);

    /// <summary>Reads the file. Without one the player is new; for one that makes no sense the one before it stands in, if there is any.</summary>
    public static void Load(bool encrypted = true)
    {
        var path = GetPath(encrypted);
        isOutOfReach = false;
        try
        {
            if (!File.Exists(path))
            {
                // Somebody took it away, or the game was killed while it was replaced: that makes nobody a new player.
                TryToLoadCopy(path, encrypted);
                Save(encrypted);
            }
            Events.Raise(OnPreLoad);
            LoadAtRightTime(path, encrypted);
            Events.Raise(OnPostLoad, true);
        }
        catch (FileNotFoundException) when (m_isBehind)
        {
            // A full disk hasn't taken it just now. What would be in it is here already, and is written as soon as there is room.
            Events.Raise(OnPostLoad, true);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            KeepAway(error);
            Events.Raise(OnPostLoad, false);
        }
        catch (Exception error)
        {
            m_isFileDamaged = true;
            Log.Warning($"Could not load profile: {error.Message}");
            Events.Raise(OnPostLoad, false);
            LoadAnother(path, encrypted);
        }
    }

    /// <summary>For whoever waits for a file that was out of reach: the question takes no time, and reading does. One that is gone has copies.</summary>
    public static bool CanBeRead()
    {
        try
        {
            File.OpenRead(GetPath(encrypted: true)).Dispose();
            return true;
        }
        catch (FileNotFoundException)
        {
            return true;
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            return false;
        }
    }

    /// <summary>Saves once more when that failed the last time.</summary>
    public static void CatchUp()
    {
        if (m_isBehind)
            Save();
    }

    /// <summary>Writes everything at once. False when that fails: then the file is as it was, and the next save tries again.</summary>
    public static bool Save(bool encrypted = true) => m_isHeld || Write(encrypted);

    /// <summary>
    /// What changes meanwhile is written together at its end or, when the game is killed before, not at all, however often it is saved in
    /// between. False when it can't be written.
    /// </summary>
    public static bool SaveTogether(Action change)
    {
        if (m_isHeld)
        {
            change();
            return true;
        }
        m_isHeld = true;
        try
        {
            change();
        }
        finally
        {
            m_isHeld = false;
        }
        return Write(encrypted: true);
    }

    /// <summary>From here on whatever happens is gone with <see cref="GiveBack"/>, or when the game is left.</summary>
    public static void Lend() => m_lent ??= Serialize();

    public static void GiveBack()
    {
        if (m_lent is not { } own)
            return;
        m_lent = null;
        // Sound and language were set for whoever sits here.
        var settings = Get<ProfileSettings>();
        own[settings.key] = settings.Save(default);
        Deserialize(own);
        // The clock may have leapt meanwhile.
        FollowClock();
    }

    static bool Write(bool encrypted)
    {
        if (isOutOfReach || isLent)
            return false;
        var path = GetPath(encrypted);
        try
        {
            Events.Raise(OnPreSave);
            var text = Serialize().ToString(true);
            if (encrypted)
                text = Encrypt(text);
            SafeFile.Write(path, text, GetNameForOld(path));
            m_isFileDamaged = false;
            SafeFile.Write(path + COPY, text);
            m_isBehind = false;
            Events.Raise(OnPostSave, true);
            return true;
        }
        catch (Exception error)
        {
            m_isBehind = true;
            Log.Warning($"Could not save profile: {error.Message}");
            // On a full disk the next try has the room of what nobody would miss.
            if (DiskUtils.GetAvailableBytes() == 0)
                EventLog.Delete();
            Events.Raise(OnPostSave, false);
            return false;
        }
    }

    public static JsonNode Serialize(DateTime timestamp = default)
    {
        var json = JsonNode.NewObject();
        json["version"] = FORMAT_VERSION;
        m_written ??= [];
        foreach (var section in sections.Values)
        {
            try
            {
                m_written[section.key] = section.Save(timestamp);
            }
            catch (Exception error)
            {
                Log.Error($"The profile's section \"{section.key}\" stays as it was: {error}");
            }
            if (m_written.TryGetValue(section.key, out var written))
                json[section.key] = written;
        }
        return json;
    }

    /// <summary>Every section takes what the document says of it, or its defaults. A section that can't be read harms no other.</summary>
    public static void Deserialize(JsonNode json)
    {
        if (json.isAbsent)
            return;
        PutIntoUtc(json);
        var version = json["version"].asInt;
        foreach (var section in sections.Values)
        {
            var data = json[section.key];
            if (data.isAbsent)
            {
                section.Reset();
                continue;
            }
            try
            {
                (m_written ??= [])[section.key] = data;
                section.Load(data, version);
            }
            catch (Exception error)
            {
                m_isFileDamaged = true;
                Log.Warning($"The profile's section \"{section.key}\" could not be read: {error.Message}");
                section.Reset();
            }
        }
    }

    /// <summary>Keeps the file as it is beside the one that takes its place.</summary>
    public static void SetAside()
    {
        try
        {
            // It belongs to somebody else now.
            File.Delete(GetPath(encrypted: true) + BEFORE_LEAP);
            SafeFile.Write(GetPath(encrypted: true) + REPLACED, SafeFile.Read(GetPath(encrypted: true)));
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            Log.Warning($"The profile that is replaced could not be kept: {error.Message}");
        }
    }

    /// <summary>A new player, and nothing on the disk that tells of another one.</summary>
    public static void Delete()
    {
        Reset();
        m_written = null;
        m_lent = null;
        m_isFileDamaged = isOutOfReach = false;
        Folders.Forget("profile.*");
        Save();
    }

    /// <summary>A new player. Saves nothing.</summary>
    public static void Reset()
    {
        foreach (var section in sections.Values)
            section.Reset();
    }

    static string GetPath(bool encrypted) => Folders.persistent + (encrypted ? ENCRYPTED_FILE_NAME : UNENCRYPTED_FILE_NAME);

    static string ReadText(string path) => Encoding.UTF8.GetString(SafeFile.Read(path));

    static JsonNode Parse(string text, bool encrypted)
    {
        var json = JsonNode.Parse(encrypted ? Decrypt(text) : text);
        return json.isObject ? json : throw new FormatException("The file holds no profile.");
    }

    /// <summary>When only the profile's own file was spoilt, nothing is lost.</summary>
    static void LoadAnother(string path, bool encrypted)
    {
        try
        {
            if (!TryToLoadCopy(path, encrypted))
                Reset();
            Save(encrypted);
        }
        catch (Exception error) when (SafeFile.IsRefusal(error))
        {
            KeepAway(error);
        }
    }

    static bool TryToLoadCopy(string path, bool encrypted) =>
        TryToLoad(path + COPY, encrypted) || TryToLoad(path + PREVIOUS, encrypted) || TryToLoad(path + OLDER, encrypted);

    static bool TryToLoad(string path, bool encrypted)
    {
        if (!File.Exists(path))
            return false;
        try
        {
            LoadAtRightTime(path, encrypted);
            return true;
        }
        catch (Exception error) when (!SafeFile.IsRefusal(error))
        {
            return false;
        }
    }

    static void KeepAway(Exception error)
    {
        isOutOfReach = true;
        Log.Error($"The profile is there, but can't be read now: {error.Message}");
    }

    /// <summary>What becomes of the file that a save replaces; null when it can go.</summary>
    static string? GetNameForOld(string path)
    {
        // A power cut can spoil what was written in the last moments. Of the two files that stay, one is always older than that, and never much older.
        if (!m_isFileDamaged)
        {
            if (File.Exists(path + PREVIOUS))
            {
                if (DateTime.UtcNow - File.GetLastWriteTimeUtc(path + PREVIOUS) <= SETTLED)
                    return null;
                File.Move(path + PREVIOUS, path + OLDER, overwrite: true);
            }
            return path + PREVIOUS;
        }
        var number = 1;
        while (File.Exists($"{path}.damaged-{number}"))
            number++;
        return $"{path}.damaged-{number}";
    }

    static string Encrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = ENCRYPTION_KEY;
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(text), PaddingMode.PKCS7));
    }

    static string Decrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = ENCRYPTION_KEY;
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(text), PaddingMode.PKCS7));
    }
}
