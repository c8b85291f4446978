/*
 * Lets the player drag a body across the floor and returns it to its resting place on release.
 * Update reads the finger each frame and moves between the states: idle until a touch begins close
 * enough, active while it lasts, then snapping until home. While active, Update only sets the
 * target and Step moves the body towards it; while snapping, Update moves the transform itself.
 */
namespace Tumblebox;

/// <summary>Follows a finger that was put on it and sweeps toys aside, then glides back to where it belongs.</summary>
public sealed class Broom : Component
{
    public enum State { IDLE, ACTIVE, SNAPPING }

    const float SMOOTHING_FACTOR = 0.025f;
    const float SNAPPING_SMOOTHING = 0.05f;
    const float GRAB_DISTANCE = 0.5f;
    const float REST_DISTANCE = 0.05f;

    static readonly Plane MOVEMENT_PLANE = new(-Vector3.UnitY, Vector3.Zero);

    State m_state;
    Board m_board = null!;
    Collider m_collider = null!;
    Body m_rigidbody = null!;
    Camera m_camera = null!;
    Vector3 m_targetPosition;
    Vector3 m_smoothing;

    public void Init(Board board)
    {
        m_board = board;
        m_collider = GetInChildren<Collider>()!;
        m_rigidbody = GetInChildren<Body>()!;
        m_camera = Camera.main!;
    }

    public void SetState(State state)
    {
        m_state = state;
        // SmoothDamp keeps its speed here between calls. Dragging and gliding back share the
        // field, so each state must start from rest and not with the other's speed.
        m_smoothing = default;
        // Without its collider the broom pushes no toys on its way home.
        m_collider.enabled = state != State.SNAPPING;
    }

    public Ray GetCameraRay() => m_camera.RayThrough(Input.touchPosition);

    protected override void Update()
    {
        switch (m_state)
        {
            case State.IDLE:
                if (!Input.isTouchBegun)
                    break;
                m_targetPosition = FindFinger();
                // Only the touch's first frame is tested: a finger that lands farther than 0.5
                // away and slides onto the broom doesn't grab it.
                if (Vector3.Distance(m_targetPosition, m_rigidbody.transform.position) <= GRAB_DISTANCE)
                    SetState(State.ACTIVE);
                break;
            case State.ACTIVE when Input.touchCount == 0:
                SetState(State.SNAPPING);
                break;
            case State.ACTIVE:
                var (min, max) = (m_board.bounds.min, m_board.bounds.max);
                var finger = FindFinger();
                // The target stays within the board even when the finger leaves it, so the broom
                // follows along the edge.
                m_targetPosition = finger with { X = Math.Clamp(finger.X, min.X, max.X), Z = Math.Clamp(finger.Z, min.Z, max.Z) };
                break;
            case State.SNAPPING:
                var body = m_rigidbody.transform;
                body.localPosition = Maths.SmoothDamp(body.localPosition, Vector3.Zero, ref m_smoothing, SNAPPING_SMOOTHING, Time.delta);
                if (body.localPosition.Length() >= REST_DISTANCE)
                    break;
                // Damping closes the gap ever more slowly, so the last 0.05 is skipped to land
                // exactly at the local origin and become ready for the next grab.
                body.localPosition = Vector3.Zero;
                SetState(State.IDLE);
                break;
        }
    }

    protected override void Step()
    {
        if (m_state == State.ACTIVE)
            m_rigidbody.MoveTo(Maths.SmoothDamp(m_rigidbody.transform.position, m_targetPosition, ref m_smoothing, SMOOTHING_FACTOR, Time.STEP));
    }

    Vector3 FindFinger()
    {
        var ray = GetCameraRay();
        MOVEMENT_PLANE.Raycast(ray, out var distance);
        return ray.GetPoint(distance);
    }
}
