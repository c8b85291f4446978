namespace Tumblebox;

/// <summary>All dates are those of the player's own time zone, by the server's clock.</summary>
public sealed class ProfileEndlessSale() : ProfileStepSale("endlessSale")
{
    [Saved] public DateTime startTime { get; set; }
    [Saved] public DateTime endTime { get; set; }

    /// <summary>The day on which the window last opened by itself.</summary>
    [Saved] public DateTime lastForcePopupShowingTime { get; set; }
}
