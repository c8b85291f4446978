namespace Tumblebox;

[NotRunning]
public sealed class ProfileHolidayChallenge() : ProfileEntry("holidayChallenge")
{
    public int currency { get; set; }
    public bool isEventRunning => false;
    public string currentChallengeID => "";

    /// <summary>{0} stands for the number of the level's file, from 1.</summary>
    public string levelsPath => "";
    public int totalLevelsCount => 0;

    /// <summary>The first is 1.</summary>
    public int currentStepNum { get => 1; set { } }
    public int selectedChallengeDifficulty { get => 1; set { } }
    public bool didWinChallengeLevel { get; set; }
    public int lastCurrency { get; set; }
    public bool showedStartPopup { get; set; }

    public void ResetCurrencies() { }
}
