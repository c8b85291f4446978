namespace Tumblebox;

/// <summary>Why an advertisement is shown, and how.</summary>
public sealed record ShowParams(string EntryPoint, IReadOnlyDictionary<string, string?>? RewardToken, BannerLayout BannerLayout)
{
    public sealed class Builder
    {
        string? m_entryPoint;
        BannerLayout? m_layout;

        public Builder SetEntryPoint(string? entryPoint)
        {
            m_entryPoint = entryPoint;
            return this;
        }

        public Builder SetBannerLayout(BannerLayout? layout)
        {
            m_layout = layout;
            return this;
        }

        public ShowParams Build() => new(m_entryPoint ?? "", null, m_layout ?? new());
    }
}
