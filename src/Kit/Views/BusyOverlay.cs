namespace Tumblebox;

/// <summary>Keeps the player's fingers off everything while the game waits for something slow.</summary>
public sealed class BusyOverlay : Component
{
    static BusyOverlay? m_instance;

    [Part] SceneObject m_spinner = null!;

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
        Get<CanvasGroup>()!.alpha = 1;
        m_instance = this;
        Hide();
    }
}
