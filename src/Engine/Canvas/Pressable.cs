using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>
/// What the finger can do something with. All that hangs below it grows lighter under the mouse and grey when it can't be
/// used; under the finger it goes down into the lip of its plate. Whatever else answers to the eye is up to components beside it.
/// </summary>
public abstract class Pressable : Component, IPointerDown, IPointerUp, IPointerCross, IPointerHover
{
    const float HOVER_LIGHT = 1.06f;
    const float PRESSED_LIGHT = 0.92f;
    const float PRESSED_DEPTH = 0.6f;
    const float DISABLED_GREY = 0.85f;
    const float FADE_SPEED = 10;

    /// <summary>Let go, it springs back out of its lip, a little too far and back again.</summary>
    const float SPRING_STIFFNESS = 900;
    const float SPRING_DAMPING = 22;
    const float SPRING_STEP = 1 / 120f;
    const float SPRING_REST = 0.05f;

    Graphic? m_tinted;
    bool m_isHovered;
    bool m_isPressed;
    bool m_isInside;
    float m_sinkSpeed;
    Vector4 m_tint = Vector4.One;

    public bool interactable { get; set; } = true;

    /// <summary>Whether it shows its state by itself.</summary>
    public bool isShaded { get; set; } = true;

    /// <summary>What takes the tints; the graphic beside it when not given.</summary>
    public Graphic? tinted { get; set; }
    public Color normalTint { get; set; } = Color.white;
    public Color hoverTint { get; set; } = Color.white;
    public Color pressedTint { get; set; } = Color.white;
    public Color selectedTint { get; set; } = Color.white;
    public Color disabledTint { get; set; } = Color.white;

    /// <summary>Shown with its own tint while nothing else is the matter with it.</summary>
    public bool isSelected { get; set; }

    /// <summary>Whether a press would do anything: it and all groups above allow it.</summary>
    public bool isUsable => interactable && isActiveAndEnabled && CanvasGroup.AllowsUse(transform);

    internal float light { get; private set; } = 1;
    internal float grey { get; private set; }

    /// <summary>How far it is pressed down, in canvas units.</summary>
    internal float sink { get; private set; }

    public virtual void PointerDown(PointerEvent e) => m_isPressed = m_isInside = true;
    public virtual void PointerUp(PointerEvent e) => m_isPressed = false;
    public virtual void PointerEnter(PointerEvent e) => m_isInside = true;
    public virtual void PointerExit(PointerEvent e) => m_isInside = false;
    void IPointerHover.HoverStart() => m_isHovered = true;
    void IPointerHover.HoverEnd() => m_isHovered = false;

    protected internal override void Enable() => ShowState(1);

    protected internal override void Disable() => m_isHovered = m_isPressed = m_isInside = false;

    protected internal override void Update() => ShowState(Maths.Clamp01(Time.unscaledDelta * FADE_SPEED));

    /// <summary>Comes nearer to how its state looks.</summary>
    void ShowState(float share)
    {
        if (m_tinted == null)
            m_tinted = tinted == null ? Get<Graphic>() : tinted;
        var isPressed = m_isPressed && m_isInside && interactable;
        var toLight = !interactable ? 1 : isPressed ? PRESSED_LIGHT : m_isHovered ? HOVER_LIGHT : 1;
        var toGrey = interactable ? 0 : DISABLED_GREY;
        var depth = isShaded && isPressed && m_tinted is Plate plate && plate.lip.a > 0 ? plate.lipHeight * PRESSED_DEPTH : 0;
        var tint = !interactable ? disabledTint : isPressed ? pressedTint : m_isHovered ? hoverTint : isSelected ? selectedTint : normalTint;
        // A finger wants its answer at once.
        share = isPressed ? 1 : share;
        light = isShaded ? light + (toLight - light) * share : 1;
        grey = isShaded ? grey + (toGrey - grey) * share : 0;
        if (depth > 0 || share == 1)
            (sink, m_sinkSpeed) = (depth, 0);
        else if (sink != 0)
            SpringBack();
        m_tint += ((Vector4)tint - m_tint) * share;
        if (m_tinted != null)
            m_tinted.tint = new(m_tint.X, m_tint.Y, m_tint.Z, m_tint.W);
    }

    void SpringBack()
    {
        // In steps of its own: a slow frame must not make it jump about.
        for (var left = MathF.Min(Time.unscaledDelta, 0.1f); left > 0; left -= SPRING_STEP)
        {
            m_sinkSpeed -= (sink * SPRING_STIFFNESS + m_sinkSpeed * SPRING_DAMPING) * SPRING_STEP;
            sink += m_sinkSpeed * SPRING_STEP;
        }
        if (MathF.Abs(sink) < SPRING_REST && MathF.Abs(m_sinkSpeed) < 1)
            sink = m_sinkSpeed = 0;
    }
}
