using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A solid form. It belongs to the nearest body above it, or stands still; it follows its object's scale and layer.</summary>
public abstract class Collider : Component
{
    /// <summary>The box around it in the world.</summary>
    public Bounds bounds => throw new NotImplementedException();

    /// <summary>Answers questions, but stops nothing.</summary>
    public bool isQueryOnly { get; set; }

    public Body? body => GetInParents<Body>();
}
