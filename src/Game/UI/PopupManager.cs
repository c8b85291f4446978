namespace Tumblebox;

/// <summary>The stack of windows above the screen.</summary>
[NotRunning]
public sealed class PopupManager : ManagerBase
{
    public static bool showing => false;

    public override void Init() { }

    public static void Show(string name, bool resetNavigation = false) { }
}
