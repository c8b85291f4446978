using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Two colliders began to touch.</summary>
/// <param name="collider">One's own.</param>
/// <param name="other">What it met.</param>
/// <param name="relativeVelocity">The other's speed as seen from this one, just before.</param>
public readonly record struct Contact(Collider collider, Collider other, Vector3 point, Vector3 relativeVelocity);
