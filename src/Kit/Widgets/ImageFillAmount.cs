namespace Tumblebox;

/// <summary>A bar that is a picture, cut off where it ends.</summary>
public sealed class ImageFillAmount(Picture progressFill) : IFillAmount
{
    public float fillAmount { get => progressFill.fillAmount; set => progressFill.fillAmount = value; }
}
