using System.Text;

namespace Tumblebox;

/// <summary>Which level the editor is at.</summary>
/// <param name="index">From 0. Of a holiday's levels it counts through all difficulties.</param>
/// <param name="holiday">The one that the level belongs to; null for a regular level.</param>
readonly record struct EditedLevel(int index, Level.Difficulty difficulty, string? holiday = null)
{
    public Level.Mode mode => holiday == null ? Level.Mode.STANDARD : Level.Mode.HOLIDAY_CHALLENGE;

    /// <summary>How many there are.</summary>
    public int total => holiday == null ? LevelManager.count : run?.levelCount ?? 0;

    /// <summary>The level's file among the resources.</summary>
    public string path => holiday == null
        ? LevelManager.GetPath(index, difficulty)
        : Path.ChangeExtension(run?.levelPathFormat.Replace("{0}", (index + 1).ToString()) ?? "", ".json");

    HolidayChallengeManager.ChallengesTimeSchedule? run => HolidayChallengeManager.GetChallengeTimeProperties(holiday);

    /// <summary>The one that the player is at.</summary>
    public static EditedLevel FindOwn(Level.Mode mode) => mode == Level.Mode.STANDARD
        ? new(LevelManager.NormalizeLevelIndex(Profile.progress.level), Profile.progress.difficulty)
        : new(HolidayChallengeManager.GetLevelIndexForPath(), Level.Difficulty.NORMAL, Profile.holidayChallenge.currentChallengeID);

    /// <summary>The next one or the one before, round from the last to the first.</summary>
    public EditedLevel Step(int way) => total == 0 ? this : this with { index = (index + way + total) % total };

    public EditedLevel Other() => this with { difficulty = difficulty == Level.Difficulty.NORMAL ? Level.Difficulty.EASY : Level.Difficulty.NORMAL };

    /// <summary>Makes it the player's next one.</summary>
    public void Choose()
    {
        (Profile.progress.attempts, Profile.progress.savedGame) = (0, JsonNode.none);
        HolidayChallengeManager.isInChallengeLevel = holiday != null;
        if (holiday == null)
        {
            (Profile.progress.level, Profile.progress.difficulty) = (index, difficulty);
            return;
        }
        Profile.holidayChallenge.currentChallengeID = holiday;
        (Profile.holidayChallenge.selectedChallengeDifficulty, Profile.holidayChallenge.currentStepNum) =
            HolidayChallengeManager.GetDifficultyAndStepCalculatedByChallengeLevel(index);
    }

    /// <summary>As it is on this machine, whatever was sent for it. Null when there is none.</summary>
    public LevelProperties? Read() =>
        holiday == null ? LevelManager.GetProperties(index, difficulty, forceEmbedded: true) : HolidayChallengeManager.GetLevelProperties(holiday, index);

    /// <summary>What was written for it on this machine; empty when nothing was.</summary>
    public string ReadFile() => Folders.GetOwn(path) is var file && File.Exists(file) ? Encoding.UTF8.GetString(SafeFile.Read(file)) : "";

    public void Validate(LevelProperties level, List<ValidationIssue> issues) =>
        LevelValidator.Validate(mode, holiday ?? "", index, difficulty, level, issues, breakOnError: false, ValidationIssue.Severity.INFO);

    public override string ToString()
    {
        if (holiday == null)
            return $"Level {index + 1} ({$"{difficulty}".ToLowerInvariant()})";
        var (hardness, step) = HolidayChallengeManager.GetDifficultyAndStepCalculatedByChallengeLevel(index);
        return $"{Utils.ToTitleCase(holiday)} Level {step} D{hardness}";
    }
}
