/*
 * Checks picking up, carrying, flinging and delivering toys, mostly through simulated touches on a
 * Playfield. A test lays or pours toys, lets them rest, then sets the touch and steps the host
 * frame by frame, or leaves both to Touch. Where the finger goes is given as a point in the world
 * and turned into a screen position by Playfield.ToScreen. Tests that need to decide about a
 * delivered toy set onItemAttached, whose handler calls Collect or Eject on the drop target.
 */
namespace Tumblebox.Tests;

/// <summary>How it feels to pick a toy out of the heap, carry it and fling it.</summary>
public class HandTests
{
    /// <summary>A hand of some speed, in units a second, on a screen of some frames a second.</summary>
    [Theory]
    [InlineData(20, 20, 0, true)]
    [InlineData(60, 200, 0, true)]
    [InlineData(30, 20, 0, true)]
    [InlineData(60, 20, 0, true)]
    [InlineData(144, 20, 0, true)]
    [InlineData(60, 20, 20, true)]
    [InlineData(60, 20, 60, false)]
    [InlineData(60, 20, 180, false)]
    [InlineData(60, 16.5, 0, false)]
    [InlineData(20, 7, 0, false)]
    [InlineData(60, 7, 0, false)]
    [InlineData(144, 7, 0, false)]
    public void AFlingGoesWhereItWasMeant(int framesPerSecond, float speed, float degreesOff, bool isTaken)
    {
        var field = new Playfield(1.0 / framesPerSecond);
        var taken = new List<Item>();
        field.onItemAttached = (collector, item) =>
        {
            taken.Add(item);
            collector.Collect();
        };
        var toy = field.Add(0, new(0, 0.3f, 1));
        field.host.RunSeconds(1);
        var start = toy.transform.position;
        // The direction to the drop target, turned about the vertical axis by the given angle, so
        // 180 flings the toy straight away from it.
        var way = Vector3.Transform(Vector3.Normalize(field.board.collector.transform.position - start), Maths.Euler(0, degreesOff, 0));
        // The finger covers 2.2 units in 2.2 / speed seconds: at 20 units a second that is 0.11
        // seconds, hardly more than two frames at 20 frames a second.
        field.host.Touch(2.2 / speed, Playfield.ToScreen(start), Playfield.ToScreen(start + way * 2.2f));
        field.host.RunSeconds(0.8);
        Assert.Equal(isTaken, taken.Contains(toy));
        // A collected toy is destroyed and then equals null, though the local still refers to it.
        // One that missed must still exist.
        Assert.Equal(isTaken, toy == null);
        Assert.Empty(field.host.errors);
    }

    [Fact]
    public void AFlingArrivesAlsoWhenTheMachineStuttersMeanwhile()
    {
        var field = new Playfield();
        var start = field.Add(0, new(0, 0.3f, 3)).transform.position;
        field.host.RunSeconds(1);
        // At 0.15 seconds a frame the whole fling is over in two frames, leaving hardly any
        // movement to measure a speed from.
        field.host.frameTime = 0.15;
        var end = Playfield.ToScreen(Vector3.Lerp(start, field.board.collector.transform.position, 0.6f));
        Input.SetTouch(Playfield.ToScreen(start), isDown: true);
        field.host.Step();
        // Movement and release are both set before the next step, so they reach the game in the
        // same frame.
        Input.SetTouch(end, isDown: true);
        Input.SetTouch(end, isDown: false);
        field.host.Step();
        field.host.RunSeconds(2);
        Assert.Equal(0, field.board.count);
    }

    /// <summary>What is flung too soon after another falls back onto the heap; what is carried there is always taken.</summary>
    [Theory]
    [InlineData(0.6f, 0.4, 3)]
    [InlineData(0.6f, 0.8, 0)]
    [InlineData(1, 0.1, 0)]
    public void OneToyIsFlungAfterTheOther(float way, double pause, int left)
    {
        var field = new Playfield();
        // Six toys in a row, from x = -2.5 to 2.5.
        var toys = Enumerable.Range(0, 6).Select(i => field.Add(0, new(-2.5f + i, 0.3f, 2))).ToList();
        field.host.RunSeconds(1);
        foreach (var toy in toys)
        {
            // Read anew for each toy, as those that fell back may have pushed it.
            var start = toy.transform.position;
            // A way of 0.6 lets go before the drop target and is a fling, while 1 carries the toy
            // all the way. With a pause of 0.4 seconds three of six flung toys come back, with 0.8
            // none.
            field.host.Touch(0.12, Playfield.ToScreen(start), Playfield.ToScreen(Vector3.Lerp(start, field.board.collector.transform.position, way)));
            field.host.RunSeconds(pause);
        }
        field.host.RunSeconds(3);
        Assert.Equal(left, field.board.count);
        Assert.Empty(field.host.errors);
    }

    [Fact]
    public void AToyLeavesTheHeapAndThrowsNothing()
    {
        var field = new Playfield();
        field.Pour(200);
        field.host.RunSeconds(3.5);
        foreach (var place in (Vector2[])[new(-2, 2), new(0, 0), new(2.5f, 3.5f), new(-2.5f, -2)])
        {
            Item? held = null;
            // Taken before the toy is pulled out, as the measure for how far the heap may be
            // thrown up.
            var highest = field.items.Max(item => item.transform.position.Y);
            for (var i = 0; i <= 40; i++)
            {
                // From where it lay to the far wall and on along it, faster than a hand would.
                var point = Vector2.Lerp(place, new(place.X / 2, 6), i / 40f);
                Input.SetTouch(Playfield.ToScreen(new(point.X, 1, point.Y)), isDown: true);
                field.host.Step();
                held = field.selection.item;
                // The toy must stay in the hand in every frame, also while it is dragged through
                // the others.
                Assert.NotNull(held);
                // The held toy is left out, as it may move as fast as the finger.
                var others = field.items.Where(item => item != held).ToList();
                // Pulling a toy out may push its neighbours, but not faster than about 4 units a
                // second, sideways or upwards. The margin of 0.01 allows for float error.
                Assert.True(others.Max(item => new Vector2(item.velocity.X, item.velocity.Z).Length()) < 4.01f);
                Assert.True(others.Max(item => item.velocity.Y) < 4.01f);
                Assert.True(others.Max(item => item.transform.position.Y) < highest + 1);
            }
            Assert.Equal(Item.State.FLOATING, held!.state);
            // The finger has gone on to z = 6, but the toy ends within one unit of the far side of
            // the bounds.
            Assert.Equal(field.board.bounds.max.Z, held.transform.position.Z, 1f);
            Input.SetTouch(Input.touchPosition, isDown: false);
            field.host.RunSeconds(1.5);
            Assert.Equal(Item.State.IDLE, held.state);
        }
        Assert.All(field.items, item => Assert.True(field.IsInside(item)));
        Assert.Empty(field.host.errors);
    }

    [Fact]
    public void WhatShowsCanBeTakenAndWhatIsNearlyHitAsWell()
    {
        var field = new Playfield();
        field.Pour(150);
        field.host.RunSeconds(3);
        var area = Playfield.GAME_AREA;
        for (var i = 0; i < 60; i++)
        {
            // Sixty random points of the screen. Those that show no toy are skipped, as nothing is
            // expected there.
            var point = new Vector2(Rng.Range(area.xMin, area.xMax), Rng.Range(area.yMin, area.yMax));
            if (!Physics.Sweep(field.camera.RayThrough(point), 0, out var hit, layers: Layers.GetMask("Item")))
                continue;
            // Compares the hand with a plain ray: the toy that the ray meets first must be the one
            // taken, not a neighbour that is merely close.
            Assert.Equal(hit.collider.GetInParents<Item>(), Take(point));
        }

        field.board.Clear();
        var toy = field.Add(0, new(0, 0.3f, 0));
        field.host.RunSeconds(1);
        var (edge, position) = (toy.Get<Collider>()!.bounds.max, toy.transform.position);
        // A touch 0.1 beside the toy's edge still takes it, one 0.4 beside it doesn't.
        Assert.Equal(toy, Take(Playfield.ToScreen(position with { X = edge.X + 0.1f })));
        field.host.RunSeconds(1);
        Assert.Null(Take(Playfield.ToScreen(position with { X = edge.X + 0.4f })));

        // Presses for one frame, reads what the hand holds, and lets go again, so that the next
        // touch starts with an empty hand.
        Item? Take(Vector2 point)
        {
            Input.SetTouch(point, isDown: true);
            field.host.Step();
            var taken = field.selection.item;
            Input.SetTouch(point, isDown: false);
            // A toy that still rolls may lie elsewhere at the next touch.
            field.host.RunSeconds(0.3);
            return taken;
        }
    }

    [Fact]
    public void AToyFollowsTheFinger()
    {
        var field = new Playfield();
        // The height at which a toy is carried. The finger is projected from the same height, so
        // that its x can be compared directly with the toy's.
        var height = 1.8f * Config.GetValue("game.selectedItemHeight", 1f);
        var toy = field.Add(0, new(-2, 0.3f, 0));
        field.host.RunSeconds(1);
        for (var i = 0; i < 60; i++)
        {
            // A step of 0.06 a frame is 3.6 units a second. The first frames are left out of the
            // check below, since the toy must first rise and catch up.
            Input.SetTouch(Playfield.ToScreen(new(-2 + i * 0.06f, height, 0)), isDown: true);
            field.host.Step();
            // At 3.6 units a second it is never farther behind than the finger is wide.
            if (i > 20)
                Assert.InRange(-2 + i * 0.06f - toy.transform.position.X, -0.05f, 0.25f);
        }
        Assert.Equal(height, toy.transform.position.Y, 0.02f);
        Assert.Equal(1.45f, toy.transform.localScale.X, 0.001f);

        // Carrying must take no memory from frame to frame. It is measured after 60 frames in the
        // hand, so what only the start of a touch takes doesn't count.
        Assert.Equal(0, Memory.CountTaken(() =>
        {
            for (var i = 0; i < 30; i++)
            {
                Input.SetTouch(Playfield.ToScreen(new(1.5f - i * 0.06f, height, 0)), isDown: true);
                field.host.Step();
            }
        }));
    }

    [Fact]
    public void AToyInTheHandShowsItsFaceHoweverItLay()
    {
        var field = new Playfield();
        var toy = field.Add(0, new(0, 0.3f, 1));
        // Upright, lying on its face, and turned about all axes: each must end in the same pose in
        // the hand.
        foreach (var pose in (Quaternion[])[Quaternion.Identity, Maths.Euler(90, 0, 0), Maths.Euler(20, 130, 200)])
        {
            toy.transform.SetPose(new(0, 0.3f, 1), pose);
            field.host.Touch(0.6, Playfield.ToScreen(toy.transform.position));
            // The toy's own z axis, its face, points up, and its y axis points to the far side of
            // the board.
            Assert.Equal(1, Vector3.Transform(Vector3.UnitZ, toy.transform.rotation).Y, 0.02f);
            Assert.Equal(1, Vector3.Transform(Vector3.UnitY, toy.transform.rotation).Z, 0.02f);
            field.host.RunSeconds(1);
        }
    }

    [Fact]
    public void AWrongToyArcsBackOntoTheHeap()
    {
        var field = new Playfield { onItemAttached = static (collector, _) => collector.Eject() };
        field.Pour(150);
        field.host.RunSeconds(3);
        // The five topmost toys, listed beforehand because the order changes as soon as one moves.
        foreach (var toy in field.items.OrderBy(item => -item.transform.position.Y).Take(5).ToList())
        {
            var states = new List<Item.State>();
            var highest = 0f;
            toy.Grab();
            for (var i = 0; i < 30; i++)
            {
                // Moved directly, without a touch, to hover over the drop target for 30 frames, so
                // the release has no speed of its own.
                toy.Move(field.board.collector.transform.position with { Y = 1.8f });
                field.host.Step();
            }
            toy.Release();
            Assert.Equal(Item.State.ATTACHING, toy.state); // taken within the call
            for (var i = 0; i < 110; i++)
            {
                field.host.Step();
                highest = MathF.Max(highest, toy.transform.position.Y);
                // Notes a state only when it changes, so the list is the order of states and not
                // one entry for each frame.
                if (states.Count == 0 || states[^1] != toy.state)
                    states.Add(toy.state);
            }
            Assert.Equal([Item.State.ATTACHING, Item.State.ATTACHING_DELAY, Item.State.ATTACHED, Item.State.FLYING, Item.State.IDLE], states);
            // The arc must rise clearly above the heap but stay limited.
            Assert.InRange(highest, 3, 5);
            // The toy lands beyond the drop target's edge, on the side of the heap, so it can't
            // fall straight in again.
            Assert.True(toy.transform.position.Z > field.board.collector.bounds.max.Z);
            Assert.True(field.IsInside(toy));
        }
        Assert.False(field.board.collector.animating);
        Assert.Empty(field.host.errors);
    }

    [Fact]
    public void TheDropTargetHandsOverOneAfterTheOther()
    {
        var field = new Playfield();
        var handed = new List<Item>();
        var collected = new List<string>();
        field.onItemAttached = (collector, item) =>
        {
            handed.Add(item);
            // The drop target already holds the toy when the handler is called, so the handler may
            // collect or eject it at once.
            Assert.Equal(item, collector.item);
            collector.Collect();
        };
        Item.OnCollected += item => collected.Add(item.id);
        var hatch = field.board.collector.transform.position;
        // The first is right above the drop target, the second 0.4 beside it and still within
        // reach, the third 2 units away and out of reach.
        var (first, second, beside) = (field.Add(0, hatch + new Vector3(0, 2, 0)), field.Add(1, hatch + new Vector3(0.4f, 2, 0)), field.Add(2, hatch + new Vector3(2, 2, 0)));
        foreach (var toy in (Item[])[first, second, beside])
        {
            toy.Grab();
            toy.Release();
        }
        Assert.Equal(Item.State.RELEASED, beside.state);
        // Stops as soon as the second is handed over, when it is attached but not yet collected.
        field.host.RunUntil(() => handed.Count == 2);
        Assert.Equal([first, second], handed);
        Assert.Equal(["toy0"], collected); // the doors were open for the first alone
        field.host.RunSeconds(1);
        Assert.Equal(["toy0", "toy1"], collected);
        // What remains is the toy that was let go beside the drop target.
        Assert.Equal(1, field.board.count);
        Assert.False(field.board.collector.animating);
    }
}
