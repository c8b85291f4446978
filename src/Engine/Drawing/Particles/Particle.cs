using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>One flying thing. Its place is right, up the screen and towards the player.</summary>
struct Particle
{
    public Vector3 place;
    public Vector3 velocity;
    public float age;
    public float life;
    public float size;
    public float angle;
    public float spin;
    public float flutter;
    public Color color;
}
