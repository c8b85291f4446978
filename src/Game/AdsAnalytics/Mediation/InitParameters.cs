namespace Tumblebox;

/// <summary>With what the advertising network is started. What is null was not decided.</summary>
public sealed record InitParameters(string TAdsAppKey, IDataProtection Policy)
{
    public bool? IsChildrenPrivacyProtectionEnabled { get; init; }
    public bool IsGoogleCertifiedSDKEnabled { get; init; }
    public ContentRating? ContentRating { get; init; }
    public string? SegmentName { get; init; }
    public IReadOnlyDictionary<string, string?>? MediationSegments { get; init; }
    public bool DebugLogsEnabled { get; init; }
    public bool TestModeEnabled { get; init; }
    public string? AdvertisingId { get; init; }
    public string? AndroidId { get; init; }
    public Segmentation? Segmentation { get; init; }

    public sealed class Builder(string appKey, IDataProtection? policy)
    {
        InitParameters m_parameters = new(appKey, policy ?? new NoDataProtection());

        public Builder SetIronSourceGoogleCertifiedSDK(bool isEnabled) => Set(m_parameters with { IsGoogleCertifiedSDKEnabled = isEnabled });
        public Builder SetAdvertisingId(string id) => Set(m_parameters with { AdvertisingId = id });
        public Builder SetSegmentation(Segmentation segmentation) => Set(m_parameters with { Segmentation = segmentation });
        public InitParameters Build() => m_parameters;

        Builder Set(InitParameters parameters)
        {
            m_parameters = parameters;
            return this;
        }
    }
}
