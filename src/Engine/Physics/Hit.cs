/*
 * Carries the answer of a query such as Physics.Sweep.
 */
using System.Numerics;

namespace Tumblebox.Engine;

public readonly record struct Hit(Collider collider, Vector3 point, Vector3 normal, float distance);
