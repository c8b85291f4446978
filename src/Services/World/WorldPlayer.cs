using System.Runtime.CompilerServices;
using static Tumblebox.Services.WorldTime;

namespace Tumblebox.Services;

/// <summary>
/// A simulated player. Every number that any list shows of one is a difference of <see cref="GetWins"/> at two moments, so the
/// lists can't contradict each other, and nothing has to be stored or caught up with.
/// </summary>
/// <remarks>The first list asks for thousands of players: no time to find out by running that this is worth optimising.</remarks>
readonly record struct WorldPlayer(int id, int teamId, int place, double pace, long born, long joined, long left, int zone)
{
    /// <summary>How far a week may differ from the player's usual one: 0 not at all, 1 from nothing to twice as much.</summary>
    const double SWING = 0.8;
    const long TIME_PER_LEVEL = 200;

    static readonly double[] WEEKDAYS = [0.85, 0.85, 0.9, 0.9, 1.0, 1.25, 1.35];

    /// <summary>No list can show more wins between two moments of somebody of that pace.</summary>
    public static double GetMostWins(double pace, long from, long to) =>
        pace * Math.Min(GetWeek(to) - GetWeek(from) + 1 + SWING, 0.5 + (0.55 * (to - from) / DAY));

    public int GetLevel(long time) => GetWinsBetween(born, time);

    public int GetWinsBetween(long from, long to) => to <= born ? 0 : (int)(GetWins(to) - GetWins(Math.Max(from, born)));

    /// <summary>Levels won since a moment that is long past. Never falls as time goes on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public long GetWins(long time)
    {
        var local = time + (zone * HOUR);
        var week = GetWeek(local);
        var before = GetWinsBeforeWeek(week);
        var inWeek = GetWinsBeforeWeek(week + 1) - before;
        var secondsInWeek = local - GetWeekStart(week);
        var today = (int)(secondsInWeek / DAY);
        double earlier = 0, ofToday = 0, all = 0;
        var moods = Dice.Roll(id, week, 1);
        for (var day = 0; day < 7; day++)
        {
            var weight = WEEKDAYS[day] * GetMood((int)(moods >> (day * 8)) & 0xFF);
            all += weight;
            if (day < today)
                earlier += weight;
            else if (day == today)
                ofToday = weight;
        }

        return (long)Math.Floor(before + (inWeek * (earlier + (ofToday * GetShareOfDay(local, inWeek * ofToday / all))) / all));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool IsPlaying(long time) => GetWins(time + (8 * MINUTE)) > GetWins(time - (8 * MINUTE));

    /// <summary>The moment of the player's n-th win, between two moments that enclose it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public long FindWin(long wins, long from, long to)
    {
        while (to - from > 1)
        {
            var middle = (from + to) / 2;
            if (GetWins(middle) >= wins)
                to = middle;
            else
                from = middle;
        }
        return to;
    }

    double GetWinsBeforeWeek(long week) => pace * (week + (SWING * Dice.Share(id, week)));

    /// <summary>Some days are free of play, others full of it.</summary>
    double GetMood(int throwOf256) => throwOf256 < (pace < 25 ? 110 : 25) ? 0.001 : 0.4 + (throwOf256 / 200.0);

    /// <summary>Two sittings: the long one at the player's favourite hour, the short one at another.</summary>
    double GetShareOfDay(long local, double wins)
    {
        var second = local % DAY;
        var day = local / DAY;
        var habit = Dice.Share(id, 7);
        var favourite = habit < 0.35 ? 6.5 + (30 * habit) : 17 + (4.5 * Dice.Share(id, 8));
        return (0.7 * GetShareOfSitting(second, favourite + (1.5 * Dice.Share(id, day, 2)), 0.7 * wins))
            + (0.3 * GetShareOfSitting(second, 7 + (14 * Dice.Share(id, day, 3)), 0.3 * wins));
    }

    static double GetShareOfSitting(long second, double hour, double wins)
    {
        var length = Math.Min((wins + 1) * TIME_PER_LEVEL, 8 * HOUR);
        var start = Math.Min(hour * HOUR, DAY - length);
        return Math.Clamp((second - start) / length, 0, 1);
    }
}
