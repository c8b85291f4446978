using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

/// <summary>Somebody asks the team for lives, and those who play next may give one each.</summary>
sealed record LifeAsk(int id, int owner, long time, List<(long time, WorldPlayer giver)> gifts)
{
    public const int DESIRED = 5;
    public const long OPEN_FOR = DAY;

    public static IEnumerable<LifeAsk> GetOfDay(List<WorldPlayer> members, long day)
    {
        foreach (var member in members)
        {
            var wins = member.GetWins(day);
            var ofDay = (int)(member.GetWins(day + DAY) - wins);
            if (ofDay < 3 || Dice.Share(member.id, day, 41) > 0.25)
                continue;
            var time = member.FindWin(wins + 2 + Dice.Below(ofDay - 1, member.id, day, 42), day, day + DAY) + 90;
            if (time >= member.joined)
                yield return Create(members, member.id, time, 0, 1);
        }
    }

    /// <summary>Whoever has just come finds somebody to help: one of those who play next, and who haven't asked already.</summary>
    public static LifeAsk? GreetNewcomer(List<WorldPlayer> members, long joined)
    {
        var time = joined + 100 + Dice.Below(100, joined, 47);
        var today = joined / DAY * DAY;
        var asked = GetOfDay(members, today - DAY).Concat(GetOfDay(members, today)).Select(static ask => ask.owner).ToHashSet();
        var owner = members.Where(member => member.joined < joined && !asked.Contains(member.id))
            .Select(member => (member.id, next: member.FindWin(member.GetWins(time) + 1, time, time + DAY))).DefaultIfEmpty().MinBy(static one => one.next);
        return owner.id == 0 ? null : Create(members, owner.id, time, 0, 1);
    }

    /// <param name="friendship">What makes a gift likelier, for instance gifts in the other direction.</param>
    /// <param name="wait">1: who gives has just won a level. Less for the real player's ask: somebody looks in earlier.</param>
    public static LifeAsk Create(List<WorldPlayer> members, int owner, long time, double friendship, double wait)
    {
        var id = World.MakeId(owner, time, 43);
        var gifts = new List<(long time, WorldPlayer giver)>();
        foreach (var member in members)
        {
            if (member.id == owner || Dice.Share(member.id, id, 44) > friendship + (0.5 * Dice.Share(member.id, 45)))
                continue;
            var before = member.GetWins(time);
            if (member.GetWins(time + OPEN_FOR) <= before)
                continue;
            var given = time + 20 + (long)(wait * (member.FindWin(before + 1, time, time + OPEN_FOR) - time));
            if (given >= member.joined)
                gifts.Add((given, member));
        }

        gifts.Sort((a, b) => a.time.CompareTo(b.time));
        return new(id, owner, time, gifts.GetRange(0, Math.Min(gifts.Count, DESIRED)));
    }

    public int GetReceived(long now) => gifts.Count(gift => gift.time <= now);
    public bool IsOpen(long now) => now >= time && now < time + OPEN_FOR && GetReceived(now) < DESIRED;
}
