using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>Something drawn in a rectangle of the canvas.</summary>
public abstract class Graphic : Component
{
    public Color color { get; set; } = Color.white;

    /// <summary>How much of it is seen, for whoever fades it: its colour may be half clear by itself.</summary>
    public float opacity { get; set; } = 1;

    /// <summary>Touches land on it; otherwise they go through to what is below.</summary>
    public bool catchesTouches { get; set; } = true;

    /// <summary>Where the window is wider than the screen one sees more of it, and not its mirror image.</summary>
    public bool reachesBeyond { get; set; }

    /// <summary>A second colour over the first, for whoever shows a state with it.</summary>
    internal Color tint { get; set; } = Color.white;

    internal Color shownColor => color * tint * new Color(1, 1, 1, opacity);

    internal abstract void Draw(CanvasPainter painter, in Look look);

    /// <summary>What is seen of it where the window is larger than the screen.</summary>
    internal virtual void DrawBeside(CanvasPainter painter, in Look look) => Draw(painter, look);

    /// <summary>From its own space to the canvas, as it is drawn: on a button that is pressed a little lower than it lies.</summary>
    private protected Matrix4x4 FindMatrix(in Look look)
    {
        var matrix = rectTransform.matrix;
        matrix.M42 -= look.sink;
        return matrix;
    }
}
