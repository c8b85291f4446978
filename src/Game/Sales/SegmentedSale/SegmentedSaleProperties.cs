namespace Tumblebox;

[NotRunning]
public sealed class SegmentedSaleProperties
{
    public string id => "";

    /// <summary>No more advertisements come with it.</summary>
    public bool withRemoveAds => false;
}
