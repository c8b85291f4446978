/*
 * Lets the first of the habits live through the plan "1", then reads the troubles from the
 * returned diary and the level reached from the static profile.
 */
namespace Tumblebox.Workshop.Tests;

public sealed class LifeTests
{
    [Fact]
    public void ADayOfPlayingGetsNobodyStuck()
    {
        var diary = new Life(Habits.ALL[0], LifePlan.Parse(["1"])).Live();
        Assert.Empty(diary.troubles);
        Assert.True(Profile.progress.level > 30, "There were only few levels in an hour.");
    }
}
