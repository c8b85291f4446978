namespace Tumblebox.Services;

/// <summary>All simulated players and their teams, as they are at any moment: nothing here is stored, and nothing has to be caught up with.</summary>
sealed class World
{
    /// <summary>Before it there were no teams, and after it nobody will ask.</summary>
    public const long BEGINNING = 1546819200;
    public const long END = 7258118400;

    public const int FIRST_ID = 1_000_000;

    /// <summary>A team's language is the rest of its number.</summary>
    public static readonly string[] LANGUAGES = ["en", "de", "fr", "es", "pt", "it", "tr", "ru"];

    readonly Dictionary<string, ChatWords> m_words = [];

    public World()
    {
        teams = [.. Enumerable.Range(0, WorldTeam.COUNT).Select(static i => new WorldTeam(i + 1))];
        battle = new(teams);
        ranking = new(this);
    }

    public WorldTeam[] teams { get; }
    public WorldNames names { get; } = new(Load("Names"));
    public TeamBattle battle { get; }
    public WorldRanking ranking { get; }

    /// <summary>Of rows that the simulated players write: the same whenever it is asked for, and none of those that real players use up.</summary>
    public static int MakeId(long a, long b, long c) => FIRST_ID + (int)(Dice.Roll(a, b, c) >> 34);

    /// <summary>English where the world doesn't speak the language.</summary>
    public ChatWords GetWords(string language)
    {
        var known = LANGUAGES.Contains(language) ? language : LANGUAGES[0];
        if (!m_words.TryGetValue(known, out var words))
            m_words[known] = words = new(Load(known));
        return words;
    }

    public static int GetLanguage(string language) => Math.Max(0, Array.IndexOf(LANGUAGES, language));

    static JsonNode Load(string name) => JsonNode.Parse(SafeFile.Read(Folders.Find($"JSON/Services/World/{name}.json")
        ?? throw new FileNotFoundException($"The world misses its \"{name}\".")));
}
