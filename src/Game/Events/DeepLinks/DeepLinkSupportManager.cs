namespace Tumblebox;

/// <summary>Support codes that come with a link.</summary>
[NotRunning]
public sealed class DeepLinkSupportManager : ManagerBase
{
    public static string code => "";

    public override void Init() { }

    public static bool HandlePopup() => false;
    public static bool IsGoingToShowPopup() => false;
}
