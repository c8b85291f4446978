namespace Tumblebox;

/// <summary>The issues of the level that is being edited.</summary>
public sealed class LevelEditorErrorsPopup : LevelEditorIssuesPopup
{
    /// <summary>Without parameters it shows what it showed last.</summary>
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (GetParam<List<ValidationIssue>?>(param, "errors") is not { } issues)
            return;
        Clear();
        Add(issues, null);
        Finish();
    }
}
