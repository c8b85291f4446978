using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

/// <summary>Where players live. In every country some play without a team, so that even the smallest has a list of its own.</summary>
sealed class WorldCountry
{
    const int LONERS = 400;
    const int FIRST_LONER = 200_000;
    const double MOST_WINS_A_WEEK = 130;

    /// <summary>By language; the first is where most speak it.</summary>
    static readonly string[][] COUNTRIES =
    [
        ["US", "US", "US", "GB", "GB", "CA", "AU", "IE", "NZ"], ["DE", "DE", "DE", "DE", "AT", "CH"], ["FR", "FR", "FR", "BE", "CA", "CH"],
        ["ES", "ES", "MX", "MX", "AR", "CO", "CL", "PE"], ["BR", "BR", "BR", "PT"], ["IT", "IT", "IT", "CH"], ["TR"], ["RU", "RU", "KZ"],
    ];

    readonly string m_code;
    readonly int m_number;

    /// <param name="code">Two capital letters; with anything else it is a country that nobody knows.</param>
    public WorldCountry(string code)
    {
        m_code = code;
        m_number = code is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'] ? ((code[0] - 'A') * 26) + code[1] - 'A' : 0;
        language = Math.Max(0, Array.FindIndex(COUNTRIES, countries => countries.Contains(code)));
    }

    public int language { get; }

    /// <summary>Where most people speak a language.</summary>
    public static string GetHome(int language) => COUNTRIES[language][0];

    public bool IsHomeOf(WorldPlayer player, WorldTeam team)
    {
        var countries = COUNTRIES[team.language];
        return countries[Dice.Below(countries.Length, player.id, 27)] == m_code;
    }

    public IEnumerable<WorldPlayer> GetLoners(long time)
    {
        for (var place = 0; place < LONERS; place++)
        {
            var number = FIRST_LONER + (m_number * LONERS) + place;
            var turn = WEEK * (26 + Dice.Below(40, number, 21));
            var shift = (long)(turn * Dice.Share(number, 22));
            var before = FloorDivide(time + shift, turn);
            var id = (int)((before * WorldTeam.PLACES_IN_WORLD) + number);
            var begun = (before * turn) - shift;
            yield return new(id, 0, place, 4 + (MOST_WINS_A_WEEK * Math.Pow(Dice.Share(id, 24), 2)), begun, begun, begun + turn, language == 0 ? -6 : 1);
        }
    }
}
