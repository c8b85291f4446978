/*
 * Shows the level's shape and lets the user choose another in a popup. Load only displays a shape,
 * while a choice in the popup also raises OnChanged and runs the callback. Save gives back what is
 * held.
 */
namespace Tumblebox;

/// <summary>The shape of the level's board.</summary>
public sealed class ShapeEditor : Component
{
    Action m_valueChangeCallback = null!;
    LevelShapeProperties? m_shape;
    [Part] Button m_shapeButton = null!;
    [Part] Picture m_shapeImage = null!;
    [Part] Label m_shapeText = null!;

    /// <summary>Tells which one it is now; an empty id for none.</summary>
    public static event Action<string>? OnChanged;

    public LevelShapeProperties? shape
    {
        get => m_shape;
        private set
        {
            m_shape = value;
            // Comes after the assignment because id reads m_shape. An unknown id is replaced by an
            // empty one, so Save doesn't return it.
            if (id.Length > 0 && ShapeManager.GetProperties(id) == null)
            {
                Log.Warning($"Invalid shape '{id}'");
                m_shape = new("");
            }
            LevelEditorSelectShapeElement.Show(id, m_shapeImage, m_shapeText);
        }
    }

    public string id => m_shape?.id ?? "";

    public void Init(Action valueChangeCallback)
    {
        m_valueChangeCallback = valueChangeCallback;
        m_shapeButton.AddListener(() => PopupManager.Show("levelEditorSelectShape", OnPopupClosed));
    }

    public void Load(LevelShapeProperties? shape) => this.shape = shape;

    public LevelShapeProperties? Save() => shape;

    void OnPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled || param == null || !param.TryGetValue("shape", out var chosen))
            return;
        shape = new($"{chosen}");
        // Raised before the callback, so that area editors can drop their area before the owner is
        // told.
        Events.Raise(OnChanged, id);
        m_valueChangeCallback();
    }
}
