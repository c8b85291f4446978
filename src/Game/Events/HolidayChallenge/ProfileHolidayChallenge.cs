namespace Tumblebox;

[NotRunning]
public sealed class ProfileHolidayChallenge() : ProfileEntry("holidayChallenge")
{
    public int currency { get; set; }
    public string currentChallengeID => "";

    /// <summary>The first is 1.</summary>
    public int currentStepNum { get => 1; set { } }
    public int selectedChallengeDifficulty { get => 1; set { } }
    public bool didWinChallengeLevel { get; set; }
    public int lastCurrency { get; set; }
    public bool isEventRunning => false;
    public bool showedStartPopup { get; set; }

    public void ResetCurrencies() { }
}
