namespace Tumblebox;

/// <summary>Knows which screen is to be seen, and the way back.</summary>
[NotRunning]
public sealed class ScreenManager : ManagerBase
{
    /// <summary>Empty when there is none.</summary>
    public static string currentScreenName => "";

    public override void Init() { }

    public static void SetScreen(string name, bool resetNavigation = false) { }
    public static void SetScreen(string name, Dictionary<string, object?>? param, bool resetNavigation = false) { }
}
