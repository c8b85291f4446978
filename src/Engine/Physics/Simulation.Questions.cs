/*
 * Answers sweeps and overlap tests against the solids in the world's dynamic tree. Each question
 * first calls Settle, so that what game code has moved counts where it is now. The tree then finds
 * candidates by their outer bounds, the layer mask drops unwanted ones, and the convex parts of
 * the rest decide. A sweep hands its input and its best hit to the two tree callbacks through
 * fields, and overlaps share one list, so one question must end before the next begins on the same
 * simulation.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

sealed partial class Simulation
{
    /// <summary>
    /// Caps the length of a sweep, so that an infinite distance becomes a finite one.
    /// </summary>
    const float FARTHEST = 10000;

    // A ray is a very small ball.
    const float THINNEST = 0.0005f;

    readonly List<IDynamicTreeProxy> m_near = [];
    /// <summary>
    /// Both callbacks are bound once in the constructor, so a sweep makes no delegates of its own.
    /// </summary>
    readonly DynamicTree.SweepCastFilterPre m_isWanted;
    readonly DynamicTree.SweepCastFilterPost m_testParts;
    int m_wantedLayers;
    Ray m_way;
    float m_radius;
    Hit m_hit;
    ulong m_hitShape;

    /// <summary>A ball around a stretch between two points, about its own middle.</summary>
    readonly struct Stretch(JVector half, float radius) : ISupportMappable
    {
        /// <summary>
        /// Takes the end on the direction's side, then goes one radius further. With half (0, 1,
        /// 0), radius 0.5 and direction (0, -2, 0) the result is (0, -1.5, 0). The floor under the
        /// length keeps a zero direction from dividing by zero.
        /// </summary>
        public void SupportMap(in JVector direction, out JVector result) =>
            result = half * (JVector.Dot(half, direction) < 0 ? -1 : 1) + direction * (radius / MathF.Max(direction.Length(), 1e-12f));

        public void GetCenter(out JVector point) => point = JVector.Zero;
    }

    public bool Sweep(Ray ray, float radius, out Hit hit, float distance, int layers)
    {
        Settle();
        (m_wantedLayers, m_way, m_radius) = (layers, ray, MathF.Max(radius, THINNEST));
        (m_hit, m_hitShape) = (new(null!, default, default, MathF.Min(distance, FARTHEST)), 0);
        // Outlines only narrow the search: none of them ends it, the parts within decide.
        m_world.DynamicTree.SweepCastSphere(m_radius, ray.origin.ToJitter(), ray.direction.ToJitter(), m_hit.distance, m_isWanted, m_testParts,
            out _, out _, out _, out _, out _);
        hit = m_hit;
        // Lets go of the collider, which the field would otherwise keep alive until the next
        // sweep.
        m_hit = default;
        return hit.collider != null;
    }

    public int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int layers) =>
        Overlap(SupportPrimitives.CreateBox(halfSize.ToJitter()), center, rotation, found, layers);

    /// <summary>
    /// From (0, 0, 0) to (0, 2, 0) the middle is (0, 1, 0) and the half (0, 1, 0). The half already
    /// holds the direction, so no rotation is needed.
    /// </summary>
    public int OverlapCapsule(Vector3 from, Vector3 to, float radius, Span<Collider> found, int layers) =>
        Overlap(new Stretch(((to - from) / 2).ToJitter(), radius), (from + to) / 2, Quaternion.Identity, found, layers);

    int Overlap<T>(T form, Vector3 center, Quaternion rotation, Span<Collider> found, int layers) where T : ISupportMappable
    {
        Settle();
        var (position, orientation) = (center.ToJitter(), rotation.ToJitter());
        Jitter2.Collision.Shapes.ShapeHelper.CalculateBoundingBox(form, orientation, position, out var box);
        m_near.Clear();
        m_world.DynamicTree.Query(m_near, box);
        // The tree grows differently in every run; the answer must not tell.
        m_near.Sort(static (x, y) => ((Solid)x).ShapeId.CompareTo(((Solid)y).ShapeId));
        var count = 0;
        foreach (var proxy in m_near)
        {
            var solid = (Solid)proxy;
            // A full span ends the search, so the solids with the lowest ids are the ones
            // reported.
            if (count == found.Length)
                break;
            if ((layers & 1 << solid.layer) == 0)
                continue;
            foreach (ref readonly var part in solid.parts)
            {
                if (!NarrowPhase.Overlap(form, part, orientation, solid.RigidBody.Orientation, position, solid.RigidBody.Position))
                    continue;
                // One overlapping part is enough: a collider is listed once, however many of its
                // parts overlap.
                found[count++] = solid.collider;
                break;
            }
        }
        m_near.Clear();
        return count;
    }

    bool IsWanted(IDynamicTreeProxy proxy) => (m_wantedLayers & 1 << ((Solid)proxy).layer) != 0;

    // An outline has fewer corners than the parts within, so they may stick out of it: its own distance rules nothing out.
    bool TestParts(DynamicTree.SweepCastResult result)
    {
        var solid = (Solid)result.Entity!;
        foreach (ref readonly var part in solid.parts)
        {
            var isHit = NarrowPhase.Sweep(SupportPrimitives.CreateSphere(m_radius), part, JQuaternion.Identity, solid.RigidBody.Orientation,
                m_way.origin.ToJitter(), solid.RigidBody.Position, m_way.direction.ToJitter(), JVector.Zero, out _, out var point, out var normal, out var distance);
            // Equal distances are decided by the lower id, so the order in which the tree visits
            // solids doesn't matter: shape 5 at 3.0 replaces shape 7 at 3.0, shape 9 doesn't.
            if (isHit && (distance, solid.ShapeId).CompareTo((m_hit.distance, m_hitShape)) < 0)
                (m_hit, m_hitShape) = (new(solid.collider, point.ToNumerics(), normal.ToNumerics(), distance), solid.ShapeId);
        }
        return false;
    }
}
