namespace Tumblebox;

/// <summary>One row of offers that open each other.</summary>
[NotRunning]
public sealed class ChainSaleProperties
{
    public string id => "";
    public DateTime startTime => default;
    public string popupName => "";
}
