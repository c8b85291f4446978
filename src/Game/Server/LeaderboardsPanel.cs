namespace Tumblebox;

/// <summary>The page of those who won most.</summary>
[NotRunning]
public sealed class LeaderboardsPanel : Panel
{
    public void UserScrolledToPanel(bool isLeaderboards) { }

    /// <summary>The pages are moving: no button hears of the finger.</summary>
    public void UserStartToScroll() { }
    public void UserEndToScroll() { }
}
