namespace Tumblebox;

public sealed class ProfileChainSale() : ProfileStepSale("chainSale")
{
    /// <summary>What the progress belongs to; empty before the first one.</summary>
    [Saved] public string currentSaleID { get; set; } = "";

    /// <summary>What the player has seen offered stays until the end; empty before that.</summary>
    [Saved] public string currentSaleTemplate { get; set; } = "";
}
