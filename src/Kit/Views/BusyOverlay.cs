namespace Tumblebox;

/// <summary>Keeps the player's fingers off everything while the game waits for something slow.</summary>
public sealed class BusyOverlay : Component
{
    /// <summary>Seconds. Most answers come sooner, and a screen that darkens for a moment flickers.</summary>
    const float UNSEEN_FOR = 0.3f;

    const float FADE_DURATION = 0.2f;

    static BusyOverlay? m_instance;

    CanvasGroup m_canvasGroup = null!;
    [Part] SceneObject m_spinner = null!;
    float m_timer;

    public static bool showing => m_instance != null && m_instance.sceneObject.activeSelf;

    /// <param name="forceSpinner">For waits that the player should see.</param>
    public static void Show(bool forceSpinner = false)
    {
        if (m_instance == null)
            return;
        m_instance.m_spinner.SetActive(forceSpinner);
        m_instance.sceneObject.SetActive(true);
    }

    public static void Hide()
    {
        if (m_instance != null)
            m_instance.sceneObject.SetActive(false);
    }

    protected override void Wake()
    {
        m_canvasGroup = Get<CanvasGroup>()!;
        m_instance = this;
        Hide();
    }

    protected override void Enable()
    {
        m_timer = 0;
        m_canvasGroup.alpha = 0;
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        m_canvasGroup.Fade(0, 1, m_timer - UNSEEN_FOR, FADE_DURATION);
    }
}
