using Skill = Tumblebox.SegmentationManager.SkillSegment;

namespace Tumblebox.Tests;

public class SkillTests
{
    public SkillTests()
    {
        Config.Load("none.json", false);
        for (var group = 2; group <= 5; group++)
            Config.Set($"segmentation.skill.phase1.durationThresholdGroup{group}", 800 - group * 100);
        Config.Set("segmentation.skill.phase2.durationThresholdIncrease", 0.4f);
        Config.Set("segmentation.skill.phase2.durationThresholdDecrease", 0.8f);
    }

    [Theory]
    [InlineData(299, Skill.GROUP_5)]
    [InlineData(450.5, Skill.GROUP_3)]
    [InlineData(600, Skill.GROUP_1)]
    public void FirstLevelsDecideTheGroup(float seconds, Skill skill) => Assert.Equal(skill, SegmentationManager.GetSkillByDuration(seconds));

    [Theory]
    [InlineData(Skill.GROUP_1, 601)]
    [InlineData(Skill.GROUP_4, 399)]
    public void AGroupThatWasSetWouldBeReachedAgain(Skill skill, float seconds)
    {
        Assert.Equal(seconds, SegmentationManager.GetDurationOf(skill));
        Assert.Equal(skill, SegmentationManager.GetSkillByDuration(seconds));
    }

    [Theory]
    [InlineData(Skill.GROUP_3, 0.4, Skill.GROUP_4)]
    [InlineData(Skill.GROUP_3, 0.6, Skill.GROUP_3)]
    [InlineData(Skill.GROUP_3, 0.8, Skill.GROUP_2)]
    [InlineData(Skill.GROUP_5, 0.1, Skill.GROUP_5)]
    [InlineData(Skill.UNKNOWN, 0.9, Skill.UNKNOWN)]
    public void LaterLevelsMoveItByOne(Skill skill, float effort, Skill expected) =>
        Assert.Equal(expected, SegmentationManager.GetSkillByEffort(skill, effort));

    [Fact]
    public void TheLastMomentIsNotAllOfTheTime() =>
        Assert.Equal((0.99f, 0f, 0.25f), (SegmentationManager.GetEffort(0, 60), SegmentationManager.GetEffort(90, 60), SegmentationManager.GetEffort(45, 60)));
}
