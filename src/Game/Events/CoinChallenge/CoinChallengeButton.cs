namespace Tumblebox;

/// <summary>Home's way to the coin challenge.</summary>
[NotRunning]
public sealed class CoinChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.COIN_CHALLENGE;

    /// <summary>Pearls from the same level come first: these are there without a word.</summary>
    public override void TakeResult(Dictionary<string, object?>? result) => collected = View.GetParam(result, "pearls", 0) > 0 ? 0 : View.GetParam(result, "coins", 0);
}
