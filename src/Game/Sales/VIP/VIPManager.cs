namespace Tumblebox;

/// <summary>Special care for players who were invited to it.</summary>
[NotRunning]
public sealed class VIPManager : ManagerBase
{
    public static bool isVIP => false;
    public static bool isEnabled => false;

    public override void Init() { }

    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
    public static void SetVIPUser(bool value) { }
    public static void ForceShowPopup() { }
}
