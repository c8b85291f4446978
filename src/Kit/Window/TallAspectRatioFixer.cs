namespace Tumblebox;

/// <summary>Keeps the canvas beside it from growing on very tall screens, where its sides would be cut off.</summary>
public sealed class TallAspectRatioFixer : Component
{
    /// <summary>Width through height; only taller screens are meant. 0 for none.</summary>
    public float threshold { get; set; }

    protected override void Wake()
    {
        if (threshold > 0 && Display.width / Display.height < threshold)
            Get<CanvasScaler>()!.matchWidthOrHeight = 0;
    }
}
