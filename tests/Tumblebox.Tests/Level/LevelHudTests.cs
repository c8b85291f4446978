/*
 * Plays levels with the screen up and checks what the goal cards, the clock, the frost and the
 * booster buttons show at given moments. A test starts a level from inline JSON through Play, lets
 * the host run for some seconds or frames, moves toys with the game's helpers or with Flick, and
 * then reads counters, positions and alpha from the scene. Cards are dealt and effects fade over
 * time, so the length and order of these runs decide what an assert sees. Dispose ends each test
 * with a check that the host collected no errors.
 */
namespace Tumblebox.Tests;

/// <summary>What the player reads off the screen while a level runs.</summary>
public sealed class LevelHudTests : IDisposable
{
    readonly LevelGame m_game = new(hasScreen: true);

    Transform screen => ScreenManager.GetCurrentScreen()!.transform;

    /// <summary>
    /// Searched anew on each access, so a list taken before a run says nothing about the cards
    /// after it. A card that has faded out can still be in it, which is why the tests look at the
    /// alpha as well.
    /// </summary>
    List<GoalItemVisual> cards => Scene.Find<GoalsVisual>()!.GetAllInChildren<GoalItemVisual>();

    public void Dispose()
    {
        // Comes before the game is disposed, so an error raised anywhere in a test fails it even
        // if its own asserts held.
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    [Fact]
    public void CardsAreDealtCountLeaveAndCloseRanks()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple", "count": 2}, {"id": "pea"}, {"id": "panda"}], [{"id": "nut"}, {"id": "grape"}]], "board": []}""");
        var deck = Scene.Find<GoalsDeck>()!;
        // At the very start the deck still holds all five goals, three of the first wave and two
        // of the second, and no card can be read.
        Assert.Equal((0, 5), (cards.Count(static card => Read(card).Length > 0), deck.goalsRemaining));
        m_game.host.RunSeconds(2);
        Assert.Equal(["2", "1", "1"], cards.Select(Read));
        // Three cards stand 145 apart and centred on 0. The two goals of the second wave wait in
        // the deck.
        Assert.Equal([-145, 0, 145], cards.Select(static card => card.position.X));
        Assert.Equal(2, deck.goalsRemaining);

        m_game.Bring("apple");
        Assert.Equal(["1", "1", "1"], cards.Select(Read));
        m_game.Bring("pea");
        m_game.host.RunSeconds(1);
        // The pea's card keeps its place in the list at index 1, so the two that are left are 0
        // and 2. Centred at a spacing of 145, they stand half of it to each side: 72.5.
        Assert.Equal([-72.5f, 72.5f], new[] { cards[0], cards[2] }.Select(static card => MathF.Round(card.position.X, 1)));

        m_game.Bring("apple");
        m_game.Bring("panda");
        m_game.host.RunSeconds(3);
        // With the first wave done, its cards are gone from the list and both goals of the second
        // are dealt, which leaves the deck empty and hidden.
        Assert.Equal((2, 0, false), (cards.Count, deck.goalsRemaining, deck.visible));
    }

    [Fact]
    public void NoCardStaysInTheDeckForWhatWasFoundBeforeItWasDealt()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}], [{"id": "pea"}, {"id": "panda"}]], "board": []}""");
        m_game.host.RunSeconds(2);
        m_game.Drag("apple");
        // The apple ends the first wave and the pea belongs to the second, so the pea is found
        // before its card has left the deck. Only the panda's card may be there in the end.
        Flick("pea");
        m_game.host.RunSeconds(3);
        Assert.Equal((1, "1", 0), (m_game.level.goals.remaining, string.Concat(cards.Select(Read)), Scene.Find<GoalsDeck>()!.goalsRemaining));
    }

    [Fact]
    public void TheLastCardIsTurnedUpHoweverQuicklyItsToyIsFound()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}]], "board": []}""");
        // Half a second is too short for the card to be dealt. The toy is then set just above the
        // collector and let go, which is quicker than any drag.
        m_game.host.RunSeconds(0.5);
        var apple = m_game.Find("apple");
        apple.transform.position = m_game.level.board.collector.transform.position + Vector3.UnitY;
        apple.Grab();
        apple.Release();
        Assert.True(m_game.host.RunUntil(m_game.level.goals.IsComplete, 2));
        m_game.host.RunSeconds(1.5);
        // The level is complete by now, so a card that still shows would have been dealt too late
        // to be taken away again.
        Assert.DoesNotContain(cards, static card => card.Get<CanvasGroup>()!.alpha > 0);
    }

    [Fact]
    public void NoCardTakesThePlaceOfOneThatIsStillSeen()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}, {"id": "pea"}, {"id": "panda"}]], "board": []}""");
        m_game.host.RunSeconds(2);
        Flick("apple");
        m_game.host.RunSeconds(0.3);
        Flick("pea");
        // Looks at each frame on its own, because an overlap while the cards move up could be over
        // before a check at the end. At 60 frames a second this covers two seconds.
        for (var i = 0; i < 120; i++)
        {
            m_game.host.RunFrames(1);
            var places = cards.Where(static card => card.Get<CanvasGroup>()!.alpha > 0).Select(static card => card.position.X).ToArray();
            // Neighbours in list order must keep more than 140 between them, a little under the
            // full spacing of 145, and must not swap sides. Cards with an alpha of 0 don't count.
            Assert.All(places.Zip(places.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 140));
        }
        // The panda's card is the last one left and has moved to the middle.
        Assert.Equal(0, cards[2].position.X, 0.1f);
    }

    [Fact]
    public void ALevelThatWasLeftShowsItsCardsAtOnceAndWithoutGaps()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}, {"id": "pea"}, {"id": "panda"}]], "board": []}""");
        m_game.host.RunSeconds(2);
        m_game.Bring("pea");
        Profile.progress.savedGame = m_game.level.Serialize();
        m_game.level.Resume(Playfield.GAME_AREA);
        m_game.host.RunFrames(2);
        Assert.Equal(["1", "1"], cards.Select(Read));
        // Two frames leave no time for dealing or moving up, so the positions are compared without
        // rounding. The list holds just two cards, as the pea's isn't made again.
        Assert.Equal([-72.5f, 72.5f], cards.Select(static card => card.position.X));
    }

    [Fact]
    public void TheClockCountsUpToTimeThatIsAddedAndReddensWhenLittleIsLeft()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}]], "board": []}""");
        var clock = Utils.FindSceneObject(screen, "TimerText")!.Get<Label>()!;
        var low = Utils.FindSceneObject(screen, "LowTimeEffect")!;
        m_game.level.timeRemaining = 8.3f;
        m_game.host.RunFrames(2);
        Assert.Equal(("0:08", true), (clock.text, low.activeSelf));
        Scene.Find<ExtraTime>()!.Activate(30, 0);
        m_game.host.RunFrames(2);
        // The added 30 seconds don't show at once: the text still reads 0:08 two frames later and
        // then climbs.
        Assert.Equal("0:08", clock.text);
        m_game.host.RunSeconds(2);
        // 8.3 and 30 make 38.3, less a little over two seconds that have run: 36.2, shown as 0:36.
        // That is no longer low, so the effect is off and the text is white again.
        Assert.Equal(("0:36", false, Color.white), (clock.text, low.activeSelf, clock.color));
    }

    [Fact]
    public void ItSnowsOnTheClockUntilFrozenTimeIsAboutToRunOn()
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}]], "board": []}""");
        var snow = Utils.FindSceneObject(screen, "Snow")!.Get<Particles>()!;
        Scene.Find<FreezeTime>()!.Use();
        m_game.host.RunSeconds(6.3);
        Assert.True(snow.isEmitting);
        m_game.host.RunSeconds(0.4);
        // At 6.7 seconds no new flakes come, but those already in the air are still falling.
        // Stopping must not clear them.
        Assert.Equal((false, true), (snow.isEmitting, snow.IsAlive()));
        m_game.host.RunSeconds(3.1);
        Assert.Equal("Thaw", snow.GetInParents<Animator>()!.state);
    }

    /// <summary>
    /// The alpha is read right after the win, with no frame between. After 0.1 seconds of frost
    /// there must be nothing to fade, after a full second there is.
    /// </summary>
    [Theory]
    [InlineData(0.1, false)]
    [InlineData(1, true)]
    public void FrostFadesWhenAllIsFoundUnlessItWasOnlyJustComing(double since, bool isFading)
    {
        Play("""{"duration": 60, "goals": [[{"id": "apple"}]], "board": []}""");
        Scene.Find<FreezeTime>()!.Use();
        m_game.host.RunSeconds(since);
        m_game.level.CheatWin();
        Assert.Equal(isFading, Scene.Find<FreezeTimeOverlay>()!.Get<CanvasGroup>()!.alpha > 0);
    }

    /// <param name="owned">Hints, super hints, magnets, frozen times.</param>
    [Theory]
    [InlineData(new[] { 3, 2, 1, 1 }, 60, "Magnet")]
    [InlineData(new[] { 3, 2, 0, 1 }, 60, "Hint")]
    [InlineData(new[] { 0, 2, 0, 1 }, 60, "SuperHint")]
    [InlineData(new[] { 3, 2, 1, 1 }, 15, "FreezeTime")]
    [InlineData(new[] { 3, 2, 1, 0 }, 15, "Magnet")]
    [InlineData(new[] { 3, 2, 0, 1 }, 60, "", true)]
    [InlineData(new[] { 0, 2, 0, 1 }, 60, "", true)]
    public void OnlyTheBestHelpShowsItself(int[] owned, float time, string expected, bool isMarked = false)
    {
        // With 60 seconds left the order is magnet, hint, super hint. With 15, below the threshold
        // of 20 set here, frozen time goes before them, and the magnet follows if there is none.
        // Once a super hint has marked a toy, no button stands out.
        Play("""{"duration": 60, "goals": [[{"id": "apple"}]], "board": []}""");
        var player = Profile.player;
        (player.hints, player.superHints, player.magnets, player.freezeTime) = (owned[0], owned[1], owned[2], owned[3]);
        foreach (var booster in new[] { "hint", "superHint", "magnet", "freezeTime" })
        {
            Config.SetValue($"game.boosts.{booster}.unlockLevel", 0);
            Config.SetValue($"game.boosts.{booster}.highlight.idleThreshold", 1f);
            Config.SetValue($"game.boosts.{booster}.highlight.remainingTimeThreshold", 20f);
        }
        // The buttons were set up with the level, before the amounts and settings above were
        // changed, so they are told to look again.
        foreach (var button in screen.sceneObject.GetAllInChildren<BoosterButton>())
            button.Refresh();
        m_game.level.timeRemaining = time;
        if (isMarked)
            Assert.True(Scene.Find<SuperHint>()!.Use(preferHidden: false));
        // Just past the idle threshold of one second that was set above.
        m_game.host.RunSeconds(1.07);
        Assert.Equal(expected, string.Join(" ", screen.sceneObject.GetAllInChildren<BoosterButton>()
            .Where(static button => button.GetAllInChildren<Animator>().Exists(static a => a.state == "Highlight")).Select(static button => button.name)));
    }

    /// <summary>Laid out in rows, as the second level: the first is taken up, not dealt.</summary>
    void Play(string level)
    {
        Profile.progress.level = 1;
        m_game.Play(new(JsonNode.Parse(level)));
    }

    /// <summary>
    /// A swipe of 0.1 seconds from the toy to the collector, with both world positions turned into
    /// screen points. It doesn't check that the toy was taken.
    /// </summary>
    void Flick(string id) =>
        m_game.host.Touch(0.1, Playfield.ToScreen(m_game.Find(id).transform.position), Playfield.ToScreen(m_game.level.board.collector.transform.position));

    /// <summary>Empty while it lies face down, or isn't there.</summary>
    static string Read(GoalItemVisual card) =>
        string.Concat(card.GetAllInChildren<Label>().Where(label => label.name == "CounterText" && card.Get<CanvasGroup>()!.alpha > 0).Select(static label => label.text));
}
