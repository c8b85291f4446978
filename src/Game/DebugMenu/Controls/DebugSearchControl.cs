namespace Tumblebox;

/// <summary>Tells at every stroke what is looked for.</summary>
public sealed class DebugSearchControl : DebugControl
{
    [Part] TextField m_searchInputField = null!;
    [Part] Button m_searchResetButton = null!;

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
}
