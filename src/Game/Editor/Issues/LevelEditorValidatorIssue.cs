namespace Tumblebox;

/// <summary>A row that shows an issue to the maker of levels.</summary>
public sealed class LevelEditorValidatorIssue : Component
{
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorValidatorIssue";

    /// <summary>By <see cref="ValidationIssue.Severity"/>.</summary>
    public static readonly Color32[] SEVERITY_COLORS = [new(10, 132, 255, 255), new(255, 214, 10, 255), new(255, 69, 58, 255)];

    Action<ValidationIssue>? m_clickCallback;
    [Part] Label m_titleText = null!;
    [Part] Label m_bodyText = null!;
    [Part] Picture m_severity = null!;

    public ValidationIssue issue { get; set; } = null!;

    public static LevelEditorValidatorIssue Create(Transform parent, ValidationIssue issue, Action<ValidationIssue>? clickCallback)
    {
        var row = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LevelEditorValidatorIssue>()!;
        row.Init(issue, clickCallback);
        return row;
    }

    public void Init(ValidationIssue issue, Action<ValidationIssue>? clickCallback)
    {
        this.issue = issue;
        m_clickCallback = clickCallback;
        m_titleText.text = GetTitle(issue);
        m_bodyText.text = issue.description;
        m_severity.color = SEVERITY_COLORS[(int)issue.severity];
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(OnButtonClicked);
    }

    public void OnButtonClicked() => m_clickCallback?.Invoke(issue);

    public override string ToString() => $"{m_titleText.text} :: {Utils.ToTitleCase($"{issue.severity}".ToLowerInvariant())} :: {m_bodyText.text}";

    static string GetTitle(ValidationIssue issue) => issue switch
    {
        LevelValidator.Issue { mode: Level.Mode.HOLIDAY_CHALLENGE } level => $"{Utils.ToTitleCase(level.id)} Level {level.index + 1}",
        LevelValidator.Issue level => $"Level {level.index + 1} ({$"{level.difficulty}".ToLowerInvariant()})",
        ItemValidator.Issue item => $"Item '{item.item}'",
        _ => "",
    };
}
