namespace Tumblebox.Tests;

/// <summary>The game's own levels with their real toys, so they need the models.</summary>
[Trait("Speed", "slow")]
public sealed class PlayabilityTests
{
    const float ORDINARY = 1, SLOW = 2.5f;

    [Theory]
    [InlineData(2), InlineData(5), InlineData(7), InlineData(9), InlineData(10), InlineData(12), InlineData(14), InlineData(17), InlineData(20), InlineData(22)]
    [InlineData(28), InlineData(35), InlineData(39), InlineData(50), InlineData(64), InlineData(79), InlineData(98), InlineData(120), InlineData(140), InlineData(150)]
    public void AnOrdinaryPlayerWinsWithTimeToSpare(int number)
    {
        var left = Play(number, ORDINARY);
        Assert.True(left > 0.1f, $"Level {number}: {left:0%} of the time was left.");
    }

    [Theory]
    [InlineData(2, true), InlineData(4, true), InlineData(8, true)]
    [InlineData(20, false), InlineData(50, false), InlineData(80, false), InlineData(110, false), InlineData(150, false)]
    public void ASlowPlayerWinsTheFirstLevelsButNotTheHardOnes(int number, bool wins) => Assert.Equal(wins, Play(number, SLOW) > 0);

    /// <summary>The share of the time that is left; 0 when the level is lost.</summary>
    static float Play(int number, float slowness)
    {
        using var game = new LevelGame(hasPlainToys: false);
        Config.SetRawEntry("game.easeFirstLevelEachDay.enabled", false);
        Profile.progress.level = number - 1;
        game.level.Play(Playfield.GAME_AREA, null, applyEase: false);
        var left = new Seeker(game, slowness).Play();
        Assert.Empty(game.host.errors);
        return left;
    }
}
