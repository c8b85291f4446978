namespace Tumblebox;

/// <summary>The crown tournament runs, and the player has no crown in it yet.</summary>
public sealed class WinStreakStartedPopup : Popup
{
    [Part] Label m_timerText = null!;
    [Part] Label m_objectiveText = null!;
    [Part] CrownedFrog m_king = null!;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        TextLocalization.Show(m_objectiveText, "winStreakStartedPopupBody");
        ShowTimeLeft(m_timerText, static () => WinStreakManager.timeRemaining);
        m_king.Show(CrownRushManager.MAX_LEVELS_WIN_STREAK);
        m_king.Crown();
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name) => Close(name != "ButtonPlay");
}
