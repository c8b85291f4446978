namespace Tumblebox;

/// <summary>The ways to get help. Special players are greeted by somebody of their own.</summary>
public sealed class SupportPopup : Popup
{
    [Part] SceneObject m_title = null!;
    [Part] SceneObject m_buttonsContainer = null!;
    [Part] SceneObject m_vipTitle = null!;
    [Part] SceneObject m_vipButtonsContainer = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_title.SetActive(!VIPManager.isVIP);
        m_buttonsContainer.SetActive(!VIPManager.isVIP);
        m_vipTitle.SetActive(VIPManager.isVIP);
        m_vipButtonsContainer.SetActive(VIPManager.isVIP);
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        switch (name)
        {
            case "VipAgentButton" or "RequestHelpButton":
                HelpshiftManager.ShowConversation();
                break;
            case "QuickSupportButton":
                HelpshiftManager.ShowFAQ();
                break;
            default:
                Close(true);
                break;
        }
    }
}
