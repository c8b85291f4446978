using Tumblebox.Tests;

namespace Tumblebox.Overnight;

/// <summary>
/// Somebody comes home to whatever their events, the shop, support and a link have for them, and builds what can be built. However often the game is killed
/// meanwhile, they end up with what they have when it isn't.
/// </summary>
static class Kills
{
    const int LIVES = 3;
    const int ORDERS = 2;

    /// <summary>Of each train. Some are free.</summary>
    const int WAGONS = 12;

    const string TABLES = "JSON/Rewards";
    const string OPENINGS = "JSON/UI/Openings.json";

    /// <summary>Rooms and pictures cost nothing: nobody has days to find what they need.</summary>
    const string GIFTS = """
        {"production": [{"parameters": {
            "config_decorationEvent_targetItemsCountMultiplier": 0, "config_pictureEvent_targetItemsCountMultiplier1": 0, "config_pictureEvent_targetItemsCountMultiplier2": 0,
            "config_pictureEvent_targetItemsCountMultiplier3": 0, "config_pictureEvent_targetItemsCountMultiplier4": 0, "config_pictureEvent_targetItemsCountMultiplier5": 0
        }}]}
        """;

    /// <summary>Days since the last visit: other events have ended, and others run.</summary>
    static readonly double[] GAPS = [0.01, 0.6, 1, 2, 3, 4, 5, 7, 12];

    /// <summary>Of the profile: states that change nothing else have no event to tell of.</summary>
    static readonly string[] PLAIN_SECTIONS = ["progress", "player", "server"];

    /// <summary>The last step first.</summary>
    static readonly string[] COLOR_BUTTONS = ["SelectButton", "ColorSelectionButton01"];

    /// <summary>Whom a visit begins with, and when.</summary>
    /// <param name="root">Their files.</param>
    /// <param name="hasErrands">They also want something from the shop and from support.</param>
    /// <param name="isPainting">See <see cref="GIFTS"/>.</param>
    sealed record Visit(string name, string root, DateTime clock, bool hasErrands, bool isPainting);

    static string? m_winner;

    /// <summary>What the player is doing that no window tells.</summary>
    static string m_errand = "";

    public static void Try(Random random)
    {
        var visit = random.Next(3) == 0 ? ComeLater(random) : ComeToEvent(random);
        var (before, expected, places) = Live(visit, isPaidLate: false, static _ => 0);
        // Whom nothing is given has nothing to lose.
        for (var i = 0; i < LIVES && expected != before; i++)
        {
            var (_, wealth, _) = Live(visit, random.Next(2) == 0, PickNextKill);
            if (wealth != expected)
                throw new InvalidOperationException($"{visit.name}, killed: {wealth} instead of {expected}");
        }
        if (visit.root != m_winner)
            Directory.Delete(visit.root, true);

        // Most is written at home, most can go wrong elsewhere: each place is as likely.
        int PickNextKill(int written)
        {
            var left = places.Skip(written).Select(static (place, i) => (place, i)).GroupBy(static write => write.place, static write => write.i + 1).ToArray();
            if (left.Length == 0)
                return 0;
            var writes = left[random.Next(left.Length)].ToArray();
            return writes[random.Next(writes.Length)];
        }
    }

    /// <summary>After some won levels.</summary>
    static Visit ComeLater(Random random)
    {
        var gap = GAPS[random.Next(GAPS.Length)];
        return new($"{gap} days later", m_winner ??= Win(), new HeadlessHost().clock.AddDays(1 + gap), true, false);
    }

    /// <summary>As far in an event as one of the states that designers look at.</summary>
    static Visit ComeToEvent(Random random)
    {
        var openings = JsonNode.Parse(File.ReadAllBytes(Path.Combine(Folders.assets, OPENINGS))).members
            .Where(static opening => opening.Value["profile"].members.Any(static section => !PLAIN_SECTIONS.Contains(section.Key))).ToArray();
        var (name, state) = openings[random.Next(openings.Length)];
        var root = SeasonedPlayer.Copy();
        var host = MakeHost(root);
        if (!state["time"].isAbsent)
            host.clock = DateTime.SpecifyKind(JSONUtils.DecodeDate(state["time"]), DateTimeKind.Utc);
        Start(host, false, static () => { });
        SeasonedPlayer.Become(state);
        Profile.player.adsRemoved = Profile.teams.showedPopupForFirstUnlocked = true;
        Profile.Save();
        return new(name, root, host.clock, random.Next(4) == 0, random.Next(3) == 0);
    }

    /// <param name="isPaidLate">What they buy comes a minute after they have ordered it.</param>
    /// <param name="getNextKill">How often the files are written before the game is killed again; 0 for never. It is told how often they were until now.</param>
    /// <returns>What the player has when they come and when they go, and where they were whenever the files were written.</returns>
    static (string before, string after, List<string> places) Live(Visit visit, bool isPaidLate, Func<int, int> getNextKill)
    {
        var root = SeasonedPlayer.Copy(visit.root);
        var host = MakeHost(root);
        host.clock = visit.clock;
        var (places, before, left, next) = (new List<string>(), "", 0, "");
        try
        {
            while (true)
            {
                (left, next) = (getNextKill(places.Count), "");
                Start(host, visit.isPainting, () =>
                {
                    ServiceSettings.Set("purchases", isPaidLate ? PurchaseAnswer.PAY_LATER : PurchaseAnswer.BUY);
                    SafeFile.OnWritten += Count;
                });
                if (before.Length == 0)
                    before = GetWealth();
                TakeEverything(host, visit.hasErrands, () => next.Length > 0);
                if (next.Length == 0)
                    break;
                Directory.Delete(root, true);
                root = next;
                host.dataFolder = SeasonedPlayer.GetFolder(root);
            }
            return (before, GetWealth(), places);
        }
        finally
        {
            // What the next trial writes before its game starts is none of this one's.
            SafeFile.OnWritten -= Count;
            Directory.Delete(root, true);
        }

        // A file is whole or isn't there: only what has been written by then counts.
        void Count(string path)
        {
            places.Add($"{Describe()}, {Path.GetFileName(path)}");
            if (--left != 0)
                return;
            next = SeasonedPlayer.Copy(root);
            Tally.Count($"kill: {visit.name.Split('/')[0]} > {places[^1]}");
        }
    }

    static string GetWealth()
    {
        var player = Profile.player;
        // Team mates send some when they like.
        var lives = Profile.lives.vouchers.Where(static voucher => voucher.sourceType != LifeVoucher.SourceType.TEAM_MATE);
        return $"{player.coins} coins, {player.hints}/{player.superHints}/{player.magnets}/{player.freezeTime} boosters, "
            + $"{player.chargedFan.count}/{player.extraTime.count}/{player.superLightning.count} boosts, {lives.Sum(static voucher => voucher.count)} spare lives";
    }

    /// <summary>Where it strikes.</summary>
    static string Describe()
    {
        string[] places = [m_errand, .. Scene.FindAll<RewardReveal>().Where(static reveal => reveal.IsShowing).Select(static reveal => reveal.name), PopupManager.currentPopupName, ScreenManager.currentScreenName, "start"];
        return places.First(static place => place.Length > 0);
    }

    /// <summary>Levels that were won bring things for events; the game is killed before home can show any of it.</summary>
    static string Win()
    {
        var root = SeasonedPlayer.Copy();
        var host = MakeHost(root);
        host.clock = host.clock.AddDays(1);
        host.SetServices("""{"purchases": "BUY", "country": "US", "deepLink": "https://tumblebox.example/gift/two-magnets"}""");
        // The only window that can't be closed.
        Start(host, false, static () => Profile.player.adsRemoved = Profile.teams.showedPopupForFirstUnlocked = true);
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

    static HeadlessHost MakeHost(string root) => new() { dataFolder = SeasonedPlayer.GetFolder(root), dice = new Random(2), frameTime = Visitor.FRAME };

    static void Start(HeadlessHost host, bool isPainting, Action listen)
    {
        m_errand = "";
        host.Start(() =>
        {
            // Chance would make one life richer than another.
            var tables = JsonNode.NewObject();
            foreach (var (id, slots) in JSONUtils.LoadResource(TABLES + ".json").members)
                tables[id] = JsonNode.NewArray(slots.Select(static slot => JsonNode.NewArray([slot[0]])));
            TestFolders.Write(TABLES + ".json", tables.ToString());
            if (isPainting)
                TestFolders.Write("JSON/Services/RemoteConfiguration.json", GIFTS);
            Loader.OnEnded += listen;
            GameStart.Run();
        });
        if (!host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.GetCurrentScreen() != null, 30))
            throw new InvalidOperationException("The game doesn't come up.");
    }

    /// <summary>Buys, redeems, visits all that home leads to, builds and opens until nothing comes any more.</summary>
    static void TakeEverything(HeadlessHost host, bool hasErrands, Func<bool> isKilled)
    {
        var (quiet, stuck, popup) = (0, 0, "");
        var visited = new HashSet<string>();
        for (var i = 0; i < 1000 && quiet < 12 && !isKilled(); i++)
        {
            host.RunUntil(isKilled, 0.5);
            if (isKilled())
                return;
            m_errand = "";
            var isToBePaid = StoreManager.products?.Any(static product => product.isPending) == true;
            var isHome = ScreenManager.currentScreenName == "mainScreen";
            var isBusy = PopupManager.showing || !isHome || Scene.Find<HomePanel>()!.animating || isToBePaid;
            quiet = isBusy ? 0 : quiet + 1;
            stuck = PopupManager.currentPopupName == popup ? stuck + 1 : 0;
            popup = PopupManager.currentPopupName;
            if (hasErrands && quiet == 2 && Profile.previousPurchases.purchases.Count(static purchase => purchase.product == "coinPack02") < ORDERS)
                Run("purchase", static () => StoreManager.Purchase("coinPack02", null));
            else if (hasErrands && quiet == 4 && Profile.support.messages.Count == 0)
                Run("code of support", static () => UserSupportInputPopup.Claim(new(AnalyticsManager.userID, UserSupportMessage.Payload.Type.COINS, 300, UserSupportMessage.Payload.Type.HINTS, 2)));
            else if (quiet == 6 && Scene.FindAll<HomePanelButtonBase>().Find(button => visited.Add(button.name)) is var feature && feature != null)
                feature.Get<Button>()!.Click();
            else if (FindWagon() is var wagon && wagon != null)
                // It waits until it is paid.
                Run("wagon", isToBePaid ? static () => { } : wagon.Click);
            else if (PopupManager.showing && stuck % 20 == 19)
                // Some windows lead on, and can't be closed.
                PopupManager.GetCurrentPopup()!.GetInChildren<Button>()!.Click();
            else if (!isHome && stuck % 200 == 199)
                ScreenManager.SetScreen("mainScreen", resetNavigation: true);
            else if (!isHome && !PopupManager.showing && TryToBuild())
                continue;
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

    /// <summary>The button that unloads the train in sight. Null when that has brought enough.</summary>
    static Button? FindWagon() => PopupManager.GetCurrentPopup() is TrackSalePopup train
        ? train.GetAllInChildren<TrackSaleElement>().Where(static wagon => wagon.saleNum <= WAGONS).OrderBy(static wagon => wagon.saleNum)
            .SelectMany(static wagon => wagon.GetAllInChildren<Button>(inactive: true)).FirstOrDefault(static button => button.name == "PriceButton")
        : null;

    static void Run(string errand, Action act)
    {
        m_errand = errand;
        act();
    }

    /// <summary>The next part of an event's picture, in the first of its colours. False when there is none, or when something covers it.</summary>
    static bool TryToBuild()
    {
        if (Scene.FindAll<RewardReveal>().Exists(static reveal => reveal.IsShowing) || Scene.FindAll<GenericTutorialOverlay>().Count > 0)
            return false;
        var steps = Scene.FindAll<StepButton>().Where(static step => step.ready.activeInHierarchy).Select(static step => step.GetInChildren<Button>()!);
        var button = Scene.FindAll<Button>().Where(static button => COLOR_BUTTONS.Contains(button.name)).OrderBy(static button => Array.IndexOf(COLOR_BUTTONS, button.name)).Concat(steps).FirstOrDefault();
        if (button == null)
            return false;
        button.Click();
        return true;
    }
}
