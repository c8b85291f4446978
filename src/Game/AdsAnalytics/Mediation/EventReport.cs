namespace Tumblebox;

/// <summary>How far each advertisement gets on its way to the player, for whoever wants to know where they are lost.</summary>
public static class EventReport
{
    const string TECH_VERSION = "4.0.1";
    const string NO_NETWORK = "UNKNOWN";

    /// <summary>Comes on any thread.</summary>
    public static event Action<string, Dictionary<string, object?>>? OnPublished;

    public static bool EventLogging { get; set; }

    public static void StartLoad(AdHandler handler) => Report(handler, "start_load", new() { ["request_id"] = "" });
    public static void LoadSuccess(AdHandler handler, TAdsAdInfo info) => Report(handler, "end_load_success", Describe(info));

    public static void LoadFailure(AdHandler handler, TAdsAdInfo info, string error) => Report(handler, "end_load_failure",
        new() { ["request_id"] = info.RequestId, ["ad_unit_id"] = info.AdUnitId, ["failure_reason"] = error });

    public static void Show(AdHandler handler, TAdsAdInfo info, double price)
    {
        var payload = Describe(info);
        payload["value"] = price;
        payload["placement_name"] = info.EntryPointId.Length > 0 ? info.EntryPointId : handler.AdFormat switch
        {
            AdFormat.BANNERS => "banner",
            AdFormat.INTERSTITIALS => "interstitial",
            AdFormat.REWARDED_VIDEOS => "rewarded_video",
            _ => "unknown",
        };
        if (handler.AdFormat is AdFormat.INTERSTITIALS or AdFormat.REWARDED_VIDEOS && info.PostBidFloorPercentage != 0)
            payload["pb_floor_percentage"] = info.PostBidFloorPercentage;
        Report(handler, "show", payload);
    }

    public static void ShowFailure(AdHandler handler, TAdsAdInfo info, string error) =>
        Report(handler, "unavailable", Describe(info, new() { ["failure_reason"] = error }));

    public static void Click(AdHandler handler, TAdsAdInfo info) => Report(handler, "click", Describe(info));

    public static void Dismiss(AdHandler handler, TAdsAdInfo info)
    {
        var payload = Describe(info);
        payload.Remove("ad_unit_id");
        Report(handler, "dismiss", payload);
    }

    public static void Reward(AdHandler handler, TAdsAdInfo info) => Report(handler, "reward_trigger", Describe(info));

    /// <param name="payload">What stands before it.</param>
    static Dictionary<string, object?> Describe(TAdsAdInfo info, Dictionary<string, object?>? payload = null)
    {
        payload ??= [];
        if (info.NetworkName != NO_NETWORK)
            payload["network"] = info.NetworkName;
        payload["request_id"] = info.RequestId;
        payload["ad_unit_id"] = info.AdUnitId;
        return payload;
    }

    static void Report(AdHandler handler, string step, Dictionary<string, object?> payload)
    {
        if (!EventLogging)
            return;
        payload["mediator"] = Configurator.MediatorName;
        payload["step"] = step;
        payload["tech_version"] = TECH_VERSION;
        if (handler.AdFormat != AdFormat.REWARDED_VIDEOS)
            payload["type"] = handler.AdFormat switch { AdFormat.BANNERS => "banner", AdFormat.INTERSTITIALS => "interstitial", _ => "mrec" };
        Events.Raise(OnPublished, "analytics_event", new Dictionary<string, object?>
        {
            ["event_name"] = handler.AdFormat == AdFormat.REWARDED_VIDEOS ? "video_ad_funnel" : "interstitial_banner_funnel",
            ["payload"] = payload,
        });
    }
}
