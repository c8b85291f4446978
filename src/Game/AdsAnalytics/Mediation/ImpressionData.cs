namespace Tumblebox;

/// <summary>What an advertisement has earned by being seen.</summary>
public sealed record ImpressionData(double? RevenueAmount, string RevenueCurrency, string AdUnit)
{
    public string? MediationName { get; } = Configurator.MediatorName;
}
