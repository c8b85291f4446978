namespace Tumblebox;

// Where each button leads.
public sealed partial class HomePanel
{
    /// <summary>From here on levels may hold toys that are downloaded.</summary>
    const int REMOTE_ITEMS_LEVEL = 50;

    /// <summary>For the next screen's pictures. What isn't there by then comes when it is seen.</summary>
    const float LONGEST_WAIT = 1;

    /// <param name="fromPreGame">The pre-level popup opens again when the player comes back.</param>
    public void MoveToFirstTryScreen(bool fromPreGame)
    {
        m_autoPreGamePopup.value = fromPreGame;
        MoveToFirstTryChallengeScreen();
    }

    public void MoveToNoLossRaceScreen(bool fromPreGame)
    {
        m_autoPreGamePopup.value = fromPreGame;
        AdvertisingManager.HideBanner();
        LeaveFor("noLossRace", resetNavigation: false);
    }

    public void MoveToFirstTryChallengeScreen() => LeaveForEvent(FirstTryChallengeManager.GetScreenName());

    /// <param name="name">The button's.</param>
    public void OnButtonClicked(string name)
    {
        if (name == "ButtonPlay" ? !m_buttonPlay.interactable : m_state != State.IDLE || HomePanelButtonBase.areMoving)
            return;
        // What was to open when home is at rest again is not wanted any more.
        m_autoPreGamePopup.value = m_showPreGamePopup.value = false;
        var feature = m_buttonsList.Find(button => button.name == name);
        if (name == "ButtonPlay")
            Hurry();
        else if (feature != null)
            feature.Open(this);
        else if (m_weeklyChallengeHomePanel != null)
            m_weeklyChallengeHomePanel.OnButtonClicked(name);
    }

    /// <summary>As if the feature's button had been tapped.</summary>
    public void Open<T>() where T : HomePanelButtonBase => m_buttonsList.OfType<T>().First().Open(this);

    /// <summary>An event has the whole window to itself.</summary>
    public void LeaveForEvent(string screen)
    {
        AdvertisingManager.HideBanner();
        LeaveFor(screen);
    }

    /// <summary>Nobody has to wait until home is at rest. What opens by itself still comes first, and the level follows it.</summary>
    void Hurry()
    {
        var isGiftComing = AnyButtonGoingToGiveGift() || MiniGamesManager.HandleRewardPopup();
        if (!isGiftComing && !AnyAutoPopupGoingToShow())
        {
            Play();
            return;
        }
        m_showPreGamePopup.value = true;
        if (!isGiftComing)
            CheckAutoPopups();
    }

    public void Play()
    {
        m_showPreGamePopup.value = false;
        if (MiniGamesManager.IsActiveOnLevel())
        {
            PopupManager.Show(MiniGamesManager.currentGame!.preGamePopupName, (canceled, _) =>
            {
                if (canceled)
                    Refresh();
                else
                    LeaveFor(MiniGamesManager.currentGame!.gameScreenName);
            });
            return;
        }
        CheckAndStartGame();
    }

    void CheckAndStartGame()
    {
        if (Profile.progress.level + 1 < REMOTE_ITEMS_LEVEL || ItemManager.IsRemoteItesDownloaded())
            ShowPreGame();
        else
            PopupManager.Show("remoteAssetsDownloadPopup", Popup.IfWanted(ShowPreGame));
    }

    void ShowPreGame()
    {
        PopupManager.Show("preGame", OnPreGamePopupClosed);
        // Whatever is wrong with a popup, the player can play.
        if (!PopupManager.showing)
            OnPreGamePopupClosed(false, null);
    }

    void OnPreGamePopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            return;
        Fader.FadeOut(FADE_DURATION);
        LeaveFor("game");
    }

    public void ReportClick(string button) => AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UILocation", name, "UIName", button);

    void LeaveFor(string screen, bool resetNavigation = true)
    {
        m_nextScreen = (screen, resetNavigation, isReady: false);
        SetState(State.FADING_OUT);
        TryToMoveOn();
    }

    void TryToMoveOn()
    {
        m_nextScreen.isReady = m_nextScreen.isReady || m_timer > LONGEST_WAIT || ScreenManager.Prepare(m_nextScreen.name);
        if (m_nextScreen.isReady && !Fader.animating)
            SetState(State.DONE);
    }

    void MoveOn()
    {
        ScreenManager.SetScreen(m_nextScreen.name, resetNavigation: m_nextScreen.resetNavigation);
        if (ScreenManager.GetCurrentScreen() == m_mainScreen)
            SetState(State.INITIAL);
    }
}
