namespace Tumblebox;

/// <summary>Home's way to the holiday's levels.</summary>
[NotRunning]
public sealed class HolidayChallengeButton : HomePanelButtonBase
{
    public override EButtonsPriority priority => EButtonsPriority.HOLIDAY_CHALLENGE;
    protected override string resultKey => "HolidayChallengeCurrency";
}
