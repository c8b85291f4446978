namespace Tumblebox;

/// <summary>Lets a widget drive its bar without knowing what it is made of.</summary>
public interface IFillAmount
{
    /// <summary>0 to 1.</summary>
    float fillAmount { get; set; }
}
