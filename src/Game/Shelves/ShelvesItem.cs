using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>
/// A toy on a shelf. It is picked up, flies to another place, and vanishes with two others like it. How it breathes, hops and lands is up to its
/// machine; where it is and how large, to this.
/// </summary>
public sealed partial class ShelvesItem : Component
{
    public enum State
    {
        IDLE,
        SELECTED,
        RELEASED,
        ATTACHING,
        ATTACHING_DELAY,
        ATTACHED,
        DISAPPEARING_DELAY,
        DISAPPEARING,
        DONE,
    }

    const string PATH = "Prefabs/MiniGames/Shelves/ShelvesItem";
    const float SELECTED_SCALE = 1.4f;

    /// <summary>So much higher it sounds for each of its likes that it lands beside.</summary>
    const float LIKE_PITCH = 0.15f;

    /// <summary>Canvas units a second.</summary>
    const float FLYING_SPEED = 3600;

    /// <summary>Of what floats into the hand or back to its place: in a second its distance shrinks to e to the minus so much.</summary>
    const float RETURN_SPEED = 20;

    /// <summary>In the hand its feet are seen 44 above it, and the middle of the shelf on which they would stand 80 above them.</summary>
    const float AIM_HEIGHT = 124;

    /// <summary>Wherever it was taken, that middle is at most so far above or below the finger: both mean the same shelf then.</summary>
    const float GRIP = 45;

    // In the hand it floats up and down, each one in its own time.
    const float BOUNCE_BASE = 0.5f;
    const float BONUCE_AMPLITUDE = 2;
    const float BOUNCE_FREQUENCY = 4;
    const float BOUNCE_WAVELENGTH = 1.5f;

    /// <summary>Seconds by state. A flight takes as long as it is far.</summary>
    static readonly ImmutableArray<float> STATE_DURATION = [0, 0.1f, 0.1f, 0.25f, 0.05f, 0, 0, 0.25f, 0];

    [Part] SceneObject m_selectedContainer = null!;
    [Part] Picture m_itemImage = null!;
    [Part("this")] Animator m_animator = null!;
    ShelvesBoard m_board = null!;
    State m_state;
    float m_timer;
    Transform m_attachTarget = null!;
    Vector3 m_animationStartPosition;
    Vector3 m_selectedlocalPosition;
    bool m_isCarried;
    float m_grip;
    Vector3 m_carriedTo;
    float m_disappearDelay;
    float m_attchingDuration;
    Vector3 m_originalScale;

    public static event Action<ShelvesItem>? OnSelected;
    public static event Action<ShelvesItem>? OnReleased;
    public static event Action<ShelvesItem>? OnAttaching;
    public static event Action<ShelvesItem>? OnAttached;
    public static event Action<ShelvesItem>? OnDestoryed;

    /// <summary>Its kind: three of the same on one shelf go.</summary>
    public int indexInSet { get; private set; }
    public string setId { get; private set; } = "";

    /// <summary>Where it stands, or will when it has landed.</summary>
    public ShelvesShelfSlot? ownedSlot { get; private set; }

    public Sprite? sprite => m_itemImage.sprite;
    public bool isSelected => m_state == State.SELECTED;
    public bool animating => m_state is State.ATTACHING or State.ATTACHING_DELAY or State.DISAPPEARING_DELAY or State.DISAPPEARING;

    float duration => STATE_DURATION[(int)m_state];

    public static ShelvesItem Create(Transform parent, GenerationParams generationParams, ShelvesBoard board)
    {
        var item = ResourcesManager.Load<Template>(PATH)!.Create(parent).Get<ShelvesItem>()!;
        item.Init(generationParams, board);
        return item;
    }

    public static float GetBounceY(Vector3 worldPos, double time) =>
        BOUNCE_BASE + BONUCE_AMPLITUDE * (float)Math.Sin(BOUNCE_FREQUENCY * time + worldPos.X / BOUNCE_WAVELENGTH);

    public void Init(GenerationParams generationParams, ShelvesBoard board)
    {
        m_board = board;
        (indexInSet, setId) = (generationParams.itemIndexInSet, generationParams.setId);
        m_itemImage.sprite = ShelvesManager.instance!.GetItemsSet(setId)?.GetTexture(indexInSet);
        m_originalScale = m_itemImage.transform.localScale;
        transform.localPosition = Vector3.Zero;
        SetState(State.IDLE);
    }

    public void Select()
    {
        SoundEffectManager.Play("shelvesGrab");
        SetState(State.SELECTED);
        Events.Raise(OnSelected, this);
    }

    /// <summary>Whether a point of the screen shows it. Many toys are lower than their picture, and another one is seen above them.</summary>
    public bool IsSeenAt(Vector2 point)
    {
        var area = m_itemImage.rectTransform;
        if (sprite is not { texture: var picture } || !area.TryToLocal(point, out var place) || !area.rect.Contains(place))
            return false;
        var pixel = (place - area.rect.position) / area.size * new Vector2(picture.width, picture.height);
        return picture.GetPixels().ElementAtOrDefault((int)pixel.Y * picture.width + (int)pixel.X).a > 0;
    }

    /// <summary>A point of the shelf on which it is seen while it is carried.</summary>
    public Vector2 aim => new(m_carriedTo.X, m_carriedTo.Y + AIM_HEIGHT);

    /// <summary>In the hand it goes along with the finger, wherever that has taken it.</summary>
    public void Carry(PointerEvent finger)
    {
        if (!m_isCarried)
            m_grip = Math.Clamp(transform.position.Y + AIM_HEIGHT - finger.pressPosition.Y, -GRIP, GRIP);
        // Beside the shelves it could stand nowhere, and in a wide window it would be out of sight.
        var (middle, reach) = (m_board.transform.position, new Vector2(m_board.width - ShelvesShelf.WIDTH / 3, m_board.height - ShelvesShelf.HEIGHT / 3) / 2);
        m_carriedTo = new(
            Math.Clamp(finger.position.X, middle.X - reach.X, middle.X + reach.X),
            Math.Clamp(finger.position.Y + m_grip, middle.Y - reach.Y, middle.Y + reach.Y) - AIM_HEIGHT,
            transform.position.Z);
        if (!m_isCarried)
            m_selectedlocalPosition = transform.position - m_carriedTo;
        m_isCarried = true;
    }

    /// <summary>It is still in the hand, but floats above its place again.</summary>
    public void EndCarry()
    {
        m_isCarried = false;
        m_selectedlocalPosition = m_attachTarget.ToLocal(transform.position);
    }

    /// <summary>Back to where it stood.</summary>
    public void Release() => SetState(State.RELEASED);

    /// <summary>Answers a finger at once, whatever comes of the tap.</summary>
    public void Touch()
    {
        if (m_state is State.IDLE or State.ATTACHED)
            m_animator.Play("Touched");
    }

    /// <param name="immediate">It stands there already, without a flight.</param>
    public void Attach(ShelvesShelfSlot slot, Transform target, bool immediate)
    {
        m_selectedContainer.SetActive(false);
        m_animationStartPosition = transform.position;
        m_attchingDuration = Vector3.Distance(m_animationStartPosition, target.position) / FLYING_SPEED;
        ownedSlot = slot;
        m_attachTarget = target;
        SetState(immediate ? State.ATTACHED : State.ATTACHING);
        if (immediate)
            m_animator.Play("Rest", Rng.value);
    }

    public void Disappear(float delay)
    {
        m_disappearDelay = delay;
        SetState(delay > 0 ? State.DISAPPEARING_DELAY : State.DISAPPEARING);
    }

    /// <summary>Felt, where there is something to feel it with.</summary>
    public void PlayCollectEffects() => HapticsManager.Play(EHapticType.MEDIUM_IMPACT);

    protected override void Update()
    {
        m_timer += Time.delta;
        switch (m_state)
        {
            case State.SELECTED:
                m_selectedlocalPosition *= MathF.Exp(-RETURN_SPEED * Time.delta);
                transform.position = m_isCarried ? m_carriedTo + m_selectedlocalPosition : m_attachTarget.ToWorld(m_selectedlocalPosition + new Vector3(0, GetBounceY(transform.position, Time.now), 0));
                ScaleImage(1, SELECTED_SCALE, duration);
                break;
            case State.RELEASED:
                transform.localPosition = Easing.Apply(m_animationStartPosition, Vector3.Zero, m_timer, duration, Easing.Type.OUT_CUBIC);
                ScaleImage(SELECTED_SCALE, 1, duration);
                if (m_timer >= duration)
                    SetState(State.IDLE);
                break;
            case State.ATTACHING:
                transform.position = Easing.Apply(m_animationStartPosition, m_attachTarget.position, m_timer, m_attchingDuration, Easing.Type.OUT_CUBIC);
                ScaleImage(SELECTED_SCALE, 1, m_attchingDuration);
                if (m_timer >= m_attchingDuration)
                    SetState(State.ATTACHING_DELAY);
                break;
            case State.ATTACHING_DELAY when m_timer >= duration:
                SoundEffectManager.Play("shelvesBump", pitch: 1 + LIKE_PITCH * (ownedSlot!.ownedShelf.GetAllItems().Count(item => item.indexInSet == indexInSet) - 1));
                SetState(State.ATTACHED);
                break;
            case State.DISAPPEARING_DELAY when m_timer >= m_disappearDelay:
                SetState(State.DISAPPEARING);
                break;
            case State.DISAPPEARING when m_timer >= duration:
                Events.Raise(OnDestoryed, this);
                sceneObject.Destroy();
                break;
        }
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        m_selectedContainer.SetActive(state == State.SELECTED);
        switch (state)
        {
            case State.IDLE:
                m_itemImage.transform.localScale = m_originalScale;
                break;
            case State.SELECTED:
                EndCarry();
                transform.SetParent(m_board.selectedItemLocator);
                m_animator.Play("Held");
                HapticsManager.Play(EHapticType.SELECTION);
                break;
            case State.RELEASED:
                transform.SetParent(m_attachTarget);
                m_animationStartPosition = transform.localPosition;
                m_animator.Play("PutBack");
                Events.Raise(OnReleased, this);
                break;
            case State.ATTACHING:
                m_animator.Play("Fly");
                Events.Raise(OnAttaching, this);
                break;
            case State.ATTACHING_DELAY:
                transform.position = m_attachTarget.position;
                m_animator.Play("Land");
                break;
            case State.ATTACHED:
                transform.SetParent(m_attachTarget);
                transform.localPosition = Vector3.Zero;
                m_itemImage.transform.localScale = m_originalScale;
                Events.Raise(OnAttached, this);
                break;
            case State.DISAPPEARING:
                m_itemImage.transform.localScale = m_originalScale;
                break;
        }
    }

    void ScaleImage(float from, float to, float seconds) =>
        m_itemImage.transform.localScale = m_originalScale * Easing.Apply(from, to, m_timer, seconds, Easing.Type.OUT_CUBIC);
}
