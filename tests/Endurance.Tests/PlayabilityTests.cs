using System.Collections.Concurrent;
using System.Globalization;
using Tumblebox.Tests;

namespace Tumblebox.Endurance;

/// <summary>The game's own levels with their real toys, so they need the models. One process plays one level, as many at once as there are processors.</summary>
public sealed class PlayabilityTests
{
    const float ORDINARY = 1, SLOW = 2.5f;

    [Fact]
    public async Task AnOrdinaryPlayerWinsWithTimeToSpare()
    {
        var left = await Play(ORDINARY, 2, 5, 7, 9, 10, 12, 14, 17, 20, 22, 28, 35, 39, 50, 64, 79, 98, 120, 140, 150);
        Assert.DoesNotContain(left, level => level.Value <= 0.1f);
    }

    [Fact]
    public async Task ASlowPlayerWinsTheFirstLevelsButNotTheHardOnes()
    {
        var left = await Play(SLOW, 2, 4, 8, 20, 50, 80, 110, 150);
        Assert.Equal([2, 4, 8], left.Where(level => level.Value > 0).Select(level => level.Key).Order());
    }

    /// <summary>For each level the share of the time that is left; 0 when it is lost.</summary>
    static async Task<IReadOnlyDictionary<int, float>> Play(float slowness, params int[] levels)
    {
        var left = new ConcurrentDictionary<int, float>();
        // The later ones take the longest: they begin first.
        await Parallel.ForEachAsync(levels.Reverse(), async (level, cancellation) => left[level] = await Play(level, slowness, cancellation));
        return left;
    }

    static async Task<float> Play(int level, float slowness, CancellationToken cancellation)
    {
        // More threads for each would only get into each other's way.
        using var player = Helper.Start(new() { RedirectStandardError = true, Environment = { ["DOTNET_PROCESSOR_COUNT"] = "1" } },
            "play", $"{level}", slowness.ToString(CultureInfo.InvariantCulture));
        var errors = player.StandardError.ReadToEndAsync(cancellation);
        var output = await player.StandardOutput.ReadToEndAsync(cancellation);
        await player.WaitForExitAsync(cancellation);
        Assert.True(player.ExitCode == 0, $"Level {level}: {await errors}");
        // What the game logs comes before the answer.
        return float.Parse(output.TrimEnd().Split('\n')[^1], CultureInfo.InvariantCulture);
    }
}
