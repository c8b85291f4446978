/*
 * Moves an item through being grabbed, carried, attached, collected, thrown, shuffled and removed,
 * as one state machine. Callers start a change with methods such as Grab, Release, Attach or
 * Launch. SetState restarts m_timer and does what entering a state requires, Update eases scale
 * and pose and goes on to the next state when the time is up, Step pulls a held item after the
 * hand, and Contact ends a flight on landing. Attach and Launch remember the pose before they set
 * the state, because Update eases from it.
 */
namespace Tumblebox;

public partial class Item
{
    /// <summary>
    /// The values are indexes into STATE_DURATION, so a state that is added or moved needs its
    /// duration at the same place there.
    /// </summary>
    public enum State
    {
        IDLE,
        GRABBED,
        FLOATING,
        RELEASED,
        ATTACHING,
        ATTACHING_DELAY,
        ATTACHED,
        FLYING,
        COLLECTING,
        SHUFFLING,
        DISAPPEARING_DELAY,
        DISAPPEARING,
        SHOT_FROM_CANNON,
    }

    const float SMOOTHING_FACTOR = 0.025f;
    const float FLOATING_SCALE = 1.45f;
    const float VANISHED_SCALE = 0.001f;
    const float RELEASE_VELOCITY_FACTOR = 0.125f;
    /// <summary>
    /// The whole fan in degrees: Eject turns by at most 40 to either side.
    /// </summary>
    const float EJECTION_ANGLE_RANGE = 80;
    const float EJECTION_SPEED = 15;
    const float FLYING_SPIN = 45;

    // What flies tumbles for longer than what rolls about on the floor.
    const float FLYING_SPIN_LOSS = 0.4f;
    /// <summary>
    /// Ends a flight that no contact has ended, so that the item can't stay in the air state and
    /// out of reach.
    /// </summary>
    const float LONGEST_FLIGHT = 1.5f;
    const float SHUFFLING_DURATION_MIN = 0.75f;
    const float SHUFFLING_DURATION_MAX = 1.25f;
    const float SHUFFLE_SPEED_DEFAULT = 15;
    const float SHUFFLE_SPEED_MIN = 5;
    const float SHUFFLE_SPEED_MAX = 25;
    const float LOW_GRAVITY_FACTOR = 0.9f;
    const float COLOR_ALPHA = 0.7f;
    const float COLLECTING_DEPTH = 0.35f;
    const float SHAPE_WALLS_RADIUS = 8;
    const float EFFECT_HEIGHT = 0.075f;

    // In the hand it turns its face to the player, and swings a little behind the way it is carried.
    const float TURNING_RATE = 11;
    const float MOST_TURNING = 18;
    const float SWING_PER_SPEED = 0.035f;
    const float MOST_SWING = 0.45f;

    // Contacts as fast as this are heard at full volume.
    const float LOUD_IMPACT = 12;
    const float LEAST_VOLUME = 0.15f;

    // A heap that lands rattles: so many seconds belong to one thud, unless another is this much louder.
    const double IMPACT_SPACING = 0.035;
    const float STANDS_OUT = 1.5f;

    // A toy trails the hand by the way of 1.8 steps: that is the speed by which it is dragged.
    const float DRAG_PER_HAND_SPEED = 1.8f;

    /// <summary>The share of the hand's speed that a toy keeps when it is let go.</summary>
    public const float KEPT_HAND_SPEED = DRAG_PER_HAND_SPEED * RELEASE_VELOCITY_FACTOR;

    /// <summary>Seconds, by state; for flights the least before a contact counts as landing.</summary>
    static readonly float[] STATE_DURATION = [0, 0.35f, 0, 0.35f, 0.2f, 0, 0, 0.25f, 0.25f, 0, 0, 0.25f, 0.7f];

    /// <summary>
    /// Of length 1, so EJECTION_SPEED is the real speed; it climbs twice as fast as it moves along
    /// Z.
    /// </summary>
    static readonly Vector3 EJECTION_DIRECTION = new(0, 0.8944272f, 0.4472136f);

    /// <summary>Shows the front to the camera above, with the top up the screen.</summary>
    public static readonly Quaternion DEFAULT_ATTACH_ROTATION = new(0, 0.7071068f, 0.7071068f, 0);

    /// <summary>
    /// Static, as the whole heap shares one limit on impact sounds.
    /// </summary>
    static double m_nextImpact;
    static float m_lastImpact;

    readonly HandTrail m_hand = new();
    Vector3 m_targetPosition;
    Vector3 m_velocity;
    /// <summary>
    /// The speed that SmoothDamp carries from step to step; TurnToPlayer also takes the swing from
    /// it.
    /// </summary>
    Vector3 m_smoothing;
    /// <summary>
    /// Hold and Disappear clear it, and IsAttachedTo then tells the one who drew the item that it
    /// has lost it.
    /// </summary>
    Transform? m_attachTarget;
    Vector3 m_attachPosition;
    Quaternion m_attachRotation;
    float m_attachScale;
    Vector3 m_animationStartPosition;
    Quaternion m_animationStartRotation;
    /// <summary>
    /// A factor of m_originalScale, as SetScale expects, and not a scale of its own: 1 is the
    /// normal size.
    /// </summary>
    Vector3 m_animationStartScale;
    float m_animationDuration;
    float m_disappearDelay;
    float m_shufflingDuration;
    bool m_antiGravity;
    bool m_isRising;
    readonly Collider[] m_shapeWallColliders = new Collider[16];

    /// <summary>How fast it turns to the player while it is held, in radians a second.</summary>
    public float turningSpeed { get; set; }

    /// <summary>Where the hand has, or had, it; in quick moves the item trails behind.</summary>
    public Vector3 handPosition => m_targetPosition;

    public void Grab() => SetState(State.GRABBED);

    /// <summary>Where the hand wants it.</summary>
    public void Move(Vector3 pos)
    {
        // A move that comes after the item was taken or let go must change neither the target nor
        // the trail.
        if (m_state is not (State.GRABBED or State.FLOATING))
            return;
        m_targetPosition = pos;
        m_hand.Add(pos);
    }

    public void Release()
    {
        // What the drop target, a lock or an explosion has taken is no longer in the hand that lets go of it.
        if (m_rigidbody == null || animating || m_state == State.ATTACHED)
            return;
        // Not from the toy's own way: on a slow machine a flick of the hand is over before the toy has moved at all.
        m_velocity = (m_hand.FindTopSpeed() * DRAG_PER_HAND_SPEED) with { Y = 0 };
        // A hand at 10 units a second gives m_velocity 18 and a throw of 18 * 0.125 = 2.25, level
        // with the floor since Y was dropped.
        m_rigidbody.velocity = m_velocity * RELEASE_VELOCITY_FACTOR;
        SetState(State.RELEASED);
    }

    /// <summary>Draws it to the drop target, or out of a cage.</summary>
    public void Attach(Transform target) =>
        Attach(target, target.position + Vector3.UnitY * bounds.extents.Z, DEFAULT_ATTACH_ROTATION, transform.localScale.X / m_originalScale.X);

    /// <summary>
    /// Ends exactly at the target's position, without the lift by bounds.extents.Z that the shorter
    /// overload adds.
    /// </summary>
    public void Attach(Transform target, Quaternion targetRotation, float targetScale) => Attach(target, target.position, targetRotation, targetScale);

    /// <summary>It was drawn there, and nothing else has taken it since.</summary>
    public bool IsAttachedTo(Transform target) => m_attachTarget == target;

    /// <summary>Takes it out of hand or heap: from now on only the caller moves it.</summary>
    public void Hold()
    {
        m_attachTarget = null;
        interactable = false;
        SetKinematic(true);
        ShowInHand(true, false);
        // Goes past ATTACHING, so there is neither a sound nor a way to travel, yet OnAttached is
        // raised, and its handlers find no target.
        SetState(State.ATTACHED);
    }

    /// <summary>Gives back to the heap what was held.</summary>
    public void LetFall()
    {
        // IDLE doesn't touch the kinematic flag, so without this the item would hang where it was
        // held.
        SetKinematic(false);
        SetState(State.IDLE);
    }

    /// <summary>Lets it sink into the drop target.</summary>
    public void Collect() => SetState(State.COLLECTING);

    /// <summary>Throws it back from the drop target onto the heap.</summary>
    public void Eject(float scaleDuration)
    {
        HapticsManager.Play(EHapticType.MEDIUM_IMPACT);
        // Turning about the vertical axis spreads the throws sideways and leaves their climb the
        // same.
        var turn = Maths.Euler(0, Rng.Range(-EJECTION_ANGLE_RANGE / 2, EJECTION_ANGLE_RANGE / 2), 0);
        Launch(Vector3.Transform(EJECTION_DIRECTION, turn) * EJECTION_SPEED, true, scaleDuration);
        Events.Raise(OnEjected, this);
    }

    public void Launch(Vector3 velocity, bool spin, float scaleDuration)
    {
        // Has to come before the state changes: FLYING eases the scale from the remembered one to
        // 1 within scaleDuration.
        RememberPose();
        m_animationDuration = scaleDuration;
        if (m_rigidbody != null)
        {
            // Attaching made the body kinematic; it has to move by physics again before it is
            // given a speed.
            m_rigidbody.kinematic = false;
            m_rigidbody.gravity = true;
            m_rigidbody.velocity = velocity;
            // Lasts until IDLE sets the normal damping again.
            SetAngularDamping(m_angularDamping * FLYING_SPIN_LOSS);
            if (spin)
                m_rigidbody.angularVelocity = Rng.direction * FLYING_SPIN;
        }
        SetState(State.FLYING);
    }

    public void Shuffle(bool lowGravity)
    {
        // Only what lies in the heap is shuffled; an item in the hand, in flight or at the drop
        // target stays out of it.
        if (m_state != State.IDLE)
            return;
        m_antiGravity |= lowGravity;
        // With low gravity the longest time is used, otherwise a random one, so that items settle
        // at different moments.
        m_shufflingDuration = lowGravity ? SHUFFLING_DURATION_MAX : Rng.Range(SHUFFLING_DURATION_MIN, SHUFFLING_DURATION_MAX);
        SetState(State.SHUFFLING);
    }

    /// <summary>The cannon gives it its speed.</summary>
    public void ShotFromCannon()
    {
        // Unlike Launch, there is no rising part with a layer of its own.
        SetLayer(m_flyingLayer);
        SetState(State.SHOT_FROM_CANNON);
    }

    public void Disappear(float delay)
    {
        // It is going already.
        if (m_state is State.COLLECTING or State.DISAPPEARING)
            return;
        // A hand that took it now would keep it here for good.
        interactable = false;
        m_attachTarget = null;
        m_disappearDelay = delay;
        SetState(delay > 0 ? State.DISAPPEARING_DELAY : State.DISAPPEARING);
    }

    /// <summary>
    /// Does only what belongs to entering the state, and restarts the timer even if the state is
    /// the same. Handlers raised from here already see the new state. ATTACHING_DELAY,
    /// DISAPPEARING_DELAY and SHOT_FROM_CANNON need nothing on entry and have no case.
    /// </summary>
    public void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.IDLE:
                SetScale(1);
                SetGravity(true);
                SetAngularDamping(m_angularDamping);
                interactable = true;
                m_antiGravity = false;
                // Takes away the lift that LaunchShuffle may have given.
                PushWith(Vector3.Zero);
                SetLayer(m_itemLayer);
                ShowInHand(false, false);
                break;
            case State.GRABBED:
                // Step places the item while it is held, and gravity would pull against that.
                SetGravity(false);
                SetLayer(m_selectedLayer);
                TakeInHand();
                ShowInHand(true, true);
                SoundEffectManager.Play(GetGrabSound());
                HapticsManager.Play(EHapticType.SELECTION);
                Events.Raise(OnGrabbed, this);
                break;
            case State.FLOATING:
                SetScale(FLOATING_SCALE);
                SetGravity(false);
                break;
            case State.RELEASED:
                SetGravity(true);
                SetLayer(m_itemLayer);
                ShowInHand(false, false);
                Events.Raise(OnReleased, this);
                break;
            case State.ATTACHING:
                SoundEffectManager.Play("attach");
                SetLayer(m_selectedLayer);
                SetKinematic(true);
                ShowInHand(true, false);
                Events.Raise(OnAttaching, this);
                break;
            case State.ATTACHED:
                Events.Raise(OnAttached, this);
                break;
            case State.FLYING:
                m_isRising = true;
                SetLayer(m_risingLayer);
                ShowInHand(true, false);
                break;
            case State.COLLECTING:
                m_animationStartPosition = transform.position;
                PlayCollectEffects();
                break;
            case State.SHUFFLING:
                SetLayer(m_shuffleLayer);
                // Comes before LaunchShuffle, whose speed and spin are meant for a body that
                // physics moves.
                SetKinematic(false);
                LaunchShuffle();
                break;
            case State.DISAPPEARING:
                // The item may be taken at any size, for instance enlarged in the hand, and
                // shrinks from there.
                RememberPose();
                SetGravity(false);
                SetKinematic(true);
                // While it shrinks it must no longer push or hold up its neighbours.
                foreach (var collider in m_colliders)
                    collider.enabled = false;
                break;
        }
    }

    protected override void Update()
    {
        m_timer += Time.delta;
        // States with 0 here either wait for something else or are timed by a field, such as
        // m_shufflingDuration.
        var duration = STATE_DURATION[(int)m_state];
        var isOver = m_timer >= duration;
        switch (m_state)
        {
            case State.GRABBED:
                SetScale(Ease(1, FLOATING_SCALE, Easing.Type.OUT_CUBIC));
                if (isOver)
                    SetState(State.FLOATING);
                break;
            case State.RELEASED:
                SetScale(Ease(FLOATING_SCALE, 1, Easing.Type.OUT_CUBIC));
                if (isOver)
                    SetState(State.IDLE);
                break;
            case State.ATTACHING:
                transform.SetPose(
                    Easing.Apply(m_animationStartPosition, m_attachPosition, m_timer, duration, Easing.Type.IN_OUT_QUADRATIC),
                    Easing.Apply(m_animationStartRotation, m_attachRotation, m_timer, duration, Easing.Type.IN_OUT_QUADRATIC));
                SetScale(Ease(FLOATING_SCALE, m_attachScale, Easing.Type.OUT_CUBIC));
                if (isOver)
                    SetState(State.ATTACHING_DELAY);
                break;
            case State.ATTACHING_DELAY:
                // A pause of one update, so ATTACHED follows only after the item was placed at its
                // goal.
                SetState(State.ATTACHED);
                break;
            case State.FLYING:
                SetScale(Easing.Apply(m_animationStartScale.X, 1, m_timer, m_animationDuration, Easing.Type.OUT_CUBIC));
                // At the top of its path it changes to the falling layer and look; m_isRising
                // makes that happen once in a flight.
                if (m_isRising && velocity.Y <= 0)
                    BeginFall();
                if (m_timer > LONGEST_FLIGHT)
                    SetState(State.IDLE);
                break;
            case State.SHOT_FROM_CANNON:
                if (m_timer >= LONGEST_FLIGHT)
                    SetState(State.IDLE);
                break;
            case State.COLLECTING:
                SetScale(Ease(FLOATING_SCALE, VANISHED_SCALE, Easing.Type.OUT_CUBIC));
                transform.position = m_animationStartPosition - Vector3.UnitZ * Ease(0, COLLECTING_DEPTH, Easing.Type.OUT_CUBIC);
                if (isOver)
                    Vanish(OnCollected);
                break;
            case State.SHUFFLING:
                if (m_timer >= m_shufflingDuration)
                    SetState(State.IDLE);
                break;
            case State.DISAPPEARING_DELAY:
                if (m_timer >= m_disappearDelay)
                    SetState(State.DISAPPEARING);
                break;
            case State.DISAPPEARING:
                // IN_BACK first runs a little the other way, so the item swells before it shrinks.
                SetScale(Ease(m_animationStartScale.X, VANISHED_SCALE, Easing.Type.IN_BACK, 2));
                if (isOver)
                    Vanish(OnDestroyed);
                break;
        }

        float Ease(float start, float end, Easing.Type type, float param = 1) => Easing.Apply(start, end, m_timer, duration, type, param);
    }

    protected override void Step()
    {
        if (m_state is not (State.GRABBED or State.FLOATING) || m_rigidbody == null)
            return;
        m_rigidbody.MoveTo(Maths.SmoothDamp(transform.position, m_targetPosition, ref m_smoothing, SMOOTHING_FACTOR, Time.STEP));
        m_rigidbody.angularVelocity = TurnToPlayer();
    }

    protected override void Contact(Contact contact)
    {
        var isFree = m_state is State.IDLE or State.GRABBED or State.FLOATING or State.RELEASED or State.ATTACHED;
        // Both limits but the volume's are squared: the contact has to be faster than about 2.2
        // and the item itself faster than 1, so one that lies still and is hit makes no sound. A
        // contact at speed 6 plays at 6 / 12 = 0.5.
        if (isFree && contact.relativeVelocity.LengthSquared() > 5 && velocity.LengthSquared() > 1)
            PlayImpact(Math.Clamp(contact.relativeVelocity.Length() / LOUD_IMPACT, LEAST_VOLUME, 1));
        var layer = contact.other.sceneObject.layer;
        // Held and attaching items are on the selected layer, so this is a resting one that was
        // touched by them.
        if (m_state == State.IDLE && layer == m_selectedLayer)
            LeaveShape();
        // Contacts in the first 0.25 seconds, or 0.7 from the cannon, belong to the start and not
        // to a landing. Walls and ceiling are only bounced off.
        if (m_state is State.FLYING or State.SHOT_FROM_CANNON && m_timer >= STATE_DURATION[(int)m_state] && layer != m_wallsLayer && layer != m_ceilingLayer)
            SetState(State.IDLE);
    }

    static void PlayImpact(float volume)
    {
        // Within 0.035 seconds of a thud at 0.4, one at 0.5 is dropped, while one at 0.7 exceeds
        // 1.5 * 0.4 and is heard.
        var isDrowned = Time.unscaledNow < m_nextImpact && volume < STANDS_OUT * m_lastImpact;
        // Remembered only if a sound really started; otherwise a failed one would silence those
        // after it.
        if (!isDrowned && SoundEffectManager.Play("impact", volume: volume) != null)
            (m_nextImpact, m_lastImpact) = (Time.unscaledNow + IMPACT_SPACING, volume);
    }

    /// <summary>
    /// Gives the angular velocity that brings the item from its present rotation to the one facing
    /// the player, plus the swing.
    /// </summary>
    Vector3 TurnToPlayer()
    {
        // A sideways speed of 10 tilts it by 0.35 radians; from about 13 on the limit of 0.45
        // holds.
        var swing = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Math.Clamp(m_smoothing.X * SWING_PER_SPEED, -MOST_SWING, MOST_SWING));
        // The target rotation times the inverse of the present one is the turn still to be made.
        var turn = swing * DEFAULT_ATTACH_ROTATION * Quaternion.Conjugate(transform.rotation);
        // The shorter way round.
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        var sine = axis.Length();
        // The vector part's length is the sine of half the angle and W its cosine, hence twice the
        // arc tangent. One radian left gives 11 a second, half a turn would give about 35 and is
        // cut to turningSpeed. Next to no turn has no usable axis to divide by.
        return sine < 1e-4f ? Vector3.Zero : axis / sine * MathF.Min(2 * MathF.Atan2(sine, turn.W) * TURNING_RATE, turningSpeed);
    }

    void Attach(Transform target, Vector3 position, Quaternion rotation, float scale)
    {
        m_attachTarget = target;
        m_attachPosition = position;
        m_attachRotation = rotation;
        m_attachScale = scale;
        RememberPose();
        SetState(State.ATTACHING);
    }

    void BeginFall()
    {
        m_isRising = false;
        SetLayer(m_flyingLayer);
        ShowInHand(false, false);
    }

    void RememberPose()
    {
        m_animationStartPosition = transform.position;
        m_animationStartRotation = transform.rotation;
        m_animationStartScale = transform.localScale / m_originalScale;
    }

    void TakeInHand()
    {
        // Until the first Move the target is where the item already is, or Step would pull it to
        // where the hand last had it.
        m_targetPosition = transform.position;
        m_smoothing = default;
        turningSpeed = MOST_TURNING;
        // Movements from an earlier grab must not add to the next throw.
        m_hand.Clear();
        if (m_rigidbody != null)
            m_rigidbody.angularVelocity = default;
    }

    /// <summary>A toy that was knocked by one in the hand may roll out of its region from now on.</summary>
    void LeaveShape()
    {
        // Looks only at the layer of the shape walls, and finds at most the 16 that the buffer
        // holds.
        var count = Physics.OverlapSphere(transform.position, SHAPE_WALLS_RADIUS, m_shapeWallColliders, 1 << m_shapeWallsLayer);
        for (var i = 0; i < count; i++)
        {
            foreach (var collider in m_colliders)
                Physics.IgnoreForGood(collider, m_shapeWallColliders[i]);
        }
        // Lets go of the colliders, which the buffer would otherwise keep referenced until the
        // next call.
        Array.Clear(m_shapeWallColliders);
    }

    void LaunchShuffle()
    {
        if (m_rigidbody == null)
            return;
        // The force cancels 0.9 of the weight, so a tenth of gravity is left until IDLE removes
        // it.
        if (m_antiGravity)
            PushWith(Physics.gravity * (-LOW_GRAVITY_FACTOR * m_rigidbody.mass));
        // A configured factor of 1 gives 15, 2 gives 30 and is cut to 25, and a missing one gives
        // 0 and is raised to 5.
        var speed = Math.Clamp(SHUFFLE_SPEED_DEFAULT * Config.GetValue("game.boosts.shuffle.launchSpeed", 0f), SHUFFLE_SPEED_MIN, SHUFFLE_SPEED_MAX);
        var up = Rng.Range(1f, 2f);
        var sideways = Config.GetValue("game.boosts.shuffle.launchSidewaysFactor", 0f) * Rng.Range(0.1f, 1f);
        // Normalized, so the random parts change only the slope and not the speed; a sideways
        // factor of 0 sends it straight up.
        var direction = Vector3.Normalize(new Vector3(0, up, sideways));
        m_rigidbody.velocity = Vector3.Transform(direction, Maths.Euler(0, Rng.Range(0f, 360f), 0)) * speed;
        m_rigidbody.angularVelocity = Rng.direction * Rng.Range(-30, 30);
    }

    void Vanish(Action<Item>? handlers)
    {
        // The handlers come first, while the item's object still exists for them to read.
        Events.Raise(handlers, this);
        sceneObject.Destroy();
    }

    void SetScale(float factor) => transform.localScale = m_originalScale * factor;

    void SetLayer(int layer)
    {
        foreach (var collider in m_colliders)
            collider.sceneObject.layer = layer;
    }

    void SetGravity(bool isOn)
    {
        if (m_rigidbody != null)
            m_rigidbody.gravity = isOn;
    }

    void SetAngularDamping(float damping)
    {
        if (m_rigidbody != null)
            m_rigidbody.angularDamping = damping;
    }

    void SetKinematic(bool isOn)
    {
        if (m_rigidbody != null)
            m_rigidbody.kinematic = isOn;
    }

    void PushWith(Vector3 force)
    {
        if (m_rigidbody != null)
            m_rigidbody.force = force;
    }

    void ShowInHand(bool isAbove, bool hasRim)
    {
        // A cage gets its toy later than its own look.
        if (isAbove)
            m_renderers = [.. GetAllInChildren<Renderer>(inactive: true)];
        // When the look is taken back, the list from the last raising is used, so the same
        // renderers return to normal.
        foreach (var renderer in m_renderers)
        {
            renderer.isOnTop = isAbove;
            renderer.outline = hasRim ? Color.white : Color.clear;
        }
    }
}
