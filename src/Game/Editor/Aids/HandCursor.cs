namespace Tumblebox;

/// <summary>A hand in the place of the mouse's arrow, for films of the game.</summary>
public sealed class HandCursor : Component
{
    const int STYLE_COUNT = 3;
    const float SMALLEST = 0.05f;
    const float INITIAL_SCALE = 0.5f;

    int m_style;
    [Part("Up")] Transform m_handUp = null!;
    [Part("Down")] Transform m_handDown = null!;
    [Part] Transform m_container = null!;
    [Part("this")] Canvas m_canvas = null!;

    public bool visible
    {
        get => m_container.sceneObject.activeSelf;
        set
        {
            m_container.sceneObject.SetActive(value);
            m_canvas.overrideSorting = value;
            Input.isPointerHidden = value;
        }
    }

    public int style
    {
        get => m_style;
        set
        {
            m_style = value % STYLE_COUNT;
            for (var i = 0; i < STYLE_COUNT; i++)
            {
                m_handUp.GetChild(i).sceneObject.SetActive(i == m_style);
                m_handDown.GetChild(i).sceneObject.SetActive(i == m_style);
            }
        }
    }

    public float scale { get => m_container.localScale.X; set => m_container.localScale = new(Math.Clamp(value, SMALLEST, 1)); }

    protected override void Wake()
    {
        transform.localScale = Vector3.One;
        scale = INITIAL_SCALE;
        style = 0;
        visible = false;
    }

    protected override void LateUpdate()
    {
        if (!visible)
            return;
        if (rectTransform.TryToLocal(Input.touchPosition, out var point))
            m_container.localPosition = new(point, 0);
        var isDown = Input.touchCount > 0;
        m_handUp.sceneObject.SetActive(!isDown);
        m_handDown.sceneObject.SetActive(isDown);
    }
}
