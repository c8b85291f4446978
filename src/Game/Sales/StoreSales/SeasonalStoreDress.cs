namespace Tumblebox;

/// <summary>Lets what it lies on wear the theme of the season's store, from when it is seen.</summary>
public sealed class SeasonalStoreDress : Component
{
    protected override void Enable()
    {
        if (SeasonalStoreSaleManager.currentSale is { } sale)
            Get<SaleDress>()!.theme = sale.theme;
    }
}
