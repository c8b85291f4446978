namespace Tumblebox;

/// <summary>A pig that is a safe, and what it still takes until it opens.</summary>
public sealed class CoinChallengePopup : Popup
{
    [Part] Label m_collectText = null!;
    [Part] SceneObject m_fullText = null!;
    [Part] Label m_timerText = null!;
    [Part] SceneObject m_openText = null!;
    [Part] SceneObject m_continueText = null!;
    [Part] Label m_itemsAmountText = null!;
    [Part] Plate m_progressFill = null!;
    [Part("BigChest")] SceneObject[] m_bigChests = null!;
    [Part("Chest")] SceneObject[] m_chests = null!;

    static ProfileCoinChallenge profile => Profile.coinChallenge;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        var (goal, isFull) = (CoinChallengeManager.GetCurrentTierGoalSize(), CoinChallengeManager.IsTierFull());
        var collected = Math.Min(profile.tierItemsCollected, goal);
        TextLocalization.Show(m_collectText, "coinChallengePopupMission", goal - collected);
        m_collectText.sceneObject.SetActive(!isFull);
        m_fullText.SetActive(isFull);
        m_continueText.SetActive(!isFull);
        m_openText.SetActive(isFull);
        m_progressFill.fillAmount = goal > 0 ? collected / (float)goal : 1;
        m_itemsAmountText.text = $"{collected}/{goal}";
        for (var i = 0; i < CoinChallengeManager.NUM_OF_TIERS; i++)
        {
            m_bigChests[i].SetActive(i == profile.currentTier);
            m_chests[i].SetActive(i == profile.currentTier);
        }
        // A full pig can be opened also after the end.
        ShowTimeLeft(m_timerText, static () => CoinChallengeManager.status == CoinChallengeManager.Status.OFFLINE || CoinChallengeManager.IsTierFull() && CoinChallengeManager.timeLeft <= TimeSpan.Zero ? null : TimeUtils.ClampTimeSpan(CoinChallengeManager.timeLeft));
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name is not ("ContinueButton" or CLOSE_BUTTON))
            return;
        var isFull = CoinChallengeManager.IsTierFull();
        Close(false);
        var home = Scene.Find<HomePanel>();
        if (isFull && home != null)
            home.ShowCoinChallengeRewardAnimation();
    }
}
