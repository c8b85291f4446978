namespace Tumblebox;

/// <summary>The present or next day of the sale, in the player's own time.</summary>
public sealed class ProfilePickOneSale() : ProfileTimedEntry("pickOneSale")
{
    /// <summary>One is enough: the others are gone until next week.</summary>
    [Saved] public bool userHasPurchased { get; set; }
    [Saved] public DateTime startTime { get; set; }

    /// <summary>The minimum date until it is known for the first time.</summary>
    [Saved] public DateTime endTime { get; set; }
}
