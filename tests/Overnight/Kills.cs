using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>
/// Somebody comes home to whatever their events, the shop, support and a link have for them. However often the game is killed meanwhile, they end up with
/// what they have when it isn't.
/// </summary>
static class Kills
{
    const int MOST_KILLS = 12;
    const int ORDERS = 2;
    const string TABLES = "JSON/Rewards";

    /// <summary>Days since the last visit: other events have ended, and others run.</summary>
    static readonly double[] GAPS = [0.01, 0.6, 1, 2, 3, 4, 5, 7, 12];

    static readonly Dictionary<double, string> s_expected = [];
    static string? s_start;

    public static void Try(Random random)
    {
        var gap = GAPS[random.Next(GAPS.Length)];
        if (!s_expected.TryGetValue(gap, out var expected))
            s_expected[gap] = expected = Live(gap, null, 0);
        var kills = random.Next(1, MOST_KILLS + 1);
        var wealth = Live(gap, random, kills);
        if (wealth != expected)
            throw new InvalidOperationException($"After {kills} kills and {gap} days: {wealth} instead of {expected}");
    }

    /// <returns>What the player has in the end.</returns>
    static string Live(double gap, Random? random, int kills)
    {
        var root = Copy(s_start ??= Prepare());
        var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root) };
        host.clock = host.clock.AddDays(1 + gap);
        try
        {
            for (; kills > 0; kills--)
            {
                // A file is whole or isn't there: only what has been written by then counts.
                var (left, next) = (random!.Next(1, 16), "");
                Start(host, () =>
                {
                    Profile.OnPreSave += Count;
                    Profile.OnPostSave += _ => Count();
                });
                TakeEverything(host, () => next.Length > 0);
                if (next.Length == 0)
                    break;
                Directory.Delete(root, true);
                root = next;
                host.dataFolder = SeasonedPlayer.GetFolder(root);

                void Count()
                {
                    if (--left == 0)
                        next = Copy(root);
                }
            }
            Start(host, static () => { });
            TakeEverything(host, static () => false);
            var player = Profile.player;
            return $"{player.coins} coins, {player.hints}/{player.superHints}/{player.magnets}/{player.freezeTime} boosters, "
                + $"{player.chargedFan.count}/{player.extraTime.count}/{player.superLightning.count} boosts, {Profile.lives.vouchers.Sum(static voucher => voucher.count)} spare lives";
        }
        finally
        {
            Directory.Delete(root, true);
        }
    }

    /// <summary>Levels that were won bring things for events; the game is killed before home can show any of it.</summary>
    static string Prepare()
    {
        var root = SeasonedPlayer.Copy();
        var host = new HeadlessHost { dataFolder = SeasonedPlayer.GetFolder(root) };
        host.clock = host.clock.AddDays(1);
        SafeFile.Write(Path.Combine(host.dataFolder, "services.json"), """{"purchases": "BUY", "country": "US", "deepLink": "https://tumblebox.example/gift/two-magnets"}""");
        // The only window that can't be closed.
        Start(host, static () => Profile.player.adsRemoved = Profile.teams.showedPopupForFirstUnlocked = true);
        for (var wins = 0; wins < 6; wins++)
        {
            ScreenManager.SetScreen("game", resetNavigation: true);
            var level = Scene.Find<Level>(inactive: true)!;
            if (!host.RunUntil(() => level.state == Level.State.GAME_ON, 20))
                throw new InvalidOperationException($"No level begins: {level.state}, \"{PopupManager.currentPopupName}\".");
            level.CheatWin();
            host.RunUntil(() => level.state == Level.State.VICTORY, 20);
            host.RunSeconds(1);
        }
        return root;
    }

    static void Start(HeadlessHost host, Action listen)
    {
        host.Start(() =>
        {
            // Nothing is left to chance.
            var tables = JsonNode.NewObject();
            foreach (var (id, slots) in JSONUtils.LoadResource(TABLES + ".json").members)
                tables[id] = JsonNode.NewArray(slots.Select(static slot => JsonNode.NewArray([slot[0]])));
            TestFolders.Write(TABLES + ".json", tables.ToString());
            Loader.OnEnded += listen;
            GameStart.Run();
        });
        if (!host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.GetCurrentScreen() != null, 30))
            throw new InvalidOperationException("The game doesn't come up.");
    }

    /// <summary>Buys, redeems and opens until nothing comes any more.</summary>
    static void TakeEverything(HeadlessHost host, Func<bool> isKilled)
    {
        var (quiet, stuck, popup) = (0, 0, "");
        for (var i = 0; i < 600 && quiet < 12 && !isKilled(); i++)
        {
            host.RunUntil(isKilled, 0.5);
            if (isKilled())
                return;
            var isHome = ScreenManager.currentScreenName == "mainScreen";
            var isBusy = PopupManager.showing || !isHome || Scene.Find<HomePanel>()!.animating;
            quiet = isBusy ? 0 : quiet + 1;
            stuck = PopupManager.currentPopupName == popup ? stuck + 1 : 0;
            popup = PopupManager.currentPopupName;
            if (quiet == 2 && Profile.previousPurchases.purchases.Count(static purchase => purchase.product == "coinPack02") < ORDERS)
                StoreManager.Purchase("coinPack02", null);
            else if (quiet == 4 && Profile.support.messages.Count == 0)
                UserSupportInputPopup.Claim(new(AnalyticsManager.userID, UserSupportMessage.Payload.Type.COINS, 300, UserSupportMessage.Payload.Type.HINTS, 2));
            else if (PopupManager.showing && stuck % 20 == 19)
                // Some windows lead on, and can't be closed.
                PopupManager.GetCurrentPopup()!.GetInChildren<Button>()!.Click();
            else if (!isHome && stuck % 60 == 59)
                // Some events first want something to be built.
                ScreenManager.SetScreen("mainScreen", resetNavigation: true);
            else if (isBusy && i % 2 == 0 && (PopupManager.showing || !isHome))
                host.Press(Key.ESCAPE);
            else
                host.Tap(new(5, 900));
            if (!host.isRunning)
                throw new InvalidOperationException("The game was left.");
        }
        if (quiet < 12 && !isKilled())
            throw new InvalidOperationException($"Home never comes to rest: \"{ScreenManager.currentScreenName}\", \"{PopupManager.currentPopupName}\".");
    }

    static string Copy(string root)
    {
        var copy = Directory.CreateTempSubdirectory("tumblebox-killed").FullName;
        foreach (var file in Directory.GetFiles(root, "*", SearchOption.AllDirectories))
            SafeFile.Write(Path.Combine(copy, Path.GetRelativePath(root, file)), File.ReadAllBytes(file));
        return copy;
    }
}
