namespace Tumblebox;

public sealed class ProfileCustomEndlessSale() : ProfileCalendarSale("customEndlessSale")
{
    /// <summary>The day, in UTC, on which the window last opened by itself.</summary>
    [Saved] public DateTime lastForcePopupShowingTime { get; set; }
}
