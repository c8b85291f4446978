namespace Tumblebox;

/// <summary>Keeps a copy of the profile where a new phone finds it.</summary>
[NotRunning]
public sealed class CloudSaveManager : ManagerBase
{
    public static event Action OnLogin { add { } remove { } }
    public static event Action OnLoginFailed { add { } remove { } }

    public static bool connectedSuccessfully => false;
    public static bool showGoogleSignInButton => CloudStore.isAvailable;

    public override void Init() { }

    public static void SignIn() { }
    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
