namespace Tumblebox;

/// <summary>What the heap lies in: shows the walls, wherever the interface moves them.</summary>
public sealed class Tray : Component
{
    public Rim rim { get; set; } = null!;
    public Transform floor { get; set; } = null!;

    public void Fit(Bounds bounds)
    {
        transform.position = bounds.center with { Y = 0 };
        floor.localScale = new(bounds.size.X, bounds.size.Z, 1);
        rim.inner = new(bounds.size.X, bounds.size.Z);
        rim.Rebuild();
    }
}
