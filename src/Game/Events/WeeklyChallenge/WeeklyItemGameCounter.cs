namespace Tumblebox;

public sealed class WeeklyItemGameCounter : LevelCounter
{
    [Part("ItemImage")] Picture m_itemIcon = null!;

    protected override int count => WeeklyChallengeManager.IsChallengeActive() ? WeeklyChallengeManager.levelItemsCollected : 0;

    public override void OnLevelStarted()
    {
        EventIcons.Show(m_itemIcon, EventIcons.weeklyItem);
        Refresh();
    }
}
