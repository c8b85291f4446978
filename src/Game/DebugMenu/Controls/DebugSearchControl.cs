namespace Tumblebox;

/// <summary>Tells at every stroke what is looked for.</summary>
public sealed class DebugSearchControl : DebugControl
{
    [Part] TextField m_searchInputField = null!;
    [Part] Button m_searchResetButton = null!;

    /// <summary>Without white space around it.</summary>
    public string text => m_searchInputField.text.Trim();

    /// <param name="onSubmitted">Enter was pressed: it is found.</param>
    public static DebugSearchControl Create(Transform parent, Action<string> onChanged, Action onSubmitted)
    {
        var row = Create(parent, onChanged);
        row.m_searchInputField.OnSubmitted += _ => onSubmitted();
        // One stroke closes the window around it, too.
        row.m_searchInputField.passesEscape = true;
        return row;
    }

    public static DebugSearchControl Create(Transform parent, Action<string> onChanged)
    {
        var row = Create<DebugSearchControl>(parent, "Search");
        row.m_searchResetButton.sceneObject.SetActive(false);
        row.m_searchResetButton.AddListener(() => row.m_searchInputField.text = "");
        row.m_searchInputField.OnChanged += text =>
        {
            onChanged(text.Trim());
            row.m_searchResetButton.sceneObject.SetActive(text.Length > 0);
        };
        return row;
    }

    public void Clear() => m_searchInputField.text = "";

    public void Focus() => m_searchInputField.Focus();
}
