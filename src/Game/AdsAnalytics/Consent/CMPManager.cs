namespace Tumblebox;

/// <summary>Asks for consent where the law wants it.</summary>
[NotRunning]
public sealed class CMPManager : ManagerBase
{
    /// <summary>The question itself, or a change of mind.</summary>
    public enum CMPFormMode { INIT, EDIT }

    public static bool IsCMPUser => ConsentService.isRequired;

    public override void Init() { }

    public static bool IsFullConsent() => false;

    /// <summary>Explains what is about to be asked; calls back at once where nothing has to be.</summary>
    public static void TryShowPreCMPPopup(Popup.ClosedCallback? callback) => callback?.Invoke(false, null);

    /// <summary>Asks once more, before a video that needs it.</summary>
    public static void ShowRewardedVideoCMPPopup(Popup.ClosedCallback? onCMPPopupClosedCB) => onCMPPopupClosedCB?.Invoke(true, null);

    public static void OpenCMPForm(CMPFormMode mode, Action? onFormCloseCB) => onFormCloseCB?.Invoke();
    public static string GetCurrentStatusString() => "";
    public static string GetConsentStringFromSharedPreferences() => "";
    public static void Reset() { }
}
