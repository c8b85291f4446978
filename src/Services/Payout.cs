namespace Tumblebox.Services;

/// <summary>A part of what a product gives.</summary>
public sealed record Payout(Payout.Kind type, string subtype, double amount)
{
    public enum Kind { CURRENCY, ITEM, RESOURCE }
}
