namespace Tumblebox;

/// <summary>Which advertisement something happened to.</summary>
public sealed record TAdsAdInfo
{
    public string AdUnitId { get; init; } = "";
    public string RequestId { get; init; } = "";
    public string? MediationName { get; } = Configurator.MediatorName;
    public string NetworkName { get; init; } = "";
    public string PlacementId { get; init; } = "";

    /// <summary>Where in the game it was shown.</summary>
    public string EntryPointId { get; init; } = "";
    public double PostBidFloorPercentage { get; init; }
}
