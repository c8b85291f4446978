namespace Tumblebox;

/// <summary>What one season looks like.</summary>
[NotRunning]
public sealed class SeasonalEventProperties
{
    public string id => "";
    public string salePopupID => "";
    public string endlessPopupID => "";
    public string pickOnePopupID => "";
    public string pickOneButtonPath => "";
    public DateTime startDate => default;
    public DateTime endDate => default;
    public string saleProductID => "";
    public string saleButtonPrefab => "";
}
