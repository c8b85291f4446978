namespace Tumblebox;

/// <summary>How many of the holiday's things were found in the running level.</summary>
public sealed class HolidayChallengeCounter : Component
{
    [Part("Count")] Label m_counterText = null!;
    [Part("ItemImage")] Picture m_icon = null!;

    public void Init() => Refresh(needToRefreshIcon: false);

    /// <param name="needToRefreshIcon">Another step may collect another thing.</param>
    public void Refresh(bool needToRefreshIcon)
    {
        var count = HolidayChallengeManager.currencyCollectCount;
        sceneObject.SetActive(count > 0);
        m_counterText.text = $"{count}";
        if (needToRefreshIcon)
            EventIcons.Show(m_icon, EventIcons.holidayItem);
    }
}
