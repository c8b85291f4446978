/*
 * Works the shelves board with simulated taps, drags and time, and checks what is in the hand,
 * where toys end up and how a level ends. The constructor enters a level before each test case,
 * and many tests then replace its toys with Lay. Lay takes a string for each shelf, from row 0
 * upwards with three columns to a row; a digit is a toy's indexInSet and a dot an empty slot. Find
 * takes row, column and slot in that order. The selection changes at once, but toys travel, so
 * time has to run before their places are checked.
 */
namespace Tumblebox.Tests;

public sealed class ShelvesTests
{
    readonly ShelvesGame m_game = new();

    public ShelvesTests() => m_game.Enter();

    [Fact]
    public void TheLevelAsksForSomeKindsTwice()
    {
        // Each duplicate makes one kind wanted twice. A goal of 3 with one duplicate gives 2 and
        // 1; with two it gives 2 and 2, which is four matches.
        foreach (var (goal, duplicates, totals) in new[] { (3, 1, "2 1"), (3, 2, "2 2"), (4, 0, "1 1 1 1") })
        {
            m_game.level.goals.Load(new("animals", goal, duplicates, 0));
            Assert.Equal(totals, string.Join(' ', m_game.level.goals.goalTypes.Select(static kind => kind.total)));
        }
    }

    [Fact]
    public void ABoardHoldsThreeOfAllThatIsAskedForAndNothingGoesByItself()
    {
        var (board, goals) = (m_game.board, m_game.level.goals);
        for (var i = 0; i < 20; i++)
        {
            m_game.level.Play(default, hasTutorial: i == 0, i);
            // Toys on the shelves and those still waiting to be generated count together, since a
            // level doesn't show all of them at the start.
            var toys = board.itemsOnShelfs.Select(static item => item.indexInSet).Concat(board.orderedItemsToGenerate.Select(static item => item.itemIndexInSet));
            // Each match takes three toys, so a kind that is wanted twice needs six.
            Assert.Equal(goals.goalTypes.SelectMany(static kind => Enumerable.Repeat(kind.indexInSet, kind.total * 3)).Order(), toys.Order());
            // A full shelf of one kind would be a match that nobody has made.
            Assert.DoesNotContain(board.shelves, static shelf => shelf.full && shelf.GetAllItems().DistinctBy(static item => item.indexInSet).Count() == 1);
            Assert.True(board.isMatchExist());
        }
    }

    [Fact]
    public void ATapMeansWhatIsNearest()
    {
        var heard = "";
        // Notes the slot that was pointed at, the nearest toy and the nearest room, with a dash
        // for none. On "1.2" the finger points at the empty slot 1 both at 0.45 and at 0.55, but
        // the nearest toy changes from 0 to 2.
        ShelvesShelf.OnClicked += (_, pointed, toy, room) => heard = $"{pointed.slotIndex} {(toy == null ? "-" : toy.slotIndex)} {(room == null ? "-" : room.slotIndex)}";
        // Where on the shelf's width the finger lands; then the place there, the nearest toy and the nearest room.
        foreach (var (toys, x, expected) in new[]
        {
            ("...", 0.5f, "1 - 1"), ("123", 0.1f, "0 0 -"), ("1.2", 0.45f, "1 0 1"), ("1.2", 0.55f, "1 2 1"),
            ("1..", 0.55f, "1 0 1"), ("1..", 0.9f, "2 0 2"), (".1.", 0.9f, "2 1 2"), (".12", 0.9f, "2 2 0"),
        })
        {
            // The case before may have left a toy in the hand, which would change what a tap does.
            m_game.level.selection.Reset();
            m_game.Lay(toys);
            var shelf = m_game.board.shelves.First();
            m_game.host.Tap(new(shelf.minXPosition + ShelvesShelf.WIDTH * x, shelf.transform.position.Y));
            Assert.Equal((toys, x, expected), (toys, x, heard));
        }
    }

    [Theory]
    [InlineData(20)]
    [InlineData(45)]
    public void ATapThatSlipsToTheNextToyTakesTheOneThatItTouched(float slip)
    {
        m_game.Lay("12.");
        var toy = m_game.Find(0, 0, 0);
        // The finger goes down on the right edge of toy 1 and slides 20 or 45 towards toy 2. Where
        // it went down decides, not where it was lifted.
        var edge = new Vector2(toy.transform.position.X + 34, toy.transform.position.Y + 40);
        m_game.host.Touch(0.1, edge, edge + slip * Vector2.UnitX);
        Assert.Equal(toy.item, m_game.level.selection.selected);
    }

    [Fact]
    public void ThreeAlikeVanishAndTheirColumnFalls()
    {
        m_game.Lay("11.", "1..", "...", "234");
        var (burst, above) = (m_game.Find(0, 0, 0).ownedShelf, m_game.Find(1, 0, 0).ownedShelf);
        var waiting = m_game.board.orderedItemsToGenerate.Count;
        // The single 1 from the next shelf joins the two in column 0 and completes three.
        m_game.Tap(m_game.Find(0, 1, 0).transform);
        m_game.Tap(burst.transform);
        // Nothing can be done with a shelf while something lands or vanishes on it.
        Assert.False(burst.IsClickable);
        m_game.host.RunSeconds(1.15);
        // The shelf from row 1 now has row 0 and its exact position. That leaves a gap at the top,
        // which a new shelf fills in row 5 with two or three toys from the queue.
        Assert.Equal((0, 0, ShelvesBoard.GetShelfPosition(0, 0)), (above.row, above.column, above.anchoredPosition));
        Assert.InRange(waiting - m_game.board.orderedItemsToGenerate.Count, 2, 3);
        Assert.False(m_game.Find(5, 0, 0).ownedShelf.empty);

        // The old shelf's stars are still flying: taps go to the one that took its place.
        m_game.Tap(above.slots[1].transform);
        // The fallen shelf holds "234", so its middle slot gives toy 3. Had the vanishing shelf
        // caught the tap, the hand would be empty.
        Assert.Equal(3, m_game.level.selection.selected!.indexInSet);
        m_game.host.RunSeconds(2);
        // The variable still refers to the old shelf, which compares equal to null once it is
        // destroyed. The new one keeps the board at six rows of three.
        Assert.True(burst == null);
        Assert.Equal(18, m_game.board.shelves.Count());
    }

    [Fact]
    public void AToyInTheHandIsPutBackSentOnOrExchanged()
    {
        m_game.Lay("12.", "34.", "567");
        var selection = m_game.level.selection;
        var toy = m_game.Find(0, 0, 0).item!;
        var place = toy.transform.position;
        m_game.Tap(m_game.Find(0, 0, 0).transform);
        Assert.Equal(toy, selection.selected);
        // Tapping another toy on the same shelf exchanges the two: toy 2 comes into the hand and
        // toy 1 goes back to its place.
        m_game.Tap(m_game.Find(0, 0, 1).transform);
        Assert.Equal(2, selection.selected!.indexInSet);
        m_game.host.RunSeconds(0.3);
        Assert.Equal(place, toy.transform.position);

        // A full shelf takes nothing, and with a locked place it doesn't even answer.
        m_game.Find(0, 2, 1).interactable = false;
        m_game.Tap(m_game.Find(0, 2, 0).transform);
        Assert.NotNull(selection.selected);
        // Now the full shelf answers, but it has no room, so toy 2 leaves the hand and returns to
        // where it was.
        m_game.Find(0, 2, 1).interactable = true;
        m_game.Tap(m_game.Find(0, 2, 0).transform);
        Assert.Null(selection.selected);

        m_game.Tap(m_game.Find(0, 0, 1).transform);
        // The tap is on toy 3, but as this shelf has room, toy 2 is sent to its free slot 2
        // instead of being exchanged.
        m_game.Tap(m_game.Find(0, 1, 0).transform);
        m_game.host.RunSeconds(0.5);
        Assert.Equal((true, 2), (m_game.Find(0, 0, 1).empty, m_game.Find(0, 1, 2).item!.indexInSet));
    }

    [Fact]
    public void ADraggedToyGoesWhereItIsLetGoWhateverWasInTheHand()
    {
        m_game.Lay("12.", "34.", "5..");
        // Toy 5 is in the hand when the drag of toy 1 begins. It has to give way and stand in its
        // own slot at the end.
        m_game.Tap(m_game.Find(0, 2, 0).transform);
        var (from, to) = (m_game.Find(0, 0, 0).transform.position, m_game.Find(0, 1, 2).transform.position);
        var farthest = 0f;
        ShelvesShelf.OnDragged += (_, e) =>
        {
            var held = m_game.level.selection.selected;
            if (held != null && held.indexInSet == 1)
                farthest = Math.Max(farthest, Math.Abs(held.transform.position.X - e.position.X));
        };
        m_game.host.Touch(0.3, new(from.X, from.Y), new(to.X, to.Y));
        m_game.host.RunSeconds(0.5);
        Assert.Equal((true, 1), (m_game.Find(0, 0, 0).empty, m_game.Find(0, 1, 2).item!.indexInSet));
        Assert.Equal((5, null), (m_game.Find(0, 2, 0).item!.indexInSet, m_game.level.selection.selected));
        // At least 1 proves that the handler has seen toy 1 in the hand during the drag; at most
        // 70 means that it stays close to the finger.
        Assert.InRange(farthest, 1, 70);
    }

    [Theory]
    [InlineData("by its feet, let go high above the place", 0, 4, "...", 0, 190)]
    [InlineData("by its head, let go low", 0, 160, "...", 0, -30)]
    [InlineData("by its side", -52, 60, "...", 0, 80)]
    [InlineData("from the empty place beside it", 190, 60, "...", 0, 80)]
    [InlineData("let go over another one, nearer to the right", 0, 60, ".2.", 42, 80)]
    [InlineData("let go below the lowest shelf", 0, 60, "...", 0, -200)]
    public void ADraggedToyLandsWhereItIsSeen(string way, float gripX, float gripY, string shelf, float endX, float endY)
    {
        m_game.Lay("1..", shelf);
        var toy = m_game.Find(0, 0, 0).item!;
        // Collected before the drag, so the toy's own slot, still occupied, isn't among them.
        var places = m_game.board.shelves.SelectMany(static shelf => shelf.slots).Where(static slot => slot.empty).ToList();
        var (feet, middle) = (toy.transform.position, m_game.Find(0, 1, 1).transform.position);
        ShelvesShelfSlot? nearest = null;
        ShelvesShelf.OnDragged += (_, _) =>
        {
            // The expected place is measured from the toy's picture, not from the finger, because
            // the two differ with the grip. The last drag event leaves the slot that was nearest
            // to the picture before it was let go.
            var seen = Utils.FindTransform(toy.transform, "ItemImage")!.position;
            nearest = places.MinBy(slot => Vector3.Distance(slot.transform.position, seen));
        };
        var end = new Vector2(middle.X + endX, middle.Y + endY);
        m_game.host.Touch(0.6, new(feet.X + gripX, feet.Y + gripY), end, end + Vector2.UnitX);
        m_game.host.RunSeconds(0.5);
        Assert.Equal((way, nearest), (way, toy.ownedSlot));
    }

    [Theory]
    [InlineData("far away and back", false, 400, 500)]
    [InlineData("a tap that slips, on one that is in the hand", true, 15, 25)]
    public void AToyThatIsBroughtBackStandsAgainWhereItStood(string way, bool isHeld, float x, float y)
    {
        m_game.Lay("1..");
        var toy = m_game.Find(0, 0, 0).item!;
        var start = new Vector2(toy.transform.position.X, toy.transform.position.Y + 60);
        // Puts the toy in the hand first, so that the touch below starts on one that is already
        // selected.
        if (isHeld)
            m_game.host.Tap(start);
        m_game.host.Touch(0.3, start, start + new Vector2(x, y), start);
        m_game.host.RunSeconds(0.5);
        // A local position of zero length means that the toy stands exactly in its slot. The hand
        // must be empty even if the toy was held before.
        Assert.Equal((way, 0, null), (way, toy.transform.localPosition.Length(), m_game.level.selection.selected));
    }

    [Theory]
    [InlineData("a fox by its ear", "1..", true)]
    [InlineData("a toy above a duck, which is lower", "5..", false)]
    public void WhatIsSeenUnderTheFingerIsDraggedThoughSomethingIsInTheHand(string way, string shelf, bool isHeldDragged)
    {
        m_game.Lay(shelf, "...", "...", "2..");
        var (toy, above, target) = (m_game.Find(0, 0, 0), m_game.Find(1, 0, 0), m_game.Find(0, 2, 1));
        var (held, other) = (toy.item!, above.item!);
        m_game.Tap(toy.transform);
        m_game.host.RunSeconds(0.3);
        // The finger starts just above the feet of toy 2 in row 1, straight over the held toy in
        // row 0. Toy 1 is tall enough to be seen there, so it is dragged itself; toy 5 isn't, and
        // toy 2 goes instead.
        m_game.host.Touch(0.3, new(above.transform.position.X, above.transform.position.Y + 10), new(target.transform.position.X, target.transform.position.Y + 80));
        m_game.host.RunSeconds(0.5);
        Assert.Equal((way, target), (way, (isHeldDragged ? held : other).ownedSlot));
    }

    /// <summary>The tap was lost, and the next one sent the toy elsewhere.</summary>
    [Fact]
    public void QuickHandsBringTheNextToyWhileTheLastOneStillFlies()
    {
        // The sixteenth shelf is the one in row 5, column 0, so the first toy sent has the longest
        // way down and is still flying when the second one follows.
        m_game.Lay(["1..", "1..", .. Enumerable.Repeat("...", 13), "1.."]);
        var shelf = m_game.Find(0, 0, 0).ownedShelf;
        foreach (var toy in new[] { m_game.Find(5, 0, 0), m_game.Find(0, 1, 0) })
        {
            m_game.Tap(toy.transform);
            m_game.Tap(shelf.transform);
            // The shelf isn't clickable while the first toy is on its way, yet it has to accept
            // the second one, or the three would never merge.
            Assert.Equal((false, null), (shelf.IsClickable, m_game.level.selection.selected));
        }
        Assert.True(m_game.host.RunUntil(() => shelf.state == ShelvesShelf.State.MERGING, 1));
    }

    /// <summary>
    /// The toy takes the free slot where it is dropped. On an occupied one nothing is exchanged,
    /// and it goes back to its own.
    /// </summary>
    [Theory]
    [InlineData("12.", 0, 2, ".21")]
    [InlineData("1.2", 0, 1, ".12")]
    [InlineData("12.", 0, 1, "12.")]
    public void AToyIsDraggedAlongItsOwnShelf(string before, int from, int to, string after)
    {
        m_game.Lay(before);
        var (start, end) = (m_game.Find(0, 0, from).transform.position, m_game.Find(0, 0, to).transform.position);
        m_game.host.Touch(0.3, new(start.X, start.Y), new(end.X, end.Y));
        m_game.host.RunSeconds(0.5);
        // Writes the shelf in the notation of Lay, to compare it with the expected text.
        Assert.Equal(after, string.Concat(Enumerable.Range(0, 3).Select(i => m_game.Find(0, 0, i)).Select(static slot => slot.empty ? "." : $"{slot.item!.indexInSet}")));
        Assert.Null(m_game.level.selection.selected);
    }

    [Fact]
    public void WhatMeetsWhenTheTimeRunsOutComesTooLate()
    {
        var level = m_game.level;
        // A single match is wanted, so the one that is about to happen would win the level.
        level.goals.Load(new("animals", 1, 0, 0));
        // Lay reads one character for each slot, so the kind's index becomes a single digit.
        var kind = $"{(char)('0' + level.goals.goalTypes[0].indexInSet)}";
        m_game.Lay(kind + kind + ".", kind + "..");
        m_game.Tap(m_game.Find(0, 1, 0).transform);
        m_game.Tap(m_game.Find(0, 0, 2).transform);
        // Time runs out while the three are already merging but not yet counted. The defeat
        // stands, and the goal still has its one match left.
        Assert.True(m_game.host.RunUntil(() => m_game.Find(0, 0, 0).ownedShelf.state == ShelvesShelf.State.MERGING, 2));
        level.CheatTimeUp();
        m_game.host.RunSeconds(1);
        Assert.Equal((ShelvesLevel.State.DEFEAT_TIME_UP, 1), (level.state, level.goals.remaining));
    }

    [Fact]
    public void WhenTheTimeIsUpTheLevelCanBeTriedAgain()
    {
        var level = m_game.level;
        level.CheatTimeUp();
        Assert.True(m_game.host.RunUntil(static () => PopupManager.showing, 2));
        // A finger that is still busy with the shelves doesn't give the prize away.
        m_game.Tap("SkipButton");
        Assert.Equal((ShelvesLevel.State.DEFEAT_TIME_UP, "miniGameLevelFailed"), (level.state, PopupManager.currentPopupName));
        m_game.Tap("ReplayButton", 2);
        // A replay that kept the old board would have more than 18 shelves in the container.
        Assert.Equal((ShelvesLevel.State.GAME_ON, 18), (level.state, Utils.FindTransform(level.transform, "ShelvesContainer")!.childCount));
    }

    [Fact]
    public void ASavedLevelComesBackAsItWasAndOnlyForTesters()
    {
        var level = m_game.level;
        m_game.Tap(m_game.board.shelves.First(static shelf => !shelf.empty).transform);
        // The toy that was tapped is still in the hand afterwards, so the key has done nothing for
        // this player. Saving and loading are therefore called directly below.
        m_game.host.Press(Key.B);
        Assert.NotNull(level.selection.selected);
        var saved = level.Serialize().ToString();
        level.Deserialize(JsonNode.Parse(saved));
        // Saving again after loading must give the same text, so anything that is lost or changed
        // on the way shows up here.
        Assert.Equal(saved, level.Serialize().ToString());
        m_game.host.RunSeconds(1);
        // Equal text doesn't prove that the board works, so the restored level is also played to
        // its end.
        new Tidier(m_game).Play();
        Assert.True(level.goals.IsComplete());
        Assert.Empty(m_game.host.errors);
    }

    [Fact]
    public void ThoseWhoWereTidiedUpDance()
    {
        var toys = ShelvesManager.instance!.GetItemsSet(m_game.level.levelProperties!.itemsSet)!;
        var wanted = m_game.level.goals.goalTypes.Select(goal => toys.GetTexture(goal.indexInSet)).ToHashSet();
        m_game.level.CheatWin();
        m_game.host.RunSeconds(1);
        var dancers = Scene.Find<ShelvesLevelCompletePanel>()!.GetAllInChildren<Picture>().Where(static picture => picture.name.StartsWith("Dancer", StringComparison.Ordinal)).ToList();
        // Assert.All passes on an empty list, so there must be at least one dancer before their
        // pictures are compared with the wanted kinds.
        Assert.NotEmpty(dancers);
        Assert.All(dancers, dancer => Assert.Contains(dancer.sprite, wanted));
    }

    [Fact]
    public void WhoClosesTheGameRightAfterTheLastMatchHasWon()
    {
        m_game.level.CheatWin();
        // The app is paused before any time has run, so the victory and its prize must be recorded
        // at this moment, not when the celebration ends.
        m_game.host.Pause(true);
        Assert.Equal((ShelvesLevel.State.VICTORY, "shelves"), (m_game.level.state, Profile.miniGames.availableRewardGameId));
    }

    [Fact]
    public void WhatIsTidyCannotBeGivenUp()
    {
        m_game.level.CheatWin();
        // The goals are complete but the game hasn't moved on yet; the button must not open the
        // popup from which one could quit.
        m_game.Tap("PauseButton");
        Assert.Equal((ShelvesLevel.State.VICTORY, false), (m_game.level.state, PopupManager.showing));
    }
}
