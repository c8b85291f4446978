namespace Tumblebox;

public sealed class HolidayChallengeCounter : LevelCounter
{
    [Part("ItemImage")] Picture m_icon = null!;

    protected override int count => HolidayChallengeManager.currencyCollectCount;

    /// <summary>Another step may collect another thing.</summary>
    public override void OnLevelStarted()
    {
        EventIcons.Show(m_icon, EventIcons.holidayItem);
        Refresh();
    }
}
