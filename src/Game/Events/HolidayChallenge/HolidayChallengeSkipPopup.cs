namespace Tumblebox;

/// <summary>Asks whether the step's level, and its prize, shall really be given up.</summary>
public sealed class HolidayChallengeSkipPopup : Popup
{
    [Part] Label m_skipText = null!;
    [Part] HolidayPrizes m_prizes = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_skipText, GetParam(param, "isFromHomeButton", false) ? "holidayChallengeSkipPopupSkip" : "holidayChallengeSkipPopupQuit");
        m_prizes.Show(HolidayChallengeManager.GetRewardsAtStake(GetParam(param, "difficultyOption", 0)));
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        if (name != "SkipButton")
        {
            Close(true);
            return;
        }
        var holiday = Profile.holidayChallenge;
        (holiday.didConsumeLevelOption, holiday.didWinChallengeLevel) = (true, false);
        Profile.Save();
        AnalyticsManager.ReportEvent("holidayLevelSkipped", "gameName", holiday.currentChallengeID, "miniGameLevel", holiday.currentStepNum);
        Close(false);
    }
}
