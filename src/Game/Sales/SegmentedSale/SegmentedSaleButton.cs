namespace Tumblebox;

/// <summary>Home's way to an offer made for this player.</summary>
[NotRunning]
public sealed class SegmentedSaleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.SEGMENTED_SALE;
}
