namespace Tumblebox;

/// <summary>Coins for a good deed: they shine where it was done, and fly into the counter. They are the player's when they arrive, or as soon as nobody looks on.</summary>
public sealed class CoinsAdded : Component
{
    const string TEMPLATE_PATH = "Prefabs/VisualEffects/CoinsAdded";

    /// <summary>They come up beside what was tapped, not below the finger.</summary>
    const float ASIDE = 110;
    const float FLIGHT_TIME = 0.5f;

    [Part] Label m_coinAddedTextAnimation = null!;
    [Part("this")] Animator m_animator = null!;

    int m_coins;
    Vector3 m_start;
    Vector3 m_target;
    Action m_onArrived = null!;
    bool m_isFlying;
    float m_flyTimer;

    public static void Create(Transform parent, int coins, Vector3 start, Vector3 target, Action onArrived)
    {
        if (!parent.sceneObject.activeInHierarchy)
        {
            Give(coins);
            return;
        }
        var made = ResourcesManager.Load<Template>(TEMPLATE_PATH)!.Create(parent).Get<CoinsAdded>()!;
        (made.m_coins, made.m_start, made.m_target, made.m_onArrived) = (coins, start - new Vector3(ASIDE, 0, 0), target, onArrived);
        made.m_coinAddedTextAnimation.text = $"+{coins}";
        made.transform.position = made.m_start;
    }

    protected override void Update()
    {
        if (m_isFlying)
        {
            m_flyTimer += Time.unscaledDelta;
            transform.position = Easing.Apply(m_start, m_target, MathF.Min(m_flyTimer, FLIGHT_TIME), FLIGHT_TIME, Easing.Type.IN_SINE);
        }
        if (m_animator.time >= 1)
            sceneObject.Destroy();
    }

    /// <summary>Whoever comes back has the coin already.</summary>
    protected override void Disable()
    {
        Give();
        sceneObject.Destroy();
    }

    protected override void Paused(bool isPaused) => Give();

    /// <summary>Moments of the animation.</summary>
    void Fly() => m_isFlying = true;

    void Arrive()
    {
        Give();
        SoundEffectManager.Play("sequenceCoinReachToBar");
        m_onArrived();
    }

    void Give()
    {
        if (m_coins == 0)
            return;
        Give(m_coins);
        m_coins = 0;
    }

    static void Give(int coins)
    {
        Profile.player.coins += coins;
        Profile.Save();
    }
}
