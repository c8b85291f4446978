/*
 * Explode works in two passes: junk inside the radius is handed to Destroy routines, then whatever
 * else lies within a wider radius is pushed. Init must supply the goals first, since they decide
 * what is junk. The static searches and Push serve other effects as well, and the searches share
 * one collider buffer.
 */
using System.Collections;

namespace Tumblebox;

/// <summary>Blows up around a point: what nobody asks for turns black and vanishes, everything else is pushed away.</summary>
public class RaduisExploder : Component, ILevelHelper
{
    const float BLACK_DELAY = 0.15f;
    const float DISAPPEAR_DELAY = 0.3f;
    const float PUSH_FORCE = 900;
    const float PUSH_REACH = 1.5f;
    const int MOST_COLLIDERS = 512;

    /// <summary>
    /// Made on the first search and reused by all later ones, so no result may keep a reference to
    /// it. A search sees at most 512 colliders.
    /// </summary>
    static Collider[]? m_found;

    Goals m_goals = null!;
    string m_subExplosionEffect = "";
    Component? m_runner;

    /// <param name="subExplosionEffect">Where each item vanishes.</param>
    /// <param name="runner">Sees to the vanishing, for an explosion whose own object may be gone before that.</param>
    public void Init(Goals goals, string subExplosionEffect, Component? runner = null)
    {
        m_goals = goals;
        m_subExplosionEffect = subExplosionEffect;
        m_runner = runner;
    }

    public void Reset() => StopRoutines();

    public void Explode(Vector3 center, float radius)
    {
        var wanted = Heap.FindWanted(m_goals);
        var junk = GetItemsInRadius(center, radius).FindAll(item => Heap.IsJunk(item, wanted));
        // The routines run on the runner when there is one, so they don't depend on this object's
        // lifetime.
        var runner = m_runner == null ? this : m_runner;
        foreach (var item in junk)
            runner.StartRoutine(Destroy(item, m_subExplosionEffect));
        foreach (var item in GetItemsInRadius(center, radius + PUSH_REACH))
        {
            // Junk that lies outside the inner radius is not in the list and is pushed like the
            // rest. With a radius of 1.5 the push reaches 3.
            if (!junk.Contains(item))
                Push(item, PUSH_FORCE, center, radius + PUSH_REACH);
        }
    }

    /// <summary>
    /// A capsule whose ends coincide is a sphere.
    /// </summary>
    public static List<Item> GetItemsInRadius(Vector3 center, float radius) => GetItemsBetween(center, center, radius);

    /// <summary>Each once, however many colliders it has.</summary>
    public static List<Item> GetItemsBetween(Vector3 from, Vector3 to, float radius)
    {
        m_found ??= new Collider[MOST_COLLIDERS];
        var count = Physics.OverlapCapsule(from, to, radius, m_found);
        // The list is filled here and now, before the buffer is cleared. Colliders that belong to
        // no item drop out.
        List<Item> items = [.. m_found.Take(count).Select(static collider => collider.GetInParents<Item>()!).Where(static item => item != null).Distinct()];
        Array.Clear(m_found);
        return items;
    }

    /// <param name="force">Acts for a single step.</param>
    public static void Push(Item item, float force, Vector3 center, float radius)
    {
        var body = item.Get<Body>();
        // Force times step over mass is a change of speed, so an item twice as heavy gets half of
        // it.
        if (body != null)
            body.Explode(force * Time.STEP / body.mass, center, radius);
    }

    static IEnumerator Destroy(Item item, string effect)
    {
        item.interactable = false;
        yield return Wait.Seconds(BLACK_DELAY);
        // The item can be gone after either wait, and then there is nothing left to colour or
        // remove.
        if (item == null)
            yield break;
        item.SetColor(Color.black, 0);
        yield return Wait.Seconds(DISAPPEAR_DELAY);
        if (item == null)
            yield break;
        VisualEffectManager.Play(effect, item.transform.position);
        item.Disappear(0);
    }
}
