using System.Text.RegularExpressions;

namespace Tumblebox;

/// <summary>Keeps words that nobody wants to read out of names and messages that other players see.</summary>
public sealed class Censorship
{
    public const string JSON_PATH = "JSON/Censorship.json";

    // Players write the texts: a pattern's time must not explode with them.
    const RegexOptions PATTERN_OPTIONS = RegexOptions.NonBacktracking | RegexOptions.CultureInvariant;

    static Censorship? m_instance;

    readonly HashSet<string> m_badWords = [];
    readonly List<Lazy<Regex>> m_badRegex = [];

    /// <summary>By language: what means something else there. An "Ass" is a card in German.</summary>
    readonly Dictionary<string, HashSet<string>> m_harmless = [];

    public static event Action? OnLoaded;

    public static Censorship instance => m_instance ??= new();

    /// <summary>Until this has run, and when it fails, every text passes.</summary>
    public void Load()
    {
        try
        {
            var json = JSONUtils.LoadResource(JSON_PATH);
            if (json.isAbsent)
                return;
            var patterns = json["bad_regex"].Select(static pattern => Prepare(pattern.asString)).ToArray();
            m_badWords.UnionWith(json["bad_words"].Select(word => word.asString));
            m_badRegex.AddRange(patterns);
            foreach (var (language, words) in json["harmless"].members)
                m_harmless[language] = [.. words.Select(static word => word.asString)];
        }
        catch (Exception)
        {
            return;
        }
        Events.Raise(OnLoaded);
    }

    public bool IsValidText(string text, bool allowEmoji = false)
    {
        if (!allowEmoji && text.Any(char.IsSurrogate))
            return false;
        var harmless = m_harmless.GetValueOrDefault(StringManager.currentLanguageID ?? "");
        var word = text.Split(' ').FirstOrDefault(w => IsBad(w) && !IsHarmless(w));
        if (word == null)
            return !m_badRegex.Any(pattern => pattern.Value.Matches(text).Any(match => !IsHarmless(GetWord(text, match.Index))));

        var parameters = new Dictionary<string, object?> { ["profanityWord"] = word, ["profanityText"] = text };
        if (TeamsManager.teamId != 0)
            parameters["teamID"] = TeamsManager.teamId.ToString();
        AnalyticsManager.ReportEvent("profanityFilter", parameters);
        return false;

        bool IsHarmless(string w) => harmless?.Contains(ToLower(w)) == true;
    }

    /// <summary>In Turkish an I is the capital of ı. Whoever has no such keys writes it for both.</summary>
    bool IsBad(string word) => m_badWords.Contains(ToLower(word)) || m_badWords.Contains(ToLower(word.Replace('I', 'ı')));

    static string ToLower(string word) => word.Replace('İ', 'i').ToLowerInvariant();

    /// <summary>Making a pattern takes long, and most visits never type a word. A broken one is still found at once.</summary>
    static Lazy<Regex> Prepare(string pattern)
    {
        _ = new Regex(pattern, RegexOptions.CultureInvariant);
        return new(() => new(pattern, PATTERN_OPTIONS));
    }

    static string GetWord(string text, int at) => string.Concat(text.Skip(at).TakeWhile(char.IsLetter));
}
