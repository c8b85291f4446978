namespace Tumblebox;

/// <summary>What the popups around a run have in common: how much there is to win, and the way in.</summary>
public abstract class FirstTryChallengePopup : Popup
{
    [Part] Label m_grandPrizeAmountText = null!;
    [Part] protected Label m_timerText = null!;

    /// <summary>A run can begin now.</summary>
    protected static bool canStart => FirstTryChallengeManager.status == FirstTryChallengeManager.Status.PENDING;

    protected override void OnShow(Dictionary<string, object?>? param) => m_grandPrizeAmountText.text = FirstTryChallengeManager.GetGrandPrizeText();

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name == "StartButton" && canStart)
            NicknamePopup.AskFirst(Begin);
        else if (name is CLOSE_BUTTON or "StartButton")
            Close(true);
    }

    void Begin()
    {
        FirstTryChallengeManager.TryStartNewChallenge();
        FirstTryChallengeManager.RefreshStatus(false);
        Close(false);
        var home = Scene.Find<HomePanel>();
        if (FirstTryChallengeManager.status == FirstTryChallengeManager.Status.ACTIVE && home != null)
            home.MoveToFirstTryChallengeScreen();
    }
}
