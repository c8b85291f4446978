namespace Tumblebox;

/// <summary>The way to the people who help players.</summary>
[NotRunning]
public sealed class HelpshiftManager : ManagerBase
{
    public override void Init() { }

    public static void ShowFAQ() { }
    public static void ShowConversation() { }
}
