namespace Tumblebox.Services;

/// <summary>Something that somebody has bought. Dates are in UTC.</summary>
/// <param name="note">The game's own, for the day on which it gets what was bought.</param>
/// <param name="paidAt">In the future while it is still to be paid; the minimum date for what was paid at once, whatever becomes of the clock.</param>
sealed record Order(string transactionID, string product, DateTime date, DateTime paidAt, string note)
{
    /// <summary>Also when the clock was ahead on the day it was ordered: nobody waits until it gets there again.</summary>
    public bool isPaid => Clock.utcNow >= paidAt || Clock.utcNow.AddDays(1) < date;

    /// <summary>The game has heard of it since it was started.</summary>
    public bool isReported { get; set; }
}
