/*
 * Creates one clickable entry of the shape list, with picture and name, and passes its id to the
 * callback. Show is shared with ShapeEditor, so that both display a shape alike.
 */
namespace Tumblebox;

/// <summary>A shape to choose, or none.</summary>
public sealed class LevelEditorSelectShapeElement : Component
{
    const string TEMPLATE_PATH = "Templates/UI/LevelEditor/LevelEditorSelectShapeElement";

    [Part("this")] Button m_button = null!;
    [Part] Picture m_image = null!;
    [Part] Label m_text = null!;

    public static LevelEditorSelectShapeElement Create(Transform parent, string id, Action<string> clickCallback)
    {
        var element = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<LevelEditorSelectShapeElement>()!;
        element.name = id;
        Show(id, element.m_image, element.m_text);
        element.m_button.AddListener(() => clickCallback(id));
        return element;
    }

    /// <param name="id">Empty for none.</param>
    internal static void Show(string id, Picture image, Label text)
    {
        image.sceneObject.SetActive(id.Length > 0);
        // An id without a known shape clears the sprite, so no earlier picture remains, but its
        // text is still shown.
        image.sprite = ShapeManager.GetProperties(id) is { } found ? ResourcesManager.Load<Sprite>(found.portrait) : null;
        text.text = id.Length > 0 ? id : "none";
    }
}
