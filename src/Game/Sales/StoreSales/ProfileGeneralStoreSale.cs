namespace Tumblebox;

public sealed class ProfileGeneralStoreSale() : ProfileTimedEntry("generalStoreSale")
{
    const int MAX_COUNTDOWNS = 5;

    /// <summary>When a sale ends that runs for so many minutes from when this player first saw it.</summary>
    public sealed class GeneralStoreSaleEntry
    {
        [Saved] public string id { get; set; } = "";

        /// <summary>In UTC.</summary>
        [Saved] public DateTime timeLimitEnd { get; set; }
    }

    /// <summary>The newest first.</summary>
    [Saved] public List<GeneralStoreSaleEntry> salesData { get; set; } = null!;

    /// <summary>Saves nothing.</summary>
    public void AddCountdown(string id, DateTime end)
    {
        salesData.Insert(0, new() { id = id, timeLimitEnd = end });
        if (salesData.Count > MAX_COUNTDOWNS)
            salesData.RemoveAt(MAX_COUNTDOWNS);
    }
}
