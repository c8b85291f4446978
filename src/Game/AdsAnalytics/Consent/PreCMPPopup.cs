namespace Tumblebox;

/// <summary>Says why a form is about to come.</summary>
public sealed class PreCMPPopup : Popup
{
    SynchronizationContext m_mainThreadContext = null!;

    protected override void Wake()
    {
        base.Wake();
        m_mainThreadContext = SynchronizationContext.Current!;
    }

    protected override void OnShow(Dictionary<string, object?>? param) => AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);

    protected override void OnButtonClicked(string name)
    {
        if (name == "AcceptButton")
            CMPManager.OpenCMPForm(CMPManager.CMPFormMode.INIT, _ => m_mainThreadContext.Post(_ => Close(false), null));
    }
}
