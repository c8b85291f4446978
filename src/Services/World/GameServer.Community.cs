using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

public static partial class GameServer
{
    /// <summary>What all players find together in a holiday, a little more than there is to reach.</summary>
    const int COLLECTED_IN_ALL = 24_000_000;

    /// <summary>The last days are only for collecting rewards.</summary>
    const long LAST_DAYS = 3 * DAY;

    static readonly double[] DAYS_OF_WEEK = [0.85, 0.85, 0.9, 0.9, 1, 1.25, 1.25];

    /// <summary>Tells when all players collect together. The game and its server go by the same calendar.</summary>
    public static Func<(DateTime start, DateTime end)>? findHoliday { get; set; }

    static (DateTime start, DateTime end) holiday => findHoliday?.Invoke() ?? default;

    static Reply SumCollection(Visit visit)
    {
        var data = JsonNode.NewObject();
        data["holiday_items_sum"] = GetCollected(visit.player, visit.now);
        return data;
    }

    /// <summary>As long as somebody collects. What a player brings from a level that was begun in time counts even behind that.</summary>
    static (long from, long to) GetHoliday(long now)
    {
        var from = Math.Min(From(holiday.start), now);
        return (from, Math.Clamp(now, from, Math.Max(from, From(holiday.end) - LAST_DAYS)));
    }

    /// <summary>Grows faster at weekends, and slower at night.</summary>
    static int GetCollected(ServerPlayer player, long now)
    {
        var (from, to) = GetHoliday(now);
        var last = From(holiday.end) - LAST_DAYS;
        double collected = 0, all = 0;
        for (var day = from; day < last; day += DAY)
        {
            var share = DAYS_OF_WEEK[(int)(day / DAY + 3) % 7] * (0.85 + (0.3 * Dice.Share(day, 95)));
            var passed = Math.Clamp((to - day) / (double)DAY, 0, 1);
            all += share;
            collected += share * (passed - (0.1 * Math.Sin(Math.Tau * passed)));
        }
        return all == 0 ? 0 : (int)(COLLECTED_IN_ALL * collected / all) + player.GetItems(from, now);
    }
}
