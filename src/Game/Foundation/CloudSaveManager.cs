namespace Tumblebox;

/// <summary>Keeps a copy of the profile where a new phone finds it.</summary>
[NotRunning]
public sealed class CloudSaveManager : ManagerBase
{
    public static bool connectedSuccessfully => false;
    public static bool showGoogleSignInButton => CloudStore.isAvailable;

    public override void Init() { }

    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
