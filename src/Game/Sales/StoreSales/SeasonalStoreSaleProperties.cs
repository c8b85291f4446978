namespace Tumblebox;

/// <summary>One season's dress for the store.</summary>
[NotRunning]
public sealed class SeasonalStoreSaleProperties
{
    /// <summary>The template of what lies on the store's button in the bar of pages.</summary>
    public string bottomBarButtonPath => "";
}
