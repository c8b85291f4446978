namespace Tumblebox;

/// <summary>Before a level: which toy to look out for, and how full its tier is.</summary>
public sealed class WeeklyChallengePreGameElement : Component
{
    [Part] Picture m_itemIcon = null!;
    [Part] Label m_timerText = null!;
    [Part] Plate m_progressFill = null!;

    /// <summary>To be called each time the popup shows.</summary>
    public void Refresh()
    {
        sceneObject.SetActive(WeeklyChallengeManager.IsChallengeActive());
        if (!sceneObject.activeSelf)
            return;
        EventIcons.Show(m_itemIcon, EventIcons.weeklyItem);
        m_progressFill.fillAmount = PreGamePopup.GetFill(Profile.weeklyChallenge.tierItemsCollected, WeeklyChallengeManager.GetCurrentTierProperties().goalSize);
        TimeLeft.Show(m_timerText, static () => Profile.weeklyChallenge.endDate - OnlineTimeManager.utcNow).goesAtEnd = sceneObject;
    }
}
