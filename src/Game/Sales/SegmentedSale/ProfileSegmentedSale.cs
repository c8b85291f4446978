namespace Tumblebox;

public sealed class ProfileSegmentedSale() : ProfileTimedEntry("segmentedSale")
{
    const int MAX_COUNTDOWNS = 5;

    /// <summary>When an offer ends that runs for so many minutes from when this player first saw it.</summary>
    public sealed class SegmentedSaleEntry
    {
        [Saved] public string id { get; set; } = "";

        /// <summary>In UTC.</summary>
        [Saved] public DateTime timeLimitEnded { get; set; }
    }

    /// <summary>What a purchase that has begun will bring: the shop may deliver it after a restart, when another offer runs.</summary>
    public sealed class Order
    {
        [Saved] public string product { get; set; } = "";

        /// <summary>The shop's name for it, where the same product can be ordered anew and mean something else.</summary>
        [Saved] public string transaction { get; set; } = "";
        [Saved] public string saleID { get; set; } = "";
        [Saved] public List<Reward> rewards { get; set; } = [];
    }

    /// <summary>In the order in which they were bought.</summary>
    [Saved] public List<string> purchasedSaleIDs { get; set; } = null!;

    /// <summary>The newest first.</summary>
    [Saved] public List<SegmentedSaleEntry> salesData { get; set; } = null!;

    /// <summary>The player's own day.</summary>
    [Saved] public DateTime lastForcePopupShown { get; set; }

    /// <summary>
    /// One for each product at most that has no transaction yet. Those that are paid have one, and stay: an older game may come back from the cloud, and not
    /// know of them.
    /// </summary>
    [Saved] public List<Order> orders { get; set; } = null!;

    public override JsonNode GoBack(JsonNode before, JsonNode since) => Keep(before, since, "orders", "purchasedSaleIDs");

    /// <summary>Saves nothing.</summary>
    public void AddCountdown(string id, DateTime end)
    {
        salesData.Insert(0, new() { id = id, timeLimitEnded = end });
        if (salesData.Count > MAX_COUNTDOWNS)
            salesData.RemoveAt(MAX_COUNTDOWNS);
    }
}
