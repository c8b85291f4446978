namespace Tumblebox.Tests;

public sealed class SpawnerTests : IDisposable
{
    readonly ElementGame m_game = new();

    Board board => m_game.board;

    public void Dispose()
    {
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    int Count(string id) => board.items!.Count(item => item.id == id);

    void Fill(int count)
    {
        while (board.count < count)
            board.AddItem("pea", onTop: false);
    }

    [Theory]
    [InlineData(1, "TopCenter")]
    [InlineData(2, "TopLeft TopRight")]
    [InlineData(3, "TopCenter BottomLeft BottomRight")]
    [InlineData(7, "TopLeft TopRight BottomLeft BottomRight")]
    public void CannonsStandAtTheEdgesAndAimAtTheMiddle(int count, string places)
    {
        m_game.Play("""{"id": "apple"}""", "", $$"""{"count": {{count}}, "mode": "board"}""");
        var cannons = Scene.Find<Cannons>()!.transform.children.Where(static cannon => cannon.sceneObject.activeSelf).ToList();
        Assert.Equal(places, string.Join(" ", cannons.Select(static cannon => cannon.name)));
        Assert.All(cannons, cannon =>
        {
            var way = Vector3.Normalize((board.bounds.center - cannon.position) with { Y = 0 });
            Assert.True(Vector3.Dot(cannon.forward, way) > 0.999f);
        });
    }

    [Fact]
    public void ACannonFiresEverySevenToNineSecondsWhileThereIsRoom()
    {
        m_game.Play("""{"id": "apple"}""", "", """{"count": 1, "mode": "item", "item": "duck"}""");
        m_game.host.RunSeconds(6.9);
        Assert.Equal(0, Count("duck"));
        var cannon = Scene.Find<Cannon>()!;
        cannon.frozen = true;
        var left = cannon.timeRemaining;
        m_game.host.RunSeconds(5);
        Assert.Equal(left, cannon.timeRemaining);
        m_game.SaveAndRestore();
        Assert.Equal(left, cannon.timeRemaining, 0.05f);
        m_game.host.RunSeconds(3);
        Assert.Equal(1, Count("duck"));
        Assert.Equal(Vector3.One, m_game.Find("duck").transform.localScale);

        Fill(Board.MAX_ITEMS);
        m_game.host.RunSeconds(12);
        Assert.Equal(Board.MAX_ITEMS, board.count);
        board.items!.Last().Destroy();
        m_game.host.RunSeconds(1);
        Assert.Equal(2, Count("duck"));
    }

    /// <summary>
    /// Right below it, or beside it in the corner, where it hides them all the same; also from behind a heap that would throw them back, and what has its
    /// own place beside its middle.
    /// </summary>
    [Theory]
    [InlineData("apple", 0, 0.6)]
    [InlineData("apple", -0.7, 0.9)]
    [InlineData("apple", 0, 0.4, 6)]
    [InlineData("kite", -0.6, 0.5)]
    public void AShotBlowsOutWhatHasRolledBelowTheCannon(string id, float x, float z, int neighbours = 0)
    {
        m_game.Play("""{"id": "pea"}""", $$"""{"id": "{{id}}"}, {"id": "backpack", "count": {{neighbours}}}""", """{"count": 4, "mode": "item", "item": "duck"}""");
        var (cannon, toy) = (Scene.FindAll<Cannon>().Single(static cannon => cannon.name == "BottomLeft").transform, m_game.Find(id).transform);
        toy.position = cannon.ToWorld(new(x, 0.3f, z));
        foreach (var (i, backpack) in board.items!.Where(static item => item.id == "backpack").Index())
        {
            backpack.transform.position = cannon.ToWorld(new(i % 3 - 1, 0.4f, 1.5f + i / 3 * 0.8f));
            backpack.Get<Body>()!.kinematic = true;
        }
        m_game.host.RunSeconds(6);
        Assert.InRange(cannon.ToLocal(toy.position).Z, 0, 1.2f);
        m_game.host.RunSeconds(5);
        Assert.True(cannon.ToLocal(toy.position).Z > 1.5f);
    }

    [Theory]
    [InlineData("board", "pea")]
    [InlineData("goals", "apple")]
    [InlineData("boardOrGoals", "apple pea")]
    public void CannonsDrawFromWhatLiesThereOrIsAskedFor(string mode, string expected)
    {
        m_game.Play("""{"id": "apple"}""", """{"id": "pea", "count": 2}, {"id": "clock"}""", $$"""{"count": 1, "mode": "{{mode}}"}""");
        var cannon = Scene.Find<Cannon>()!;
        Assert.Equal(expected, string.Join(" ", Enumerable.Range(0, 40).Select(_ => cannon.GetItemID()).Distinct().Order()));
        foreach (var item in board.items!.ToArray())
            item.Destroy();
        Assert.Equal(mode == "goals" ? "apple" : "?", cannon.GetItemID());
    }

    /// <summary>A bomb has to be there before its time is up.</summary>
    [Theory]
    [InlineData("duplicator", 2.7, 0)]
    [InlineData("bombGreenShort", 14, 0)]
    [InlineData("bombGreenShort", 14.9, 1)]
    public void NothingMultipliesInTheDropTargetButABombBurnsOn(string id, double justBefore, int explosions)
    {
        var exploded = 0;
        ColorBomb.OnExploded += _ => exploded++;
        m_game.Play("""{"id": "apple"}""", $$"""{"id": "{{id}}"}""");
        var item = m_game.Find(id);
        m_game.host.RunSeconds(justBefore);
        item.transform.position = board.collector.transform.position + Vector3.UnitY;
        item.Grab();
        item.Release();
        m_game.host.RunSeconds(2);
        Assert.Equal((0, explosions), (Count(id), exploded));
    }

    [Fact]
    public void DuplicatorsTakeTurnsUntilTheBoardIsFull()
    {
        m_game.Play("""{"id": "apple"}""", """{"id": "duplicator"}""");
        m_game.host.RunSeconds(1.9);
        Assert.Equal(1, Count("duplicator"));
        m_game.host.RunSeconds(1.2);
        Assert.Equal(2, Count("duplicator"));

        // Frozen in the midst of it, also when a lesson ends meanwhile.
        m_game.host.RunSeconds(1.3);
        var busy = board.items!.Where(static item => item.type == Item.Type.DUPLICATOR).Select(static item => item.Get<Duplicator>()!).First(static one => one.isDuplicating);
        busy.frozen = true;
        busy.paused = true;
        busy.paused = false;
        m_game.host.RunSeconds(1.5);
        Assert.True(busy.isDuplicating);
        busy.frozen = false;
        m_game.host.RunSeconds(1);
        Assert.False(busy.isDuplicating);

        m_game.SaveAndRestore();
        var before = Count("duplicator");
        Fill(Board.MAX_ITEMS - 2);
        m_game.host.RunSeconds(12);
        Assert.Equal((before + 2, Board.MAX_ITEMS), (Count("duplicator"), board.count));
    }

    [Fact]
    public void SpammersAndBinsThrowOnlyWhileTheyLieStill()
    {
        m_game.Play("""{"id": "apple"}""", """{"id": "duck", "modifier": "spammer"}, {"id": "garbageBin"}""");
        var spammer = m_game.Place("duck", -2, 1);
        m_game.Place("garbageBin", 2, 3);
        m_game.host.RunSeconds(1);
        spammer.Grab();
        spammer.Move(new(-2, 3, 1));
        m_game.host.RunSeconds(7);
        Assert.Equal(1, Count("duck"));
        spammer.Release();
        m_game.host.RunSeconds(9);
        Assert.InRange(Count("duck"), 3, 5);
        Assert.All(board.items!.Where(item => item.id == "duck" && item != spammer), static item => Assert.Equal(Item.Modifier.NONE, item.modifier));
        Assert.InRange(board.items!.Count(static item => item.type == Item.Type.GARBAGE), 1, 3);

        Fill(Board.MAX_ITEMS);
        m_game.host.RunSeconds(10);
        Assert.Equal(Board.MAX_ITEMS, board.count);
    }

    [Fact]
    public void ABinThatMayAlwaysThrowWaitsForItsLid()
    {
        Config.SetValue("game.elements.garbageBin.interval", 0f);
        m_game.Play("""{"id": "apple"}""", """{"id": "garbageBin"}""");
        m_game.host.RunSeconds(10);
        Assert.InRange(board.items!.Count(static item => item.type == Item.Type.GARBAGE), 10, 11);
    }
}
