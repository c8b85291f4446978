namespace Tumblebox;

/// <summary>Lifts its rectangle's lower edge while a banner lies there, so that it covers nothing. The rectangle is stretched from bottom to top.</summary>
public sealed class BannerAdSpacer : Component
{
    const float BANNER_HEIGHT_IN_POINTS = 50;
    const float DOTS_PER_INCH_OF_POINTS = 160;

    float m_offset;
    bool m_visible;

    public bool visible
    {
        get => m_visible;
        set
        {
            m_visible = value;
            rectTransform.offsetMin = rectTransform.offsetMin with { Y = value ? m_offset : 0 };
        }
    }

    /// <summary>In the rectangle's own units, which can be larger than those of the screen.</summary>
    public void CalculateOffset()
    {
        var scaler = GetInParents<CanvasScaler>();
        m_offset = MathF.Ceiling(BANNER_HEIGHT_IN_POINTS * Display.DOTS_PER_INCH / DOTS_PER_INCH_OF_POINTS / (scaler == null ? 1 : scaler.transform.localScale.Y));
    }

    protected override void Enable()
    {
        AdvertisingManager.OnWillShowBanner += WillShowBanner;
        AdvertisingManager.OnBannerHidden += OnBannerHidden;
        CalculateOffset();
        visible = AdvertisingManager.bannerShowing;
    }

    protected override void Disable()
    {
        AdvertisingManager.OnWillShowBanner -= WillShowBanner;
        AdvertisingManager.OnBannerHidden -= OnBannerHidden;
    }

    void WillShowBanner() => visible = true;
    void OnBannerHidden() => visible = false;
}
