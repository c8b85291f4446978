namespace Tumblebox;

/// <summary>Special care for players who were invited to it.</summary>
public sealed class DebugVIPPopup : DebugPopupBase
{
    DebugToggleSwitchControl m_isVIP = null!;
    DebugToggleSwitchControl m_supportMessagesSent = null!;
    DebugDateTimeControl m_lastPopupShownTime = null!;

    public override string title => "VIP";

    static ProfileVIP profile => Profile.vip;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Show Popup", ShowPopup, static () => VIPManager.isEnabled, DebugButtonControl.Style.NORMAL, true, false);
        m_isVIP = DebugToggleSwitchControl.Create(parent, "VIP User", static () => VIPManager.isVIP, SetVIP, static () => VIPManager.isEnabled, false, false);
        m_supportMessagesSent = DebugToggleSwitchControl.Create(parent, "Auto Message Sent", static () => profile.autoSupportMessageSent, static isOn => profile.autoSupportMessageSent = isOn,
            static () => VIPManager.isEnabled, false, true);
        DebugSpacerControl.Create(parent);
        m_lastPopupShownTime = DebugDateTimeControl.Create(parent, "Last Popup Shown Time", static () => profile.lastShownTime, static date => profile.lastShownTime = date);
    }

    void Reset()
    {
        ShowToast("VIP was reset");
        profile.lastShownTime = default;
        profile.popupShown = false;
        SetVIP(false);
        Profile.Save();
        m_isVIP.Refresh();
        m_supportMessagesSent.Refresh();
        m_lastPopupShownTime.Refresh();
    }

    void ShowPopup()
    {
        VIPManager.ForceShowPopup();
        ShowToast("Close the debug popup");
    }

    /// <summary>Home's button for the settings shows it, too.</summary>
    static void SetVIP(bool isVIP)
    {
        VIPManager.SetVIPUser(isVIP);
        if (ScreenManager.GetCurrentScreen() is MainScreen home)
            home.UpdateSettingsButtons(true);
    }
}
