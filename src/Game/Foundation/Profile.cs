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

    /// <summary>The file holds something that could not be read. It may still be worth something to somebody, so it is never written over.</summary>
    static bool m_isFileDamaged;

    /// <summary>Each section as it was last written, for the day on which one fails to be.</summary>
    static Dictionary<string, JsonNode>? m_written;

    public static event Action? OnPreSave;
    public static event Action<bool>? OnPostSave;
    public static event Action? OnPreLoad;
    public static event Action<bool>? OnPostLoad;

    static byte[] ENCRYPTION_KEY => Convert.FromHexString(ServiceSettings.profileKey);

    /// <summary>Reads the file; without one, or with one that makes no sense, the player is new.</summary>
    public static void Load(bool encrypted = true)
    {
        var path = GetPath(encrypted);
        if (!File.Exists(path))
            Save(encrypted);
        try
        {
            Events.Raise(OnPreLoad);
            var text = File.ReadAllText(path);
            var json = JsonNode.Parse(encrypted ? Decrypt(text) : text);
            if (!json.isObject)
                throw new FormatException("The file holds no profile.");
            Deserialize(json);
            Events.Raise(OnPostLoad, true);
        }
        catch (Exception error)
        {
            m_isFileDamaged = true;
            Log.Warning($"Could not load profile: {error.Message}");
            Events.Raise(OnPostLoad, false);
            Reset();
            Save(encrypted);
        }
    }

    /// <summary>Writes everything at once. When that fails, the file is as it was and the next save tries again.</summary>
    public static void Save(bool encrypted = true)
    {
        var path = GetPath(encrypted);
        try
        {
            Events.Raise(OnPreSave);
            var text = Serialize().ToString(true);
            if (m_isFileDamaged)
                PutAside(path);
            SafeFile.Write(path, encrypted ? Encrypt(text) : text);
            Events.Raise(OnPostSave, true);
        }
        catch (Exception error)
        {
            Log.Warning($"Could not save profile: {error.Message}");
            Events.Raise(OnPostSave, false);
        }
    }

    public static JsonNode Serialize(DateTime timestamp = default)
    {
        var json = JsonNode.NewObject();
        json["version"] = FORMAT_VERSION;
        m_written ??= [];
        foreach (var section in sections.Values)
        {
            if (!section.isRunning)
                continue;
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
        var version = json["version"].asInt;
        foreach (var section in sections.Values)
        {
            var data = json[section.key];
            if (data.isAbsent || !section.isRunning)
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

    /// <summary>A new player. Saves nothing.</summary>
    public static void Reset()
    {
        foreach (var section in sections.Values)
            section.Reset();
    }

    static string GetPath(bool encrypted) => Folders.persistent + (encrypted ? ENCRYPTED_FILE_NAME : UNENCRYPTED_FILE_NAME);

    static void PutAside(string path)
    {
        var aside = $"{path}.damaged-{JSONUtils.EncodeDate(Clock.utcNow).asString}";
        for (var i = 2; File.Exists(aside); i++)
            aside = $"{path}.damaged-{i}";
        if (File.Exists(path))
            File.Move(path, aside);
        m_isFileDamaged = false;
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
