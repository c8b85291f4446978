namespace Tumblebox;

[NotRunning]
public sealed class ProfileHolidayChallenge() : ProfileEntry("holidayChallenge")
{
    public int currency => 0;
    public string currentChallengeID => "";

    /// <summary>The first is 1.</summary>
    public int currentStepNum => 1;
    public int selectedChallengeDifficulty => 1;
    public bool didWinChallengeLevel { get; set; }
}
