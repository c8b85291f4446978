namespace Tumblebox.Services;

/// <summary>Has no advertisement to show.</summary>
public static class AdNetwork
{
    public static bool hasInterstitial => false;
    public static bool hasRewardedVideo => false;
}
