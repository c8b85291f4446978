/*
 * Fires a beam along X at a random depth and hits the items in its path in order of distance from
 * the left end. Activate collects the items once and starts two routines: ShowBeam for the visual,
 * and Sweep, which times the hits. Hit pushes each item and starts Destroy for junk. Reset, also
 * run on Disable, stops these routines and the beam.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Cuts through the heap from wall to wall.</summary>
public sealed class Laser : Component, ILevelHelper
{
    const float RADIUS = 1;
    const float BEAM_DURATION = 1;
    const float FRONT_SPEED = 30;
    const float INTERVAL = 1 / 60f;
    const float PUSH_FORCE = 2000;
    const float DISAPPEAR_DELAY = 0.35f;

    Board m_board = null!;
    Goals m_goals = null!;

    public void Init(Board board, Goals goals) => (m_board, m_goals) = (board, goals);

    public void Reset()
    {
        StopRoutines();
        VisualEffectManager.Stop("laserBeamShoot");
    }

    public void Activate()
    {
        var (center, size) = m_board.bounds;
        // Keeps the beam off the near and far walls: with a depth of 8 the spread is 8 - 1 - 2 =
        // 5, so 2.5 to either side of the shifted middle.
        var z = center.Z + Impact.FORWARD + (Rng.value - 0.5f) * (size.Z - RADIUS - Impact.MARGIN);
        var start = new Vector3(center.X - size.X / 2, RADIUS / 2, z);
        var end = start with { X = center.X + size.X / 2 };
        StartRoutine(ShowBeam(start));
        StartRoutine(Sweep(RaduisExploder.GetItemsBetween(start, end, RADIUS), start));
    }

    protected override void Disable() => Reset();

    static IEnumerator ShowBeam(Vector3 start)
    {
        var beam = VisualEffectManager.Play("laserBeamShoot", start);
        yield return Wait.Seconds(BEAM_DURATION);
        if (beam != null)
            beam.Stop();
    }

    IEnumerator Sweep(List<Item> items, Vector3 start)
    {
        var wanted = Heap.FindWanted(m_goals);
        // Both count seconds since the sweep began. An item 3 units along is due at 3 / 30 = 0.1,
        // and a second one at the same place 1/60 later.
        var (time, due) = (0f, 0f);
        foreach (var item in items.OrderBy(item => Vector3.DistanceSquared(item.transform.position, start)))
        {
            if (item == null)
                continue;
            // Where many lie, they burst one after the other behind the front.
            due = MathF.Max(due + INTERVAL, (item.transform.position.X - start.X) / FRONT_SPEED);
            // Time carries over between items, so a long frame can hit several without another
            // wait.
            while (time < due)
            {
                yield return null;
                time += Time.delta;
            }
            if (item != null)
                Hit(item, start.Z, wanted);
        }
    }

    void Hit(Item item, float z, HashSet<string> wanted)
    {
        var position = item.transform.position;
        VisualEffectManager.Play("laserSubExplosion", position);
        // The push starts on the floor under the item's own X, on the beam's line, so it drives
        // the item up and sideways, not along the beam.
        RaduisExploder.Push(item, PUSH_FORCE, position with { Y = 0, Z = z }, RADIUS);
        if (Heap.IsJunk(item, wanted))
            StartRoutine(Destroy(item));
    }

    static IEnumerator Destroy(Item item)
    {
        item.interactable = false;
        yield return Wait.Seconds(DISAPPEAR_DELAY);
        if (item != null)
            item.Disappear(0);
    }
}
