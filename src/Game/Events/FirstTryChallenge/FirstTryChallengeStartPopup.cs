namespace Tumblebox;

/// <summary>A run can begin: what it is about, and what there is to win.</summary>
public sealed class FirstTryChallengeStartPopup : FirstTryChallengePopup
{
    [Part] Label m_infoText = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        base.OnShow(param);
        TextLocalization.Show(m_infoText, "firstTryChallengeStartPopupInfo", FirstTryChallengeManager.GetMaxTarget(), TimeUtils.FormatGift(FirstTryChallengeManager.runDuration.TotalMinutes));
        ShowTimeLeft(m_timerText, static () => timeToStart);
    }
}
