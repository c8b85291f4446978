using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

/// <summary>The world behind <see cref="Physics"/>: what is in it, and what happens in a step.</summary>
sealed partial class Simulation : IBroadPhaseFilter
{
    // Below that, handing the work to other threads costs more than it saves.
    const int FEW_BODIES = 40;

    static Simulation? m_current;

    readonly World m_world;
    readonly RigidBody m_ground;
    readonly List<Body> m_bodies = [];
    readonly List<Collider> m_colliders = [];
    readonly List<Touch> m_touches = [];
    readonly List<Arbiter> m_arbiters = [];
    readonly Dictionary<ModelData, Convex[]> m_models = [];
    readonly Convex m_standIn = new([Vector3.Zero], 0.3f);
    Arbiter? m_lastArbiter;
    (JVector place, JVector velocity)[] m_before = [];
    int m_limitedLayers;
    int m_limitingLayers;
    bool m_isLimiting;
    bool m_isDisturbed;
    float m_mostPushSpeed;

    Simulation()
    {
        m_world = CreateWorld();
        m_world.BroadPhaseFilter = this;
        m_world.PreSubStep += _ => RememberMotions();
        m_world.PostSubStep += step => KeepToLimit(step.SubstepDt);
        m_ground = m_world.CreateRigidBody();
        m_ground.MotionType = MotionType.Static;
        m_isWanted = IsWanted;
        m_testParts = TestParts;
    }

    readonly record struct Touch(Solid a, Solid b, Vector3 point, Vector3 velocity);

    public static Simulation current => m_current ??= new();

    public Vector3 gravity
    {
        get => m_world.Gravity.ToNumerics();
        set => m_world.Gravity = value.ToJitter();
    }

    public static World CreateWorld() => new()
    {
        // The same from run to run, however many threads work on it.
        SolveMode = SolveMode.Deterministic,
        Gravity = new(0, -28, 0),
        SubstepCount = 2,
        SolverIterations = (4, 2),
    };

    /// <summary>Drops a few things in a world of its own, so that the code for it gets compiled and tuned.</summary>
    public static void Rehearse()
    {
        using var world = CreateWorld();
        var floor = world.CreateRigidBody();
        floor.MotionType = MotionType.Static;
        floor.AddShape(new BoxShape(8, 1, 8), MassInertiaUpdateMode.Preserve);
        Convex[] forms = [new([new(-0.4f, 0, 0), new(0.4f, 0, 0)], 0.2f), new([new(0, 0.4f, 0), new(0.4f, -0.3f, 0.3f), new(-0.4f, -0.3f, 0.3f), new(0, -0.3f, -0.4f)])];
        for (var i = 0; i < 60; i++)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new Solid(null!, forms[i % 2], []), MassInertiaUpdateMode.Preserve);
            body.Position = new(i % 4 * 0.7f - 1, 1 + i / 16 * 0.6f, i / 4 % 4 * 0.7f - 1);
        }
        for (var i = 0; i < 150; i++)
            world.Step(Time.STEP, multiThread: false);
    }

    public RigidBody Add(Body body)
    {
        m_bodies.Add(body);
        var rigid = m_world.CreateRigidBody();
        rigid.BeginCollide += NoteTouch;
        return rigid;
    }

    public void Remove(Body body)
    {
        m_bodies.Remove(body);
        m_world.Remove(body.rigid!);
    }

    public void Add(Collider collider) => m_colliders.Add(collider);

    public void Remove(Collider collider)
    {
        Forget(collider);
        m_colliders.Remove(collider);
    }

    /// <summary>Something was moved, pushed or taken away: nothing falls asleep in the next step. What was about to would do so in mid-air.</summary>
    public void Disturb() => m_isDisturbed = true;

    /// <summary>Takes its solid out of the world; if it is still enabled, the next look finds it a new place.</summary>
    public void Forget(Collider collider)
    {
        if (collider.m_solid == null)
            return;
        Disturb();
        if (collider.m_owner != null)
            collider.m_owner.Remove(collider);
        else
            m_ground.RemoveShape(collider.m_solid, MassInertiaUpdateMode.Preserve);
        collider.m_solid = null;
        collider.m_owner = null;
        collider.m_seenVersion = -1;
    }

    public void Refresh(Solid solid) => m_world.DynamicTree.Update(solid);

    /// <summary>The outline of a model, then its parts. A ball stands in for a model that is missing.</summary>
    public Convex[] GetConvexes(ModelCollider collider)
    {
        if (collider.data is not { hulls.Length: > 0 } data)
        {
            Log.Error($"There is no model for the collider of {collider.name}.");
            return [m_standIn];
        }
        if (!m_models.TryGetValue(data, out var convexes))
            m_models[data] = convexes = [.. data.hulls.Select(h => new Convex(h))];
        return convexes;
    }

    /// <summary>Takes over what game code has moved, so that answers hold for things as they stand now.</summary>
    public void Settle()
    {
        foreach (var collider in m_colliders)
        {
            if (collider.transform.m_version != collider.m_seenVersion)
                Settle(collider);
        }
        foreach (var body in m_bodies)
            body.Settle();
    }

    public void LimitPushes(int pushed, int by, float speed) => (m_limitedLayers, m_limitingLayers, m_mostPushSpeed) = (pushed, by, speed);

    public void Step()
    {
        Settle();
        var awake = 0;
        m_isLimiting = false;
        foreach (var body in m_bodies)
        {
            body.BeforeStep();
            if (!body.isAsleep)
                awake++;
            m_isLimiting |= (m_limitingLayers & 1 << body.layer) != 0;
        }
        m_lastArbiter = null;
        m_world.AllowDeactivation = !m_isDisturbed;
        m_isDisturbed = false;
        m_world.Step(Time.STEP, awake > FEW_BODIES);
        foreach (var body in m_bodies)
            body.AfterStep();
        TellTouches();
    }

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy a, IDynamicTreeProxy b)
    {
        var (one, other) = ((Solid)a, (Solid)b);
        return Layers.AreTouching(one.layer, other.layer) && !one.isQueryOnly && !other.isQueryOnly
            && (one.collider.m_ignored == null || !one.collider.m_ignored.Contains(other.collider));
    }

    void Settle(Collider collider)
    {
        var owner = FindBody(collider.transform);
        if (collider.m_solid != null && (!ReferenceEquals(owner, collider.m_owner) || owner == null))
            Forget(collider); // taking a standing solid out and in again wakes what rests on it
        var solid = collider.m_solid ?? (collider.m_solid = collider.MakeSolid());
        var isNew = solid.RigidBody == null;
        var touchesOthers = !isNew && (solid.layer != collider.sceneObject.layer || solid.isQueryOnly != collider.isQueryOnly);
        solid.layer = collider.sceneObject.layer;
        solid.isQueryOnly = collider.isQueryOnly;
        collider.m_owner = owner;
        collider.NoteVersion();
        if (owner == null)
        {
            solid.Place(collider.transform.matrix);
            m_ground.AddShape(solid, MassInertiaUpdateMode.Preserve);
            return;
        }
        if (isNew)
            owner.Add(collider);
        owner.MarkShapeStale();
        if (!touchesOthers)
            return;
        Part(collider);
        // It may lie in the midst of something that it passed through until now.
        owner.WakeUp();
    }

    static Body? FindBody(Transform transform)
    {
        for (var t = transform; !ReferenceEquals(t, null); t = t.m_parent)
        {
            if (!ReferenceEquals(t.m_body, null))
                return t.m_body;
        }
        return null;
    }

    /// <summary>Ends those contacts of a collider's body that are no longer allowed.</summary>
    public void Part(Collider collider)
    {
        if (collider.m_solid == null)
            return;
        foreach (var arbiter in collider.m_solid.RigidBody.Contacts)
        {
            if (FindSolids(arbiter) is var (a, b) && !((IBroadPhaseFilter)this).Filter(a, b))
                m_arbiters.Add(arbiter);
        }
        if (m_arbiters.Count > 0)
            Disturb();
        foreach (var arbiter in m_arbiters)
        {
            arbiter.Body1.SetActivationState(true);
            arbiter.Body2.SetActivationState(true);
            m_world.Remove(arbiter);
        }
        m_arbiters.Clear();
    }

    static (Solid, Solid) FindSolids(Arbiter arbiter)
    {
        var key = arbiter.Handle.Data.Key;
        return (Find(arbiter.Body1, key), Find(arbiter.Body2, key));

        static Solid Find(RigidBody body, ArbiterKey key)
        {
            for (var i = 0; i < body.Shapes.Count; i++)
            {
                if (body.Shapes[i].ShapeId == key.Key1 || body.Shapes[i].ShapeId == key.Key2)
                    return (Solid)body.Shapes[i];
            }
            throw new InvalidOperationException("A contact of shapes that are gone.");
        }
    }

    // Both bodies report it, one right after the other, before the solver has changed their speeds.
    void NoteTouch(Arbiter arbiter)
    {
        if (ReferenceEquals(arbiter, m_lastArbiter))
            return;
        m_lastArbiter = arbiter;
        var (a, b) = FindSolids(arbiter);
        var point = arbiter.Body1.Position + arbiter.Handle.Data.Contact0.RelativePosition1;
        m_touches.Add(new(a, b, point.ToNumerics(), (arbiter.Body2.Velocity - arbiter.Body1.Velocity).ToNumerics()));
    }

    void TellTouches()
    {
        // Threads find them in any order.
        m_touches.Sort(static (x, y) => (x.a.ShapeId, x.b.ShapeId).CompareTo((y.a.ShapeId, y.b.ShapeId)));
        for (var i = 0; i < m_touches.Count; i++)
        {
            var (a, b, point, velocity) = m_touches[i];
            Tell(new(a.collider, b.collider, point, velocity));
            Tell(new(b.collider, a.collider, point, -velocity));
        }
        m_touches.Clear();
    }

    static void Tell(Contact contact)
    {
        var own = contact.collider.sceneObject;
        Tell(own, contact);
        var owner = contact.collider.m_owner;
        if (owner != null && owner.sceneObject != own)
            Tell(owner.sceneObject, contact);
    }

    static void Tell(SceneObject listener, Contact contact)
    {
        for (var i = 0; i < listener.components.Count; i++)
        {
            var component = listener.components[i];
            if (!component.isActiveAndEnabled || contact.other == null || !Hooks.WantsContacts(component))
                continue;
            try
            {
                component.Contact(contact);
            }
            catch (Exception error)
            {
                Log.Error($"{component}: {error}");
            }
        }
    }

    void RememberMotions()
    {
        if (!m_isLimiting)
            return;
        if (m_before.Length < m_bodies.Count)
            m_before = new (JVector, JVector)[m_bodies.Count * 2];
        for (var i = 0; i < m_bodies.Count; i++)
            m_before[i] = (m_bodies[i].rigid!.Position, m_bodies[i].rigid!.Velocity);
    }

    // A hand that sweeps through the heap is far faster than any toy: unlimited, one push would throw toys off the board. What was
    // faster before, as after an explosion, wasn't pushed.
    void KeepToLimit(float seconds)
    {
        if (!m_isLimiting)
            return;
        for (var i = 0; i < m_bodies.Count; i++)
        {
            var body = m_bodies[i];
            if (body.kinematic || body.isAsleep || (m_limitedLayers & 1 << body.layer) == 0)
                continue;
            ref var data = ref body.rigid!.Data;
            var (place, velocity) = m_before[i];
            var (mostSideways, mostUp) = (MathF.Max(m_mostPushSpeed, Sideways(velocity)), MathF.Max(m_mostPushSpeed, velocity.Y));
            data.Velocity = Limit(data.Velocity, mostSideways, mostUp);
            data.Position = place + Limit(data.Position - place, mostSideways * seconds, mostUp * seconds);
        }

        static float Sideways(JVector way) => MathF.Sqrt(way.X * way.X + way.Z * way.Z);

        static JVector Limit(JVector way, float mostSideways, float mostUp)
        {
            var sideways = Sideways(way);
            var share = sideways > mostSideways ? mostSideways / sideways : 1;
            return new(way.X * share, MathF.Min(way.Y, mostUp), way.Z * share);
        }
    }
}
