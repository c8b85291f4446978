namespace Tumblebox;

public sealed class ProfileCustomEndlessSale() : ProfileStepSale("customEndlessSale")
{
    /// <summary>The sale that the rest belongs to.</summary>
    [Saved] public string currentSaleID { get; set; } = "";

    /// <summary>The day, in UTC, on which the window last opened by itself.</summary>
    [Saved] public DateTime lastForcePopupShowingTime { get; set; }

    /// <summary>What is in it for this player; empty until the window was first seen.</summary>
    [Saved] public string currentSaleTemplate { get; set; } = "";
}
