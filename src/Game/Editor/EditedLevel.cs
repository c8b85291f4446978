using System.Globalization;

namespace Tumblebox;

/// <summary>Which level the editor is at. It is the next one of the profile that the editor has borrowed.</summary>
/// <param name="index">From 0. Of a holiday's levels it counts through all difficulties.</param>
readonly record struct EditedLevel(Level.Mode mode, int index, Level.Difficulty difficulty)
{
    static ProfileHolidayChallenge holiday => Profile.holidayChallenge;

    /// <summary>How many there are.</summary>
    public int total => mode == Level.Mode.STANDARD ? LevelManager.count : holiday.totalLevelsCount;

    /// <summary>The level's file among the resources.</summary>
    public string path => mode == Level.Mode.STANDARD
        ? LevelManager.GetPath(index, difficulty)
        : Path.ChangeExtension(holiday.levelsPath.Replace("{0}", (index + 1).ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal), ".json");

    public static EditedLevel Find(Level.Mode mode) => mode == Level.Mode.STANDARD
        ? new(mode, LevelManager.NormalizeLevelIndex(Profile.progress.level), Profile.progress.difficulty)
        : new(mode, HolidayChallengeManager.GetLevelIndexForPath(), Level.Difficulty.NORMAL);

    /// <summary>The next one or the one before, round from the last to the first.</summary>
    public EditedLevel Step(int way) => total == 0 ? this : this with { index = (index + way + total) % total };

    public EditedLevel Other() => this with { difficulty = difficulty == Level.Difficulty.NORMAL ? Level.Difficulty.EASY : Level.Difficulty.NORMAL };

    /// <summary>Makes it the player's next one.</summary>
    public void Choose()
    {
        if (mode == Level.Mode.STANDARD)
            (Profile.progress.level, Profile.progress.difficulty) = (index, difficulty);
        else
            (holiday.selectedChallengeDifficulty, holiday.currentStepNum) = HolidayChallengeManager.GetDifficultyAndStepCalculatedByChallengeLevel(index);
    }

    /// <summary>As it is on this machine, whatever was sent for it. Null when there is none.</summary>
    public LevelProperties? Read() => mode == Level.Mode.STANDARD
        ? LevelManager.GetProperties(index, difficulty, forceEmbedded: true)
        : HolidayChallengeManager.GetLevelProperties(index) ?? HolidayChallengeManager.GetLevelProperties(holiday.currentChallengeID, index);

    public void Validate(LevelProperties level, List<ValidationIssue> issues) => LevelValidator.Validate(mode,
        mode == Level.Mode.STANDARD ? "" : holiday.currentChallengeID, index, difficulty, level, issues, breakOnError: false, ValidationIssue.Severity.INFO);
}
