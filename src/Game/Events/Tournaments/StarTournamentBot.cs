namespace Tumblebox;

/// <summary>An opponent made up by the game. What it has gathered follows from the time alone.</summary>
/// <param name="finalScore">In the end, for a player who was there from the start.</param>
/// <param name="startInterval">It hasn't begun until then.</param>
/// <param name="endInterval">So long before the end it has done what it will.</param>
/// <param name="alpha">With <paramref name="beta"/> the shape of its way from nothing to all.</param>
public sealed record StarTournamentBot(string name, int finalScore, TimeSpan startInterval, TimeSpan endInterval, float alpha, float beta)
{
    /// <summary>Whoever comes late shall have a chance, too: all others gather less.</summary>
    public static double MultiplierToFinalScore(DateTime start, DateTime end, DateTime join)
    {
        var rest = 1 - Math.Clamp((join - start) / (end - start), 0, 1);
        return rest > 2 / 3.0 ? 1 : rest > 1 / 3.0 ? 2 / 3.0 : 1 / 3.0;
    }

    /// <param name="join">When the player came; the minimum date for not yet.</param>
    public int GetScore(DateTime start, DateTime end, DateTime current, DateTime join)
    {
        if (current - start < startInterval)
            return 0;
        var target = Round(MultiplierToFinalScore(start, end, join) * finalScore);
        if (end - current <= endInterval)
            return target;
        end -= endInterval;
        // To a late player everybody seems to have begun an hour ago, and to rest the shorter before. Nobody leaps at the end: who leads until then may believe it.
        var begin = join != default && join.AddHours(-1) > start ? join.AddHours(-1) : start;
        begin += startInterval * ((end - begin) / (end - start));
        var way = current > begin ? (current - begin) / (end - begin) : 0;
        return Round(IncompleteBetaFunction.Calculate(alpha, beta, way) * target);
    }

    static int Round(double score) => Math.Max(1, (int)MathF.Round((float)score));
}
