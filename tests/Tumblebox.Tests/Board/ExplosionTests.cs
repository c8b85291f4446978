/*
 * Checks which items the destroying elements, dynamite and colour bombs affect, how items change
 * size, and what happens when an item vanishes while it is held or delivered. The tests load a
 * level with the game's own toys through LevelGame, set off an element by delivering it or by
 * calling Activate, and run the host for as long as the effect takes. Results are read from the
 * items left on the board or from the elements' events, which must be subscribed to before the
 * effect starts.
 */
using System.Collections;

namespace Tumblebox.Tests;

public sealed class ExplosionTests : IDisposable
{
    readonly LevelGame m_game = new(hasPlainToys: false);

    Level level => m_game.level;
    Board board => level.board;
    HeadlessHost host => m_game.host;

    public void Dispose() => m_game.Dispose();

    /// <summary>
    /// Goals are passed as whole waves, each in its own brackets: "[a], [b]" makes two waves. The
    /// board is a plain list of entries.
    /// </summary>
    void Play(string goals, string board) =>
        m_game.Play(new LevelProperties(JsonNode.Parse($$"""{"duration": 300, "goals": [{{goals}}], "board": [{{board}}]}""")));

    /// <summary>
    /// Inactive components are searched as well, so an element that is switched off until its use
    /// is still found.
    /// </summary>
    T Find<T>() where T : Component => level.GetInChildren<T>(inactive: true)!;

    string CountItems() => string.Join(" ", board.items!.GroupBy(item => item.id).OrderBy(kind => kind.Key).Select(kind => $"{kind.Key}:{kind.Count()}"));

    [Theory]
    [InlineData("meteor")]
    [InlineData("cometShower")]
    [InlineData("laser")]
    [InlineData("lightningBolt")]
    public void OnlyWhatNoWaveAsksForIsDestroyed(string element)
    {
        // Apples belong to the first wave and cheese to the second, so both must survive. So must
        // the key, the crated lemon and the glowing cookie, although no wave names them. That
        // leaves the bananas as targets.
        Play("""[{"id": "apple", "count": 3}], [{"id": "cheese", "count": 3}]""", """{"id": "banana", "count": 30}, {"id": "chestKeyS"}, {"id": "lemon", "container": "crate"}, {"id": "cookie", "modifier": "eliminator"}""");
        for (var i = 0; i < 12; i++)
        {
            board.AddItem(element, onTop: false)!.transform.position = new(0, 4, 2);
            m_game.Bring(element);
            host.RunSeconds(2);
        }
        // Twelve uses must remove at least 18 of the 30 bananas. The exact number may vary, which
        // is why bananas are left out of the comparison below.
        Assert.InRange(board.items!.Count(item => item.id == "banana"), 0, 12);
        Assert.Equal("apple:3 cheese:3 chestKeyS:1 cookie:1 lemon:1", string.Join(" ", CountItems().Split(' ').Where(kind => !kind.StartsWith("banana"))));
        Assert.All(board.items!, item => Assert.True(item.interactable && board.bounds.Contains(item.transform.position)));
        Assert.Empty(host.errors);
    }

    [Fact]
    public void DynamitesGoOffInTurn()
    {
        Play("""[{"id": "apple"}]""", """{"id": "banana", "count": 9}, {"id": "dynamite", "count": 3}""");
        var times = new List<double>();
        var start = Time.now;
        // Times are taken relative to the start, one for each dynamite, all set off by a single
        // Activate.
        Find<DynamitesDetonator>().OnExploded += _ => times.Add(Time.now - start);
        Find<DynamitesDetonator>().Activate();
        host.RunSeconds(2);
        // Times are rounded to steps of 0.05 and may then be one step off: 0.46 becomes 0.45 and
        // passes, 0.55 for the first would be 0.1 off and fail. The dynamites follow each other by
        // 0.2 seconds.
        Assert.Equal([0.45, 0.65, 0.85], times.Select(time => Math.Round(time / 0.05) * 0.05), (a, b) => Math.Abs(a - b) < 0.06);
        Assert.DoesNotContain("dynamite", CountItems());
        Assert.Contains("apple:1", CountItems());
    }

    [Fact]
    public void ABombPaintsWhatIsNearAndOneThatIsCollectedDoesNot()
    {
        Play("""[{"id": "apple", "count": 2}]""", """{"id": "bombMultiShort"}, {"id": "bombGreenShort"}""");
        var (near, far, bomb) = (m_game.Find("apple"), board.items!.Last(item => item.id == "apple"), m_game.Find("bombMultiShort"));
        near.transform.position = new(1.2f, 0.3f, 3);
        far.transform.position = new(-2.5f, 0.3f, 0);
        // The green bomb lies 1 unit from the far apple. Were it to go off despite being
        // collected, that apple would be painted and the last check would fail.
        m_game.Find("bombGreenShort").transform.position = new(-2.5f, 0.3f, 1);
        bomb.transform.position = new(0, 0.3f, 3);
        host.RunSeconds(4);
        // However it beats, the heap around it may rest.
        Assert.All(board.items!, item => Assert.True(item.Get<Body>()!.isAsleep));
        var exploded = new List<string>();
        ColorBomb.OnExploded += bomb => exploded.Add(bomb.id);
        m_game.Bring("bombGreenShort");
        // Waits for a whole fuse and a second more, so the bomb left on the board has surely gone
        // off.
        host.RunSeconds(bomb.Get<ColorBomb>()!.totalDuration + 1);
        Assert.Equal(["bombMultiShort"], exploded);
        Assert.Equal("apple:2", CountItems());
        // An item writes its colour only when it has been painted, so the key alone tells the two
        // apples apart.
        Assert.True(near.Serialize().Has("color"));
        Assert.False(far.Serialize().Has("color"));
    }

    [Fact]
    public void SizesChangeForGoodAndAGlowingItemTakesItsKindAlong()
    {
        Play("""[{"id": "apple"}], [{"id": "cheese"}]""", """{"id": "banana", "count": 5}, {"id": "lemon", "count": 4}, {"id": "lemon", "modifier": "eliminator"}""");
        Find<Enlarger>().Activate();
        Find<Enlarger>().Activate();
        Find<Shrinker>().Activate();
        host.RunSeconds(2);
        // Two enlargings leave a single item at 1.5, not one at 2.25, and a shrinking leaves three
        // at 0.5. Items of size 1 are left out, and rounding removes float remainders.
        Assert.Equal([0.5f, 0.5f, 0.5f, 1.5f], board.items!.Select(item => MathF.Round(item.transform.localScale.X, 3)).Where(size => size != 1).Order());
        // The original scale has changed too, so the apple returns to the new size and not to 1.
        Assert.Equal(1.5f, m_game.Find("apple").originalScale.X, 0.001f);

        var glowing = board.items!.Single(item => item.modifier == Item.Modifier.ELIMINATOR);
        // Grab without a Release: the lemons must go even while one of them counts as held.
        m_game.Find("lemon").Grab();
        host.Touch(0.6, Playfield.ToScreen(glowing.transform.position), Playfield.ToScreen(board.collector.transform.position));
        host.RunSeconds(2);
        Assert.Equal("apple:1 banana:5 cheese:1", CountItems());
        Assert.Empty(host.errors);
    }

    [Fact]
    public void ABombThatHasGoneOffCantBePickedUp()
    {
        Play("""[{"id": "apple"}]""", """{"id": "bombPinkShort"}""");
        var bomb = m_game.Find("bombPinkShort");
        var hasExploded = false;
        ColorBomb.OnExploded += _ => hasExploded = true;
        // Stops in the very frame in which the fuse runs out, before the explosion is reported.
        // The time limit keeps a fuse that stands still from running the test forever.
        Assert.True(host.RunUntil(() => bomb.Get<ColorBomb>()!.timeRemaining <= 0, bomb.Get<ColorBomb>()!.totalDuration + 1));
        // Ice comes too late now.
        bomb.frozen = true;
        host.RunFrames(1);
        Assert.True(hasExploded);
        host.Touch(0.5, Playfield.ToScreen(bomb.transform.position), Playfield.ToScreen(new(1, 0, 3)));
        host.RunSeconds(1);
        // The local still refers to the item, so this relies on the item's own ==, by which a
        // destroyed one equals null. Assert.Null would look at the reference and fail.
        Assert.True(bomb == null);
    }

    [Fact]
    public void WhatVanishesInTheHandIsGone()
    {
        Play("""[{"id": "apple"}]""", """{"id": "banana"}""");
        var banana = m_game.Find("banana");
        // Started before the touch, because Touch runs the frames itself: 0.4 seconds fall within
        // its 0.5, while the banana is in the hand.
        level.StartRoutine(Vanish());
        host.Touch(0.5, Playfield.ToScreen(banana.transform.position), Playfield.ToScreen(new(1, 0, 3)));
        host.RunSeconds(1);
        Assert.True(banana == null);
        Assert.Equal("apple:1", CountItems());

        IEnumerator Vanish()
        {
            yield return Wait.Seconds(0.4f);
            Assert.Equal(Item.State.FLOATING, banana.state);
            banana.Disappear(0);
        }
    }

    [Fact]
    public void WhatVanishesOverTheDropTargetIsNotThrownBack()
    {
        Play("""[{"id": "apple"}]""", """{"id": "banana"}""");
        var banana = m_game.Find("banana");
        m_game.Drag("banana");
        // Eight frames after the drag the banana is on its way into the drop target but not yet
        // attached, which is the moment the test is about.
        host.RunFrames(8);
        Assert.Equal(Item.State.ATTACHING, banana.state);
        banana.Disappear(0);
        host.RunSeconds(1);
        Assert.True(banana == null);
    }
}
