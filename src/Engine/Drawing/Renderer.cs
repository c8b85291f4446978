namespace Tumblebox.Engine;

/// <summary>Makes an object visible in the world.</summary>
public abstract class Renderer : Component
{
    static List<Renderer>? m_visible;

    /// <summary>All that run, in the order in which they appeared.</summary>
    internal static List<Renderer> visible => m_visible ??= [];

    /// <summary>This renderer's own.</summary>
    public Material material { get; set; } = new("Toy");

    /// <summary>The shader of its material.</summary>
    public string shader { get => material.shader; set => material.shader = value; }

    /// <summary>The "_Color" of its material.</summary>
    public Color color { get => material.GetColor("_Color"); set => material.SetColor("_Color", value); }

    /// <summary>A rim around the shape; clear for none.</summary>
    public Color outline { get; set; }

    /// <summary>Drawn above everything else in the world, as a toy in the hand is.</summary>
    public bool isOnTop { get; set; }

    /// <summary>The box around what is drawn, in the world.</summary>
    public abstract Bounds bounds { get; }

    /// <summary>Lies in the heap and darkens what is below it, as ground doesn't.</summary>
    internal virtual bool isSolid => true;

    /// <param name="detail">0 is the finest.</param>
    internal abstract MeshData? GetMesh(int detail);

    protected internal override void Enable() => visible.Add(this);

    protected internal override void Disable() => visible.Remove(this);
}
