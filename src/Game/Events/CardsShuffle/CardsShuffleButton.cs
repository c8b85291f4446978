namespace Tumblebox;

/// <summary>Home's way to the game of cards.</summary>
[NotRunning]
public sealed class CardsShuffleButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.CARDS_SHUFFLE;
}
