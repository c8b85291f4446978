using System.Diagnostics;
using Tumblebox.Tests;

namespace Tumblebox.Endurance;

/// <summary>Lets a process of its own buy coins, and kills it in the midst of it.</summary>
public sealed class KilledPurchaseTests
{
    static readonly int KILLS = Thoroughness.Of(120);
    const int LANES = 6;

    [Fact]
    public async Task KillingTheGameNeitherLosesNorDoublesAPurchase()
    {
        var root = Directory.CreateTempSubdirectory("tumblebox-purchases").FullName;
        try
        {
            var paid = await Task.WhenAll(Enumerable.Range(0, LANES).Select(lane => Task.Run(() => Kill(Path.Combine(root, $"{lane}"), new Random(lane)))));
            // Each second kill comes between two purchases: one lane may have nothing but those.
            Assert.NotEqual(0, paid.Sum());
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <returns>How many purchases were cut off after the money was taken.</returns>
    static int Kill(string folder, Random random)
    {
        var paid = new HashSet<string>();
        for (var i = 0; i <= KILLS / LANES; i++)
        {
            var start = Stopwatch.GetTimestamp();
            using var process = Helper.Start(new(), "buy", folder);
            try
            {
                // What the player has after everything unfinished was delivered: coins, then what is in the history.
                var owned = process.StandardOutput.ReadLine()!.Split(' ');
                Assert.Empty(paid.Except(owned[1..]));
                Assert.Equal(owned.Length - 1, owned[1..].Distinct().Count());
                Assert.Equal(Helper.COINS_AT_FIRST + (owned.Length - 1) * Helper.COINS_BOUGHT, int.Parse(owned[0]));
                // A busy machine needs longer for everything: a kill that always came before the first purchase would try nothing.
                Thread.Sleep(Stopwatch.GetElapsedTime(start) * random.Next(1, 15) / 100);
            }
            finally
            {
                process.Kill();
                process.WaitForExit();
            }
            // The shop's book is written when the money is taken.
            var book = Path.Combine(folder, "purchases.json");
            if (File.Exists(book))
                paid.UnionWith(JsonNode.Parse(File.ReadAllText(book)).Select(static order => order["transaction"].asString));
        }
        return paid.Count;
    }
}
