using System.Text.RegularExpressions;

namespace Tumblebox.Services;

public static partial class GameServer
{
    const int LONGEST_NAME = 32;
    const int LONGEST_TEXT = 196;
    const int ROUND_LEVELS = 50;

    /// <summary>A link has gone out to somebody.</summary>
    /// <param name="affiliate">By whom it invites.</param>
    public static void AwaitFriend(string affiliate)
    {
        if (book.players.FirstOrDefault(player => GetAffiliate(player) == affiliate) is not { } player)
            return;
        player.Invite(now);
        if (player.isChanged)
            book.Save();
    }

    static Reply Welcome(JsonNode body, long now)
    {
        if (body["secret"].asString != ServiceSettings.serverSecret)
            return FORBIDDEN;
        var player = book.Add(body["user_locale"].asString.ToUpperInvariant(), out var token);
        book.Save();
        var data = JsonNode.NewObject();
        data["token"] = token;
        data["friendlyid"] = player.friendlyId;
        data["group_id"] = 1;
        data["ts"] = $"{now}";
        data["expires"] = "";
        data["settings"] = JsonNode.NewObject();
        data["country_code"] = player.country;
        data["obsolete_version"] = false;
        return data;
    }

    static Reply OpenApp(Visit visit)
    {
        var player = visit.player;
        var data = JsonNode.NewObject();
        data["lastsync"] = "Z";
        data["country_code"] = player.country;
        data["teams"] = JsonNode.NewObject();
        data["teams"]["user_light_id"] = player.isRegistered ? player.id : 0;
        data["teams"]["team_id"] = player.teamId;
        data["total_affiliated_by"] = CountFriends(player, visit.now);
        if (player.invitingSince > 0)
            data["affiliate_id"] = GetAffiliate(player);
        data["holiday_items"] = 0;
        data["holiday_items_sum"] = GetCollected(player, visit.now);
        WarmUp(visit);
        return data;
    }

    /// <summary>The first time of these takes longer than a frame. Now the player still sees the loading bar.</summary>
    static void WarmUp(Visit visit)
    {
        var team = GetOwnTeam(visit.player) ?? world.teams[0];
        var chat = new TeamChat(world, team, world.GetWords(Device.language));
        // From one event to the next: there is something of everything.
        for (var day = WorldTime.GetWeekStart(WorldTime.GetWeek(visit.now)) - WorldTime.DAY; day <= visit.now && day < visit.now + WorldTime.DAY; day += WorldTime.DAY)
            chat.GetDay(day);
        CountHelps(team, visit.now);
        RankPlayers(visit);
        ListTeams(visit);
    }

    static Reply Register(Visit visit)
    {
        Introduce(visit.player, visit.body);
        WarmUp(visit);
        var data = JsonNode.NewObject();
        data["user_light_id"] = visit.player.id;
        return data;
    }

    static Reply Rename(Visit visit)
    {
        var nick = visit.body["nick"].asString.Trim();
        if (!IsGoodName(nick))
            return BAD_NAME;
        visit.player.nick = nick;
        visit.player.Touch();
        return ACCEPTED;
    }

    /// <summary>A won level, or what it has brought to the team or to everybody.</summary>
    static Reply TakeResult(Visit visit)
    {
        var (player, now) = (visit.player, visit.now);
        foreach (var result in visit.body["levels"])
        {
            var amount = Math.Clamp(result["stars"].asInt, 0, ServerPlayer.MOST_AMOUNT);
            var contest = TeamEvent.Get(now);
            switch (visit.body["gamemode"].asInt)
            {
                case 900:
                    if (player.teamId != 0 && !contest.isBattle && now < contest.end)
                        player.Add(now, ServerPlayer.Deed.KEYS, amount);
                    break;
                case 901:
                    player.Add(now, ServerPlayer.Deed.ITEMS, amount);
                    break;
                default:
                    if (visit.body["is_chest"].asInt == 1 && player.teamId != 0 && contest.isBattle && now < contest.end)
                        player.Add(now, ServerPlayer.Deed.SWORDS, amount);
                    player.Add(now, ServerPlayer.Deed.WIN, 1);
                    player.SetMedals(WorldTime.GetSeasonStart(now), player.GetMedals(WorldTime.GetSeasonStart(now)) + 1);
                    player.level = Math.Max(0, result["level"].asInt);
                    if (player.teamId != 0 && player.level > 0 && player.level % ROUND_LEVELS == 0)
                        Note(player, OpenChat(player).Praise(now, player.nick, player.level, player.GetNextNumber()));
                    break;
            }
        }
        return OK;
    }

    static Reply Forget(Visit visit)
    {
        book.Remove(visit.player);
        book.Save();
        // Whoever else keeps something about the player hears of it from here.
        SupportDesk.Forget(visit.body["hashed_id"].asString.ToUpperInvariant());
        var data = JsonNode.NewObject();
        data["permission"] = "deleted";
        return data;
    }

    static Reply TakeReferral(Visit visit) => OK;

    static Reply StartInviting(Visit visit)
    {
        if (visit.player.invitingSince == 0)
        {
            visit.player.invitingSince = visit.now;
            visit.player.Touch();
        }
        var data = JsonNode.NewObject();
        data["affiliate_id"] = GetAffiliate(visit.player);
        return data;
    }

    static string GetAffiliate(ServerPlayer player) => player.friendlyId.ToLowerInvariant();

    /// <summary>For each link a friend comes, after one to three days. They are made up like everybody else, and the game says so.</summary>
    static int CountFriends(ServerPlayer player, long now) =>
        player.invitations.Count(time => now >= time + WorldTime.DAY + (long)(2 * WorldTime.DAY * Dice.Share(player.id, time, 91)));

    static void Introduce(ServerPlayer player, JsonNode body)
    {
        var nick = body["nick"].asString.Trim();
        (player.nick, player.level, player.isRegistered) = (nick[..Math.Min(nick.Length, LONGEST_NAME)], Math.Max(0, body["level"].asInt), true);
        player.Touch();
    }

    /// <summary>The game has a list of its own. Here nobody poses as those who make it, and nobody is led out of it.</summary>
    static bool IsGoodName(string name) => name.Length is > 0 and <= LONGEST_NAME && IsGoodText(name)
        && !name.Contains("tumblebox", StringComparison.OrdinalIgnoreCase);

    static bool IsGoodText(string text) => text.Length <= LONGEST_TEXT && !Address().IsMatch(text);

    [GeneratedRegex(@"://|\bwww\.|\w@\w+\.\w", RegexOptions.IgnoreCase)]
    private static partial Regex Address();
}
