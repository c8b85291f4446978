namespace Tumblebox;

/// <summary>Asks for the name of a new tag.</summary>
public sealed class LevelEditorNewTagPopup : LevelEditorPopup
{
    const string CONFIRM_BUTTON = "ConfirmButton";

    [Part] TextField m_nameInputField = null!;
    [Part] Button m_confirmButton = null!;

    protected override void OnInit()
    {
        m_nameInputField.OnChanged += _ => Refresh();
        m_nameInputField.OnSubmitted += _ => m_confirmButton.Click();
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_nameInputField.text = "";
        Refresh();
        m_nameInputField.Focus();
    }

    protected override void OnButtonClicked(string name)
    {
        if (name == CONFIRM_BUTTON)
            Close(false, "tag", GetName());
        else
            base.OnButtonClicked(name);
    }

    /// <summary>As the catalogue writes its names, so that "Sea animals" and "seaAnimals" are the same.</summary>
    string GetName() => Utils.ToCamelCase(m_nameInputField.text.Trim());

    void Refresh() => m_confirmButton.interactable = GetName().Length > 0;
}
