using Tumblebox.Tests;

namespace Tumblebox.Endurance;

/// <summary>Lets a process of its own open one prize after the other, and kills it in the midst of it.</summary>
public sealed class KilledRevealTests
{
    static readonly int KILLS = Thoroughness.Of(120);
    const int LANES = 6;

    [Fact]
    public async Task KillingTheGameNeitherLosesNorDoublesAPrize()
    {
        var root = Directory.CreateTempSubdirectory("tumblebox-prizes").FullName;
        try
        {
            var opened = await Task.WhenAll(Enumerable.Range(0, LANES).Select(lane => Task.Run(() => Kill(Path.Combine(root, $"{lane}"), new Random(lane)))));
            Assert.All(opened, static count => Assert.NotEqual(0, count));
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    static int Kill(string folder, Random random)
    {
        var opened = 0;
        for (var i = 0; i <= KILLS / LANES; i++)
        {
            using var process = Helper.Start(new(), "open", folder);
            try
            {
                // What the events have noted down as given, and what the player has of it.
                var numbers = process.StandardOutput.ReadLine()!.Split(' ').Select(int.Parse).ToArray();
                Assert.Equal((numbers[0], numbers[2]), (numbers[1], numbers[3]));
                opened = numbers[0] + numbers[2];
                // Pictures that are loaded are told of on the same way.
                for (var more = random.Next(1, 4); more > 0; more -= process.StandardOutput.ReadLine() == "taken" ? 1 : 0)
                    Assert.False(process.HasExited);
                Thread.Sleep(random.Next(0, 60));
            }
            finally
            {
                process.Kill();
                process.WaitForExit();
            }
        }
        return opened;
    }
}
