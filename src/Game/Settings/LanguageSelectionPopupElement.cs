namespace Tumblebox;

/// <summary>A language, by the name that its speakers give it.</summary>
public sealed class LanguageSelectionPopupElement : Component
{
    const string TEMPLATE_PATH = "Prefabs/UI/Elements/LanguageSelectionPopupElement";

    string m_languageID = null!;
    Action<string> m_clickCallback = null!;
    [Part("Selected")] SceneObject m_selectedContainer = null!;
    [Part("Unselected")] SceneObject m_unselectedContainer = null!;
    bool m_selected;

    public string languageID => m_languageID;

    public bool selected
    {
        get => m_selected;
        set
        {
            m_selected = value;
            m_selectedContainer.SetActive(value);
            m_unselectedContainer.SetActive(!value);
        }
    }

    public static LanguageSelectionPopupElement Create(Transform parent, string id, Action<string> clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LanguageSelectionPopupElement>()!;
        element.Init(id, clickCallback);
        return element;
    }

    public void Init(string id, Action<string> clickCallback)
    {
        m_languageID = id;
        m_clickCallback = clickCallback;
        foreach (var label in GetAllInChildren<Label>(inactive: true))
            label.text = StringManager.languages[id].nativeName;
        foreach (var button in GetAllInChildren<Button>(inactive: true))
            button.AddListener(OnClicked);
        selected = false;
    }

    void OnClicked() => m_clickCallback(m_languageID);
}
