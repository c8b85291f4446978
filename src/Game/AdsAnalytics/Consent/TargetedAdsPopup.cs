namespace Tumblebox;

/// <summary>Asks whether advertisements may be chosen by the player's habits.</summary>
public sealed class TargetedAdsPopup : Popup
{
    public enum Mode { CONSENT, REWARDED_VIDEO }

    Mode m_mode;
    [Part] Label m_bodyText = null!;

    public Color linkColor { get; set; } = Color.blue;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (isUncovered)
            return;
        m_mode = GetParam(param, "mode", Mode.REWARDED_VIDEO);
        var text = StringManager.GetString(m_mode == Mode.CONSENT ? "targetedAdsConsentPopupBody" : "targetedAdsRewardedVideoPopupBody") ?? "";
        m_bodyText.text = Legal.FormatLinks(text, linkColor);
        if (m_mode == Mode.CONSENT)
            Report("popup", name, ScreenManager.currentScreenName);
    }

    protected override void OnUpdate()
    {
        if (Input.isTouchBegun && m_bodyText.FindLink(Input.touchPosition) is >= 0 and var link)
            Legal.OpenLink(m_mode == Mode.CONSENT ? link : 1);
        // The first question can't be left without an answer.
        if (m_mode != Mode.REWARDED_VIDEO || AdvertisingManager.consent == AdvertisingManager.Consent.UNKNOWN || !Input.IsReleased(Key.ESCAPE))
            return;
        Input.Consume(Key.ESCAPE);
        Close(true);
    }

    protected override void OnButtonClicked(string name)
    {
        if (m_mode == Mode.CONSENT)
            Report("button", name, this.name);
        if (name is not ("AcceptButton" or "DeclineButton"))
            return;
        AdvertisingManager.consent = name == "AcceptButton" ? AdvertisingManager.Consent.GRANTED : AdvertisingManager.Consent.DENIED;
        Close(false);
    }

    static void Report(string type, string name, string location) =>
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", type, "UIName", name, "UILocation", location);
}
