/*
 * Serves as invitation or as mere information, decided by canStart when it opens. OnShow keeps
 * that choice in m_isInfoPopupState and picks the texts by it. OnButtonClicked uses the kept
 * choice but also asks canStart again, since the status can change while the popup is open.
 */
namespace Tumblebox;

/// <summary>Invites to a race; while one runs, it tells again what it is about.</summary>
public sealed class NoLossRaceStartPopup : Popup
{
    const string START_BUTTON = "StartButton";

    [Part] Label m_raceLevelText = null!;
    [Part] Label m_infoText = null!;
    [Part] Label m_timerText = null!;
    [Part] Label m_startText = null!;
    [Part] Transform m_prizes = null!;
    bool m_isInfoPopupState;

    /// <summary>Now, or as soon as there is a connection.</summary>
    static bool canStart => NoLossRaceManager.status == NoLossRaceManager.Status.PENDING
        || NoLossRaceManager.status == NoLossRaceManager.Status.OFFLINE && Profile.noLossRace.startTime == default;

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        m_isInfoPopupState = !canStart;
        // tier counts from 1 for the texts, tieridx and GetRewards from 0: tieridx 2 shows 3 and
        // fetches GetRewards(2).
        var tier = Profile.noLossRace.tieridx + 1;
        RewardElement.Fill(m_prizes, NoLossRaceManager.GetRewards(tier - 1) ?? []);
        TextLocalization.Show(m_raceLevelText, "noLossRaceStartPopupLevel", tier);
        TextLocalization.Show(m_startText, m_isInfoPopupState ? "noLossRaceStartPopupContinueButton" : "noLossRaceStartPopupStartButton");
        if (m_isInfoPopupState || NoLossRaceManager.IsIntroPopupState())
            TextLocalization.Show(m_infoText, "noLossRaceStartFirstRacePopupBody");
        else
            TextLocalization.Show(m_infoText, "noLossRaceStartPopupBody", tier);
        ShowTimeLeft(m_timerText, static () => NoLossRaceManager.status == NoLossRaceManager.Status.OFFLINE ? null : NoLossRaceManager.timeLeft);
    }

    protected override void OnUpdate() => CloseOnEscape();

    protected override void OnButtonClicked(string name)
    {
        // The start button only closes when the popup informs, or when a start has become
        // impossible since it opened; just the remaining case reaches the manager.
        if (name == CLOSE_BUTTON)
            Close(true);
        else if (name == START_BUTTON && (m_isInfoPopupState || !canStart))
            Close(false);
        else if (name == START_BUTTON)
            NoLossRaceManager.TryStartAndShow(fromPreGame: false);
    }
}
