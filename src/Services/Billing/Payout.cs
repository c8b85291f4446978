namespace Tumblebox.Services;

/// <summary>A part of what a product gives.</summary>
/// <param name="data">A note of whoever wrote the catalogue.</param>
public sealed record Payout(Payout.Kind type, string subtype, double amount, string data = "")
{
    public enum Kind { CURRENCY, ITEM, RESOURCE, OTHER }
}
