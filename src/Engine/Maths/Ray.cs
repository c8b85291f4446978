/*
 * Pairs a start with a direction that the constructor brings to length 1, so a distance given to
 * GetPoint is a true length.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A half-line; the direction has length 1.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction)
    {
        this.origin = origin;
        // A zero vector has no direction and comes out as NaN.
        this.direction = Vector3.Normalize(direction);
    }

    public Vector3 origin { get; }
    public Vector3 direction { get; }

    public Vector3 GetPoint(float distance) => origin + direction * distance;
}
