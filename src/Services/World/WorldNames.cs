namespace Tumblebox.Services;

/// <summary>
/// What players and teams are called. Two players who follow each other in a team's place, or share a team, never share a name; neither do two of a
/// country who play alone. In the real player's team nobody has that player's name.
/// </summary>
sealed class WorldNames
{
    static readonly int[] NUMBERS = [2, 3, 5, 7, 8, 11, 12, 21, 22, 25, 33, 42, 55, 64, 77, 92, 99];

    /// <summary>By language: its own names, those that are at home everywhere, and some of the neighbours'.</summary>
    readonly string[][] m_players;

    readonly string[][][] m_teams;

    public WorldNames(JsonNode json)
    {
        var lists = World.LANGUAGES.Select(language => json[language].Select(ToTexts).ToArray()).ToArray();
        var everywhere = ToTexts(json["all"][0]);
        m_players = [.. lists.Select((own, i) => (string[])[.. own[0], .. everywhere, .. lists[(i + 1) % 7][0], .. lists[(i + 2) % 7][0]])];
        m_teams = [.. lists.Select(static own => own[1..])];
    }

    /// <param name="isOther">Somebody else is called what this player is called otherwise.</param>
    public string GetNick(WorldPlayer player, int language, bool isOther = false)
    {
        var names = m_players[language];
        if (player.teamId == 0)
            return GetLonerNick(player, names);
        var name = names[((((player.place * 2) + (player.id / WorldTeam.PLACES_IN_WORLD % 2)) * 37) + player.teamId) % names.Length];
        return Dice.Share(player.id, 81) < 0.7 != isOther ? name : $"{name}{NUMBERS[Dice.Below(NUMBERS.Length, player.id, 82)]}";
    }

    public string GetNick(WorldPlayer player, WorldTeam team)
    {
        var nick = GetNick(player, team.language);
        return team.guest == null || !nick.Equals(team.guest.nick, StringComparison.OrdinalIgnoreCase) ? nick : GetNick(player, team.language, isOther: true);
    }

    public string GetName(WorldTeam team)
    {
        if (team.founded != null)
            return team.founded.name;
        var (first, second) = (m_teams[team.language][0], m_teams[team.language][1]);
        var number = team.id / World.LANGUAGES.Length;
        return $"{first[number % first.Length]}{(team.language == 1 ? "" : " ")}{second[number / first.Length % second.Length]}";
    }

    /// <summary>They have a word in common.</summary>
    public bool AreAlike(WorldTeam one, WorldTeam other)
    {
        var count = m_teams[one.language][0].Length;
        var (first, second) = (one.id / World.LANGUAGES.Length, other.id / World.LANGUAGES.Length);
        return first % count == second % count || first / count == second / count;
    }

    /// <summary>Four times as many as there are names: the first have them plain, the others with numbers of their own.</summary>
    static string GetLonerNick(WorldPlayer player, string[] names)
    {
        const int NUMBERS_FOR_EACH = 5;
        var (name, turn) = (names[player.place * 37 % names.Length], player.place / names.Length);
        return turn == 0 ? name : $"{name}{NUMBERS[((turn - 1) * NUMBERS_FOR_EACH) + Dice.Below(NUMBERS_FOR_EACH, player.id, 82)]}";
    }

    static string[] ToTexts(JsonNode list) => [.. list.Select(static text => text.asString)];
}
