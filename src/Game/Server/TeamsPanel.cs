namespace Tumblebox;

/// <summary>The page of the player's team, or of those to join.</summary>
[NotRunning]
public sealed class TeamsPanel : Panel
{
    /// <param name="coinSpark">A coin has reached the counter.</param>
    /// <param name="coinPosition">Where that is, in the world.</param>
    /// <param name="helped">The player has given somebody a life.</param>
    /// <param name="asked">The player has asked for lives.</param>
    public void Init(Action coinSpark, Vector3 coinPosition, Action helped, Action asked) { }

    public void UserScrolledToPanel(bool isTeams) { }

    /// <summary>The pages are moving: no button hears of the finger.</summary>
    public void UserStartToScroll() { }
    public void UserEndToScroll() { }
}
