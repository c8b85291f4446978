/*
 * Lists an entry for no shape and then one for each known shape; a click closes it with that id
 * under the key "shape".
 */
namespace Tumblebox;

/// <summary>Asks for the shape of a board.</summary>
public sealed class LevelEditorSelectShapePopup : LevelEditorPopup
{
    [Part] Transform m_container = null!;

    protected override void OnInit()
    {
        LevelEditorSelectShapeElement.Create(m_container, "", Answer);
        foreach (var shape in ShapeManager.properties)
            LevelEditorSelectShapeElement.Create(m_container, shape.id, Answer);
    }

    void Answer(string id) => Close(false, "shape", id);
}
