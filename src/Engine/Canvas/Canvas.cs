namespace Tumblebox.Engine;

/// <summary>Begins a tree of rectangles that is drawn over the world. Its units are the display's.</summary>
public sealed class Canvas : Component
{
    /// <summary>Canvases are drawn from the lowest to the highest; inside another one only if <see cref="overrideSorting"/> is set.</summary>
    public int sortingOrder { get; set; }
    public bool overrideSorting { get; set; }
}
