using System.Collections;

namespace Tumblebox;

/// <summary>
/// What a home button looks like and what can happen to it: the style "featureLook". Most buttons have it from their template; a feature with themes
/// brings a template for each.
/// </summary>
public sealed class HomeButtonLook : Component
{
    const float POP_DURATION = 0.6f;
    const float FLIGHT_DURATION = 0.35f;

    /// <summary>What was won appears this far from the button, towards the middle of the screen, and below the week's bar there.</summary>
    const float FLIGHT_LENGTH = 250;
    const float FLIGHT_DROP = 130;

    [Part("AnimationContainer")] Animator m_animator = null!;
    [Part] ProgressRing m_ring = null!;
    [Part] SceneObject m_timerPill = null!;
    [Part] Label m_timerText = null!;
    [Part] SceneObject m_availablePanel = null!;
    [Part] SceneObject m_lockedPanel = null!;
    [Part] Label m_lockedText = null!;
    [Part] SceneObject m_offlineConatiner = null!;
    [Part] SceneObject m_notificationIcon = null!;
    [Part] RectTransform m_rewardsContainer = null!;
    [Part] Picture m_wonIcon = null!;
    [Part] Label m_counterText = null!;

    bool m_hasNews;
    bool m_isAvailable;

    public Animator animator => m_animator;

    /// <summary>The words on the pill: usually how long it still runs.</summary>
    public Label timerText => m_timerText;

    /// <summary>Whether the pill is there: what is over has no time left, and waits to be seen.</summary>
    public bool isCounting { set => m_timerPill.SetActive(value); }

    /// <summary>What flies in when something was won.</summary>
    public Picture wonIcon => m_wonIcon;

    /// <summary>Golden and open: something is in it for the player.</summary>
    public bool isAvailable
    {
        get => m_isAvailable;
        set
        {
            m_isAvailable = value;
            ShowAvailable();
            ShowNews();
        }
    }

    /// <summary>Under a cloud, which nothing shines through: nobody knows the time.</summary>
    public bool isOffline
    {
        get => m_offlineConatiner.activeSelf;
        set
        {
            m_offlineConatiner.SetActive(value);
            ShowAvailable();
        }
    }

    /// <summary>Something that the player hasn't looked at today. Who has a gift for them need not say so.</summary>
    public bool hasNews
    {
        get => m_notificationIcon.activeSelf;
        set
        {
            m_hasNews = value;
            ShowNews();
        }
    }

    /// <summary>Seconds in which the ring grows.</summary>
    public float fillingDuration { get; set; } = 0.5f;

    /// <summary>How the ring grows.</summary>
    public Easing.Type fillingEasing { set => m_ring.easingType = value; }

    /// <summary>Seconds between a ring that is full and its bursting open.</summary>
    public float readyDelay { get; set; }

    /// <summary>0 to 1; only seen where the template shows the ring.</summary>
    public float progress { get => m_ring.fillAmount; set => m_ring.fillAmount = value; }

    /// <summary>For a template that shows it: there may be nothing to fill any more.</summary>
    public bool hasRing { set => m_ring.sceneObject.SetActive(value); }

    /// <param name="level">Where the feature opens; 0 takes the lock away.</param>
    public void Lock(int level)
    {
        m_lockedPanel.SetActive(level > 0);
        if (level > 0)
            TextLocalization.Show(m_lockedText, "gameScreenLevelFormat", level);
    }

    /// <summary>Plays a state of the button's machine, whatever was played before.</summary>
    public void Play(string state)
    {
        m_animator.Rebind();
        m_animator.Play(state);
    }

    /// <summary>What was won pops up beside the button and flies in; the toy catches it, and the ring runs on to its new end.</summary>
    /// <param name="arrive">Asked when it is there: how full the ring gets.</param>
    /// <param name="sound">See <see cref="Fill"/>.</param>
    public IEnumerator Collect(int count, Func<float> arrive, string sound = "")
    {
        m_counterText.text = $"+{count}";
        var start = new Vector2(transform.position.X < Display.WIDTH / 2f ? FLIGHT_LENGTH : -FLIGHT_LENGTH, -FLIGHT_DROP);
        m_rewardsContainer.sceneObject.SetActive(true);
        for (var time = 0f; time < POP_DURATION + FLIGHT_DURATION; time += Time.delta)
        {
            m_rewardsContainer.anchoredPosition = start * Easing.Apply(1, 0, time - POP_DURATION, FLIGHT_DURATION, Easing.Type.IN_QUADRATIC);
            yield return null;
        }
        m_rewardsContainer.sceneObject.SetActive(false);
        Play("Collect");
        yield return Fill(arrive(), sound);
    }

    /// <summary>The ring alone; when it gets full it bursts open.</summary>
    /// <param name="sound">Of a ring that has grown, full or not; otherwise only a full one is heard.</param>
    public IEnumerator Fill(float progress, string sound = "")
    {
        var wasFull = m_ring.fillAmount >= 1;
        if (m_ring.sceneObject.activeSelf)
        {
            m_ring.Run(progress, fillingDuration);
            yield return Wait.Until(() => !m_ring.isRunning);
        }
        var isReady = progress >= 1 && !wasFull && !isOffline;
        if (isReady && readyDelay > 0)
            yield return Wait.Seconds(readyDelay);
        SoundEffectManager.Play(isReady && sound.Length == 0 ? "chestReady" : sound);
        if (!isReady)
            yield break;
        isAvailable = true;
        Play("CollectBtn");
        yield return Wait.RealSeconds(m_animator.stateLength);
    }

    void ShowAvailable() => m_availablePanel.SetActive(m_isAvailable && !isOffline);

    void ShowNews()
    {
        m_notificationIcon.SetActive(m_hasNews && !isAvailable);
        m_notificationIcon.transform.SetAsLastSibling();
    }

    /// <summary>Switched off halfway, what was flying has arrived.</summary>
    protected override void Disable() => m_rewardsContainer.sceneObject.SetActive(false);
}
