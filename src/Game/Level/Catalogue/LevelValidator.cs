namespace Tumblebox;

/// <summary>
/// Checks that a level can be played and fits the rest of the game. Levels that come from outside must have no error; makers of levels
/// also get to see warnings and remarks.
/// </summary>
public static partial class LevelValidator
{
    internal const int MAX_ITEMS = 300;

    const int MAX_GOALS_PER_WAVE = 5;

    static readonly (Item.Type type, int limit)[] MAX_PER_TYPE =
    [
        (Item.Type.CLOCK, 20),
        (Item.Type.GARBAGE_BIN, 30),
        (Item.Type.COLOR_BOMB, 20),
        (Item.Type.LIGHTNING_BOLT, 50),
        (Item.Type.FAN_CHARGER, 45),
        (Item.Type.DUPLICATOR, 45),
        (Item.Type.BAT, 20),
        (Item.Type.CAGE, 20),
        (Item.Type.ENLARGER, 30),
        (Item.Type.SHRINKER, 20),
        (Item.Type.DYNAMITE, 20),
        (Item.Type.METEOR, 20),
        (Item.Type.LASER, 20),
        (Item.Type.COMET_SHOWER, 20),
    ];

    static readonly (Item.Modifier modifier, int limit)[] MAX_PER_MODIFIER = [(Item.Modifier.ELIMINATOR, 25), (Item.Modifier.SPAMMER, 25)];

    /// <summary>Whether a level can be played at all.</summary>
    public static bool IsValid(LevelProperties? level) =>
        Validate(Level.Mode.STANDARD, "", -1, Level.Difficulty.NORMAL, level, null, breakOnError: true, ValidationIssue.Severity.ERROR);

    /// <summary>False when anything was found that is at least as severe as <paramref name="minSeverity"/>.</summary>
    /// <param name="id">The challenge that the level belongs to; empty for the standard ones.</param>
    /// <param name="index">From 0. Only from the second level on it is compared with the lessons and with its other variant.</param>
    /// <param name="issues">Takes what is found, if it is given.</param>
    /// <param name="breakOnError">The first error is enough.</param>
    public static bool Validate(Level.Mode mode, string id, int index, Level.Difficulty difficulty, LevelProperties? level,
        List<ValidationIssue>? issues, bool breakOnError, ValidationIssue.Severity minSeverity)
    {
        if (level == null)
        {
            issues?.Add(new Issue(mode, id, -1, difficulty, ValidationIssue.Severity.ERROR, "Level's properties in null"));
            return false;
        }
        var findings = new Inspection(level).FindIssues();
        if (mode == Level.Mode.STANDARD && index >= 1 && minSeverity <= ValidationIssue.Severity.WARNING)
            findings = findings.Concat(CompareWithLessons(index, level)).Concat(CompareWithOtherVariant(index, difficulty, level));
        var isValid = true;
        foreach (var (severity, description) in findings)
        {
            if (severity < minSeverity)
                continue;
            isValid = false;
            issues?.Add(new Issue(mode, id, index, difficulty, severity, description));
            if (breakOnError && severity == ValidationIssue.Severity.ERROR)
                break;
        }
        return isValid;
    }

    /// <summary>All there is to say about one of the game's own levels.</summary>
    public static List<ValidationIssue> ValidateEmbedded(int index, Level.Difficulty difficulty)
    {
        List<ValidationIssue> issues = [];
        Validate(Level.Mode.STANDARD, "", index, difficulty, LevelManager.GetProperties(index, difficulty, forceEmbedded: true), issues,
            breakOnError: false, ValidationIssue.Severity.INFO);
        return issues;
    }

    static Finding Error(string description) => new(ValidationIssue.Severity.ERROR, description);

    static Finding Warning(string description) => new(ValidationIssue.Severity.WARNING, description);

    static Finding Info(string description) => new(ValidationIssue.Severity.INFO, description);

    readonly record struct Finding(ValidationIssue.Severity severity, string description);

    public sealed class Issue(Level.Mode mode, string id, int index, Level.Difficulty difficulty, ValidationIssue.Severity severity, string description)
        : ValidationIssue(severity, description)
    {
        public override Type type => Type.LEVEL;
        public Level.Mode mode { get; } = mode;

        /// <summary>The challenge's; empty for standard levels.</summary>
        public string id { get; } = id;

        /// <summary>From 0.</summary>
        public int index { get; } = index;
        public Level.Difficulty difficulty { get; } = difficulty;
    }
}
