namespace Tumblebox;

/// <summary>Before a level: how full the pig is, and for how long coins count.</summary>
public sealed class CoinChallengePreGameElement : Component
{
    [Part] Label m_timerText = null!;
    [Part] Plate m_progressFill = null!;
    [Part("Chest")] SceneObject[] m_chests = null!;

    /// <summary>To be called each time the popup shows.</summary>
    public void Refresh()
    {
        sceneObject.SetActive(CoinChallengeManager.IsChallengeActive());
        if (!sceneObject.activeSelf)
            return;
        m_progressFill.fillAmount = PreGamePopup.GetFill(Profile.coinChallenge.tierItemsCollected, CoinChallengeManager.GetCurrentTierGoalSize());
        for (var i = 0; i < m_chests.Length; i++)
            m_chests[i].SetActive(i == Profile.coinChallenge.currentTier);
        TimeLeft.Show(m_timerText, static () => CoinChallengeManager.timeLeft).goesAtEnd = sceneObject;
    }
}
