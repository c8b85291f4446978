/*
 * Holds the number of the area chosen for a row and opens a popup on a click to choose another.
 * The popup needs a shape, which is asked for at the click, so without one nothing opens. While
 * enabled, it follows ShapeEditor.OnChanged to drop the area when the shape goes.
 */
namespace Tumblebox;

/// <summary>In which area of the board's shape the toys of a row lie.</summary>
public sealed class ShapeAreaEditor : ValueEditor
{
    int m_area;
    Action m_valueChangedCallback = null!;
    Func<string?> m_getShape = null!;

    /// <summary>From 1; 0 for anywhere. Shown without telling anybody.</summary>
    public int area
    {
        get => m_area;
        set
        {
            m_area = value;
            Show(value > 0, value > 0 ? $"AREA #{value}" : "", Area.GetColor(Math.Max(0, value)));
        }
    }

    public void Init(Action callback, int area, Func<string?> getShape)
    {
        (m_valueChangedCallback, m_getShape) = (callback, getShape);
        this.area = area;
        Listen();
    }

    /// <summary>
    /// The event is static, so Disable must take the handler off again, or the event would keep
    /// this editor alive and go on calling it.
    /// </summary>
    protected override void Enable() => ShapeEditor.OnChanged += OnShapeChanged;

    protected override void Disable() => ShapeEditor.OnChanged -= OnShapeChanged;

    protected override void OnButtonClicked()
    {
        if (m_getShape() is { Length: > 0 } shape)
            PopupManager.Show("levelEditorSelectShapeArea", OnPopupClosed, "shape", shape, "area", area);
    }

    void OnPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        var chosen = canceled ? area : View.GetParam(param, "area", area);
        if (chosen == area)
            return;
        area = chosen;
        m_valueChangedCallback();
    }

    void OnShapeChanged(string shape)
    {
        // The callback isn't run here, as ShapeEditor reports the change itself. Switching to
        // another shape keeps the number.
        if (shape.Length == 0)
            area = 0;
    }
}
