namespace Tumblebox.Services;

/// <summary>Something that the store sells for money.</summary>
/// <param name="payouts">What the buyer gets; null when the store doesn't say.</param>
public sealed record Product(string id, IReadOnlyList<Payout>? payouts);
