namespace Tumblebox;

/// <summary>How much of an event's picture there is. While it grows a light rides on its end, where the sparks of each new part arrive.</summary>
public sealed class PictureBar : RunningProgress
{
    [Part] Plate m_progressFill = null!;
    [Part] RectTransform m_highlight = null!;

    /// <summary>Where the bar ends now, in the world.</summary>
    public Vector3 end => m_highlight.position;

    protected override Easing.Type easing => Easing.Type.LINEAR;

    protected override void Show(float amount)
    {
        m_progressFill.fillAmount = amount;
        m_highlight.anchorMin = m_highlight.anchorMax = new(amount, 0.5f);
        m_highlight.sceneObject.SetActive(isRunning);
    }
}
