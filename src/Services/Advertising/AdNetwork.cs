using System.Collections;
using System.Collections.Concurrent;

namespace Tumblebox.Services;

/// <summary>
/// The advertising network, played by this machine. It has a single advertisement, which it made up itself, and sends nobody anywhere. As on a
/// phone it takes its time, calls back on a thread of its own, and sees to the next film for a reward by itself.
/// </summary>
// After the game has heard of the last frame's news: what it takes back at once is never seen.
[Order(10)]
sealed class AdNetwork : Component
{
    public const string NAME = "Toybox";

    const string SERVICE = "adNetwork";
    const string CURRENCY = "USD";
    const string PLACEMENT = "default";
    const float LOADING_SECONDS = 1;
    const float PAUSE_AFTER_FAILURE = 10;

    readonly AdSlot[] m_slots =
    [
        new(AdFormats.BANNER, ServiceSettings.bannerAdUnit, 0.0005), new(AdFormats.INTERSTITIAL, ServiceSettings.interstitialAdUnit, 0.01),
        new(AdFormats.REWARDED_VIDEO, ServiceSettings.rewardedVideoAdUnit, 0.02), new(AdFormats.RECTANGLE, "", 0.001),
    ];

    readonly ConcurrentQueue<Action> m_orders = new();
    SceneObject? m_banner;
    int m_requests;

    /// <summary>Null until the game has started it.</summary>
    public static AdNetwork? current { get; private set; }

    public static ITAdsAdsAdEventCallback? listener { get; set; }

    public bool isOpen { get; private set; }

    public static void Open(ITAdsSDKInitialisationCallback callback)
    {
        if (current == null)
            current = new SceneObject("AdNetwork") { survivesScenes = true }.Add<AdNetwork>();
        current.StartRoutine(current.Start(callback));
    }

    public AdSlot? Find(int format) => Array.Find(m_slots, slot => slot.format == format);

    /// <summary>True when one is on its way, or there.</summary>
    public bool Load(int format)
    {
        if (!isOpen || Find(format) is not { } slot)
            return false;
        if (slot is { isLoading: false, isReady: false })
        {
            slot.isLoading = true;
            m_orders.Enqueue(() => StartRoutine(Load(slot)));
        }
        return true;
    }

    /// <summary>False when there is none.</summary>
    public bool Show(int format, string entryPoint)
    {
        if (Find(format) is not { isReady: true } slot)
            return false;
        (slot.isReady, slot.isShowing, slot.entryPoint) = (false, true, entryPoint);
        m_orders.Enqueue(() => Show(slot));
        return true;
    }

    public bool RemoveBanner(int format)
    {
        if (Find(format) is not { } slot)
            return false;
        // At once: whoever wants another one in the same breath gets it.
        slot.isReady = slot.isShowing = false;
        m_orders.Enqueue(() =>
        {
            if (m_banner != null)
                m_banner.Destroy();
            m_banner = null;
        });
        return true;
    }

    protected override void Update()
    {
        while (m_orders.TryDequeue(out var order))
            order();
    }

    IEnumerator Start(ITAdsSDKInitialisationCallback callback)
    {
        var call = new ServiceCall(SERVICE);
        yield return call;
        isOpen = call.hasSucceeded;
        ForeignThread.Call(isOpen ? callback.OnInitialisationCompleted : () => callback.OnInitialisationFailed("The network can't be reached."));
    }

    IEnumerator Load(AdSlot slot)
    {
        slot.requestID = $"{++m_requests}";
        yield return Wait.RealSeconds(LOADING_SECONDS);
        var call = new ServiceCall(SERVICE);
        yield return call;
        slot.isReady = call.hasSucceeded && ServiceSettings.adAnswer != AdAnswer.NO_FILL;
        slot.isLoading = false;
        if (slot.isReady)
        {
            Tell(l => l.OnAdLoaded(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT));
            yield break;
        }
        Tell(l => l.OnAdFailedToLoad(slot.format, slot.requestID, call.hasSucceeded ? "No fill." : "The network can't be reached."));
        if (slot.format != AdFormats.REWARDED_VIDEO)
            yield break;
        yield return Wait.RealSeconds(PAUSE_AFTER_FAILURE);
        Load(slot.format);
    }

    void Show(AdSlot slot)
    {
        if (ServiceSettings.adAnswer == AdAnswer.FAILED)
        {
            Fail(slot, "The film is torn.");
            return;
        }
        var isRewarded = slot.format == AdFormats.REWARDED_VIDEO;
        if (!isRewarded)
            TellShown(slot);
        Tell(l => l.OnAdImpressionRegistered(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint, CURRENCY, slot.revenue, 0));
        if (slot.format is AdFormats.BANNER or AdFormats.RECTANGLE)
            m_banner = AdBanner.Show(() => TellClicked(slot));
        else
            AdPage.Show(isRewarded, () => TellClicked(slot), isWatched => Close(slot, isWatched));
    }

    /// <summary>A film for a reward counts as shown when it was seen to its end: who leaves earlier gets nothing.</summary>
    void Close(AdSlot slot, bool isWatched)
    {
        if (!isWatched)
        {
            Fail(slot, "It was not watched to its end.");
            return;
        }
        slot.isShowing = false;
        if (slot.format == AdFormats.REWARDED_VIDEO)
        {
            TellShown(slot);
            Tell(l => l.OnAdRewarded(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint));
            Load(slot.format);
        }
        Tell(l => l.OnAdDismissed(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint));
    }

    void Fail(AdSlot slot, string error)
    {
        slot.isShowing = false;
        Tell(l => l.OnAdShowFailed(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint, error));
        if (slot.format == AdFormats.REWARDED_VIDEO)
            Load(slot.format);
    }

    static void TellShown(AdSlot slot) =>
        Tell(l => l.OnAdShown(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint, 0));

    static void TellClicked(AdSlot slot) =>
        Tell(l => l.OnAdClicked(slot.format, slot.unitID, slot.requestID, NAME, PLACEMENT, slot.entryPoint));

    static void Tell(Action<ITAdsAdsAdEventCallback> news)
    {
        if (listener is { } ear)
            ForeignThread.Call(() => news(ear));
    }
}
