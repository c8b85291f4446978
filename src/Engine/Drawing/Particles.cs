using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// A source of particles, in the world or on the canvas, as its description in "Effects/" says. Drawn above the heap, because that is
/// seen from above.
/// </summary>
public sealed class Particles : Component
{
    public string effect { get; set; } = "";

    /// <summary>Starts by itself when its object is switched on.</summary>
    public bool playOnEnable { get; set; } = true;
    public bool unscaled { get; set; }
    public Vector3 emissionScale { get; set; } = Vector3.One;
    public bool isEmitting { get; private set; }

    /// <summary>Whether any particle is left, here or in the systems below.</summary>
    public bool IsAlive(bool withChildren = true) => throw new NotImplementedException();
    public void Play(bool withChildren = true) => throw new NotImplementedException();

    /// <summary>Emits no more; what flies goes on unless it is cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false) => throw new NotImplementedException();
    public void Clear(bool withChildren = true) => throw new NotImplementedException();
}
