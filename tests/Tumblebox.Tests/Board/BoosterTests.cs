/*
 * Plays small levels to check the boosters: hint, super hint, magnet, shuffle, freeze and extra
 * time. Play builds a level from goals and board contents in JSON, Find gets a booster out of it,
 * and LetGoOverTheDropTarget stands in for the player's hand. What Use returns tells whether a
 * booster found something to do; its effect shows only while the host runs. Several tests rest on
 * the arithmetic that wanted toys lie on the board in addition to those listed for it. Static
 * events such as SuperHint.OnUsed report which toys were chosen.
 */
namespace Tumblebox.Tests;

public sealed class BoosterTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    Level level => m_game.level;
    Board board => level.board;
    HeadlessHost host => m_game.host;

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Goals are JSON arrays, one for each wave, and the board lists what lies there besides the
    /// wanted toys. One apple as a goal and one on the board make two apples. With two dollar signs
    /// only double braces are filled in, so single ones stay JSON.
    /// </summary>
    void Play(string goals, string board = "") =>
        m_game.Play(new LevelProperties(JsonNode.Parse($$"""{"duration": 300, "goals": [{{goals}}], "board": [{{board}}]}""")));

    /// <summary>
    /// Inactive ones are found too, so a booster need not be switched on to be asked.
    /// </summary>
    T Find<T>() where T : Component => level.GetInChildren<T>(inactive: true)!;

    /// <summary>
    /// The toy must be in place before it is released, because that is where the drop target takes
    /// it. It is only handed over here: the host has to run before it counts.
    /// </summary>
    void LetGoOverTheDropTarget(Item item)
    {
        item.transform.position = board.collector.transform.position + Vector3.UnitY;
        item.Grab();
        item.Release();
    }

    /// <summary>
    /// Sorted by id, such as "apple:3 banana:4", so the order on the board does not matter.
    /// </summary>
    string CountItems() => string.Join(" ", board.items!.GroupBy(item => item.id).OrderBy(kind => kind.Key).Select(kind => $"{kind.Key}:{kind.Count()}"));

    // What is asked for, where it is, and what leads there.
    public static TheoryData<string, string, string> ways => new()
    {
        { """{"id": "apple"}""", """{"id": "pea", "container": "crate"}""", "NORMAL" },
        { """{"id": "apple", "container": "crate"}""", "", "CRASH_CRATE" },
        { """{"id": "apple", "container": "cage"}""", "", "CAGE" },
        { """{"id": "apple", "container": "mysteryBox1"}""", "", "MYSTERY_BOX" },
        { """{"id": "apple", "container": "pinata1"}""", """{"id": "pinataBat"}""", "BAT" },
        { """{"id": "apple", "container": "pinata1"}""", """{"id": "pinataBat", "count": 2}""", "BAT" },
        { """{"id": "apple", "container": "pinata1"}""", """{"id": "pinataBat", "container": "crate"}""", "CRASH_CRATE" },
        { """{"id": "apple", "container": "smallChest"}""", """{"id": "chestKeyS"}""", "KEY" },
        { """{"id": "apple", "container": "smallChest"}""", """{"id": "chestKeyS", "container": "pinata1"}, {"id": "pinataBat"}""", "BAT" },
        { """{"id": "apple", "container": "smallChest"}""", """{"id": "chestKeyS", "container": "pinata1"}, {"id": "pinataBat", "container": "cage"}""", "CAGE" },
        { """{"id": "apple", "container": "pinata1"}""", """{"id": "pinataBat", "container": "smallChest"}, {"id": "chestKeyS", "container": "mysteryBox1"}""", "MYSTERY_BOX" },
    };

    /// <summary>
    /// The last row, traced: the apple is in a piñata, the bat for it in a chest, and the key to
    /// that in a mystery box. Only the box can be dealt with now, so that is what must be shown.
    /// </summary>
    [Theory]
    [MemberData(nameof(ways))]
    public void HintsShowTheWayAndTheMagnetGoesIt(string goal, string others, string way)
    {
        // Three bananas nobody asks for, so that pointing at just anything would be noticed.
        Play($"[{goal}]", others + (others.Length > 0 ? "," : "") + """{"id": "banana", "count": 3}""");
        host.RunSeconds(1);
        Item? hinted = null;
        Item[] marked = [];
        Hint.OnUsed += item => hinted = item;
        SuperHint.OnUsed += items => marked = items;

        Assert.True(Find<SuperHint>().Use(preferHidden: false));
        Assert.Equal(way, Assert.Single(marked).type.ToString());
        // It would only point at the same.
        Assert.False(Find<Hint>().Use(preferHidden: false));
        // As long as the marks are there the hint refuses, as it just did.
        Find<SuperHint>().Reset();
        Assert.True(Find<Hint>().Use(preferHidden: false));
        Assert.Equal(way, hinted!.type.ToString());
        // But that points at it only for a moment.
        Assert.True(Find<SuperHint>().Use(preferHidden: false));

        // One flight may only do one step, such as bat, then key, then toy. So the magnet is asked
        // again at each check, and a refusal does no harm.
        Assert.True(host.RunUntil(() =>
        {
            Find<Magnet>().Use();
            return level.goals.IsComplete();
        }, 30));
        Assert.Empty(host.errors);
    }

    [Fact]
    public void TheMagnetBringsEachThingOnce()
    {
        Play("""[{"id": "apple", "count": 2}]""", """{"id": "apple", "count": 3}, {"id": "banana", "count": 4}""");
        var (used, done) = (0, 0);
        Magnet.OnUsed += () => used++;
        Magnet.OnDone += () => done++;
        // Two apples are wanted, so the third and fourth call find nothing left to fetch and must
        // refuse.
        Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(_ => Find<Magnet>().Use()));
        Assert.True(host.RunUntil(level.goals.IsComplete, 10));
        // OnUsed comes for each accepted call, OnDone once when both flights are over.
        Assert.Equal((2, 1), (used, done));
        // Two wanted and three more make five apples, of which three stay. The goals are complete
        // while the last may still be on the board, so four will do as well.
        Assert.Equal("apple:3 banana:4", CountItems().Replace("apple:4", "apple:3"));
    }

    [Fact]
    public void TheMagnetFetchesSomethingElseWhenThePlayerIsQuicker()
    {
        Play("""[{"id": "apple"}, {"id": "cheese", "container": "cage"}]""", """{"id": "apple"}""");
        Assert.True(Find<Magnet>().Use());
        // Of the two apples the magnet has one, which is no longer interactable; Single would fail
        // if it had gone for the cage first. The player's apple then fills that goal, and only the
        // cage is left to fetch.
        LetGoOverTheDropTarget(board.items!.Single(static item => item.id == "apple" && item.interactable));
        Assert.True(host.RunUntil(() => m_game.Find("cheese").type == Item.Type.NORMAL, 5));
    }

    /// <summary>In the far corner two walls lean over the board: pressed against them it would tremble.</summary>
    [Fact]
    public void TheMagnetTurnsCalmlyWhatItHoldsUp()
    {
        Play("""[{"id": "apple"}]""");
        var apple = m_game.Find("apple");
        // Half a unit from both walls of the far corner, on the right.
        apple.transform.position = (board.bounds.max - new Vector3(0.5f)) with { Y = 0.5f };
        host.RunSeconds(1);
        Assert.True(Find<Magnet>().Use());
        var fastest = 0f;
        Assert.True(host.RunUntil(() =>
        {
            // The fastest moment of the whole flight is kept, as a short tremble would be gone by
            // its end.
            fastest = MathF.Max(fastest, apple.Get<Body>()!.angularVelocity.Length());
            return apple.state == Item.State.ATTACHING;
        }, 3));
        // From half a turn to a full turn a second: less would mean that it does not turn, more
        // that the walls shake it.
        Assert.InRange(fastest, MathF.PI - 0.1f, MathF.Tau + 0.1f);
    }

    [Fact]
    public void TheMagnetCatchesABatThatFlies()
    {
        Play("""[{"id": "apple", "container": "pinata1"}]""", """{"id": "pinataBat"}""");
        host.RunSeconds(1);
        // The bat is already in the air when the magnet is used, and must still get to the piñata.
        m_game.Find("pinataBat").Launch(Vector3.UnitY * 12, spin: true, scaleDuration: 0.25f);
        Assert.True(Find<Magnet>().Use());
        Assert.True(host.RunUntil(() => board.items!.Exists(static item => item.id == "apple"), 5));
    }

    /// <summary>It was paid for while something was still missing, and what comes next is known only when the drop target has taken the last toy.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheMagnetGoesOnWithTheNextWaveWhenThePlayerHasEndedThisOne(int flights)
    {
        Play($$"""[{"id": "apple", "count": {{flights}}}], [{"id": "cheese"}, {"id": "banana"}]""", """{"id": "apple"}""");
        // There is one apple more than flights, so just one stays interactable for the player. It
        // fills a place that a flight was meant for, and that flight has to turn to the next wave.
        for (var i = 0; i < flights; i++)
            Assert.True(Find<Magnet>().Use());
        LetGoOverTheDropTarget(board.items!.Single(static item => item.id == "apple" && item.interactable));
        Assert.True(host.RunUntil(() => level.goals.remaining == 1, 10));
    }

    [Fact]
    public void TheMagnetTakesAnyThatIsWantedMarkedOrNot()
    {
        // One subscription serves all twenty levels, since Play leaves it in place.
        Item[] marked = [];
        SuperHint.OnUsed += items => marked = items;
        var taken = new HashSet<bool>();
        for (var i = 0; i < 20; i++)
        {
            Play("""[{"id": "apple"}]""", """{"id": "apple"}""");
            Assert.True(Find<SuperHint>().Use(preferHidden: false) && Find<Magnet>().Use());
            // Whether the magnet picked the marked one of the two apples. Both answers have to
            // turn up; with even chances, twenty equal ones in a row would happen about twice in a
            // million.
            taken.Add(marked.Single() == Find<Magnet>().picked.Single());
        }
        Assert.Equal(2, taken.Count);
    }

    [Fact]
    public void MarksAreOnlyOnWhatIsStillMissing()
    {
        Play("""[{"id": "apple", "count": 2}, {"id": "cheese"}]""", """{"id": "apple", "count": 3}, {"id": "cheese"}""");
        var superHint = Find<SuperHint>();
        Item[] marked = [];
        SuperHint.OnUsed += items => marked = items;
        Assert.Equal([true, false], [superHint.Use(preferHidden: false), superHint.Use(preferHidden: false)]);
        // Five apples and two pieces of cheese lie there, but marks go only to as many as are
        // missing: two and one.
        Assert.Equal(["apple", "apple", "cheese"], marked.Select(item => item.id).Order());

        // Two of the three unmarked apples fill the goal. The marked ones were never touched and
        // must lose their marks all the same.
        foreach (var apple in board.items!.Where(item => item.id == "apple").Except(marked).Take(2).ToArray())
            LetGoOverTheDropTarget(apple);
        host.RunSeconds(2);
        Assert.Equal("""["cheese"]""", superHint.Serialize()["items"].ToString());
    }

    [Fact]
    public void AHintPointsForAMomentOnly()
    {
        Play("""[{"id": "apple"}]""");
        Assert.Equal([true, false], [Find<Hint>().Use(preferHidden: false), Find<Hint>().Use(preferHidden: false)]);
        host.RunSeconds(4);
        Assert.True(Find<Hint>().Use(preferHidden: false));
    }

    [Theory]
    [MemberData(nameof(ways))]
    public void MarksLeaveAWayWhoseEndWasFoundElsewhere(string goal, string others, string way)
    {
        // The cheese keeps the level going once the apple is in, and its mark shows that only the
        // other one is taken away.
        Play($$"""[{{goal}}, {"id": "cheese"}]""", others);
        host.RunSeconds(1);
        Item[] marked = [];
        SuperHint.OnUsed += items => marked = items;
        Assert.True(Find<SuperHint>().Use(preferHidden: false));
        // False sorts before true, so the way comes first and the cheese, a normal toy, last.
        Assert.Equal([way, "NORMAL"], marked.Select(static item => item.type.ToString()).OrderBy(static type => type == "NORMAL"));

        // A loose apple fills the goal without the container being opened, so whatever led there
        // has no more use.
        LetGoOverTheDropTarget(board.AddItem("apple", onTop: false)!);
        Assert.True(host.RunUntil(() => level.goals.remaining == 1, 2));
        Assert.Equal("""["cheese"]""", Find<SuperHint>().Serialize()["items"].ToString());
    }

    [Fact]
    public void NoBatStaysMarkedWhenAnotherHasOpenedThePinata()
    {
        Play("""[{"id": "apple", "container": "pinata1"}]""", """{"id": "pinataBat", "count": 2}""");
        host.RunSeconds(1);
        Assert.True(Find<SuperHint>().Use(preferHidden: false));
        // The lookup is filled at once and so remembers which bat was marked before the piñata
        // opened. Single then makes sure that there is one of each kind.
        var bats = board.items!.Where(static item => item.type == Item.Type.BAT).ToLookup(Find<SuperHint>().IsMarked);
        Assert.True(m_game.Find("pinata").Get<Pinata>()!.TryToOpen(bats[false].Single()));
        host.RunSeconds(3);
        Assert.False(Find<SuperHint>().IsMarked(bats[true].Single()));
    }

    /// <summary>What is still on its way to the drop target arrives when the player gets more time.</summary>
    [Theory]
    [InlineData("magnet", Level.State.DEFEAT_TIME_UP)]
    [InlineData("hand", Level.State.DEFEAT_TIME_UP)]
    [InlineData("drop target", Level.State.VICTORY)]
    public void OnlyWhatWasLetGoInTimeStillCounts(string holder, Level.State end)
    {
        Play("""[{"id": "apple"}]""", """{"id": "banana"}""");
        switch (holder)
        {
            case "magnet":
                Find<Magnet>().Use();
                break;
            case "hand":
                // The finger goes down on the apple, gets a frame to take hold of it, and moves
                // over the drop target without ever being lifted. So the apple is there but not
                // let go.
                Input.SetTouch(Playfield.ToScreen(m_game.Find("apple").transform.position), isDown: true);
                host.RunFrames(1);
                Input.SetTouch(Playfield.ToScreen(board.collector.transform.position), isDown: true);
                host.RunSeconds(0.3);
                break;
            default:
                // The banana goes first, so the apple is still waiting behind it when the time
                // runs out.
                LetGoOverTheDropTarget(m_game.Find("banana"));
                LetGoOverTheDropTarget(m_game.Find("apple"));
                break;
        }
        // Just now the wrong one is thrown back.
        level.timeRemaining = 0.35f;
        // The clock must reach zero with the goal still open, or the case would prove nothing.
        Assert.True(host.RunUntil(() => level.timeRemaining <= 0, 1) && !level.goals.IsComplete());
        Assert.True(m_game.RunUntil(end));
        if (end == Level.State.VICTORY)
            return;
        host.RunSeconds(1);
        // There is no new touch and no new use of the magnet: what was under way has to arrive by
        // itself.
        level.Revive(10);
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
    }

    [Fact]
    public void NoHintIsSpentOnWhatIsOnItsWay()
    {
        Play("""[{"id": "apple", "count": 2}]""", """{"id": "apple", "count": 2}""");
        LetGoOverTheDropTarget(m_game.Find("apple"));
        // Once it is counted, and still sinks into the hatch, one is missing.
        Assert.True(host.RunUntil(() => level.goals.remaining == 1, 1) && Find<SuperHint>().Use(preferHidden: false));
        // Two are wanted, one is counted and this one is on its way, so nothing is left to point
        // at.
        LetGoOverTheDropTarget(board.items!.Last(static item => item.id == "apple"));
        Assert.Equal((false, false), (Find<Hint>().Use(preferHidden: false), Find<SuperHint>().Use(preferHidden: false)));

        // The magnet has one in its grip, and four that wait for their turn.
        Play("""[{"id": "apple", "count": 6}]""", """{"id": "apple"}""");
        for (var i = 0; i < 5; i++)
            Find<Magnet>().Use();
        // Six are wanted and five are spoken for by the magnet. That leaves one to mark, which
        // must be one the player can still take; after that nothing is left again.
        Assert.True(Find<SuperHint>().Use(preferHidden: false));
        Assert.True(board.items!.Single(Find<SuperHint>().IsMarked).interactable);
        Assert.Equal((false, false), (Find<Hint>().Use(preferHidden: false), Find<SuperHint>().Use(preferHidden: false)));
    }

    [Theory]
    [InlineData("mysteryBox1", "")]
    [InlineData("smallChest", """{"id": "chestKeyS"}""")]
    [InlineData("pinata1", """{"id": "pinataBat", "count": 2}""")]
    [InlineData("pinata1", """{"id": "pinataBat"}""", """, {"id": "cheese", "container": "pinata2"}""")]
    public void NothingIsSpentOnWhatIsBeingOpened(string container, string opener, string others = "")
    {
        Play($$"""[{"id": "apple", "container": "{{container}}"}{{others}}]""", opener);
        host.RunSeconds(1);
        // Picks whatever the player can act with: the box itself, or the key or bat that is then
        // drawn to its chest or piñata.
        var item = board.items!.First(static item => item.type is Item.Type.MYSTERY_BOX or Item.Type.KEY or Item.Type.BAT);
        if (item.type == Item.Type.MYSTERY_BOX)
            LetGoOverTheDropTarget(item);
        else
            host.Touch(0.6, Playfield.ToScreen(item.transform.position), Playfield.ToScreen(item.type == Item.Type.KEY ? board.treasureChest!.bounds.center : m_game.Find("pinata").transform.position));
        // Asked while the opening is still going on: the toy is not out yet, and its opener is
        // already used.
        Assert.Equal((false, false, false), (Find<Hint>().Use(preferHidden: false), Find<SuperHint>().Use(preferHidden: false), Find<Magnet>().Use()));
        // Then the toy itself is to be found.
        Assert.True(host.RunUntil(() => Find<Hint>().Use(preferHidden: false), 5));
    }

    [Fact]
    public void WhatFollowsTheLastToyQuicklyCounts()
    {
        Play("""[{"id": "apple"}]""", """{"id": "coin", "count": 3}""");
        // By id the apple comes before the coins, so the goals are filled first and the three
        // coins follow a level that is already won. The array fixes that order before anything is
        // let go.
        foreach (var item in board.items!.OrderBy(static item => item.id).ToArray())
            LetGoOverTheDropTarget(item);
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        Assert.Equal(3, level.stats.coinsCollected);
    }

    [Fact]
    public void WhatVanishesOnItsWayIsReplaced()
    {
        Play("""[{"id": "apple"}]""", """{"id": "apple", "count": 2}""");
        Find<Magnet>().Use();
        host.RunSeconds(0.5);
        // After half a second only the magnet's apple is not idle. Two others are left, and it has
        // to fetch one without being used again.
        board.items!.Single(item => item.state != Item.State.IDLE).Disappear(0);
        Assert.True(host.RunUntil(level.goals.IsComplete, 10));
    }

    [Fact]
    public void TheClockThatTheMagnetStoppedRunsOnWhateverWasCollected()
    {
        Play("""[{"id": "apple", "count": 5}]""");
        Profile.player.magnets = 2;
        level.timeRemaining = 4;
        level.UseMagnet(free: false);
        Assert.False(level.timerTicking);
        Find<ExtraTime>().Activate(10, 0.1f);
        host.RunSeconds(4);
        Assert.True(level.timerTicking);
        // 4 and 10 seconds make 14. Under 13.9 the clock has run again, and at 10 it would have
        // run for the whole four seconds.
        Assert.InRange(level.timeRemaining, 10, 13.9f);
        // The magnet was not free, so one of the two is gone.
        Assert.Equal(1, Profile.player.magnets);
    }

    [Fact]
    public void AClockThatComesInAtTheLastMomentLetsThePlayerGoOn()
    {
        Play("""[{"id": "apple"}]""", """{"id": "clock"}""");
        m_game.Drag("clock");
        // Used up long before the two seconds are over, so only what the clock brings can keep the
        // game on.
        level.timeRemaining = 0.05f;
        host.RunSeconds(2);
        Assert.Equal(Level.State.GAME_ON, level.state);
        m_game.Bring("apple");
        Assert.True(level.goals.IsComplete());
    }

    [Fact]
    public void ClocksGoOnOnlyWhileTheLevelDoes()
    {
        Play("""[{"id": "apple"}]""", """{"id": "bombGreenLong"}""");
        // Other toys give null here; Single also makes sure that there is only one bomb.
        var bomb = board.items!.Select(item => item.Get<ColorBomb>()).Single(bomb => bomb != null)!;
        var (shuffle, freeze) = (Find<Shuffle>(), Find<FreezeTime>());
        host.RunSeconds(1);
        level.paused = true;
        // Taken in a pause, and no frame runs between its end and the freeze. So the same values
        // can be compared exactly after both.
        var before = (bomb.timeRemaining, shuffle.progress, level.timeRemaining);
        host.RunSeconds(2);
        Assert.Equal(before, (bomb.timeRemaining, shuffle.progress, level.timeRemaining));
        level.paused = false;

        Assert.True(freeze.Use());
        Assert.False(freeze.Use());
        // A bomb that arrives during the freeze must be stopped as well.
        board.AddItem("bombBlueLong", onTop: false);
        host.RunSeconds(freeze.totalTime - 1);
        Assert.Equal((before.Item1, before.Item3), (bomb.timeRemaining, level.timeRemaining));
        Assert.All(board.items!.Where(item => item.type == Item.Type.COLOR_BOMB), item => Assert.True(item.frozen));
        // One second of the freeze is left. After loading it must still hold for half a second and
        // be over after another full one.
        var saved = level.Serialize();
        level.Deserialize(saved);
        host.RunSeconds(0.5);
        Assert.True(freeze.isActive && m_game.Find("bombGreenLong").frozen);
        host.RunSeconds(1);
        Assert.True(!freeze.isActive && !m_game.Find("bombGreenLong").frozen);
        // The bomb has run for about half a second since the freeze ended, hence the 0.6. It is
        // looked up anew because the level was loaded in between.
        Assert.Equal(before.Item1, m_game.Find("bombGreenLong").Get<ColorBomb>()!.timeRemaining, 0.6f);
        Assert.Empty(host.errors);
    }

    [Fact]
    public void MarksAndChargesOutliveTheGame()
    {
        Play("""[{"id": "apple", "count": 5}]""", """{"id": "banana", "count": 5}""");
        host.RunSeconds(5);
        Find<Hint>().Use(preferHidden: true);
        Find<SuperHint>().Use(preferHidden: false);
        var saved = level.Serialize();
        level.Deserialize(saved);
        foreach (var key in new[] { "hint", "superHint", "shuffle" })
            Assert.Equal(saved[key].ToString(), level.Serialize()[key].ToString());
        // The hint given before saving still counts after loading, so another is refused until its
        // time is over.
        Assert.False(Find<Hint>().Use(preferHidden: true));
        host.RunSeconds(4);
        Assert.True(Find<Hint>().Use(preferHidden: true));
    }

    [Fact]
    public void TheShuffleBringsWhatIsWantedOnTop()
    {
        Play("""[{"id": "apple", "count": 4}], [{"id": "cheese", "count": 2}]""", """{"id": "banana", "count": 60}, {"id": "cookie", "count": 60}""");
        host.RunSeconds(2);
        // Without a charge the shuffle refuses; the fan fills it within the next moments.
        Assert.False(Find<Shuffle>().Use(level.goals, 1));
        Find<ChargedFan>().Activate(0.5f);
        host.RunSeconds(0.6);
        var below = FindHeight();
        Assert.True(Find<Shuffle>().Use(level.goals, 1));
        host.RunSeconds(4);
        // Measured against the average of all toys, so a heap that rises as a whole does not pass
        // for wanted toys coming up.
        Assert.True(FindHeight() > below + 0.3f);
        Assert.False(Find<Shuffle>().animating);
        Assert.All(board.items!, item => Assert.True(board.bounds.Contains(item.transform.position)));

        // Of the wanted, compared to all.
        float FindHeight() => board.items!.Where(item => item.id is "apple" or "cheese").Average(item => item.transform.position.Y)
            - board.items!.Average(item => item.transform.position.Y);
    }
}
