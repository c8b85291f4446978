using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>One match soon after the other plays a tune that climbs.</summary>
public partial class ShelvesBoard
{
    /// <summary>Seconds to find the next three before the tune begins anew.</summary>
    const double STREAK_PAUSE = 7;
    const float SEMITONES = 12;

    /// <summary>In semitones; all of these sound well together.</summary>
    static readonly ImmutableArray<int> TUNE = [0, 2, 4, 7, 9, 12];

    int m_streak;
    double m_lastMatch;

    /// <summary>For the sound of the next match.</summary>
    public float RaisePitch()
    {
        m_streak = Time.now - m_lastMatch <= STREAK_PAUSE ? Math.Min(m_streak + 1, TUNE.Length - 1) : 0;
        m_lastMatch = Time.now;
        return MathF.Pow(2, TUNE[m_streak] / SEMITONES);
    }
}
