using System.Diagnostics;

namespace Tumblebox.Tests;

/// <summary>
/// What the test program does when it is started by itself: a part of a test that wants a process of its own, because it is killed.
/// </summary>
public static class Helper
{
    public const int COINS_AT_FIRST = 250;
    public const int COINS_BOUGHT = 250;

    public static void Main(string[] arguments)
    {
        new Thread(EndWithParent) { IsBackground = true }.Start();
        switch (arguments)
        {
            case ["save", var folder]:
                Save(folder);
                break;
            case ["buy", var folder]:
                Buy(folder);
                break;
            case ["open", var folder]:
                Open(folder);
                break;
        }
    }

    public static Process Start(ProcessStartInfo info, params ReadOnlySpan<string> arguments)
    {
        info.FileName = "dotnet";
        info.ArgumentList.Add(typeof(Helper).Assembly.Location);
        foreach (var argument in arguments)
            info.ArgumentList.Add(argument);
        (info.RedirectStandardInput, info.RedirectStandardOutput) = (true, true);
        return Process.Start(info)!;
    }

    /// <summary>Nothing is ever sent to a helper: its input ends when whoever started it is gone, however that came about.</summary>
    static void EndWithParent()
    {
        Console.OpenStandardInput().ReadByte();
        Environment.Exit(1);
    }

    /// <summary>A player who earns a coin, saves, and says so, until the process is killed.</summary>
    static void Save(string folder)
    {
        Folders.persistent = folder;
        Profile.Load();
        while (true)
        {
            Console.Out.WriteLine(Profile.player.coins);
            Profile.player.coins++;
            Profile.Save();
        }
    }

    /// <summary>A player who says what they own, and then buys one pack of coins after the other until the process is killed.</summary>
    static void Buy(string folder)
    {
        using var shop = new ShopGame("""{"purchases": "BUY"}""", folder);
        Console.Out.WriteLine(string.Join(' ', Profile.previousPurchases.purchases.Select(static p => p.transaction).Prepend($"{ShopGame.coins}")));
        while (true)
            shop.Buy("coinPack01");
    }

    /// <summary>
    /// A player who says what they have been given, and then opens one prize after the other until the process is killed. The event of the chest
    /// notes it down at the end of the reveal, that of the single prize at its beginning; others save all the time.
    /// </summary>
    static void Open(string folder)
    {
        using var game = new PrizeGame(folder);
        var (player, progress) = (Profile.player, Profile.progress);
        Console.Out.WriteLine($"{progress.boostersUsed} {(player.coins - COINS_AT_FIRST) / 15} {progress.attempts} {player.magnets - 2}");
        var chest = PrizeGame.MakeReveal<RewardOverlay>("Chest");
        var single = PrizeGame.MakeReveal<RewardOverlayGeneric>("Single");
        while (true)
        {
            chest.Animate("level_chest", _ =>
            {
                progress.boostersUsed++;
                Profile.Save();
            });
            Take(chest);
            single.Animate(new(Reward.Type.MAGNET, 1), "deepLink", null);
            progress.attempts++;
            Profile.Save();
            Take(single);
        }

        void Take(RewardReveal reveal)
        {
            while (reveal.IsShowing)
            {
                game.Tap();
                Profile.Save();
            }
            Console.Out.WriteLine("taken");
        }
    }
}
