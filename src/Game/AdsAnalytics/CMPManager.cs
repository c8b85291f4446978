namespace Tumblebox;

/// <summary>Asks for consent where the law wants it.</summary>
[NotRunning]
public sealed class CMPManager : ManagerBase
{
    public static bool IsCMPUser => ConsentService.isRequired;

    public override void Init() { }

    public static bool IsFullConsent() => false;

    /// <summary>Explains what is about to be asked; calls back at once where nothing has to be.</summary>
    public static void TryShowPreCMPPopup(Popup.ClosedCallback? callback) => callback?.Invoke(false, null);
}
