namespace Tumblebox.Services;

/// <summary>The network's library as a phone has it: its advertisements, by their format's number. Can be called on any thread.</summary>
public static class TAdsAdsManagementWrapper
{
    public static void SetAdEventListener(ITAdsAdsAdEventCallback callback) => AdNetwork.listener = callback;

    /// <summary>Dollars that it would bring.</summary>
    public static double GetBestAdValue(int format) => IsReady(format) ? Find(format)!.revenue : 0;

    public static bool IsReady(int format) => Find(format) is { isReady: true };
    public static bool IsShowing(int format) => Find(format) is { isShowing: true };

    /// <summary>Answers whether it will be looked for; the listener hears what came of it.</summary>
    public static bool LoadAd(int format) => AdNetwork.current != null && AdNetwork.current.Load(format);

    public static bool ShowAd(int format, string entryPoint, IReadOnlyDictionary<string, string>? rewardToken) =>
        AdNetwork.current != null && AdNetwork.current.Show(format, entryPoint);

    public static void Release(int format)
    {
        if (Find(format) is { } slot)
            slot.isReady = false;
    }

    public static bool LoadBanner(int format, int sizeType, float adaptiveWidth) => LoadAd(format);

    /// <summary>This network's banners always lie at the screen's foot.</summary>
    public static bool ShowBanner(int format, string entryPoint, int position, float maxWidth, float topOffset, float leftOffset) =>
        IsShowing(format) || ShowAd(format, entryPoint, null);

    public static bool RemoveBanner(int format) => AdNetwork.current != null && AdNetwork.current.RemoveBanner(format);

    static AdSlot? Find(int format) => AdNetwork.current == null ? null : AdNetwork.current.Find(format);
}
