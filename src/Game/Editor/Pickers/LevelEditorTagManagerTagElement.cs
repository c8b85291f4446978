/*
 * Builds one clickable tag from a template and hands its id to the caller's callback on a click.
 * Selection is set from outside: a click alone doesn't change it.
 */
namespace Tumblebox;

/// <summary>One of the catalogue's tags.</summary>
public sealed class LevelEditorTagManagerTagElement : Component
{
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorTagManagerTagElement";

    bool m_selected;
    [Part("this")] Button m_button = null!;
    [Part] Label m_text = null!;

    public bool selected
    {
        get => m_selected;
        set
        {
            m_selected = value;
            // A selected tag can't be clicked, so its callback doesn't run again until it is
            // deselected.
            m_button.interactable = !value;
        }
    }

    public static LevelEditorTagManagerTagElement Create(Transform parent, string id, Action<string> clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LevelEditorTagManagerTagElement>()!;
        element.name = id;
        // The label needs the id escaped, while the name and the callback keep it raw.
        element.m_text.text = Label.Escape(id);
        element.m_button.AddListener(() => clickCallback(id));
        return element;
    }
}
