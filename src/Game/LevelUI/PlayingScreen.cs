namespace Tumblebox;

/// <summary>A screen on which the player has something to lose. It pauses when they look elsewhere, and asks before the window closes.</summary>
public abstract class PlayingScreen : Screen
{
    /// <summary>Frames from one picture of the toys to the next while a popup lies over them: nobody looks closely then.</summary>
    const int COVERED_INTERVAL = 2;

    /// <summary>The player looked away when there was nothing to pause.</summary>
    bool m_isUnseen;

    public override bool outlastsSession => true;

    /// <summary>The level is to be seen, and not over.</summary>
    protected abstract bool isIdle { get; }

    /// <summary>Nothing lies over the level that the player has to deal with first.</summary>
    protected bool isPlaying => isIdle && IsInputEnabled() && !AdvertisingManager.fullScreenAdShowing;

    /// <summary>The clock runs, and nothing lies over the toys.</summary>
    protected abstract bool isRunning { get; }

    /// <summary>Whoever left now would lose the level.</summary>
    protected abstract bool isAtStake { get; }

    /// <summary>The level stands still.</summary>
    protected abstract bool isHalted { get; set; }

    /// <summary>What <see cref="PausePopup"/> is to know.</summary>
    protected abstract Dictionary<string, object?> stakes { get; }

    protected abstract void Pause();

    /// <summary>Testers press a part of the screen for a while.</summary>
    protected void AddCheat(LongPressDetector press, Action cheat) => press.OnLongPress += () =>
    {
        if (isIdle && DebugMainPopup.unlocked)
            cheat();
    };

    protected override void Enable()
    {
        App.OnClosing += AskToStay;
        // Nothing is told to a screen that has yet to open.
        m_isUnseen = App.isBehind;
    }

    protected override void Disable()
    {
        App.OnClosing -= AskToStay;
        App.sceneInterval = 1;
    }

    protected override void Paused(bool isPaused)
    {
        if (!isPaused)
            PauseUnseen();
    }

    protected override void Focused(bool hasFocus)
    {
        m_isUnseen = !hasFocus;
        if (m_isUnseen)
            PauseUnseen();
    }

    protected override void Update()
    {
        App.sceneInterval = PopupManager.showing ? COVERED_INTERVAL : 1;
        if (m_isUnseen)
            PauseUnseen();
    }

    void PauseUnseen()
    {
        if (!isRunning)
            return;
        m_isUnseen = false;
        Pause();
    }

    /// <summary>Whether the player really wants to leave.</summary>
    protected virtual void Ask(Popup.ClosedCallback callback) => LevelQuitConfirmationPopup.Ask(stakes, callback);

    /// <summary>Asks before the game is left. Who closes the window while it asks has answered.</summary>
    protected bool AskToStay()
    {
        if (!isAtStake || LevelQuitConfirmationPopup.isAsking || BusyOverlay.showing || AdvertisingManager.fullScreenAdShowing && App.foreground == null)
            return false;
        // Whoever has just deleted everything has nothing left to lose.
        if (PopupManager.GetCurrentPopup() is DeleteAccountConfirmationPopup)
            return false;
        var wasHalted = isHalted;
        isHalted = true;
        // Help, the till or a film would hide the question: they wait until it is answered.
        var (page, isBuying) = (App.foreground, PurchaseLoadingOverlay.showing);
        if (page != null)
        {
            page.SetActive(false);
            App.foreground = null;
            PurchaseLoadingOverlay.Hide();
        }
        Ask((canceled, _) =>
        {
            isHalted = wasHalted;
            if (!canceled)
            {
                App.Quit();
            }
            else if (page != null)
            {
                page.SetActive(true);
                App.foreground = page;
                if (isBuying)
                    PurchaseLoadingOverlay.Show();
            }
        });
        return true;
    }
}
