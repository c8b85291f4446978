namespace Tumblebox;

/// <summary>The time is up in a level of the holiday: giving up costs its prize.</summary>
public sealed class HolidayChallengeTimeUpPopup : TimeUpPopup
{
    protected override string entryPoint => "getMoreLives";
    protected override string lossText => "holidayChallengeLost";
}
