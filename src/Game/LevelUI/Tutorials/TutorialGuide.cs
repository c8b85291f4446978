namespace Tumblebox;

/// <summary>Shows that something is to be dragged: a hand goes the way again and again, and all but its two ends lies in the dark.</summary>
public sealed class TutorialGuide : Component
{
    const float FADE_DURATION = 0.25f;

    /// <summary>The sign that says which way lies rather near the toy: the drop target is larger.</summary>
    const float SIGN_PLACE = 0.41f;

    [Part] CanvasGroup m_light = null!;
    [Part] Spotlight m_spotlight = null!;
    [Part] Transform m_way = null!;
    [Part] TweenPosition m_handAnimation = null!;

    public bool isLit { get; set; }

    /// <summary>Both ends may move: places on the screen.</summary>
    public void Follow(Vector3 from, Vector3 to)
    {
        (m_handAnimation.from, m_handAnimation.to) = (from, to);
        m_spotlight.Hold(from, to);
        m_way.position = Vector3.Lerp(from, to, SIGN_PLACE);
        m_way.localRotation = m_spotlight.transform.localRotation;
    }

    public void ShowHand()
    {
        m_way.sceneObject.SetActive(true);
        m_handAnimation.Reset();
        m_handAnimation.sceneObject.SetActive(true);
        m_handAnimation.Play();
    }

    public void HideHand()
    {
        m_handAnimation.sceneObject.SetActive(false);
        // The signs come with the light, but would lie on a toy that the player holds.
        if (isLit)
            m_way.sceneObject.SetActive(false);
    }

    protected override void Wake()
    {
        HideHand();
        m_light.alpha = 0;
    }

    protected override void Update()
    {
        m_light.alpha = Maths.Clamp01(m_light.alpha + (isLit ? 1 : -1) * Time.unscaledDelta / FADE_DURATION);
        // It closes in anew each time that it is switched on.
        m_spotlight.sceneObject.SetActive(m_light.alpha > 0);
    }
}
