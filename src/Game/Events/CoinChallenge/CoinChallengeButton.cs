namespace Tumblebox;

using Status = CoinChallengeManager.Status;

/// <summary>Home's way to the pig. Its ring fills with the tier; full, it wants to be opened.</summary>
public sealed class CoinChallengeButton() : EventButton<Status>(Status.NON_ACTIVE)
{
    /// <summary>One for each tier.</summary>
    [Part("Chest")] SceneObject[] m_chests = null!;

    public override EButtonsPriority priority => EButtonsPriority.COIN_CHALLENGE;
    public override bool isGoingToShowPopupOrScreen => CoinChallengeManager.IsTierFull();
    protected override bool arrivesOffline => true;
    protected override Status status => CoinChallengeManager.status;
    protected override TimeSpan? timeRemaining => TimeUtils.ClampTimeSpan(CoinChallengeManager.timeLeft);

    /// <summary>Pearls from the same level come first: these are there without a word.</summary>
    public override void TakeResult(Dictionary<string, object?>? result) => collected = View.GetParam(result, "pearls", 0) > 0 ? 0 : View.GetParam(result, "coins", 0);

    public override void Refresh()
    {
        base.Refresh();
        for (var i = 0; i < m_chests.Length; i++)
            m_chests[i].SetActive(i == Profile.coinChallenge.currentTier);
        look!.isAvailable = GetProgress(collected) >= 1;
    }

    public override void Open(HomePanel home)
    {
        if (CoinChallengeManager.IsTierFull())
            home.ShowCoinChallengeRewardAnimation();
        else if (CoinChallengeManager.IsChallengeActive())
            home.ShowCoinChallenge();
        else if (status == Status.OFFLINE)
            ShowOffline(home, "coinChallengeTitle");
    }

    /// <summary>The pig is being opened: it doesn't call for the player any more.</summary>
    public void RemoveClaimBtn() => look!.isAvailable = false;

    protected override bool IsVisibleByStatus(Status status) => status == Status.ACTIVE;

    protected override float GetProgress(int missing) =>
        CoinChallengeManager.GetCurrentTierGoalSize() is > 0 and var goal ? Math.Clamp((Profile.coinChallenge.tierItemsCollected - missing) / (float)goal, 0, 1) : 0;
}
