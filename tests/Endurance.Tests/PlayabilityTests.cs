using Tumblebox.Workshop;

namespace Tumblebox.Endurance;

/// <summary>
/// The game's own levels with their real toys, a few of each kind: "workshop play" tries them all. One process plays one level at a time, as many at
/// once as there are processors.
/// </summary>
public sealed class PlayabilityTests
{
    [Fact]
    public async Task AnOrdinaryPlayerWinsWithTimeToSpare()
    {
        var left = await Play(Speed.ORDINARY, 2, 7, 11, 14, 19, 29, 33, 37, 47, 51, 57, 71, 81, 87, 93, 112, 156, 201, 249, 298);
        Assert.DoesNotContain(left, level => level.Value <= 0.1f);
    }

    [Fact]
    public async Task ASlowPlayerWinsTheFirstLevelsButNotTheHardOnes()
    {
        var left = await Play(Speed.SLOW, 2, 4, 8, 60, 120, 200, 260);
        Assert.Equal([2, 4, 8], left.Where(level => level.Value > 0).Select(level => level.Key).Order());
    }

    /// <summary>For each level the share of the time that is left; below 0 when it was too short.</summary>
    static async Task<IReadOnlyDictionary<int, float>> Play(Speed speed, params int[] levels)
    {
        var left = new Dictionary<int, float>();
        var trials = levels.Select(number => new Trial(number, Level.Difficulty.NORMAL, speed, seed: 1));
        await Trials.Run(trials, Environment.ProcessorCount, (trial, outcome) => left[trial.number] = outcome.left);
        return left;
    }
}
