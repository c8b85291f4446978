/*
 * Renders a shape on a stage of its own into a texture and turns clicks on that picture into area
 * numbers. Show builds the stage, the texture and the labels and sets the first area; Hide clears
 * them. ToPicture leads from the world to the picture, and Find from the picture back to an area.
 * Init must come before the first click, and Show before area is set, since the setter needs the
 * loaded shape.
 */
namespace Tumblebox;

/// <summary>A picture of a board's shape, seen from above, on which one points at an area.</summary>
public sealed class SelectShapeAreaControl : Component, IPointerDown
{
    const string STAGE_PATH = "Templates/UI/LevelEditor/ShapeStage";
    const string LABEL_PATH = "Templates/UI/LevelEditor/ShapeAreaLabel";
    const string GROUND_PATH = "Templates/UI/LevelEditor/ShapeAreaGround";

    /// <summary>Beside the level's own board.</summary>
    const float DISTANCE = 50;
    const float POINT = 0.02f;

    /// <summary>What is left around the shape stands for no area.</summary>
    const float FILLED = 0.94f;

    static readonly Color32 UNSELECTED_COLOR = new(99, 99, 102);

    int m_area;
    Action<int> m_selectionCallback = null!;
    SceneObject? m_stage;
    Camera m_camera = null!;
    Shape m_shape = null!;
    [Part("this")] RawPicture m_image = null!;
    [Part("Labels")] Transform m_labelContainer = null!;

    /// <summary>Highlights it; 0 for none.</summary>
    public int area
    {
        get => m_area;
        set
        {
            // Numbers beyond the last area are cut to it: with 4 areas, 9 becomes 4.
            m_area = Math.Min(value, m_shape.areas.Length);
            foreach (var found in m_shape.areas)
            {
                foreach (var renderer in found.collider.GetAllInChildren<Renderer>())
                    renderer.color = found.index == m_area ? Area.GetColor(found.index) : UNSELECTED_COLOR;
            }
        }
    }

    public void Init(Action<int> selectionCallback) => m_selectionCallback = selectionCallback;

    public void Show(string shape, int area)
    {
        // Clears the stage and labels of an earlier call, which would otherwise stay beside the
        // new ones.
        Hide();
        var size = rectTransform.size;
        m_stage = ResourcesManager.Load<Template>(STAGE_PATH)!.Create();
        m_stage.transform.position = new(DISTANCE, 0, 0);
        m_camera = m_stage.GetInChildren<Camera>()!;
        m_shape = m_stage.GetInChildren<Shape>()!;
        // The texture has the control's own size, up to rounding, so AddLabel can use picture
        // points as positions without scaling them.
        m_camera.target = m_image.texture = new((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        // orthographicSize is half the height in view, hence the 2: with a size of 5 the shape
        // gets 9.4 of 10 units, and the same share of the width.
        var seen = m_camera.orthographicSize * 2 * FILLED;
        m_shape.Load(shape, new(Vector3.Zero, new(seen * size.X / size.Y, 1, seen)));
        foreach (var found in m_shape.areas)
        {
            // Where one picture paints the whole floor, an area has no ground of its own to be coloured.
            if (found.collider is BoxCollider box && box.GetInChildren<Renderer>() == null)
                ResourcesManager.Load<Template>(GROUND_PATH)!.Create(box.transform).transform.localScale = new(box.size.X, box.size.Z, 1);
            // Comes after the ground is added, so that it is included. Unlit keeps the stage's
            // lighting from altering the colours.
            foreach (var renderer in found.collider.GetAllInChildren<Renderer>())
                renderer.material = new("Unlit/Color");
            AddLabel(found);
        }
        // Has to wait until the renderers have their new materials, because the setter colours
        // them.
        this.area = area;
    }

    public void Hide()
    {
        m_labelContainer.DestroyChildren();
        m_image.texture = null;
        if (m_stage != null)
            m_stage.Destroy();
        m_stage = null;
    }

    void IPointerDown.PointerDown(PointerEvent e)
    {
        if (m_stage == null || !rectTransform.TryToLocal(e.position, out var point))
            return;
        var picture = rectTransform.rect;
        // From the control's rectangle to texture pixels: a click in the middle of a 400 x 300
        // picture gives (200, 150).
        var hit = Find((point - picture.position) / picture.size * new Vector2(m_image.texture!.width, m_image.texture.height));
        // Hitting nothing, or something that is no area, chooses 0. The callback runs even if the
        // area stays the same.
        area = hit?.index ?? 0;
        m_selectionCallback(area);
    }

    /// <summary>In the middle of the area, unless another one or a wall lies there.</summary>
    void AddLabel(Area area)
    {
        var point = ToPicture(area.collider.bounds.center);
        if (Find(point) != area)
            point = ToPicture(area.GetRandomGenerationPoint());
        var label = ResourcesManager.Load<Template>(LABEL_PATH)!.Create(m_labelContainer).Get<Label>()!;
        label.text = $"{area.index}";
        // Picture points count from a corner and the label's position from the middle, so half the
        // size is taken off.
        label.rectTransform.anchoredPosition = point - rectTransform.size / 2;
    }

    Vector2 ToPicture(Vector3 place)
    {
        var point = m_camera.ToScreen(place);
        return new(point.X, point.Y);
    }

    /// <summary>
    /// Null as well when the collider that was hit belongs to no area, which is how AddLabel
    /// notices a covered centre.
    /// </summary>
    Area? Find(Vector2 point) =>
        Physics.Sweep(m_camera.RayThrough(point), POINT, out var hit) ? m_shape.areas.FirstOrDefault(area => area.collider == hit.collider) : null;
}
