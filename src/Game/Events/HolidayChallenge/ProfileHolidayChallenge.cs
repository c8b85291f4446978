namespace Tumblebox;

[NotRunning]
public sealed class ProfileHolidayChallenge() : ProfileEntry("holidayChallenge")
{
    public int currency => 0;
    public string currentChallengeID => "";

    /// <summary>The first is 1.</summary>
    public int currentStepNum { get => 1; set { } }
    public int selectedChallengeDifficulty { get => 1; set { } }
    public bool didWinChallengeLevel { get; set; }
}
