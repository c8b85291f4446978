using System.Text.Json;

namespace Tumblebox;

/// <summary>Which advertisement has brought the player.</summary>
public partial class CloudAnalyticsLogger
{
    /// <summary>What is copied under another name, in the order of the report.</summary>
    static readonly (string key, string member)[] COPIED =
    [
        ("afAttrMessage", "af_message"), ("afAttrMediaSource", "media_source"), ("afAttrCampaign", "campaign"), ("afAttrClickID", "clickid"),
        ("afAttrSiteID", "af_siteid"), ("afAttrSub1", "af_sub1"), ("afAttrSub2", "af_sub2"), ("afAttrSub3", "af_sub3"), ("afAttrSub4", "af_sub4"),
        ("afAttrSub5", "af_sub5"), ("afAttrAgency", "agency"), ("afAttrIsFacebook", "is_fb"), ("afAttrAdID", "ad_id"),
        ("afAttrCampaignID", "campaign_id"), ("afAttrAdsetName", "adset"), ("afAttrAdsetID", "adset_id"), ("afAttrClickTime", "click_time"),
        ("afAttrInstallTime", "install_time"),
    ];

    /// <param name="conversionData">A JSON object; anything else is not worth a report.</param>
    public static void ReportAttribution(string? conversionData)
    {
        if (!CloudAnalytics.IsInitialized || string.IsNullOrEmpty(conversionData))
            return;
        JsonNode data;
        try
        {
            data = JsonNode.Parse(conversionData);
        }
        catch (JsonException)
        {
            return;
        }
        if (!data.isObject)
            return;
        var isFacebook = Is(data["is_fb"], "true");
        var isOrganic = Is(data["af_status"], "organic");
        var parameters = new Dictionary<string, object?>
        {
            ["acquisitionChannel"] = isFacebook ? "facebook" : !data["media_source"].isAbsent ? data["media_source"].asString : isOrganic ? "organic" : "unknown",
        };
        if (!data["af_status"].isAbsent)
            parameters["afAttrStatus"] = isOrganic ? "ORGANIC" : "NON-ORGANIC";
        foreach (var (key, member) in COPIED)
        {
            if (!data[member].isAbsent && (member is not ("click_time" or "install_time") || data[member].asString.Length > 0))
                parameters[key] = member == "is_fb" ? isFacebook : data[member].asString;
        }
        if (!data["cost_cents_USD"].isAbsent)
            (parameters["afAttrCostValue"], parameters["afAttrCostCurrency"]) = (data["cost_cents_USD"].asFloat / 100, "USD");
        parameters["clientVersion"] = App.version;
        CloudSuite.RecordEvent("appsFlyerAttribution", parameters);
    }

    static bool Is(JsonNode member, string text) => string.Equals(member.asString, text, StringComparison.OrdinalIgnoreCase);
}
