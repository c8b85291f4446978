using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>The world of bodies, and questions about it. Answers hold for the objects as they stand now, not as they stood at the last step.</summary>
public static class Physics
{
    public const int ALL_LAYERS = -1;

    public static Vector3 gravity { get; set; }

    /// <summary>The first collider that a ball meets on its way; a radius of 0 is a thin ray.</summary>
    public static bool Sweep(Ray ray, float radius, out Hit hit, float distance = float.PositiveInfinity, int layers = ALL_LAYERS) => throw new NotImplementedException();

    /// <summary>Fills the caller's buffer and answers how many were found, the buffer's length at the most.</summary>
    public static int OverlapBox(Bounds box, Span<Collider> found, int layers = ALL_LAYERS) => throw new NotImplementedException();
    public static int OverlapBox(Vector3 center, Vector3 halfSize, Quaternion rotation, Span<Collider> found, int layers = ALL_LAYERS) => throw new NotImplementedException();
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int layers = ALL_LAYERS) => throw new NotImplementedException();
    public static int OverlapCapsule(Vector3 from, Vector3 to, float radius, Span<Collider> found, int layers = ALL_LAYERS) => throw new NotImplementedException();

    /// <summary>Lets two colliders pass through each other until one of them is destroyed.</summary>
    public static void IgnoreForGood(Collider a, Collider b) => throw new NotImplementedException();

    /// <summary>One step: step hooks, simulation, contact hooks.</summary>
    internal static void Step() => Hooks.Step();
}
