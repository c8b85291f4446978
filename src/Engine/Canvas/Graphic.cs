namespace Tumblebox.Engine;

/// <summary>Something drawn in a rectangle of the canvas.</summary>
public abstract class Graphic : Component
{
    public Color color { get; set; } = Color.white;

    /// <summary>Touches land on it; otherwise they go through to what is below.</summary>
    public bool catchesTouches { get; set; } = true;
}
