/*
 * Checks how the board keeps its toys: where the walls stand for a given game area, who is brought
 * back from outside, and what a change of the area may disturb. The tests build a Playfield, add
 * or pour toys, let its host run for some seconds and then compare places, states and events.
 * Where the host does not run between two looks, positions are compared exactly; after a run they
 * get a tolerance.
 */
namespace Tumblebox.Tests;

public class BoardTests
{
    [Fact]
    public void TheWallsFitTheScreenWhicheverWayTheCornersAreGiven()
    {
        var field = new Playfield();
        var bounds = field.board.bounds;
        Assert.Equal(new Vector3(6.91f, 8, 9.57f), new Vector3(MathF.Round(bounds.size.X, 2), bounds.size.Y, MathF.Round(bounds.size.Z, 2)));
        Assert.Equal(0, bounds.min.Y);
        var area = Playfield.GAME_AREA;
        // The same rectangle, given from its opposite corner with negative width and height. The
        // walls must not depend on the sign, or they would swap sides.
        field.board.SetGameArea(new(area.xMax, area.yMax, -area.width, -area.height));
        Assert.Equal(bounds, field.board.bounds);

        // The near wall lies a little beyond the edge, the others within it.
        var (near, far) = (Playfield.ToScreen(bounds.min), Playfield.ToScreen(bounds.max with { Y = 0 }));
        Assert.InRange(near.Y, area.yMin - 60, area.yMin - 50);
        Assert.InRange(far.Y, area.yMax - 125, area.yMax - 115);
        Assert.InRange(near.X, area.xMin + 10, area.xMin + 16);
        Assert.True(field.board.generationBounds.min.Z > field.board.collector.bounds.max.Z);
    }

    [Fact]
    public void WhatEscapedComesBackAndTheRestStays()
    {
        var field = new Playfield();
        field.Pour(20);
        field.host.RunSeconds(2);
        var lost = field.items.First();
        var held = field.items.Last();
        // Eighteen of the twenty: the first gets lost and the last is held, so neither can say
        // whether the rest was left alone.
        var rest = field.items.Skip(1).SkipLast(1).ToDictionary(item => item, item => item.transform.position);
        lost.sceneObject.Add<SphereCollider>(); // more colliders than items must not hide that one is missing
        lost.transform.position = new(0, -9, 20);
        lost.Get<Body>()!.velocity = new(0, -60, 0);
        held.Grab();
        held.Move(new(0, 3, 0));
        field.host.RunSeconds(0.6);
        Assert.True(field.IsInside(lost));
        field.host.RunSeconds(1.5);
        Assert.True(field.IsInside(lost));
        // Only the height counts here, X and Z are blanked. A held toy must not be taken for a
        // lost one and dropped.
        Assert.Equal(new Vector3(0, 3, 0), held.transform.position with { X = 0, Z = 0 }, (a, b) => (a - b).Length() < 0.1f);
        // Up to three of the eighteen may be pushed by 0.2 or more, since the lost toy comes back
        // among them.
        Assert.InRange(rest.Count(pair => (pair.Key.transform.position - pair.Value).Length() < 0.2f), 15, 18);
    }

    [Fact]
    public void NothingStaysWedgedBehindTheDropTarget()
    {
        var field = new Playfield();
        var toy = field.Add(1, default);
        // A tenth beyond the near wall, level with the drop target: too little to look lost, but
        // out of reach.
        toy.transform.SetPose(new(field.board.collector.transform.position.X, 0.25f, field.board.bounds.min.Z - 0.1f), Quaternion.Identity);
        field.host.RunSeconds(3);
        Assert.True(field.IsInside(toy));
    }

    [Fact]
    public void ASmallerBoardOnlyDropsAnewWhatLiesOutside()
    {
        var field = new Playfield();
        field.Pour(20);
        field.host.RunSeconds(3);
        // The toy farthest back is the first that a falling far wall leaves outside.
        var outside = field.items.MaxBy(item => item.transform.position.Z)!;
        var places = field.items.ToDictionary(item => item, item => item.transform.position);
        var area = Playfield.GAME_AREA;
        // Steps of 5 end as soon as the wall has passed that one toy. The host stands still
        // meanwhile, so any other position that differs was changed by SetGameArea itself.
        while (field.board.bounds.max.Z >= places[outside].Z)
            field.board.SetGameArea(area = area with { height = area.height - 5 });
        Assert.Equal([outside], field.items.Where(item => item.transform.position != places[item]));
        Assert.True(field.IsInside(outside));
    }

    [Theory]
    [InlineData(Item.State.ATTACHING_DELAY)]
    [InlineData(Item.State.ATTACHED)]
    public void AToyInTheHatchStaysThereWhenTheWindowChanges(Item.State state)
    {
        var field = new Playfield();
        var toy = field.Add(0, field.board.collector.transform.position + Vector3.UnitY);
        toy.Grab();
        toy.Release();
        Assert.True(field.host.RunUntil(() => toy.state == state, 1));
        var place = toy.transform.position;
        field.board.SetGameArea(Playfield.GAME_AREA with { width = 900 });
        Assert.Equal(place, toy.transform.position);
    }

    [Fact]
    [Trait("Speed", "slow")]
    public void AHundredShufflesLoseNothing()
    {
        var field = new Playfield(Time.STEP);
        field.Pour(60);
        for (var i = 0; i < 100; i++)
        {
            // In 1.3 seconds a shuffled toy must be idle again, before the next round throws it.
            // Twenty of the hundred rounds use low gravity.
            field.host.RunSeconds(1.3);
            Assert.All(field.items, item => Assert.Equal(Item.State.IDLE, item.state));
            foreach (var item in field.items)
                item.Shuffle(lowGravity: i % 5 == 0);
        }
        Assert.True(field.host.RunUntil(() => field.items.All(item => item.Get<Body>()!.isAsleep), 10));
        Assert.Equal(60, field.items.Count());
        Assert.All(field.items, item => Assert.True(field.IsInside(item)));
        Assert.Empty(field.host.errors);
    }

    [Fact]
    public void VanishingAndCollectingRaiseOneEventEach()
    {
        var field = new Playfield();
        var events = new List<string>();
        Item.OnDestroyed += item => events.Add("destroyed " + item.id);
        Item.OnCollected += item => events.Add("collected " + item.id);
        field.Add(0, new(0, 0.3f, 0)).Disappear(0);
        field.Add(1, new(2, 0.3f, 0)).Disappear(0.2f);
        field.Add(2, new(-2, 0.3f, 0)).Collect();
        // None of the three leaves the board within the call itself; that takes frames.
        Assert.Equal(3, field.board.count);
        field.host.RunSeconds(0.3);
        // After 0.3 seconds toy1 is still missing from the list, because its 0.2 puts the end off;
        // by 0.6 it has come, and as the last.
        Assert.Equal(["destroyed toy0", "collected toy2"], events);
        field.host.RunSeconds(0.3);
        Assert.Equal("destroyed toy1", events[^1]);
        Assert.Equal(0, field.board.count);
        Assert.Empty(field.items);
    }
}
