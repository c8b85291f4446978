/*
 * Checks the leaderboards page in a headless game: where a season begins and ends, what becomes of
 * medals across that border, how the player's own row stays readable while the list scrolls, and
 * what the page does when the server fails, is slow or enters the next season. The tests start the
 * host, mostly call Open, then tap or scroll and let simulated time run before they read labels.
 * The page and its lists are looked up afresh at each use, and ReadPinned turns the two pinned
 * containers into one string to compare.
 */
namespace Tumblebox.Tests;

public sealed class LeaderboardsTests : IDisposable
{
    readonly HomeGame m_game = new();

    /// <summary>
    /// Not kept in a field, because a test may replace the home screen, and the panel found before
    /// would then be the old one.
    /// </summary>
    static LeaderboardsPanel page => HomeGame.main.GetInChildren<LeaderboardsPanel>()!;

    public void Dispose() => m_game.Dispose();

    static LeaderboardsList FindList(string name) => page.sceneObject.FindChild(name)!.Get<LeaderboardsList>()!;

    /// <summary>
    /// Needs a started game. The time that runs lets the first list arrive, so callers can read
    /// rows straight afterwards.
    /// </summary>
    void Open()
    {
        HomeGame.main.SetPanel(MainScreen.PanelType.LEADERBOARDS);
        m_game.host.RunSeconds(1.5);
    }

    /// <summary>At which edge the own row is pinned, and what rank it tells; empty while the list shows the row itself.</summary>
    static string ReadPinned(LeaderboardsList list) => string.Concat(new[] { "Top", "Bottom" }.Where(edge => list.sceneObject.FindChild($"UserElement{edge}Container")!.activeSelf)
        .Select(edge => $"{edge} {list.sceneObject.FindChild($"UserElement{edge}Container/RankText")!.Get<Label>()!.text}"));

    /// <summary>
    /// A season is named by the first day of its quarter, month before day: 04012030 begins on 1
    /// April, with 30 + 31 + 30 = 91 days to go. One minute before that, 1/1440 = 0.000694 days are
    /// left; from 20 December 10:00 it is 11 days and 14 hours. The period text names the quarter
    /// before the season passed in.
    /// </summary>
    [Theory]
    [InlineData("2030-03-31 23:59", "01012030", "October – December 2029", 0.000694)]
    [InlineData("2030-04-01 00:00", "04012030", "January – March 2030", 91)]
    [InlineData("2030-12-20 10:00", "10012030", "July – September 2030", 11.583333)]
    public void ASeasonIsAQuarter(string now, string season, string before, double daysLeft)
    {
        // Parse leaves the kind unspecified. SpecifyKind marks the same hour as UTC without
        // shifting it by the machine's time zone.
        m_game.host.clock = DateTime.SpecifyKind(DateTime.Parse(now, null), DateTimeKind.Utc);
        m_game.host.Start(static () =>
        {
            Folders.assets = null;
            LocalHosts.Start();
            Config.Load(Config.DEFAULT_PATH, true);
            new SceneObject("Texts").Add<StringManager>().Init();
            new SceneObject("Time").Add<OnlineTimeManager>().Init();
        });
        // Until the online clock has answered there is no season, so callers have to expect null.
        Assert.Null(LeaderboardsManager.GetSeasonString());
        Assert.True(m_game.host.RunUntil(static () => OnlineTimeManager.ready));
        Assert.Equal(season, LeaderboardsManager.GetSeasonString());
        Assert.Equal(before, LeaderboardsManager.GetSeasonPeriodText(season, "leaderboardsLastSeasonEndsText"));
        // The margin of 0.0005 days is about 43 seconds. It absorbs the time spent waiting for the
        // clock, which matters in the first case, where just 60 seconds remain.
        Assert.InRange(LeaderboardsManager.GetTimeLeftToEndSeason().TotalDays, daysLeft - 0.0005, daysLeft + 0.0005);
    }

    [Fact]
    public void MedalsCountForTheirSeasonAlone()
    {
        m_game.Start(static () => (Profile.server.season, Profile.server.medals) = ("01012030", 70));
        // The 70 medals belong to the first quarter, so this one starts a new count: 1, not 71.
        LeaderboardsManager.AddMedals(1);
        Assert.Equal(("04012030", 1), (Profile.server.season, Profile.server.medals));
        LeaderboardsManager.AddMedals(1);
        Assert.Equal(2, Profile.server.medals);
        ServerGame.Travel(TimeSpan.FromDays(60));
        // Nothing is won after the jump, so the reset to 0 has to come from the running game
        // itself.
        m_game.host.RunSeconds(35);
        Assert.Equal(("07012030", 0), (Profile.server.season, Profile.server.medals));
    }

    [Fact]
    public void MedalsFromBeforeTheFirstConnectionCount()
    {
        m_game.Start();
        m_game.host.SetNetwork(ServiceCondition.OFFLINE);
        LeaderboardsManager.ResetMedals("");
        LeaderboardsManager.AddMedals(3);
        m_game.host.SetNetwork(ServiceCondition.WORKING);
        // The three medals won offline are kept when the season becomes known: 3 + 1 = 4, unlike
        // at a change of season, where the count starts again.
        LeaderboardsManager.AddMedals(1);
        Assert.Equal(("04012030", 4), (Profile.server.season, Profile.server.medals));
    }

    [Fact]
    public void ThePlayersOwnRowNeverGoesOutOfSight()
    {
        m_game.Start();
        Open();
        var world = FindList("ListPanelWithSubHeaderPlayers");
        var rows = world.GetInChildren<RowList>()!;
        // 200 ranked players and the own row make 201. Whoever is not among the 200 reads "+200"
        // instead of a rank.
        Assert.Equal((201, "Bottom +200"), (rows.source!.GetItemCount(), ReadPinned(world)));
        // Row elements exist for about what is in sight, far fewer than the 201 items of the
        // source.
        Assert.InRange(world.GetAllInChildren<LeaderboardsPlayerListElement>().Count, 6, 16);
        // Index 200 is the last of the 201 rows, the player's own, so the pinned copy has to go.
        rows.ScrollTo(200);
        m_game.host.RunFrames(3);
        Assert.Empty(ReadPinned(world));
        Assert.InRange(world.GetAllInChildren<LeaderboardsPlayerListElement>().Count, 6, 16);

        // Among the best the row says the same as the pinned one, at whichever edge.
        LeaderboardsManager.GameLeaderboards(static (_, players) =>
        {
            (Profile.server.season, Profile.server.medals) = (LeaderboardsManager.GetSeasonString()!, players![60].score);
            // One medal more than the player at index 60 puts the own row among the ranked ones,
            // with a real number to show.
            LeaderboardsManager.AddMedals(1);
        }, is_local: true, last_season: false);
        m_game.host.RunSeconds(1);
        m_game.Tap(page, "LocalButton");
        var country = FindList("ListPanelFullSizeLocalPlayers");
        var pinned = ReadPinned(country);
        Assert.Matches("^Bottom [0-9]+$", pinned);
        rows = country.GetInChildren<RowList>()!;
        // "Bottom " has seven characters, so "Bottom 61" yields 61.
        var rank = int.Parse(pinned[7..], null);
        // Rank 61 sits at index 60. Scrolling to rank - 2 starts one row above it, which leaves
        // the own row in sight.
        rows.ScrollTo(rank - 2);
        m_game.host.RunFrames(3);
        Assert.Empty(ReadPinned(country));
        Assert.Contains(country.GetAllInChildren<LeaderboardsPlayerListElement>(), row => HomeGame.Read(row, "RankText") == $"{rank}" && HomeGame.Read(row, "PlayerNameText") == "Ida");
        // Nine rows past the own one it has left over the upper edge, so the pin changes sides.
        rows.ScrollTo(rank + 8);
        m_game.host.RunFrames(3);
        Assert.Equal($"Top {rank}", ReadPinned(country));

        // Nor does a short list know how many come before whoever isn't in it.
        country.Show([new() { user_light_id = -1, nick = "Nora", score = 9 }], 1, isCurrentSeason: true);
        Assert.Equal("+200", HomeGame.Read(country, "UserElementBottomContainer/RankText"));

        m_game.Tap(page, "GlobalButton");
        m_game.Tap(page, "ButtonLastSeason");
        // The last season's list has no extra row for the player, and nothing is pinned.
        Assert.Equal((200, ""), (world.GetInChildren<RowList>()!.source!.GetItemCount(), ReadPinned(world)));
        m_game.Tap(page, "HallOfFameButton");
        Assert.Equal("January – March 2030", HomeGame.Read(page, "SeasonText"));

        // Home comes anew, as after a level.
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_game.host.RunSeconds(1);
        Open();
        Assert.NotEmpty(page.GetAllInChildren<LeaderboardsPlayerListElement>());
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void WhoLooksAtTheRanksSeesTheNextSeasonBegin()
    {
        m_game.Start();
        m_game.host.RunSeconds(30);
        Open();
        Assert.NotEqual("0", ReadBest());
        var best = ReadBest();
        // One minute past the end of the season. The page is not opened again, so a new best score
        // proves that it refreshed by itself.
        ServerGame.Travel(LeaderboardsManager.GetTimeLeftToEndSeason() + TimeSpan.FromMinutes(1));
        m_game.host.RunSeconds(3);
        Assert.NotEqual(best, ReadBest());

        static string ReadBest() => HomeGame.Read(page.GetAllInChildren<LeaderboardsPlayerListElement>()[0], "ScoreText");
    }

    [Fact]
    public void WhatIsSaidOfTeamsDoesNotStayOverThePlayers()
    {
        m_game.Start();
        Open();
        m_game.Tap(page, "RightTab");
        m_game.Tap(page, "ButtonTeamsScoreInfo");
        var words = page.sceneObject.FindChild("TeamsInfoToast")!;
        Assert.True(words.activeInHierarchy);
        m_game.Tap(page, "LeftTab");
        Assert.False(words.activeInHierarchy);
    }

    [Fact]
    public void ListsAreAskedForOnceAMinuteAndSayWhenTheyCantBeHad()
    {
        m_game.Start();
        Open();
        ServiceSettings.Set("server", ServiceCondition.FAILING);
        var unreachable = page.sceneObject.FindChild("ServerCantBeReachedPanel")!;
        // The teams' list has not been asked for yet, so this tap meets the failing server.
        m_game.Tap(page, "RightTab");
        Assert.True(unreachable.activeSelf);
        // The players' list came less than a minute ago and is shown from memory; after 60 more
        // seconds the same tap asks again, fails and leaves no rows.
        m_game.Tap(page, "LeftTab");
        Assert.False(unreachable.activeSelf);
        Assert.NotEmpty(page.GetAllInChildren<LeaderboardsPlayerListElement>());
        m_game.host.RunSeconds(60);
        m_game.Tap(page, "LeftTab");
        Assert.True(unreachable.activeSelf);
        Assert.Empty(page.GetAllInChildren<LeaderboardsPlayerListElement>());
    }

    /// <summary>The finger that draws the page in asks for its list. Whoever is there before the answer waits for it, as for any other list.</summary>
    [Fact]
    public void WhoArrivesBeforeTheListWaitsForIt()
    {
        m_game.Start();
        // Until the new season has begun.
        m_game.host.RunSeconds(61);
        Open();
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        // Makes the list older than the minute for which it is kept, so the swipe below has to ask
        // for it again.
        m_game.host.RunSeconds(61);
        HomeGame.main.SetPanel(MainScreen.PanelType.TEAMS);
        m_game.host.RunSeconds(1.5);
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        m_game.host.Touch(1, new(900, 1250), new(300, 1250));
        m_game.host.RunSeconds(0.5);
        Assert.True(BusyOverlay.showing);
    }
}
