namespace Tumblebox;

public partial class SegmentationManager
{
    /// <summary>How the player came to the game, or that the player pays.</summary>
    public enum SourceSegment { UNKNOWN, CPI, CPE, CPB, NET, ROI, ORG, TOR, PAY }

    /// <summary>How fast the player gets through the first levels; the highest group is the fastest.</summary>
    public enum SkillSegment { UNKNOWN, GROUP_1, GROUP_2, GROUP_3, GROUP_4, GROUP_5 }

    public enum HabitSegment { UNKNOWN, HABIT_1, HABIT_2, HABIT_3, HABIT_4, HABIT_5 }
}
