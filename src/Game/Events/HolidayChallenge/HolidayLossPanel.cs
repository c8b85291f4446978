namespace Tumblebox;

/// <summary>Giving up a level of the holiday costs its prize; then it is asked once more, as there is only one try.</summary>
public sealed class HolidayLossPanel : LossPanel
{
    [Part] HolidayPrizes m_levelPrizes = null!;
    [Part] SceneObject m_chanceText = null!;

    public override int itemsCount => 1;

    public override void OnShow(int pearlsCollected, int coinsCollected) => Refresh();

    public override void Refresh()
    {
        m_levelPrizes.sceneObject.SetActive(true);
        m_levelPrizes.Show(HolidayChallengeManager.GetRewardsAtStake(Profile.holidayChallenge.selectedChallengeDifficulty));
        m_chanceText.SetActive(false);
    }

    public override bool TryPlayNext(bool firstStep)
    {
        if (m_chanceText.activeSelf)
            return false;
        m_levelPrizes.sceneObject.SetActive(false);
        m_chanceText.SetActive(true);
        return true;
    }
}
