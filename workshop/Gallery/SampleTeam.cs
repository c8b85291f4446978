namespace Tumblebox.Workshop;

/// <summary>A team for the gallery, with names as long as they can be.</summary>
static class SampleTeam
{
    static readonly string[] NICKS = ["Mirabelle", "Тётя Оля", "Grandpa Joe of the toy patrol 42", "Poppy", "Oma Rosi", "Noodle", "Emre"];

    public static ReadTeamResponse Make(string name, int badge) => new()
    {
        team_id = badge,
        team_name = name,
        badge = badge,
        description = "We find the duck, the other duck and the sock that nobody has lost. Tea is at four, chests are opened on Thursdays, and whoever asks for lives gets them. Bring a friend!",
        required_level = 1250,
        team_score = 128450,
        weekly_helps = 1318,
        members_max = 50,
        members_total = NICKS.Length,
        owner_light_id = 1,
        members = [.. NICKS.Select(static (nick, i) => new TeamMemberEntry { uid = i + 1, nick = nick, lvl = 10432 >> i, helps = 140 >> i })],
    };
}
