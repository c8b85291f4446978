namespace Tumblebox.Engine;

/// <summary>Makes an object visible in the world.</summary>
public abstract class Renderer : Component
{
    /// <summary>This renderer's own.</summary>
    public Material material { get; set; } = new("Toy");

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds bounds { get; }
}
