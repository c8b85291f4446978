namespace Tumblebox;

/// <summary>Shows what leaving a level costs, piece by piece, before it lets anybody go.</summary>
public class LevelQuitConfirmationPopup : Popup
{
    readonly DoubleClick m_doubleClick = new();
    [Part] LevelRibbon m_ribbon = null!;
    [Part] SceneObject m_livesContainer = null!;
    [Part] LossPanel m_lostItemsPanel = null!;
    [Part] Button? m_closeButton;

    /// <summary>The answer is still open.</summary>
    public static bool isAsking => PopupManager.currentPopupName == "quitConfirmation" || PopupManager.GetCurrentPopup() is LevelQuitConfirmationPopup or MiniGameLevelQuitConfirmationPopup;

    /// <summary>Some games ask in their own way whether one really wants to leave them.</summary>
    /// <param name="stakes">As <see cref="PausePopup"/> has them.</param>
    public static void Ask(Dictionary<string, object?> stakes, ClosedCallback callback)
    {
        // A level that is only tried costs nothing.
        if (Profile.isLent)
            callback(false, null);
        else if (HolidayChallengeManager.isInChallengeLevel)
            PopupManager.Show("holidayChallengeLevelQuitConfirmation", callback);
        else if (GetParam(stakes, "customConfirmQuitPopup", "") is { Length: > 0 } own)
            PopupManager.Show(own, callback);
        else
            PopupManager.Show("levelQuitConfirmation", callback, stakes);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        if (param == null)
            return;
        m_ribbon.Show(GetParam(param, "levelBadge", Level.Badge.NONE));
        m_lostItemsPanel.OnShow(GetParam(param, "pearlsCollected", 0), GetParam(param, "coinsCollected", 0));
        var isAnythingLost = m_lostItemsPanel.itemsCount > 0;
        m_lostItemsPanel.SetActive(isAnythingLost);
        if (isAnythingLost)
            m_lostItemsPanel.Refresh();
        m_livesContainer.SetActive(!isAnythingLost && LivesManager.isUsedUnlimitedLives);
    }

    protected override void OnUpdate() => AnswerByKeys(m_closeButton);

    protected override void OnButtonClicked(string name)
    {
        if (name is CLOSE_BUTTON or "CancelButton")
            Close(true);
        else if (!m_doubleClick.IsSecondHalf(name) && !m_lostItemsPanel.TryPlayNext(firstStep: false))
            Close(false);
    }
}
