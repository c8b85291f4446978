namespace Tumblebox;

/// <summary>The page of spare lives.</summary>
[NotRunning]
public sealed class LivesBankPanel : Panel
{
    /// <param name="getMoreLives">Shows the ways to more lives. Told whether a spare one was used.</param>
    /// <param name="openTeams">Turns to the page of the teams.</param>
    public void Init(Action<bool> getMoreLives, Action openTeams) { }
}
