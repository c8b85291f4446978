namespace Tumblebox.Services;

/// <summary>Something that the store sells for money. The game says what it is; price, receipt and the rest come from <see cref="Billing"/>.</summary>
/// <param name="payouts">What the buyer gets; null when the store doesn't say.</param>
public sealed class Product(string id, IReadOnlyList<Payout>? payouts)
{
    public string id { get; } = id;
    public IReadOnlyList<Payout>? payouts { get; } = payouts;

    /// <summary>What the shop calls it; empty for what this shop doesn't have.</summary>
    public string storeID { get; init; } = "";
    public ProductType type { get; init; }

    /// <summary>What it costs where prices are in euros.</summary>
    public decimal price { get; init; }

    /// <summary>As the player reads it; empty before the shop has opened, like <see cref="isoCurrencyCode"/>.</summary>
    public string localizedPriceString { get; internal set; } = "";
    public decimal localizedPrice { get; internal set; }

    /// <summary>Three capital letters.</summary>
    public string isoCurrencyCode { get; internal set; } = "";

    /// <summary>What else the shop says of it, as JSON.</summary>
    public string details { get; internal set; } = "";
    public bool availableToPurchase { get; internal set; }

    /// <summary>Of the last purchase; empty without one, like <see cref="transactionID"/>.</summary>
    public string receipt { get; internal set; } = "";
    public string transactionID { get; internal set; } = "";

    /// <summary>What the game wrote on the order.</summary>
    public string note { get; internal set; } = "";

    /// <summary>When it was ordered, by this machine's clock; the minimum date where nobody knows.</summary>
    public DateTime orderedAt { get; internal set; }

    /// <summary>Bought, but to be paid later: the buyer has no right to it yet.</summary>
    public bool isPending { get; internal set; }
    public bool hasReceipt => receipt.Length > 0;
}
