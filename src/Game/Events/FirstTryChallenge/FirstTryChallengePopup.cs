namespace Tumblebox;

/// <summary>What the popups around a run have in common: how much there is to win, and the way in.</summary>
public abstract class FirstTryChallengePopup : Popup
{
    [Part] Label m_grandPrizeAmountText = null!;
    [Part] protected Label m_timerText = null!;

    /// <summary>A run can begin now, or as soon as there is a connection.</summary>
    protected static bool canStart => FirstTryChallengeManager.status is FirstTryChallengeManager.Status.PENDING or FirstTryChallengeManager.Status.OFFLINE;

    /// <summary>How long one can still begin; null while nobody knows, and when one has.</summary>
    protected static TimeSpan? timeToStart =>
        FirstTryChallengeManager.status is FirstTryChallengeManager.Status.OFFLINE or FirstTryChallengeManager.Status.ACTIVE ? null : FirstTryChallengeManager.timeLeftByStatus;

    protected override void OnShow(Dictionary<string, object?>? param) => m_grandPrizeAmountText.text = FirstTryChallengeManager.GetGrandPrizeText();

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton" && canStart)
            FirstTryChallengeManager.TryStartAndShow(fromPreGame: false);
        else if (name == CLOSE_BUTTON)
            Close(true);
    }
}
