/*
 * Edits the player's VIP state and shows the VIP popup on request. The popup button and both
 * switches can be used only while VIPManager.isEnabled; Reset and the date stay open. Reset and
 * the VIP switch both go through SetVIP, which keeps the manager and the home screen in step.
 */
namespace Tumblebox;

/// <summary>Special care for players who were invited to it.</summary>
public sealed class DebugVIPPopup : DebugPopupBase
{
    public override string title => "VIP";

    static ProfileVIP profile => Profile.vip;

    public override void CreateControls(Transform parent)
    {
        DebugButtonControl.Create(parent, "Reset", Reset, true, true);
        DebugSpacerControl.Create(parent);
        DebugButtonControl.Create(parent, "Show Popup", ShowPopup, static () => VIPManager.isEnabled, DebugButtonControl.Style.NORMAL, true, false);
        DebugToggleSwitchControl.Create(parent, "VIP User", static () => VIPManager.isVIP, SetVIP, static () => VIPManager.isEnabled, false, false);
        DebugToggleSwitchControl.Create(parent, "Auto Message Sent", static () => profile.autoSupportMessageSent, static isOn => profile.autoSupportMessageSent = isOn,
            static () => VIPManager.isEnabled, false, true);
        DebugSpacerControl.Create(parent);
        DebugDateTimeControl.Create(parent, "Last Popup Shown Time", static () => profile.lastShownTime, static date => profile.lastShownTime = date);
    }

    /// <summary>
    /// Goes through SetVIP instead of changing a flag here, so that home's buttons follow, and
    /// saves once after all the changes.
    /// </summary>
    void Reset()
    {
        ShowToast("VIP was reset");
        profile.lastShownTime = default;
        profile.popupShown = false;
        SetVIP(false);
        Profile.Save();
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
        // Another screen has no such buttons, so the update is skipped unless home is the current
        // one.
        if (ScreenManager.GetCurrentScreen() is MainScreen home)
            home.UpdateSettingsButtons(true);
    }
}
