using System.Collections;

namespace Tumblebox;

/// <summary>Tells that nothing is being kept for a bad day, and where it is said how to change that.</summary>
public sealed class CloudInactivePopup : Popup
{
    const float LINK_TIMEOUT = 5;

    [Part] RectTransform m_frame = null!;
    [Part] Label m_bodyText = null!;
    bool m_isProcessingLink;
    bool m_hasLeftGame;

    protected override Transform animatingElement => m_frame;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AnalyticsManager.ReportEvent("uiInteraction", "UIType", "popup", "UIName", name);
        m_bodyText.text = StringManager.GetString("cloudInactiveAndroidBody") ?? "";
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "OkayButton":
                StartRoutine(OpenLink());
                break;
            case "ContactSupportButton":
                Close(false);
                PopupManager.Show("support");
                break;
            case CLOSE_BUTTON:
                Close(true);
                break;
        }
    }

    protected override void Paused(bool isPaused) => m_hasLeftGame |= m_isProcessingLink && isPaused;

    protected override void Focused(bool hasFocus)
    {
        if (hasFocus && m_isProcessingLink)
            EndLink();
    }

    IEnumerator OpenLink()
    {
        (m_isProcessingLink, m_hasLeftGame) = (true, false);
        BusyOverlay.Show();
        if (Utils.OpenPage(Config.GetValue("cloudSave.inactivePopupFAQLink", "")))
            yield return Wait.RealSeconds(LINK_TIMEOUT);
        if (m_isProcessingLink && !m_hasLeftGame)
            EndLink();
    }

    void EndLink()
    {
        m_isProcessingLink = false;
        BusyOverlay.Hide();
        Close(false);
    }
}
