namespace Tumblebox;

/// <summary>Videos that earn something need more consent than the player has given: says so, and offers the form again.</summary>
public sealed class RewardedVideoCMPPopup : Popup
{
    SynchronizationContext m_mainThreadContext = null!;
    [Part] Label m_bodyText = null!;

    public Color linkColor { get; set; } = Color.blue;

    protected override void Wake()
    {
        base.Wake();
        m_mainThreadContext = SynchronizationContext.Current!;
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        m_bodyText.text = Legal.FormatLinks(StringManager.GetString("VideoCMPPopupText") ?? "", linkColor);
    }

    protected override void OnUpdate()
    {
        if (Input.isTouchBegun && m_bodyText.FindLink(Input.touchPosition) >= 0)
            Legal.OpenPrivacyPolicy(Legal.country);
        CloseOnEscape();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == "AcceptButton")
            // The form answers on another thread.
            CMPManager.OpenCMPForm(CMPManager.CMPFormMode.EDIT, _ => m_mainThreadContext.Post(_ => Close(false), null));
        else if (name is CLOSE_BUTTON or "DeclineButton")
            Close(false);
    }
}
