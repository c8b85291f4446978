namespace Tumblebox;

/// <summary>Rewards on their way to the counters at the screen's top.</summary>
[NotRunning]
public sealed class FeedbackManager : ManagerBase
{
    public static bool isThereAnyItemsInFeedbackList => false;

    public override void Init() { }

    public static void ClearFeedbackList() { }
}
