using System.Globalization;

namespace Tumblebox;

/// <summary>How many of the week's toys were found in the running level; unseen before the first.</summary>
public sealed class WeeklyItemGameCounter : Component
{
    [Part("ItemImage")] Picture m_itemIcon = null!;
    [Part("Count")] Label m_itemsAmountText = null!;

    public void Init() => Refresh();

    public void OnLevelStarted()
    {
        EventIcons.Show(m_itemIcon, EventIcons.weeklyItem);
        Refresh();
    }

    public void Refresh()
    {
        var count = WeeklyChallengeManager.levelItemsCollected;
        sceneObject.SetActive(count > 0 && WeeklyChallengeManager.IsChallengeActive());
        m_itemsAmountText.text = count.ToString(CultureInfo.InvariantCulture);
    }
}
