/*
 * Runs the physics in a headless host and checks how bodies settle, sleep, collide and answer
 * queries. The constructor starts the host with Playpen.Build; each test adds toys and walls
 * through Playpen, lets time pass with RunFrames, RunSeconds or Step, and then reads poses,
 * velocities or contacts. Queries are also asked right after a change, with no step between, so
 * they must see the new state by themselves. Some tests start the host again to compare two runs,
 * which works only because the simulation repeats exactly.
 */
namespace Tumblebox.Tests;

public class SimulationTests
{
    /// <summary>
    /// A frame lasts as long as a simulation step, so counting frames counts steps. The test of
    /// drawing between steps halves this.
    /// </summary>
    readonly HeadlessHost m_host = new() { frameTime = Time.STEP };

    public SimulationTests() => m_host.Start(Playpen.Build);

    sealed class Ear : Component
    {
        public readonly List<Contact> heard = [];
        protected internal override void Contact(Contact contact) => heard.Add(contact);
    }

    /// <summary>
    /// The pen is centred on the origin, so X and Z are held against half its width and depth. Y
    /// must be above zero, or the toy has sunk through the floor.
    /// </summary>
    static bool IsInside(Body toy)
    {
        var p = toy.transform.position;
        return p.Y > 0 && MathF.Abs(p.X) < Playpen.WIDTH / 2 && MathF.Abs(p.Z) < Playpen.DEPTH / 2;
    }

    [Fact]
    [Trait("Speed", "slow")]
    public void HeapSettlesStaysInsideAndRepeats()
    {
        var toys = Playpen.Pour(300);
        m_host.RunSeconds(2);
        // Up to three of the 300 toys may still be rolling after two seconds; after six, all must
        // sleep.
        Assert.InRange(toys.Count(b => b.velocity.Length() > 0.3f), 0, 3);
        m_host.RunSeconds(4);
        Assert.All(toys, toy => Assert.True(toy.isAsleep));
        // Comparing positions with an empty list makes a failure print where the lost toys went.
        Assert.Equal([], toys.Where(toy => !IsInside(toy)).Select(toy => toy.transform.position));
        var places = toys.Select(toy => toy.transform.position).ToList();

        // At rest nothing is touched: the renderer keeps its picture of the heap by that.
        var versions = toys.Select(toy => toy.transform.m_version).ToList();
        m_host.RunSeconds(0.5);
        Assert.Equal(versions, toys.Select(toy => toy.transform.m_version));

        // The second run must reach the same positions to the last bit, for the comparison has no
        // tolerance. Its six seconds equal the 2 + 4 after which the places were noted.
        m_host.Start(Playpen.Build);
        toys = Playpen.Pour(300);
        m_host.RunSeconds(6);
        Assert.Equal(places, toys.Select(toy => toy.transform.position));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void StepsAllocateNothing()
    {
        var toys = Playpen.Pour(60);
        m_host.RunSeconds(1.5); // buffers grow to what a heap needs
        // A few bytes for each new contact, none for each toy.
        Assert.InRange(Memory.CountTaken(() =>
        {
            // Lifting the toys by 3 makes the heap fall and collide again, so the measured frames
            // have real work to do.
            foreach (var toy in toys)
                toy.transform.position += new Vector3(0, 3, 0);
            m_host.RunFrames(40);
        }), 0, 10000);
        // Without a toy in motion the measurement would only show that a sleeping heap allocates
        // nothing.
        Assert.Contains(toys, toy => toy.velocity.Length() > 1);
    }

    [Fact]
    public void TheObjectWritesThePoseAndTheBodyWritesItBack()
    {
        // The holder is scaled and shifted, so the toy's local pose differs from its world pose,
        // and the body has to convert when it writes back.
        var holder = new SceneObject("Holder").transform;
        holder.localScale = new(1.2f);
        holder.position = new(0.5f, 0, 0);
        var toy = Playpen.AddToy(0, holder);
        toy.transform.position = new(1, 3, 1);
        m_host.RunFrames(5);
        Assert.InRange(toy.transform.position.Y, 2, 2.99f);
        Assert.Equal(1, toy.transform.position.X, 3);

        // Growing is no move: it falls on at its speed.
        var speed = toy.velocity.Y;
        // Only the scale changes here. One step of gravity may take 0.4 to 0.7 off the vertical
        // speed; a body that took this for a new placement and lost its speed would fail the
        // range.
        toy.transform.localScale = new(1.45f);
        m_host.Step();
        Assert.InRange(toy.velocity.Y, speed - 0.7f, speed - 0.4f);

        toy.transform.position = new(-1, 4, -1);
        // No step has run since the toy was placed, so the sweep has to take in the new pose
        // first.
        Assert.True(Physics.Sweep(new Ray(new(-1, 9, -1), -Vector3.UnitY), 0, out var hit));
        Assert.Equal(toy, hit.collider.body);
        m_host.RunSeconds(2);
        Assert.Equal(-1, toy.transform.position.X, 1);
        // It rests at half its height: 0.45 times its own scale 1.45 times the holder's 1.2 is
        // 0.783, and half of that is about 0.39.
        Assert.Equal(0.45f * 1.45f * 1.2f / 2, toy.transform.position.Y, 1);
    }

    [Fact]
    public void QuestionsFindThePartsAndPushesTheOutline()
    {
        var tee = Playpen.AddToy(3);
        tee.kinematic = true;
        tee.transform.position = new(0, 1, 0);
        Span<Collider> found = new Collider[4];

        // Under the arm of the T there is room, though its outline spans it.
        Assert.Equal(0, Physics.OverlapSphere(new(0.35f, 0.9f, 0), 0.1f, found));
        Assert.Equal(1, Physics.OverlapSphere(new(0, 0.9f, 0), 0.1f, found));
        // This capsule starts in the free room at 0.9 but reaches up to 1.3, into the arm.
        Assert.Equal(1, Physics.OverlapCapsule(new(0.35f, 0.9f, 0), new(0.35f, 1.3f, 0), 0.05f, found));
        Assert.Equal(1, Physics.OverlapBox(new Bounds(new(0.35f, 1.3f, 0), new(0.1f)), found));
        // Swept along Z under the arm, the small sphere must miss the T and go on to the wall
        // behind it.
        Assert.True(Physics.Sweep(new Ray(new(0.35f, 0.9f, -5), Vector3.UnitZ), 0.05f, out var hit));
        Assert.Equal("Wall", hit.collider.name);

        // Twice as large, the arm reaches where it did not.
        Assert.True(Physics.Sweep(new Ray(new(0.8f, 5, 0), -Vector3.UnitY), 0, out hit) && hit.collider.name == "Wall");
        tee.transform.localScale = new(2);
        // The new scale has to count at once, as no step runs in this test. The top edge lies
        // 0.425 above the centre, so doubled it is at 1 + 0.85 = 1.85, for the hit as for the
        // bounds.
        Assert.True(Physics.Sweep(new Ray(new(0.8f, 5, 0), -Vector3.UnitY), 0, out hit));
        Assert.Equal(tee, hit.collider.body);
        Assert.Equal(1 + 2 * 0.425f, hit.point.Y, 3);
        Assert.Equal(1 + 2 * 0.425f, hit.collider.bounds.max.Y, 3);
        tee.sceneObject.Destroy();
        // Destroying the object takes its collider out of the queries immediately.
        Assert.Equal(0, Physics.OverlapSphere(new(0, 0.9f, 0), 0.1f, found));
    }

    /// <summary>The tree in which things are looked up is another in every run, and a level must still go the same way.</summary>
    [Fact]
    public void AnswersDoNotDependOnTheOrderOfTheSearch()
    {
        // The ball is found first, for its box is the highest; its own surface lies below the part that sticks out of the outline.
        var ball = new SceneObject("Ball").Add<SphereCollider>();
        ball.transform.position = new(0.4f, 1, 0);
        var rough = new SceneObject("Rough").Add<ModelCollider>();
        rough.data = new([], [Playpen.Bar(default, new(0.5f)), Playpen.Bar(default, new(0.5f, 0.7f, 0.5f))], default);
        rough.transform.position = new(-0.2f, 1, 0);
        Assert.True(Physics.Sweep(new Ray(new(0, 5, 0), -Vector3.UnitY), 0, out var hit));
        Assert.Equal(rough, hit.collider);
        // The taller bar is 0.7 high around Y = 1, so its top is at 1 + 0.35.
        Assert.Equal(1.35f, hit.point.Y, 3);

        var toys = Playpen.Pour(100);
        var found = new Collider[5];
        // The result fills the whole buffer, so both which five colliders are given and their
        // order have to be repeatable.
        Assert.Equal(5, Physics.OverlapSphere(new(0, 3, 0), 1, found));
        var before = found.ToArray();
        // Refreshing each solid without moving it may change the search tree, but must not change
        // the answer.
        foreach (var toy in toys)
            Simulation.current.Refresh(toy.Get<Collider>()!.m_solid!);
        Physics.OverlapSphere(new(0, 3, 0), 1, found);
        Assert.Equal(before, found);
    }

    [Fact]
    public void LayersAndPairsPassThroughEachOther()
    {
        var ghosts = Layers.Get("Ghost");
        Layers.SetTouching(ghosts, Layers.DEFAULT, false);
        var shelf = Playpen.AddWall(new(0, 2, 0), new(2, 0.4f, 2));
        var toy = Playpen.AddToy(0);
        toy.transform.position = new(0, 2.6f, 0);
        m_host.RunSeconds(1.5);
        Assert.True(toy.isAsleep);
        // The shelf's top is at 2 + 0.2 and half the toy is 0.225, which puts its centre at about
        // 2.43.
        Assert.InRange(toy.transform.position.Y, 2.3f, 2.5f);

        // The toy is asleep on the shelf. Ignoring the pair must wake it, or it would hang in the
        // air; it then comes to rest on the floor at about 0.23.
        Physics.IgnoreForGood(toy.Get<BoxCollider>()!, shelf);
        m_host.RunSeconds(1);
        Assert.InRange(toy.transform.position.Y, 0.2f, 0.3f);

        // Ghosts do not touch the default layer, so now the floor lets the sleeping toy through as
        // well.
        toy.sceneObject.layer = ghosts;
        m_host.RunSeconds(0.5);
        Assert.True(toy.transform.position.Y < -0.5f);
        // The mask holds only the layer \"Other\", so neither shelf nor floor may answer, though
        // both lie under the ray.
        Assert.False(Physics.Sweep(new Ray(new(0, 1, 0), -Vector3.UnitY), 0, out _, layers: 1 << Layers.Get("Other")));
    }

    [Fact]
    public void WhatPassedThroughSomethingIsPushedOutOfItWhenItNoLongerDoes()
    {
        var ghosts = Layers.Get("Ghost");
        var block = Playpen.AddWall(default, new(1));
        block.sceneObject.layer = Layers.Get("Block");
        Layers.SetTouching(ghosts, block.sceneObject.layer, false);
        var toy = Playpen.AddToy(0);
        toy.sceneObject.layer = ghosts;
        // This place is inside the block, which reaches 0.5 from the origin each way. As a ghost
        // the toy sinks to the floor and sleeps there, within the block.
        toy.transform.position = new(0.3f, 0.3f, 0);
        m_host.RunSeconds(1.5);
        Assert.True(toy.isAsleep);
        // Changing the layer must wake the toy, since only an awake body can be pushed out of the
        // overlap.
        toy.sceneObject.layer = Layers.DEFAULT;
        m_host.RunSeconds(1);
        Assert.False(block.bounds.Contains(toy.transform.position));
    }

    /// <summary>In the very step in which it would have fallen asleep, too.</summary>
    [Theory]
    [InlineData("moved")]
    [InlineData("pushed")]
    [InlineData("left without a floor")]
    public void WhateverIsDisturbedFalls(string disturbance)
    {
        var (toy, shelf) = LayOnShelf();
        // A first run counts the frames until the toy sleeps. The runs below stop at that count
        // and one, two and three frames before it: with 60 frames, at 60, 59, 58 and 57. This hits
        // the moment of falling asleep only because each run repeats the first.
        var frames = 0;
        for (; !toy.isAsleep; frames++)
            m_host.RunFrames(1);
        for (var early = 0; early < 4; early++)
        {
            m_host.Start(Playpen.Build);
            (toy, shelf) = LayOnShelf();
            m_host.RunFrames(frames - early);
            // Each disturbance takes away the support: the toy is set down beside the shelf,
            // thrown over its edge, or loses the shelf itself. Whichever it is, it must end on the
            // floor, where it lies flat at about 0.23.
            if (disturbance == "moved")
                toy.transform.position = new(2, 4, 0);
            else if (disturbance == "pushed")
                toy.velocity = new(6, 3, 0);
            else
                shelf.sceneObject.Destroy();
            m_host.RunSeconds(1.5);
            Assert.InRange(toy.transform.position.Y, 0.2f, 0.4f);
        }

        // The toy begins just above the shelf, its underside at 2.275 over a top at 2.2, so it
        // lands and settles before it sleeps.
        static (Body toy, BoxCollider shelf) LayOnShelf()
        {
            var toy = Playpen.AddToy(0);
            toy.transform.position = new(0, 2.5f, 0);
            return (toy, Playpen.AddWall(new(0, 2, 0), new(2, 0.4f, 2)));
        }
    }

    [Fact]
    public void BothSidesHearOfAContactWithTheSpeedBeforeIt()
    {
        var toy = Playpen.AddToy(1);
        toy.transform.position = new(0, 2, 0);
        var ear = toy.sceneObject.Add<Ear>();
        var floorEar = Playpen.AddWall(new(0, 0.1f, 0), new(1, 0.2f, 1)).sceneObject.Add<Ear>();
        m_host.RunSeconds(1);
        // A contact is told once, when it begins, and not again for each step in which the toy
        // lies there.
        var contact = Assert.Single(ear.heard);
        Assert.Equal("Wall", contact.other.name);
        // The value is positive although the toy falls: it is the speed of the other as seen from
        // the listener. The floor therefore hears the same vector negated.
        Assert.InRange(contact.relativeVelocity.Y, 8, 9.5f); // a fall of 1.45
        Assert.InRange(contact.point.Y, 0, 0.21f);
        Assert.Equal(-contact.relativeVelocity, Assert.Single(floorEar.heard).relativeVelocity);
    }

    [Fact]
    public void AHandInTheHeapPushesAndNothingFlies()
    {
        var toys = Playpen.Pour(120);
        m_host.RunSeconds(3);
        // The lowest toy becomes the hand, so it starts deep in the heap. It gets a layer of its
        // own because pushes are limited by pairs of layers.
        var hand = toys.MinBy(toy => toy.transform.position.Y)!;
        hand.sceneObject.layer = Layers.Get("Hand");
        hand.gravity = false;
        toys.Remove(hand);
        Physics.LimitPushes(1 << Layers.DEFAULT, 1 << hand.sceneObject.layer, 4);
        var highest = toys.Max(toy => toy.transform.position.Y);
        for (var i = 0; i < 100; i++)
        {
            hand.MoveTo(new(MathF.Sin(i * 0.2f) * 3, 0.6f, MathF.Cos(i * 0.13f) * 4));
            m_host.Step();
            // Sideways and upward speeds must keep to the limit of 4, with a little room for
            // rounding. Falling speed is left unchecked, as gravity may exceed it.
            Assert.True(toys.Max(toy => new Vector2(toy.velocity.X, toy.velocity.Z).Length()) < 4.01f);
            Assert.True(toys.Max(toy => toy.velocity.Y) < 4.01f);
        }
        Assert.InRange(toys.Max(toy => toy.transform.position.Y), 0, highest + 1);
        Assert.All(toys, toy => Assert.True(IsInside(toy)));

        var thrown = toys.MaxBy(toy => toy.transform.position.Y)!;
        // The limit is for pushes by the hand, not for speed as such: a toy thrown at 9 loses no
        // more than a step of gravity.
        thrown.velocity = new(0, 9, 0);
        m_host.Step();
        Assert.InRange(thrown.velocity.Y, 8, 9);
    }

    [Fact]
    public void HandsPushAndExplosionsThrow()
    {
        var hand = Playpen.AddToy(0);
        hand.kinematic = true;
        hand.transform.position = new(-1, 0.4f, 0);
        var toys = Enumerable.Range(0, 3).Select(i => Playpen.AddToy(0)).ToList();
        for (var i = 0; i < 3; i++)
            toys[i].transform.position = new(0, 0.3f, i - 1);
        m_host.RunSeconds(0.5);
        // Twenty-five moves of 0.08 lead the hand from -1 to 1. After each step a kinematic body
        // must be exactly where it was sent, whatever stands in its way.
        for (var i = 1; i <= 25; i++)
        {
            hand.MoveTo(new(-1 + i * 0.08f, 0.4f, 0));
            m_host.Step();
            Assert.Equal(-1 + i * 0.08f, hand.transform.position.X, 3);
        }
        m_host.RunSeconds(0.5);
        Assert.Equal(1, hand.transform.position.X, 3); // it stays where it was led
        Assert.True(toys[1].transform.position.X > 1.5f);
        // This toy stands at Z = -1, beside the hand's path, and must not have been touched.
        Assert.Equal(0, toys[0].transform.position.X, 2);

        foreach (var toy in toys)
            toy.Explode(10, new(0, 0, 0), 2, lift: 1);
        // The blast starts at the origin, so the toys at Z = -1 and Z = 1 fly apart, and lift
        // sends both upwards. The velocity is there without a step.
        Assert.True(toys[0].velocity is { Y: > 1, Z: < -1 } && toys[2].velocity is { Y: > 1, Z: > 1 });
        hand.Explode(10, new(0, 0, 0), 9);
        // A kinematic body takes no speed from an explosion, even well within its radius.
        Assert.Equal(default, hand.velocity);
    }

    [Fact]
    public void WhatABodyMovesIsDrawnBetweenItsSteps()
    {
        m_host.frameTime = Time.STEP / 2;
        var toy = Playpen.AddToy(0);
        var part = new SceneObject("Part", toy.transform).transform;
        part.localPosition = new(0, 1, 0);
        toy.transform.position = new(0, 3, 0);
        // Without gravity and damping the speed stays 1, so the distance behind the body equals
        // the time behind it.
        toy.gravity = false;
        toy.damping = 0;
        toy.velocity = new(1, 0, 0);
        m_host.RunFrames(8);
        // The drawn pose runs between the last two steps. After eight half-step frames it is a
        // whole step, 0.02, behind; the next Step halves that to 0.01, and the child lags with its
        // parent.
        Assert.Equal(toy.transform.position.X - 0.02f, toy.transform.drawMatrix.Translation.X, 4);
        m_host.Step();
        Assert.Equal(toy.transform.position.X - 0.01f, toy.transform.drawMatrix.Translation.X, 4);
        Assert.Equal(toy.transform.position.X - 0.01f, part.drawMatrix.Translation.X, 4);
        // A position that is set is a jump, so it is drawn there at once and not blended from the
        // old place.
        toy.transform.position = new(2, 3, 0);
        Assert.Equal(2, toy.transform.drawMatrix.Translation.X, 4);
    }
}
