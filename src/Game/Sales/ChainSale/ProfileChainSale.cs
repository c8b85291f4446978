namespace Tumblebox;

[NotRunning]
public sealed class ProfileChainSale() : ProfileEntry("chainSale")
{
    public int itemsCollected { get; set; }
    public string currentSaleID => "";
}
