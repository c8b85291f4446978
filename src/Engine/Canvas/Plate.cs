namespace Tumblebox.Engine;

/// <summary>
/// A rounded, glossy slab drawn by a shader, sharp at any size: panels, buttons, bars. Its looks are named in
/// the styles; code changes the colours at most.
/// </summary>
public sealed class Plate : Graphic, IFillable
{
    public float radius { get; set; } = 30;
    public Color top { get; set; } = Color.white;
    public Color bottom { get; set; } = Color.white;
    public Color border { get; set; }
    public float borderWidth { get; set; }

    /// <summary>A darker edge below that makes it thick.</summary>
    public Color lip { get; set; }
    public float lipHeight { get; set; }
    public float gloss { get; set; }
    public Color shadow { get; set; }
    public float shadowSize { get; set; }
    public float fillAmount { get; set; } = 1;
}
