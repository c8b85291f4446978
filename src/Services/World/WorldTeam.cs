using System.Runtime.CompilerServices;
using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

/// <summary>A team of simulated players. Who sits in its places at a moment follows from that moment alone.</summary>
sealed class WorldTeam
{
    public const int COUNT = 700;
    public const int PLACES = 50;
    public const int BADGES = 110;

    /// <summary>Ids of players: their place, and how many have sat in it before them. Real players have no predecessors.</summary>
    public const int PLACES_IN_WORLD = 1_000_000;

    const double MOST_WINS_A_WEEK = 500;
    const double LEADERS_WINS_A_WEEK = 190;
    const double LUCKIEST = 1.4;

    /// <summary>So soon somebody finds a new team; the next ones take hours, and then days.</summary>
    const long FIRST_FRIEND = 10 * MINUTE;

    /// <summary>So long a place stays free at least when somebody was put out of it. No event sees three in one place: their keys and swords would be missing.</summary>
    const long LEAST_GAP = 2 * DAY;

    /// <summary>Nobody likes to leave a good team: there a place is taken again within days.</summary>
    const double GOOD = 0.8;

    static readonly int[] REQUIRED_LEVELS = [31, 31, 31, 50, 100, 200, 500, 1000];

    readonly double m_vacancy;

    public int id { get; }
    public int language { get; }
    public int places { get; }
    public int requiredLevel { get; }
    public int badge { get; }
    public long created { get; }

    /// <summary>How much it plays: 1 is usual, 3 the best of all.</summary>
    public double strength { get; }

    /// <summary>Set for a team that a real player has founded: it begins without anybody else.</summary>
    public FoundedTeam? founded { get; }

    /// <summary>The real player, when he or she is in it.</summary>
    public ServerPlayer? guest { get; private init; }

    /// <summary>Whom the founder has put out, and when: also while the founder is elsewhere.</summary>
    public IReadOnlyDictionary<int, long>? removed { get; init; }

    /// <summary>The same team as if the real player had never been in it.</summary>
    public WorldTeam plain
    {
        get => field ?? this;
        private init;
    }

    public WorldTeam(int id)
    {
        this.id = id;
        language = id % World.LANGUAGES.Length;
        var rank = Dice.Share(id, 12);
        strength = 0.45 + (0.8 * rank) + (1.9 * Math.Pow(rank, 12));
        places = rank > GOOD ? PLACES : Math.Min(PLACES, 22 + Dice.Below(34, id, 13));
        m_vacancy = rank > GOOD ? 2 * DAY : 40 * DAY;
        requiredLevel = REQUIRED_LEVELS[(int)(REQUIRED_LEVELS.Length * ((0.35 * rank) + (0.65 * Dice.Share(id, 14))))];
        badge = 1 + Dice.Below(BADGES, id, 15);
        created = World.BEGINNING + (long)(Dice.Share(id, 16) * 200 * WEEK);
    }

    public WorldTeam(FoundedTeam founded)
    {
        this.founded = founded;
        (id, language, requiredLevel, badge, created, strength) = (founded.id, founded.language, founded.requiredLevel, founded.badge, founded.created, founded.strength);
        (places, m_vacancy) = (PLACES - 1, 40 * DAY);
    }

    /// <summary>The team as it is with a real player in it.</summary>
    public WorldTeam With(ServerPlayer player) => founded != null
        ? new(founded) { guest = player, removed = removed, plain = new(founded) }
        : new(id) { guest = player, plain = this };

    /// <summary>What somebody in that place can win in a usual week at most.</summary>
    public double GetHighestPace(int place) => LevelOff(strength * LEADERS_WINS_A_WEEK / (1 + (0.45 * place)) * LUCKIEST);

    public List<WorldPlayer> GetMembers(long time)
    {
        var members = new List<WorldPlayer>(places);
        for (var place = 0; place < places; place++)
        {
            var player = GetPlayer(place, time);
            if (player.joined <= time && time < player.left)
                members.Add(player);
        }
        return members;
    }

    /// <summary>
    /// Somebody holds a place for half a year to fifteen months, then it stays free for some days. So the world never ages, however
    /// far the clock is turned.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public WorldPlayer GetPlayer(int place, long time)
    {
        var number = (id * PLACES) + place;
        var turn = WEEK * (26 + Dice.Below(40, number, 21));
        var shift = (long)(turn * Dice.Share(number, 22));
        var before = FloorDivide(time + shift, turn);
        // Whoever was put out makes room: the next in that place comes before their time.
        while (GetTimeAfterRemoval(before + 1) is { } next && time >= next)
            before++;
        var player = GetId(before);
        var start = (before * turn) - shift;
        var free = Dice.Share(player, 23);
        var joined = start + (long)(free * free * m_vacancy);
        if (founded != null)
            joined = Math.Max(joined, created + FIRST_FRIEND + (long)(Math.Pow(place, 1.3) * 9 * HOUR));
        if (GetTimeAfterRemoval(before) is { } early)
            joined = Math.Min(joined, early);
        var left = start + turn;
        if (guest != null && place == guest.place)
            left = Math.Min(left, guest.joined);
        if (GetRemoval(player) is { } end)
            left = Math.Min(left, end);
        var pace = LevelOff(strength * LEADERS_WINS_A_WEEK / (1 + (0.45 * place)) * (0.6 + (0.8 * Dice.Share(player, 24))));
        var weeksBefore = (requiredLevel / pace) + 1 + (12 * Dice.Share(player, 25));
        return new(player, id, place, pace, joined - (long)(weeksBefore * WEEK), joined, left, GetZone(player));

        int GetId(long predecessors) => (int)((predecessors * PLACES_IN_WORLD) + number);

        long? GetTimeAfterRemoval(long predecessors) =>
            GetRemoval(GetId(predecessors - 1)) is { } end ? end + LEAST_GAP + (long)(2 * DAY * Dice.Share(GetId(predecessors), 27)) : null;
    }

    /// <summary>A team that is no more may have had the same number.</summary>
    long? GetRemoval(int player) => removed != null && removed.TryGetValue(player, out var end) && end >= created ? end : null;

    static double LevelOff(double zeal) => zeal / (1 + (zeal / MOST_WINS_A_WEEK));

    int GetZone(int player) => language == 0 ? -8 + Dice.Below(10, player, 26) : language == 4 ? -3 : language is 6 or 7 ? 3 : 1;
}
