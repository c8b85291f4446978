namespace Tumblebox.Services;

public enum ProductType
{
    /// <summary>Can be bought again and again.</summary>
    CONSUMABLE,
    NON_CONSUMABLE,
    SUBSCRIPTION,
}
