namespace Tumblebox;

/// <summary>A stage is won: its prize now, or on to the great one?</summary>
public sealed class FirstTryChallengeCheckPointPopup : FirstTryChallengePopup
{
    [Part("RewardElement")] RewardElement[] m_rewards = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        var rewards = FirstTryChallengeManager.GetRewardsByTierIndex(FirstTryChallengeManager.currentTierIdx, divide: true);
        RewardElement.Show(m_rewards, rewards, hideSymbols: true);
        TimeLeft.Show(m_timerText, static () => FirstTryChallengeManager.status == FirstTryChallengeManager.Status.ACTIVE ? FirstTryChallengeManager.timeLeftByStatus : null);
    }

    /// <summary>Escape takes the prize: going on would put it at stake.</summary>
    protected override void OnUpdate() => CloseOnEscape("QuitButton");

    protected override void OnButtonClicked(string name)
    {
        if (name is "ContinueButton" or "QuitButton")
            Close(name == "ContinueButton");
    }
}
