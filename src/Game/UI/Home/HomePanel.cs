namespace Tumblebox;

/// <summary>The page that the player comes back to after every level.</summary>
[NotRunning]
public sealed class HomePanel : Panel
{
    /// <summary>The player wants to see the teams.</summary>
    public static event Action OnJoinTeamPressed { add { } remove { } }

    /// <param name="fromPreGame">The pre-level popup opens again when the player comes back.</param>
    public void MoveToFirstTryScreen(bool fromPreGame) { }
    public void MoveToNoLossRaceScreen(bool fromPreGame) { }
    public void MoveToFirstTryChallengeScreen() { }
}
