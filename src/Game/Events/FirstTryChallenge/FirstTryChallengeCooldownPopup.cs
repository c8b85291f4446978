namespace Tumblebox;

/// <summary>The last run is just over: how long until the next one.</summary>
public sealed class FirstTryChallengeCooldownPopup : FirstTryChallengePopup
{
    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TimeLeft.Show(m_timerText, static () => FirstTryChallengeManager.status == FirstTryChallengeManager.Status.COOLDOWN ? FirstTryChallengeManager.cooldownTimeLeft : null);
    }

    protected override void OnUpdate()
    {
        if (FirstTryChallengeManager.status is FirstTryChallengeManager.Status.COOLDOWN or FirstTryChallengeManager.Status.OFFLINE)
            base.OnUpdate();
        else
            Close(true);
    }

    protected override void OnButtonClicked(string name)
    {
        if (name is CLOSE_BUTTON or "ContinueButton")
            Close(true);
    }
}
