namespace Tumblebox;

/// <summary>How a player's skill follows from the time that levels take.</summary>
public partial class SegmentationManager
{
    const string PHASE_1 = "segmentation.skill.phase1.";
    const string PHASE_2 = "segmentation.skill.phase2.";

    // A level won in the last moment is no defeat.
    const float MOST_EFFORT = 0.99f;

    /// <summary>One group faster; the fastest and whoever isn't known yet stay.</summary>
    public static SkillSegment NextSkillSegment(SkillSegment skill) => skill is SkillSegment.UNKNOWN or SkillSegment.GROUP_5 ? skill : skill + 1;

    /// <summary>One group slower; the slowest and whoever isn't known yet stay.</summary>
    public static SkillSegment PrevSkillSegment(SkillSegment skill) => skill is SkillSegment.UNKNOWN or SkillSegment.GROUP_1 ? skill : skill - 1;

    public static void DetermineSkillSegmentPhase1() => SetSkillSegment(GetSkillByDuration(profile.initialLevelsDuration), overrideMetrics: false);

    public static void DetermineSkillSegmentPhase2()
    {
        var skill = GetSkillByEffort(profile.skillSegment, profile.performanceAverage);
        if (skill != profile.skillSegment)
            SetSkillSegment(skill, overrideMetrics: false);
    }

    internal static void OnLevelVictory(Level level)
    {
        const string CPI_LEVEL = "segmentation.source.nonPayerToCPILevel";
        if (Config.ContainsValue<int>(CPI_LEVEL) && Profile.progress.level + 1 >= Config.GetValue(CPI_LEVEL, 0))
            SetSourceSegment(SourceSegment.CPI);

        var number = level.index + 1;
        if (IsTracked(PHASE_1, number, out _, out var last))
        {
            profile.initialLevelsDuration += level.stats.totalDuration;
            Profile.Save();
            if (number == last)
                DetermineSkillSegmentPhase1();
        }
        if (IsTracked(PHASE_2, number, out var first, out last))
        {
            profile.performanceLevelCount++;
            profile.performanceAverage += (GetEffort(level.timeRemaining, level.duration) - profile.performanceAverage) / profile.performanceLevelCount;
            Profile.Save();
            // One of them may have been missed, no more.
            if (number == last && profile.performanceLevelCount >= last - first)
                DetermineSkillSegmentPhase2();
        }
    }

    /// <summary>By the seconds that the first levels took together.</summary>
    internal static SkillSegment GetSkillByDuration(float seconds)
    {
        for (var skill = SkillSegment.GROUP_5; skill > SkillSegment.GROUP_1; skill--)
        {
            if (seconds < GetDurationThreshold(skill))
                return skill;
        }
        return SkillSegment.GROUP_1;
    }

    /// <summary>By the average share of their time that later levels took.</summary>
    internal static SkillSegment GetSkillByEffort(SkillSegment skill, float average) =>
        average <= Config.GetValue(PHASE_2 + "durationThresholdIncrease", 0f) ? NextSkillSegment(skill)
        : average >= Config.GetValue(PHASE_2 + "durationThresholdDecrease", 1f) ? PrevSkillSegment(skill)
        : skill;

    /// <summary>The share of its time that a level took.</summary>
    internal static float GetEffort(float timeRemaining, float duration) => Math.Clamp(1 - timeRemaining / duration, 0, MOST_EFFORT);

    /// <summary>Seconds for the first levels that lead to this group; null for whoever isn't known.</summary>
    internal static float? GetDurationOf(SkillSegment skill) => skill switch
    {
        SkillSegment.UNKNOWN => null,
        SkillSegment.GROUP_1 => GetDurationThreshold(SkillSegment.GROUP_2) + 1,
        _ => GetDurationThreshold(skill) - 1,
    };

    static bool IsTracked(string phase, int number, out int first, out int last)
    {
        first = Config.GetValue(phase + "durationTrackingMinimumLevel", 0);
        last = Config.GetValue(phase + "durationTrackingMaximumLevel", 0);
        return number >= first && number <= last;
    }

    static int GetDurationThreshold(SkillSegment skill) => Config.GetValue($"{PHASE_1}durationThresholdGroup{(int)skill}", 0);
}
