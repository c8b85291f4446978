namespace Tumblebox;

/// <summary>The game's texts in the player's language.</summary>
public sealed partial class StringManager : ManagerBase
{
    const string PATH = "JSON/Strings/Strings.json";

    static List<string>? m_languageIDs;
    static Dictionary<string, Language>? m_languages;
    static Dictionary<string, string>? m_strings;

    public static event Action<string>? OnLanguageChanged;

    public static StringManager instance => Current<StringManager>();

    public static IReadOnlyList<string> languageIDs => m_languageIDs ?? [];
    public static IReadOnlyDictionary<string, Language> languages => m_languages ??= [];

    /// <summary>For players whose language the game doesn't speak.</summary>
    public static string defaultLanguageID => languageIDs[0];
    public static string currentLanguageID { get; private set; } = null!;

    public override void Init()
    {
        m_languageIDs = [];
        m_languages = [];
        try
        {
            foreach (var entry in JSONUtils.LoadResource(PATH)["languages"])
            {
                var language = new Language(entry);
                m_languages.Add(language.id, language);
                m_languageIDs.Add(language.id);
            }
            m_initialized = LoadPlayersLanguage();
        }
        catch (Exception error)
        {
            Log.Warning($"[StringManager] Failed to load string index from '{PATH}' ({error.Message})");
        }
    }

    /// <summary>Null for a text that is in no table.</summary>
    public static string? GetString(string? id)
    {
        if (m_strings is not { Count: > 0 } || string.IsNullOrEmpty(id))
            return null;
        if (!m_strings.TryGetValue(id, out var text))
            Log.ErrorOnce($"There is no text \"{id}\" ({currentLanguageID}).");
        return text;
    }

    /// <summary>The text with "{0}", "{1:D2}" ... filled in; null for one that is in no table.</summary>
    public static string? FormatString(string? id, params object?[] args) =>
        GetString(id) is { } text ? string.Format(text, args) : null;

    /// <summary>Changes every text on view. False, and no text at all, when there is no such language.</summary>
    public static bool LoadLanguage(string? id)
    {
        m_strings = [];
        if (string.IsNullOrEmpty(id) || !languages.TryGetValue(id, out var language))
            return false;
        foreach (var path in language.paths)
        {
            try
            {
                var table = JSONUtils.LoadResource(path);
                if (table.isAbsent)
                    throw new FileNotFoundException("there is no such file");
                foreach (var (name, text) in table.members)
                    m_strings[name] = Prepare(text.asString);
            }
            catch (Exception error)
            {
                Log.Warning($"[StringManager] Failed to load strings from '{path}' ({error.Message})");
            }
        }
        currentLanguageID = id;
        Device.language = id;
        Events.Raise(OnLanguageChanged, id);
        return true;
    }

    /// <summary>The language of the device, as far as the game speaks it.</summary>
    public static string GetSystemLanguageID() =>
        languageIDs.FirstOrDefault(static id => languages[id].systemLanguageName.Equals(App.language, StringComparison.OrdinalIgnoreCase)) ?? defaultLanguageID;

    /// <summary>The one that the player has chosen, or else the device's.</summary>
    public static bool LoadPlayersLanguage()
    {
        var settings = Profile.Get<ProfileSettings>().general;
        if (string.IsNullOrEmpty(settings.language))
            settings.language = GetSystemLanguageID();
        return LoadLanguage(settings.language) || LoadLanguage(defaultLanguageID);
    }

    /// <summary>Some languages put a blank before such a mark; it must not begin a line.</summary>
    static string Prepare(string text) =>
        text.Replace("\\n", "\n").Replace(" !", "<NOBR> !</NOBR>").Replace(" ?", "<NOBR> ?</NOBR>");
}
