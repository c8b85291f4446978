namespace Tumblebox;

/// <summary>A list of issues for the maker of levels.</summary>
public abstract class LevelEditorIssuesPopup : LevelEditorPopup
{
    [Part] Transform m_container = null!;
    [Part] SceneObject m_nothingFound = null!;
    bool m_isEmpty;

    protected void Clear()
    {
        m_container.DestroyChildren();
        m_isEmpty = true;
        m_nothingFound.SetActive(false);
    }

    protected void Add(IEnumerable<ValidationIssue> issues, Action<ValidationIssue>? clickCallback)
    {
        foreach (var issue in issues)
        {
            LevelEditorValidatorIssue.Create(m_container, issue, clickCallback);
            m_isEmpty = false;
        }
    }

    /// <summary>There won't be more issues.</summary>
    protected void Finish() => m_nothingFound.SetActive(m_isEmpty);
}
