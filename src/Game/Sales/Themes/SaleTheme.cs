namespace Tumblebox;

/// <summary>
/// What a sale looks like: a line of "SaleThemes.json". Calendars of sales name one for each of their entries, and <see cref="SaleDress"/> puts it on.
/// </summary>
public sealed class SaleTheme
{
    /// <summary>From top to bottom, and the thick edge below.</summary>
    public readonly record struct Tones(Color top, Color bottom, Color lip)
    {
        internal static Tones Read(JsonNode json)
        {
            var colors = json.asString.Split(' ').Select(Parse).ToArray();
            return new(colors[0], colors[1], colors.Length > 2 ? colors[2] : default);
        }
    }

    const string PATH = "JSON/SaleThemes.json";

    static Dictionary<string, SaleTheme>? m_all;

    SaleTheme(string id, JsonNode json)
    {
        this.id = id;
        titleID = json["title"].asString;
        picture = json["picture"].asString;
        tunnel = json["tunnel"].asString;
        toy = json["toy"].asString;
        guests = json["guests"].asString.Split(' ');
        sky = Tones.Read(json["sky"]);
        light = Parse(json["light"].asString);
        star = json["star"].asString;
        flake = json["flake"].asString;
        frame = Tones.Read(json["frame"]);
        ribbon = Tones.Read(json["ribbon"]);
        ground = Tones.Read(json["ground"]);
    }

    /// <summary>In the table's order.</summary>
    public static IReadOnlyCollection<SaleTheme> all => table.Values;

    public string id { get; }

    /// <summary>What it is called, in the tables of texts.</summary>
    public string titleID { get; }

    /// <summary>A scene full of toys that stands on a window's edge.</summary>
    public string picture { get; }

    /// <summary>Where its train comes from.</summary>
    public string tunnel { get; }

    /// <summary>Stands for it on a button.</summary>
    public string toy { get; }

    /// <summary>Toys that stand around, one by one.</summary>
    public IReadOnlyList<string> guests { get; }
    public Tones sky { get; }

    /// <summary>Of the rays in the sky.</summary>
    public Color light { get; }

    /// <summary>The one thing up in the sky, and what flies about there.</summary>
    public string star { get; }
    public string flake { get; }
    public Tones frame { get; }
    public Tones ribbon { get; }

    /// <summary>What things stand on.</summary>
    public Tones ground { get; }

    static Dictionary<string, SaleTheme> table => m_all ??= JSONUtils.LoadResource(PATH).members.ToDictionary(static t => t.Key, static t => new SaleTheme(t.Key, t.Value));

    /// <summary>Null for none, and for one that nobody knows.</summary>
    public static SaleTheme? Find(string? id) => string.IsNullOrEmpty(id) ? null : table.GetValueOrDefault(id);

    static Color Parse(string text) => Color.TryParseHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour.");
}
