using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// Lets an object fall, roll and be pushed. The object's transform is the truth: the body takes it over when game code
/// has written it, and writes it back after each step.
/// </summary>
public sealed class Body : Component
{
    public Vector3 velocity { get; set; }

    /// <summary>Radians a second.</summary>
    public Vector3 angularVelocity { get; set; }
    public float mass { get; set; } = 1;
    public float damping { get; set; }
    public float angularDamping { get; set; }
    public bool gravity { get; set; } = true;

    /// <summary>Moved by game code alone; pushes others and is pushed by none.</summary>
    public bool kinematic { get; set; }

    /// <summary>A push that goes on with every step, in mass times units per second squared.</summary>
    public Vector3 force { get; set; }

    /// <summary>While it is above 0, resting things can't be pushed sideways or up faster than this: a hand in the heap pushes, and nothing flies.</summary>
    public bool isAsleep => throw new NotImplementedException();

    /// <summary>Goes there within the next step, pushing what is in the way.</summary>
    public void MoveTo(Vector3 position) => throw new NotImplementedException();

    /// <summary>Changes the speed at once, away from a centre and less with the distance.</summary>
    /// <param name="lift">Moves the centre down by so much, so that things fly up.</param>
    public void Explode(float speed, Vector3 center, float radius, float lift = 0) => throw new NotImplementedException();

    public void WakeUp() => throw new NotImplementedException();
}
