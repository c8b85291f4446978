using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>The world of bodies, and questions about it. Answers hold for the objects as they stand now, not as they stood at the last step.</summary>
public static class Physics
{
    public const int ALL_LAYERS = -1;

    static readonly Lazy<Task> WARM_UP = new(static () => Task.Run(Simulation.Rehearse));

    public static Vector3 gravity
    {
        get => Simulation.current.gravity;
        set => Simulation.current.gravity = value;
    }

    /// <summary>The first collider that a ball meets on its way; a radius of 0 is a thin ray.</summary>
    public static bool Sweep(Ray ray, float radius, out Hit hit, float distance = float.PositiveInfinity, int layers = ALL_LAYERS) =>
        Simulation.current.Sweep(ray, radius, out hit, distance, layers);

    /// <summary>Fills the caller's buffer and answers how many were found, the buffer's length at the most.</summary>
    public static int OverlapBox(Bounds box, Span<Collider> found, int layers = ALL_LAYERS) => OverlapBox(box.center, box.extents, Quaternion.Identity, found, layers);

    public static int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int layers = ALL_LAYERS) =>
        Simulation.current.OverlapBox(center, halfSize, rotation, found, layers);

    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int layers = ALL_LAYERS) => OverlapCapsule(center, center, radius, found, layers);

    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, Span<Collider> found, int layers = ALL_LAYERS) =>
        Simulation.current.OverlapCapsule(from, to, radius, found, layers);

    /// <summary>Lets two colliders pass through each other until one of them is destroyed.</summary>
    public static void IgnoreForGood(Collider a, Collider b)
    {
        if (a.m_ignored != null && a.m_ignored.Contains(b))
            return;
        (a.m_ignored ??= []).Add(b);
        (b.m_ignored ??= []).Add(a);
        Simulation.current.Part(a);
    }

    /// <summary>
    /// While anything lies on the layers <paramref name="by"/>, nothing pushes those on the layers <paramref name="pushed"/> to move
    /// sideways or up faster than this: a hand in the heap shoves, and nothing flies that wasn't thrown.
    /// </summary>
    public static void LimitPushes(int pushed, int by, float speed) => Simulation.current.LimitPushes(pushed, by, speed);

    /// <summary>
    /// The very first steps of a process take a hundred times as long as later ones. This has them done aside, while something
    /// else is loading. Without a window nobody waits for them, and bodies made aside would get numbers among the game's own, so that
    /// no run were like another.
    /// </summary>
    public static void WarmUp()
    {
        if (!Time.isVirtual)
            _ = WARM_UP.Value;
    }

    /// <summary>One step: step hooks, simulation, contact hooks.</summary>
    internal static void Step()
    {
        Hooks.Step();
        Simulation.current.Step();
    }
}
