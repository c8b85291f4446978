namespace Tumblebox;

public sealed class HolidayChallengeCounter : LevelCounter
{
    [Part("ItemImage")] Picture m_icon = null!;

    protected override int count => HolidayChallengeManager.currencyCollectCount;

    public void Init() => Refresh();

    /// <param name="needToRefreshIcon">Another step may collect another thing.</param>
    public void Refresh(bool needToRefreshIcon)
    {
        Refresh();
        if (needToRefreshIcon)
            EventIcons.Show(m_icon, EventIcons.holidayItem);
    }
}
