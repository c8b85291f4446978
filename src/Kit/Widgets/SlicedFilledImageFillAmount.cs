namespace Tumblebox;

/// <summary>A bar that is a plate, round wherever it ends.</summary>
public sealed class SlicedFilledImageFillAmount(Plate progressFill) : IFillAmount
{
    public float fillAmount { get => progressFill.fillAmount; set => progressFill.fillAmount = value; }
}
