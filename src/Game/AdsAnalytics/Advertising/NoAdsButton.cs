namespace Tumblebox;

/// <summary>Home's way to a game without advertisements.</summary>
[NotRunning]
public sealed class NoAdsButton : HomePanelButtonBase
{
    public const string REMOVE_ADS_PRODUCT_ID = "removeAds";

    public override EButtonsPriority priority => EButtonsPriority.NO_ADS;
}
