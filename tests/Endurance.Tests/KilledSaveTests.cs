using System.Diagnostics;
using System.Globalization;
using Tumblebox.Tests;

namespace Tumblebox.Endurance;

/// <summary>Lets a process of its own earn coins, and kills it in the midst of it.</summary>
public sealed class KilledSaveTests
{
    static readonly int KILLS = Thoroughness.Of(1000);
    const int LANES = 8;

    [Fact]
    public async Task KillingTheGameNeverLosesACoin()
    {
        var root = Directory.CreateTempSubdirectory("tumblebox-killed").FullName;
        try
        {
            var kills = await Task.WhenAll(Enumerable.Range(0, LANES).Select(lane => Task.Run(() => Kill(Path.Combine(root, $"{lane}"), new Random(lane)))));
            Assert.Equal(KILLS, kills.Sum());
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    static int Kill(string folder, Random random)
    {
        var saved = 0;
        for (var i = 0; i < KILLS / LANES; i++)
        {
            using var process = Helper.Start(new(), "save", folder);
            try
            {
                var loaded = Read(process);
                // A save can be complete before the process gets to say so.
                Assert.InRange(loaded, saved, saved + 1);
                saved = loaded;
                for (var more = random.Next(1, 20); more > 0; more--)
                    saved = Read(process);
                Thread.SpinWait(random.Next(20_000));
            }
            finally
            {
                process.Kill();
                process.WaitForExit();
            }
            while (process.StandardOutput.ReadLine() is { } line)
            {
                // The last line may have been cut off in its midst.
                if (int.TryParse(line, NumberStyles.None, CultureInfo.InvariantCulture, out var last) && last > saved)
                    saved = last;
            }
        }
        Assert.Empty(Directory.GetFiles(folder, "*.damaged*"));
        return KILLS / LANES;
    }

    static int Read(Process process) => int.Parse(process.StandardOutput.ReadLine()!);
}
