/*
 * Lets a content rectangle be dragged, rolled and wheeled behind a view by changing its anchored
 * position. While a finger holds it, Drag places it directly and LateUpdate only measures the
 * speed; once released, LateUpdate hands that speed to Roll, which slows it, pays out the wheel's
 * distance and springs it back. Dragging and rolling both ask PastEnd how far the content has left
 * its end, with rectangles from FindAreas, and work axis by axis, 0 across and 1 upright. However
 * it was moved, LateUpdate then reports the new position.
 */
using System.Numerics;

namespace Tumblebox.Engine;

/// <summary>A window on a larger rectangle that the finger pushes about.</summary>
public class ScrollView : Component, IPointerDrag, IDragChooser, IPointerWheel
{
    /// <summary>What is left of the speed after a second of rolling.</summary>
    const float ROLLING = 0.12f;
    /// <summary>
    /// Canvas units a second. Slowing by a share never reaches zero, so Roll sets anything below
    /// this to zero.
    /// </summary>
    const float SLOWEST = 4;
    const float SPRING_TIME = 0.09f;
    /// <summary>
    /// Used by Give: 100 units past the end of a view 500 wide show as (1 - 1 / 1.11) * 500, about
    /// 50. However far the pull, it stays below the size of the view.
    /// </summary>
    const float STIFFNESS = 0.55f;
    /// <summary>
    /// Roll pays out time / WHEEL_TIME of what is left in a frame: a fifth after 0.014 seconds, all
    /// of it from 0.07 on.
    /// </summary>
    const float WHEEL_TIME = 0.07f;

    /// <summary>
    /// NaN equals nothing, itself included, so the first LateUpdate with a content reports its
    /// position even if nothing has moved.
    /// </summary>
    Vector2 m_reported = new(float.NaN);
    Vector2 m_dragStart;
    /// <summary>
    /// Distance the wheel still owes along each axis. Wheel adds to it, Roll takes from it.
    /// </summary>
    Vector2 m_wheelLeft;
    Vector2 m_lastPlace;
    bool m_isDragged;

    /// <summary>
    /// Raised from LateUpdate with the normalized position, so several changes within a frame make
    /// one call, and positions set by code are reported too.
    /// </summary>
    public event Action<Vector2>? OnScrolled;

    public RectTransform? content { get; set; }

    /// <summary>What clips the content; the own rectangle when not given.</summary>
    public RectTransform? viewport { get; set; }
    public bool horizontal { get; set; }
    public bool vertical { get; set; } = true;

    /// <summary>The content can be pulled past its end and springs back.</summary>
    public bool isElastic { get; set; } = true;

    /// <summary>Canvas units for a turn of the wheel.</summary>
    public float wheelSpeed { get; set; } = 120;

    /// <summary>Of the content, in canvas units a second.</summary>
    public Vector2 velocity { get; set; }

    /// <summary>0 shows the left or lower end, 1 the right or upper one.</summary>
    public Vector2 normalizedPosition
    {
        get => content == null ? default : new(GetPosition(0), GetPosition(1));
        set
        {
            if (content == null)
                return;
            // What still rolls would carry the content away again from the place set here.
            velocity = m_wheelLeft = default;
            SetPosition(0, value.X);
            SetPosition(1, value.Y);
        }
    }

    /// <summary>The finger is moving it.</summary>
    public bool isDragged => m_isDragged;

    RectTransform view => viewport == null ? rectTransform : viewport;

    public bool WantsDrag(Vector2 direction)
    {
        // An exact diagonal counts as upright.
        var isSideways = MathF.Abs(direction.X) > MathF.Abs(direction.Y);
        return isSideways ? horizontal : vertical;
    }

    /// <summary>Stops at once, wherever it is.</summary>
    public void StopMoving() => velocity = m_wheelLeft = default;

    /// <summary>Moves as little as it takes to bring something inside into sight.</summary>
    public void Reveal(RectTransform part)
    {
        if (content == null)
            return;
        StopMoving();
        Span<Vector3> corners = stackalloc Vector3[4];
        part.GetCorners(corners);
        var (min, max, area) = (view.ToLocal(corners[0]), view.ToLocal(corners[2]), view.rect);
        var place = content.anchoredPosition;
        for (var axis = 0; axis < 2; axis++)
        {
            // The first term pushes up what lies below the view, the second pulls down what sticks
            // out above. In a view from 0 to 300, a part from -20 to 30 moves by 20, one from 280
            // to 340 by -40, and one wholly in sight by 0.
            if (IsMovable(axis))
                place[axis] += MathF.Max(0, area.position[axis] - min[axis]) - MathF.Max(0, max[axis] - area.position[axis] - area.size[axis]);
        }
        content.anchoredPosition = place;
    }

    /// <summary>A finger stops what rolls below it, whatever it lands on: what one taps must not slip away.</summary>
    internal static void StopUnder(SceneObject? pressed)
    {
        // Goes on to the topmost parent, so that nested views all stop, not just the nearest.
        for (var t = pressed == null ? null : pressed.transform; !ReferenceEquals(t, null); t = t.m_parent)
        {
            var view = t.sceneObject.Get<ScrollView>();
            if (view != null)
                view.StopMoving();
        }
    }

    protected internal override void Disable()
    {
        // Later Drag calls do nothing until a new DragStart.
        m_isDragged = false;
        StopMoving();
    }

    protected internal override void LateUpdate()
    {
        if (content == null)
            return;
        var time = Time.unscaledDelta;
        if (m_isDragged)
        {
            // Blends in the newest speed instead of taking it over, 0.3 of it in a frame of 1/60
            // second, so one jerky frame does not decide the throw, and a finger that rests before
            // letting go lets the speed fade. No time passed would mean dividing by zero.
            if (time > 0)
                velocity = Vector2.Lerp(velocity, (content.anchoredPosition - m_lastPlace) / time, Maths.Clamp01(time * 18));
        }
        else
        {
            Roll(time);
        }
        m_lastPlace = content.anchoredPosition;
        var position = normalizedPosition;
        if (position == m_reported)
            return;
        m_reported = position;
        Events.Raise(OnScrolled, position);
    }

    void IPointerDrag.DragStart(PointerEvent e)
    {
        if (content == null)
            return;
        m_isDragged = true;
        StopMoving();
        // Keeps the distance between content and finger. With the content at 40 and the finger at
        // 100 this is -60, and a finger at 130 then wants the content at 70.
        m_dragStart = content.anchoredPosition - e.position;
        m_lastPlace = content.anchoredPosition;
    }

    void IPointerDrag.Drag(PointerEvent e)
    {
        if (content == null || !m_isDragged)
            return;
        var wanted = e.position + m_dragStart;
        var place = content.anchoredPosition;
        var (contentArea, viewArea) = FindAreas();
        for (var axis = 0; axis < 2; axis++)
        {
            if (!IsMovable(axis))
                continue;
            var way = wanted[axis] - place[axis];
            var past = PastEnd(contentArea, viewArea, axis, way);
            // Without past the content lies exactly at its end; an elastic one gets a damped part
            // of it back. Since wanted comes from the finger and not from the last place, the
            // damping does not add up from call to call.
            place[axis] = wanted[axis] - past + (isElastic ? Give(past, viewArea.size[axis]) : 0);
        }
        content.anchoredPosition = place;
    }

    /// <summary>
    /// The measured velocity stays, and the next LateUpdate rolls on with it.
    /// </summary>
    void IPointerDrag.DragEnd(PointerEvent e) => m_isDragged = false;

    void IPointerWheel.Wheel(float turns)
    {
        // The wheel replaces a throw instead of adding to it. When both axes move, it turns the
        // upright one.
        velocity = default;
        if (vertical)
            m_wheelLeft.Y -= turns * wheelSpeed;
        else if (horizontal)
            m_wheelLeft.X += turns * wheelSpeed;
    }

    void Roll(float time)
    {
        var place = content!.anchoredPosition;
        var speed = velocity;
        var (contentArea, viewArea) = FindAreas();
        for (var axis = 0; axis < 2; axis++)
        {
            if (!IsMovable(axis))
                continue;
            var past = PastEnd(contentArea, viewArea, axis, 0);
            // Springs back only when the wheel owes nothing here; otherwise the code below handles
            // the end.
            if (past != 0 && isElastic && m_wheelLeft[axis] == 0)
            {
                var axisSpeed = speed[axis];
                place[axis] = Maths.SmoothDamp(place[axis], place[axis] - past, ref axisSpeed, SPRING_TIME, time);
                // Nearer than 0.3 units counts as arrived, or the spring would creep on.
                speed[axis] = MathF.Abs(past) < 0.3f ? 0 : axisSpeed;
                if (speed[axis] == 0)
                    place[axis] -= past;
                continue;
            }
            // A power of the time makes the slowing independent of the frame rate: after half a
            // second 0.35 of the speed is left, in one step or in many.
            speed[axis] *= MathF.Pow(ROLLING, time);
            if (MathF.Abs(speed[axis]) < SLOWEST)
                speed[axis] = 0;
            var wheel = m_wheelLeft[axis] * Maths.Clamp01(time / WHEEL_TIME);
            // The last unit goes at once, as a share of the rest would never use it up.
            if (MathF.Abs(m_wheelLeft[axis]) < 1)
                wheel = m_wheelLeft[axis];
            m_wheelLeft[axis] -= wheel;
            var way = speed[axis] * time + wheel;
            var over = PastEnd(contentArea, viewArea, axis, way);
            // The wheel stops at the end; only a rolling list swings past it.
            if (over != 0 && (wheel != 0 || !isElastic))
            {
                way -= over;
                speed[axis] = m_wheelLeft[axis] = 0;
            }
            place[axis] += way;
        }
        velocity = speed;
        content.anchoredPosition = place;
    }

    bool IsMovable(int axis) => axis == 0 ? horizontal : vertical;

    /// <summary>Both in the view's own space.</summary>
    (Rect content, Rect view) FindAreas()
    {
        var view = this.view;
        var area = content!.rect;
        // A direct child needs no way through world space: its rectangle is scaled and shifted by
        // its local place.
        if (ReferenceEquals(content.parent, view))
        {
            var place = content.localPosition;
            var scale = content.localScale;
            return (new(place.X + area.x * scale.X, place.Y + area.y * scale.Y, area.width * scale.X, area.height * scale.Y), view.rect);
        }
        var min = view.ToLocal(content.ToWorld(new(area.position, 0)));
        var max = view.ToLocal(content.ToWorld(new(area.xMax, area.yMax, 0)));
        return (Rect.FromCorners(new(min.X, min.Y), new(max.X, max.Y)), view.rect);
    }

    /// <summary>How far the content is past its end once it is moved; a small one belongs to the left or to the top.</summary>
    static float PastEnd(Rect content, Rect view, int axis, float way)
    {
        // Positive when the content is too far right or up, negative when too far left or down, so
        // taking it off the place leads back to the end. With a view from 0 to 300, content from
        // -210 to 290 gives -10.
        var (from, to) = (content.position[axis] + way, content.position[axis] + content.size[axis] + way);
        var (viewFrom, viewTo) = (view.position[axis], view.position[axis] + view.size[axis]);
        if (content.size[axis] <= view.size[axis])
            return axis == 0 ? from - viewFrom : to - viewTo;
        return from > viewFrom ? from - viewFrom : to < viewTo ? to - viewTo : 0;
    }

    /// <summary>The further it is pulled, the less it follows.</summary>
    static float Give(float past, float size) => size <= 0 ? 0 : MathF.Sign(past) * (1 - 1 / (MathF.Abs(past) * STIFFNESS / size + 1)) * size;

    float GetPosition(int axis)
    {
        var (area, view) = FindAreas();
        var hidden = area.size[axis] - view.size[axis];
        // Content that fits counts as 0 across and 1 upright, the left and the top, just where
        // PastEnd lays it. Otherwise, 500 units starting at -50 in a view from 0 to 300 hide 200,
        // and give 0.25.
        return hidden <= 0 ? axis : (view.position[axis] - area.position[axis]) / hidden;
    }

    void SetPosition(int axis, float position)
    {
        if (!IsMovable(axis))
            return;
        var (area, view) = FindAreas();
        var hidden = MathF.Max(0, area.size[axis] - view.size[axis]);
        var place = content!.anchoredPosition;
        // Turns GetPosition round: 0.25 with 200 hidden begins 50 before the view. The position is
        // not held to 0 to 1; beyond that the content lies past its end until Roll brings it back.
        var from = hidden == 0 && axis == 1 ? view.yMax - area.height : view.position[axis] - hidden * position;
        place[axis] += from - area.position[axis];
        content.anchoredPosition = place;
    }
}
