namespace Tumblebox;

/// <summary>Home's way to the first-try challenge.</summary>
[NotRunning]
public sealed class FirstTryChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority =>
        CoinChallengeManager.IsChallengeActive() ? EButtonsPriority.FIRST_TRY_CHALLENGE_WITH_COIN : EButtonsPriority.FIRST_TRY_CHALLENGE;
    protected override string resultKey => "firstTryChallengeItem";
}
