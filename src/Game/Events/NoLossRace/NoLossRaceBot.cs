namespace Tumblebox;

/// <summary>
/// An opponent in the race, made up by the game. How many wins it has follows from the time alone: it climbs to the race's goal, and at its losses it falls
/// back to nothing.
/// </summary>
/// <param name="badge">That of its team.</param>
/// <param name="durationWithoutLosses">Minutes from nothing to the goal.</param>
/// <param name="startInterval">So long it stays at nothing, each time.</param>
/// <param name="hardnessIdx">Which kind it is: 0 is the slowest.</param>
/// <param name="alpha">With <paramref name="beta"/> the shape of its way.</param>
public sealed class NoLossRaceBot(string name, int badge, bool inTeam, int finalScore, float durationWithoutLosses, TimeSpan startInterval, int hardnessIdx, float alpha, float beta)
{
    /// <summary>In minutes after the race's start, the first one first.</summary>
    readonly List<float> m_lossPoints = [];

    public string name { get; } = name;
    public int badge { get; } = badge;
    public bool inTeam { get; } = inTeam;
    public float durationWithoutLosses { get; } = durationWithoutLosses;
    public int hardnessIdx { get; } = hardnessIdx;
    public int numOfLosses => m_lossPoints.Count;

    /// <summary>Minutes from the race's start until it arrives.</summary>
    public float GetFinalDuration() => m_lossPoints.LastOrDefault() + durationWithoutLosses;

    /// <summary>It loses before it would have arrived.</summary>
    /// <param name="randomTimePrecent">How much of the way there.</param>
    public void AddLossPoint(float randomTimePrecent)
    {
        m_lossPoints.Add(randomTimePrecent / 100 * GetFinalDuration());
        m_lossPoints.Sort();
    }

    public int GetScore(DateTime start, DateTime current)
    {
        var begin = start.AddMinutes(m_lossPoints.LastOrDefault(loss => loss < (current - start).TotalMinutes));
        var end = begin.AddMinutes(durationWithoutLosses);
        begin += startInterval;
        if (current < begin)
            return 0;
        if (current >= end)
            return finalScore;
        var way = Math.Clamp((current - begin) / (end - begin), 0, 1);
        return Math.Max(1, (int)(float)(IncompleteBetaFunction.Calculate(alpha, beta, way) * finalScore));
    }
}
