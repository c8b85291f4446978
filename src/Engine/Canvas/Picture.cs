namespace Tumblebox.Engine;

/// <summary>Shows a sprite: whole, with fixed borders, or filled up to an amount.</summary>
public sealed class Picture : Graphic, IFillable
{
    public enum Kind
    {
        SIMPLE,
        SLICED,
        FILLED_HORIZONTAL,
        FILLED_VERTICAL,
        FILLED_ROUND,

        /// <summary>Fixed borders, as wide as the amount says.</summary>
        SLICED_AND_FILLED,
    }

    public Sprite? sprite { get; set; }
    public Kind kind { get; set; }

    /// <summary>0 to 1; above 1 shows full, and what is not a number shows nothing.</summary>
    public float fillAmount { get; set; } = 1;
    public bool preserveAspect { get; set; }
}
