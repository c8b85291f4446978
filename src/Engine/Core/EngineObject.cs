using System.Runtime.CompilerServices;

namespace Tumblebox.Engine;

/// <summary>
/// What lives in a scene and can be destroyed. From the call of <see cref="Destroy"/> on, it equals null, although its
/// fields stay readable.
/// </summary>
public abstract class EngineObject
{
    internal bool m_isDestroyed;

    /// <summary>Destroys it: the Disable hooks run at once, the rest at the end of the frame.</summary>
    /// <param name="delay">In scaled seconds; 0 destroys now.</param>
    public abstract void Destroy(float delay = 0);

    /// <summary>Destroys it and takes it apart within the call. For the few places that can't wait for the frame's end.</summary>
    public abstract void DestroyNow();

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        var isMissing = ReferenceEquals(a, null) || a.m_isDestroyed;
        return isMissing ? ReferenceEquals(b, null) || b.m_isDestroyed : ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    // Collections find a destroyed object by identity, so it can still be taken out of them.
    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => RuntimeHelpers.GetHashCode(this);
}
