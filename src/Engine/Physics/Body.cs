using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Tumblebox.Engine;

/// <summary>
/// Lets an object fall, roll and be pushed. The object's transform is the truth: the body takes it over when game code
/// has written it, and writes it back after each step.
/// </summary>
public sealed class Body : Component
{
    const float FRICTION = 0.4f;
    const float BOUNCE = 0.3f;
    const double SECONDS_TO_SLEEP = 0.5;

    // The transform's own rounding is no move.
    const float LEAST_MOVE = 1e-4f;

    readonly List<Collider> m_colliders = [];
    RigidBody? m_rigid;
    Vector3 m_velocity;
    Vector3 m_angularVelocity;
    float m_mass = 1;
    float m_damping = 0.2f;
    float m_angularDamping = 4;
    bool m_hasGravity = true;
    bool m_isKinematic;
    Vector3? m_goal;

    // The object's place after the last step and after the one before; its centre of mass lies elsewhere.
    Vector3 m_position;
    Quaternion m_rotation = Quaternion.Identity;
    Vector3 m_lastPosition;
    Quaternion m_lastRotation = Quaternion.Identity;
    JVector m_center;
    bool m_isMoving;
    bool m_isShapeStale;
    int m_seenVersion;

    public Vector3 velocity
    {
        get => m_rigid == null ? m_velocity : m_rigid.Velocity.ToNumerics();
        set
        {
            m_velocity = m_isKinematic ? default : value;
            if (m_rigid == null)
                return;
            m_rigid.Velocity = m_velocity.ToJitter();
            Simulation.current.Disturb();
        }
    }

    /// <summary>Radians a second.</summary>
    public Vector3 angularVelocity
    {
        get => m_rigid == null ? m_angularVelocity : m_rigid.AngularVelocity.ToNumerics();
        set
        {
            m_angularVelocity = m_isKinematic ? default : value;
            if (m_rigid != null)
                m_rigid.AngularVelocity = m_angularVelocity.ToJitter();
        }
    }

    public float mass
    {
        get => m_mass;
        set
        {
            m_mass = value;
            m_isShapeStale = true;
        }
    }

    /// <summary>The share of its speed that it loses in a second, roughly.</summary>
    public float damping
    {
        get => m_damping;
        set
        {
            m_damping = value;
            Configure();
        }
    }

    /// <summary>The same for turning. There is no rolling friction: without this, a ball never rests.</summary>
    public float angularDamping
    {
        get => m_angularDamping;
        set
        {
            m_angularDamping = value;
            Configure();
        }
    }

    public bool gravity
    {
        get => m_hasGravity;
        set
        {
            if (m_hasGravity == value)
                return;
            m_hasGravity = value;
            Configure();
            WakeUp();
        }
    }

    /// <summary>Moved by game code alone; pushes others and is pushed by none.</summary>
    public bool kinematic
    {
        get => m_isKinematic;
        set
        {
            if (m_isKinematic == value)
                return;
            m_isKinematic = value;
            velocity = angularVelocity = default;
            Configure();
            WakeUp();
        }
    }

    /// <summary>A push that goes on with every step, in mass times units per second squared.</summary>
    public Vector3 force { get; set; }

    public bool isAsleep => m_rigid is { IsActive: false };

    /// <summary>Goes there within the next step, pushing what is in the way.</summary>
    public void MoveTo(Vector3 position) => m_goal = position;

    /// <summary>Changes the speed at once, away from a centre and less with the distance.</summary>
    /// <param name="lift">Moves the centre down by so much, so that things fly up.</param>
    public void Explode(float speed, Vector3 center, float radius, float lift = 0)
    {
        var distance = (transform.position - center).Length();
        if (m_isKinematic || distance >= radius)
            return;
        var away = transform.position - center + new Vector3(0, lift, 0);
        var direction = away.LengthSquared() < 1e-8f ? Vector3.UnitY : Vector3.Normalize(away);
        velocity += direction * (speed * (1 - distance / radius));
    }

    public void WakeUp()
    {
        if (m_rigid == null)
            return;
        m_rigid.SetActivationState(true);
        Simulation.current.Disturb();
    }

    internal RigidBody? rigid => m_rigid;

    /// <summary>The layer of its first collider, by which pushes are limited.</summary>
    internal int layer => m_colliders.Count > 0 ? m_colliders[0].m_solid!.layer : sceneObject.layer;

    protected internal override void Enable()
    {
        transform.m_body = this;
        m_rigid = Simulation.current.Add(this);
        m_rigid.Friction = FRICTION;
        m_rigid.Restitution = BOUNCE;
        m_rigid.DeactivationTime = TimeSpan.FromSeconds(SECONDS_TO_SLEEP);
        Configure();
        Take(transform.position, transform.rotation);
        m_rigid.Velocity = m_velocity.ToJitter();
        m_rigid.AngularVelocity = m_angularVelocity.ToJitter();
        m_seenVersion = transform.m_version;
        foreach (var collider in GetAllInChildren<Collider>())
            Simulation.current.Forget(collider);
    }

    protected internal override void Disable()
    {
        (m_velocity, m_angularVelocity) = (velocity, angularVelocity);
        while (m_colliders.Count > 0)
            Simulation.current.Forget(m_colliders[^1]);
        Simulation.current.Remove(this);
        m_rigid = null;
        m_isMoving = false;
        transform.m_body = null;
    }

    internal void Add(Collider collider)
    {
        m_colliders.Add(collider);
        collider.m_solid!.Place(Matrix4x4.Identity);
        m_rigid!.AddShape(collider.m_solid, MassInertiaUpdateMode.Preserve);
        m_isShapeStale = true;
    }

    internal void Remove(Collider collider)
    {
        m_colliders.Remove(collider);
        m_rigid!.RemoveShape(collider.m_solid!, MassInertiaUpdateMode.Preserve);
        m_isShapeStale = true;
    }

    internal void MarkShapeStale() => m_isShapeStale = true;

    /// <summary>Takes over what game code did to the object since the last look.</summary>
    internal void Settle()
    {
        if (transform.m_version != m_seenVersion)
        {
            var (position, rotation) = (transform.position, transform.rotation);
            if (!IsAt(position, rotation))
                Take(position, rotation);
            m_seenVersion = transform.m_version;
        }
        if (m_isShapeStale)
            Shape();
    }

    internal void BeforeStep()
    {
        if (m_goal is { } goal)
            m_rigid!.Velocity = ((goal - m_position) / Time.STEP).ToJitter();
        else if (m_isKinematic && m_rigid!.Velocity != JVector.Zero)
            m_rigid.Velocity = JVector.Zero;
        m_goal = null;
        if (force != default && !m_isKinematic)
            m_rigid!.Velocity += (force * (Time.STEP / m_mass)).ToJitter();
    }

    internal void AfterStep()
    {
        (m_lastPosition, m_lastRotation) = (m_position, m_rotation);
        var rotation = m_rigid!.Orientation.ToNumerics();
        var position = (m_rigid.Position - JVector.Transform(m_center, m_rigid.Orientation)).ToNumerics();
        m_isMoving = position != m_position || rotation != m_rotation;
        if (!m_isMoving)
            return;
        (m_position, m_rotation) = (position, rotation);
        transform.SetPose(position, rotation);
        m_seenVersion = transform.m_version;
        foreach (var collider in m_colliders)
            collider.NoteVersion();
    }

    /// <summary>The way from where the object is to where it is drawn: between its last two steps.</summary>
    internal bool TryGetDrawnMove(out Matrix4x4 move)
    {
        move = Matrix4x4.Identity;
        if (!m_isMoving || !IsAt(transform.position, transform.rotation))
            return false;
        var position = Vector3.Lerp(m_lastPosition, m_position, Time.blend);
        var turn = Quaternion.Slerp(m_lastRotation, m_rotation, Time.blend) * Quaternion.Conjugate(m_rotation);
        move = Matrix4x4.CreateFromQuaternion(turn);
        move.Translation = position - Vector3.Transform(m_position, turn);
        return true;
    }

    bool IsAt(Vector3 position, Quaternion rotation) =>
        (position - m_position).LengthSquared() + (rotation - m_rotation).LengthSquared() < LEAST_MOVE * LEAST_MOVE;

    void Take(Vector3 position, Quaternion rotation)
    {
        (m_position, m_rotation) = (position, rotation);
        m_isMoving = false;
        m_rigid!.Orientation = rotation.ToJitter();
        m_rigid.Position = position.ToJitter() + JVector.Transform(m_center, m_rigid.Orientation);
        Simulation.current.Disturb();
    }

    void Configure()
    {
        if (m_rigid == null)
            return;
        var motion = m_isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (m_rigid.MotionType != motion)
            m_rigid.MotionType = motion;
        m_rigid.AffectedByGravity = m_hasGravity;
        m_rigid.Damping = (Math.Clamp(m_damping * Time.STEP, 0, 1), Math.Clamp(m_angularDamping * Time.STEP, 0, 1));
    }

    /// <summary>Puts the colliders where they are on the object, at its present size, and weighs them anew.</summary>
    void Shape()
    {
        m_isShapeStale = false;
        var toBody = Matrix4x4.CreateTranslation(-transform.position) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(transform.rotation));
        var (mass, center, spread) = (0f, JVector.Zero, JSymmetricMatrix.Zero);
        foreach (var collider in m_colliders)
        {
            var solid = collider.m_solid!;
            solid.Place(collider.transform.matrix * toBody);
            if (solid.isQueryOnly)
                continue;
            var weight = solid.Weigh();
            mass += weight.mass;
            center += weight.center * weight.mass;
            spread += weight.spread;
        }
        // What has shrunk to nothing keeps its weight: it is about to vanish.
        if (mass > 1e-7f)
        {
            center *= 1 / mass;
            spread -= JSymmetricMatrix.Outer(center) * mass;
            var sum = spread.Trace();
            m_rigid!.SetMassInertia((new JSymmetricMatrix(sum, 0, 0, sum, 0, sum) - spread) * (m_mass / mass), m_mass);
            if ((center - m_center).LengthSquared() > LEAST_MOVE * LEAST_MOVE)
            {
                m_center = center;
                m_rigid.Position = m_position.ToJitter() + JVector.Transform(center, m_rigid.Orientation);
            }
        }
        foreach (var collider in m_colliders)
        {
            collider.m_solid!.Shift(-m_center);
            Simulation.current.Refresh(collider.m_solid);
        }
    }
}
