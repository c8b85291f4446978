namespace Tumblebox;

public sealed record BannerLoadParams(BannerSizeType BannerSizeType = BannerSizeType.STANDARD, float AdaptiveWidth = 0)
{
    public sealed class Builder
    {
        BannerSizeType m_sizeType;

        public Builder SetBannerSizeType(BannerSizeType sizeType)
        {
            m_sizeType = sizeType;
            return this;
        }

        public BannerLoadParams Build() => new(m_sizeType);
    }
}
