namespace Tumblebox.Services;

/// <summary>Something that somebody has bought. Dates are in UTC.</summary>
/// <param name="paidAt">In the future while it is still to be paid.</param>
sealed record Order(string transactionID, string product, DateTime date, DateTime paidAt)
{
    public bool isPaid => Clock.utcNow >= paidAt;

    /// <summary>The game has heard of it since it was started.</summary>
    public bool isReported { get; set; }
}
