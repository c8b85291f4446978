/*
 * Checks when crates, cages, mystery boxes, pinatas and the treasure chest let out what they hold.
 * A test starts a small level with Play, lays its items at fixed places, lets the host run until
 * they rest, then acts by simulated touches or directly on a component and runs on before it
 * looks. Two views are compared: the items string lists what lies on the board by id, while
 * board.count takes in toys still hidden and leaves out the box, pinata or chest around them. Time
 * passes just as far as the host is run, so the waits belong to what is tested.
 */
namespace Tumblebox.Tests;

public sealed class ContainerTests : IDisposable
{
    readonly ElementGame m_game = new();

    public void Dispose()
    {
        // xUnit makes a new instance for each test and disposes it afterwards, so a test also
        // fails here when its own assertions held but the host gathered errors on the way.
        Assert.Empty(m_game.host.errors);
        m_game.Dispose();
    }

    [Fact]
    public void ACrateBurstsWhenItIsFlungOrDeliveredAndNotWhenItIsPushed()
    {
        m_game.Play("""{"id": "apple", "container": "crate"}, {"id": "pea", "container": "crate"}""");
        // A toy in a crate is listed under its own id, with the crate showing in its type alone.
        Assert.Equal((2, "apple:1 pea:1"), (m_game.board.count, m_game.items));
        m_game.Place("apple", 0, 2);
        m_game.Place("pea", -2, 4);
        m_game.host.RunSeconds(0.5);

        // From x = 0 to 3.3 in 1.5 seconds is about 2 units a second, a push that the crate must
        // survive.
        m_game.Carry("apple", 1.5, 3.3f, 2);
        m_game.host.RunSeconds(0.5);
        Assert.Equal(Item.Type.CRASH_CRATE, m_game.Find("apple").type);

        // Back across the board, nearly 7 units in a quarter of a second, is about 27 units a
        // second and bursts it.
        m_game.Carry("apple", 0.25, -3.4f, 2);
        m_game.host.RunSeconds(1);
        // The burst adds six pieces, which are items themselves: 1 apple, 6 pieces and the crated
        // pea make 8.
        Assert.Equal((8, "apple:1 crashCratePiece:6 pea:1"), (m_game.board.count, m_game.items));
        Assert.Equal(Item.Type.NORMAL, m_game.Find("apple").type);
        // Neither the toy let out nor the pieces may keep a size from the crate or from the hand.
        Assert.All(m_game.board.items!, static item => Assert.Equal(Vector3.One, item.transform.localScale));

        // However hastily it is brought, it isn't the wall behind the drop target that breaks it.
        m_game.Carry("pea", 0.25, 0, -2.9f);
        // Looked at right after the touch ends, before the host runs on. The crate is still whole
        // here, so what opens it later is the delivery.
        Assert.Equal(Item.Type.CRASH_CRATE, m_game.Find("pea").type);
        m_game.host.RunSeconds(2.5);
        Assert.Equal("apple:1 crashCratePiece:12 pea:1", m_game.items);
        Assert.All(m_game.board.items!, item => Assert.True(m_game.board.bounds.Contains(item.transform.position)));
    }

    [Fact]
    public void ACrateFliesOnAsFastAsTheHandWas()
    {
        m_game.Play("""{"id": "apple", "container": "crate"}""");
        var crate = m_game.Find("apple");
        crate.Grab();
        for (var frame = 0; frame < 12; frame++)
        {
            // A step of 7/60 a frame is 7 units a second at 60 frames a second, the speed that the
            // crate must keep after Release.
            crate.Move(new(7 * frame / 60f, 1.8f, 2));
            m_game.host.RunFrames(1);
        }
        crate.Release();
        Assert.Equal(7, crate.velocity.X, 0.1f);
    }

    /// <summary>Thrown to the side, it meets a wall while a part of it is still over the drop target.</summary>
    [Fact]
    public void ADeliveredCrateBurstsAtTheFirstWallThatItMeets()
    {
        // Twelve headings from 0 to 330 degrees, each in a new level, so that the crate meets the
        // wall with a different edge or corner. The first six are thrown to the right, the others
        // to the left.
        for (var turn = 0; turn < 360; turn += 30)
        {
            m_game.Play("""{"id": "apple", "container": "crate"}""");
            var (crate, body) = (m_game.Find("apple").Get<CrashCrate>()!, m_game.Find("apple").Get<Body>()!);
            crate.transform.SetPose(m_game.board.collector.transform.position + Vector3.UnitY, Maths.Euler(0, turn, 60));
            // Collect comes before the velocities are set, so that the throw is what the body
            // starts the next frame with.
            crate.Collect();
            (body.velocity, body.angularVelocity) = (new(turn < 180 ? 20 : -20, 3, 0), default);
            m_game.host.RunSeconds(1);
            Assert.Equal(Item.Type.NORMAL, m_game.Find("apple").type);
        }
    }

    [Fact]
    public void ACrateThatTheMagnetThrowsBurstsBetweenTheWalls()
    {
        m_game.Play("""{"id": "apple", "container": "crate"}""");
        m_game.Place("apple", 1, 2);
        m_game.level.GetInChildren<Magnet>()!.Use();
        // The crate is the one item at first, so a second one can only mean that it has burst.
        Assert.True(m_game.host.RunUntil(() => m_game.board.items!.Count > 1, 3));
        for (var frame = 0; frame < 30; frame++)
        {
            m_game.host.RunFrames(1);
            // ClosestPoint returns the position itself for what is inside the bounds, which makes
            // the distance 0. Pieces may overshoot by up to 2 units, and this is checked in each
            // of the 30 frames after the burst, not just at the end.
            Assert.All(m_game.board.items!, item => Assert.InRange(Vector3.Distance(m_game.board.bounds.ClosestPoint(item.transform.position), item.transform.position), 0, 2));
        }
    }

    [Fact]
    public void CagesAndBoxesLetOutAtTheDropTargetWhatTheyHold()
    {
        m_game.Play("""{"id": "apple", "container": "cage"}, {"id": "pea", "count": 3, "container": "mysteryBox1"}""", """{"id": "?", "container": "cage"}""");
        var cage = m_game.board.items!.First(static item => item.id != "apple" && item.type == Item.Type.CAGE);
        // The "?" has been replaced by a real kind when the level was loaded, and the cage holds
        // that same kind.
        Assert.NotEqual(Item.RANDOM_ID, cage.id);
        Assert.True(cage.container!.Contains(cage.id));
        // One apple, one toy of the random kind and three peas. The mystery box around the peas is
        // not counted.
        Assert.Equal(5, m_game.board.count);

        m_game.Deliver("apple");
        // Opening the cage changes the apple's type and adds nothing, so the count stays at 5.
        Assert.Equal((Item.Type.NORMAL, 5), (m_game.Find("apple").type, m_game.board.count));

        // Opened, but not gone yet: a game that is saved now must not hold its toys twice.
        MysteryBox? opened = null;
        // The event gives the moment of opening, so that the game can be saved right then instead
        // of after a guessed wait.
        m_game.Find("mysteryBox").Get<MysteryBox>()!.OnOpened += box => opened = box;
        m_game.Carry("mysteryBox", 0.5, 0, -3);
        Assert.True(m_game.host.RunUntil(() => opened != null, 2));
        m_game.SaveAndRestore();
        // The kind in the second cage is random, so its place in the sorted string is not known
        // beforehand. Sorting by whether an entry starts with "pea" puts the peas last, and as
        // OrderBy is stable the others keep their order.
        Assert.Equal((5, $"apple:1 {cage.id}:1 pea:3"), (m_game.board.count, string.Join(" ", m_game.items.Split(' ').OrderBy(static kind => kind.StartsWith("pea", StringComparison.Ordinal)))));
    }

    [Fact]
    public void OnlyABatOpensPinatasOneAfterTheOther()
    {
        m_game.Play("""{"id": "apple", "count": 5, "container": "pinata1"}, {"id": "pea", "count": 2, "container": "pinata2"}""", """{"id": "pinataBat"}""");
        // The first pinata is found by its content, since both are listed under the id "pinata".
        var (first, second) = (m_game.board.items!.First(static item => item.container is Pinata pinata && pinata.Contains("apple")), m_game.board.items!.Last(static item => item.type == Item.Type.PINATA));
        first.transform.SetPose(new(-2, 0.5f, 3), Quaternion.Identity);
        second.transform.SetPose(new(2, 0.5f, 1), Quaternion.Identity);
        m_game.Place("pinataBat", 1, 4);
        m_game.host.RunSeconds(0.5);
        // Gathers the pinata of each use, so that the test can tell a bat that merely passes from
        // one that strikes.
        var used = new List<Pinata>();
        Pinata.OnBatUsed += (_, pinata) => used.Add(pinata);

        // Carried past, then let go against it.
        m_game.host.Touch(1, Playfield.ToScreen(m_game.Find("pinataBat").transform.position), Playfield.ToScreen(new(-2, 1.8f, 3)), Playfield.ToScreen(new(-1, 1.8f, -1)));
        m_game.host.RunSeconds(1);
        Assert.Empty(used);
        m_game.Carry("pinataBat", 0.4, -2, 3);
        Assert.True(m_game.host.RunUntil(() => used.Count == 1, 1));
        // While the bat is at work on the pinata, a second attempt to open it is refused.
        Assert.False(first.Get<Pinata>()!.TryToOpen(m_game.Find("pinataBat")));
        m_game.host.RunSeconds(3);
        // Five apples, the bat and the two peas still hidden make 8, with the remaining pinata
        // itself not counted.
        Assert.Equal((8, "apple:5 pinata:1 pinataBat:1"), (m_game.board.count, m_game.items));
        // The bat is not used up and can be picked up again, which the second half of the test
        // needs.
        Assert.True(m_game.Find("pinataBat").interactable);

        // What a saved game brings back can be opened as well, here by a bat that stays over it.
        m_game.SaveAndRestore();
        var place = Playfield.ToScreen(m_game.Find("pinata").transform.position);
        // Naming the same place three times keeps the finger, and the bat with it, over the pinata
        // until the touch ends.
        m_game.host.Touch(1.6, Playfield.ToScreen(m_game.Find("pinataBat").transform.position), place, place, place);
        // The bat was taken while still in the hand, so the pinata has no room for it now.
        Assert.False(m_game.Find("pinata").Get<Pinata>()!.canAttachBat(m_game.Find("pinataBat")));
        m_game.host.RunSeconds(3);
        Assert.Equal("apple:5 pea:2 pinataBat:1", m_game.items);
    }

    [Fact]
    public void ABatOpensOnlyOneOfTwoPinatasThatLieTogether()
    {
        m_game.Play("""{"id": "apple", "container": "pinata1"}, {"id": "pea", "container": "pinata2"}""", """{"id": "pinataBat"}""");
        var pinatas = m_game.board.items!.Where(static item => item.type == Item.Type.PINATA).ToList();
        // The pinatas lie at x = -0.75 and 0.75, and the bat is let go at 0, equally far from
        // both. Exactly one of them may take it.
        for (var i = 0; i < 2; i++)
            pinatas[i].transform.SetPose(new(i * 1.5f - 0.75f, 0.5f, 2), Quaternion.Identity);
        m_game.Place("pinataBat", 1, 5);
        m_game.host.RunSeconds(0.5);
        m_game.Carry("pinataBat", 0.4, 0, 2);
        m_game.host.RunSeconds(3);
        Assert.Single(m_game.board.items!, static item => item.type == Item.Type.PINATA);
    }

    [Fact]
    public void ABatThatIsSwungTowardsTheDropTargetBelongsToThePinataThatItHits()
    {
        m_game.Play("""{"id": "apple", "container": "pinata1"}""", """{"id": "pinataBat"}""");
        // The pinata lies between the bat and the drop target, so both could claim the bat.
        m_game.Place("pinata", 0, -1);
        m_game.Place("pinataBat", 0, 4);
        m_game.host.RunSeconds(0.5);
        var refused = 0;
        Level.OnItemRefused += _ => refused++;
        // Five units in a quarter of a second is 20 units a second, fast enough to be a fling. No
        // refusal may be counted, which shows that the drop target never sent the bat back.
        m_game.Carry("pinataBat", 0.25, 0, -1);
        m_game.host.RunSeconds(3);
        Assert.Equal((0, "apple:1 pinataBat:1"), (refused, m_game.items));
    }

    [Fact]
    public void AChestThatMovesWithTheWindowBuriesNothing()
    {
        m_game.Play("""{"id": "apple", "container": "largeChest"}""", """{"id": "chestKeyL1"}, {"id": "chestKeyL2"}, {"id": "chestKeyL3"}, {"id": "pea"}""");
        var board = m_game.board;
        // A spot 0.2 in front of the chest's near side, halfway along it.
        var edge = board.treasureChest!.bounds.center with { Z = board.treasureChest.bounds.min.Z - 0.2f };
        var toy = m_game.Place("pea", edge.X, edge.Z);
        // The toy was laid at a height of 0.6 and no frame runs before the next check, so a height
        // above 1 must come from SetGameArea itself, which lifts what the moved chest would cover.
        board.SetGameArea(Playfield.GAME_AREA with { height = Playfield.GAME_AREA.height - 200 });
        Assert.True(toy.transform.position.Y > 1);
    }

    [Fact]
    public void AChestOpensWithItsLastKey()
    {
        m_game.Play("""{"id": "apple", "count": 4, "container": "largeChest"}""", """{"id": "chestKeyL1"}, {"id": "chestKeyL2"}, {"id": "chestKeyL3"}, {"id": "pea"}""");
        var chest = m_game.board.treasureChest!;
        var progress = 0;
        TreasureChest.OnProgress += _ => progress++;
        // Four apples in the chest, three keys and a pea make 8.
        Assert.Equal((true, 4, 8), (chest.isActive, chest.count, m_game.board.count));
        var (x, z) = (chest.bounds.center.X, chest.bounds.center.Z);
        m_game.Find("pea").transform.SetPose(new(x, chest.bounds.max.Y + 0.3f, z), Quaternion.Identity);
        m_game.Place("chestKeyL1", -2, -1);
        m_game.Place("chestKeyL2", 2, -1);
        m_game.Place("chestKeyL3", 2, 4);
        m_game.host.RunSeconds(2);

        // Let go one unit in front of the chest, the key stays an ordinary item.
        m_game.Carry("chestKeyL2", 0.5, x, chest.bounds.min.Z - 1);
        m_game.host.RunSeconds(1);
        Assert.Equal(["chestKeyL1", "chestKeyL2", "chestKeyL3"], chest.GetRemainingKeyIDs()!);

        m_game.Carry("chestKeyL2", 0.5, x, z);
        m_game.host.RunSeconds(0.5);
        // A key in the lock leaves the items at once, before its turning has ended.
        Assert.Equal("chestKeyL1:1 chestKeyL3:1 pea:1", m_game.items);
        // Saved while the lock still turns.
        m_game.SaveAndRestore();
        m_game.host.RunSeconds(1);
        Assert.Equal(["chestKeyL1", "chestKeyL3"], chest.GetRemainingKeyIDs()!);
        // One key, one step of progress, also across the restore. The used key is gone from the
        // count, 8 less 1.
        Assert.Equal((1, 7), (progress, m_game.board.count));

        m_game.Carry("chestKeyL3", 0.5, x, z);
        // A tenth of a second is less than a lock needs, so the last key arrives while the one
        // before it still turns.
        m_game.host.RunSeconds(0.1);
        m_game.Carry("chestKeyL1", 0.5, x, z);
        Assert.Contains(chest.GetAllInChildren<TreasureChestKey>(), static turning => turning.Get<Renderer>()!.isOnTop);
        m_game.host.RunSeconds(3);
        Assert.Equal((3, "apple:4 pea:1", 5), (progress, m_game.items, m_game.board.count));
        // An opened chest has no list of keys at all, which differs from an empty one.
        Assert.Null(chest.GetRemainingKeyIDs());
        // What lay on it falls.
        Assert.True(m_game.Find("pea").transform.position.Y < 0.8f);
        Assert.False(m_game.board.Serialize().Has("treasureChest"));
    }

    [Fact]
    public void AKeyFitsWhereTheChestIsSeen()
    {
        m_game.Play("""{"id": "apple", "container": "largeChest"}""", """{"id": "chestKeyL1"}, {"id": "chestKeyL2"}, {"id": "chestKeyL3"}, {"id": "pea"}""");
        var chest = m_game.board.treasureChest!;
        var (min, max) = (chest.bounds.min, chest.bounds.max);
        m_game.Place("chestKeyL1", -2, 5);
        m_game.Place("chestKeyL2", 0, 5);
        m_game.Place("chestKeyL3", 2, 5);
        // What lies before the chest takes nothing from it.
        m_game.Place("pea", chest.bounds.center.X, min.Z - 0.3f);
        m_game.host.RunSeconds(0.5);

        // Three places that miss the chest on the screen: in front of its foot, to the left of it,
        // and behind it. The same key is used for them, as it must come back out each time.
        LetGo("chestKeyL1", min with { Y = 0, Z = min.Z - 0.1f });
        LetGo("chestKeyL1", new(min.X - 0.2f, max.Y, min.Z));
        LetGo("chestKeyL1", max with { Z = max.Z + 1 });
        Assert.Equal(3, chest.GetRemainingKeyIDs()!.Count);

        // Three places on the front of the chest: low at the left, in the middle, and high at the
        // right. What decides is where the finger is on the screen, not the spot on the floor
        // below it.
        LetGo("chestKeyL1", new(min.X + 0.1f, 0.1f, min.Z));
        LetGo("chestKeyL2", chest.bounds.center with { Z = min.Z });
        LetGo("chestKeyL3", new(max.X - 0.1f, max.Y, min.Z));
        Assert.Equal("apple:1 pea:1", m_game.items);

        // Unlike Carry, this takes a point with its own height, so the finger can end on a certain
        // part of the chest. The key's position is read anew, since a miss leaves it elsewhere,
        // and two seconds let it settle or turn.
        void LetGo(string key, Vector3 seen)
        {
            m_game.host.Touch(0.5, Playfield.ToScreen(m_game.Find(key).transform.position), Playfield.ToScreen(seen));
            m_game.host.RunSeconds(2);
        }
    }
}
