namespace Tumblebox;

/// <summary>Home's way to the coin challenge.</summary>
[NotRunning]
public sealed class CoinChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.COIN_CHALLENGE;
    protected override string resultKey => "coins";

    /// <summary>The chest can be opened no more.</summary>
    public void RemoveClaimBtn() { }
}
