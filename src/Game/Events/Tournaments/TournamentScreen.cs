using System.Collections;

namespace Tumblebox;

/// <summary>
/// Where a tournament stands. Whoever comes after its end sees the trophy first, and the next run begins behind it; what is on the screen stays as it was
/// until the player leaves.
/// </summary>
public abstract class TournamentScreen : Screen
{
    public enum State { FADING_IN, IDLE, SHOW_PERSONAL_REWARD_OVERLAY, SHOW_REWARD_OVERLAY, FADING_OUT, DONE }

    const float TUTORIAL_DELAY = 0.5f;

    [Part] TournamentStandings m_standings = null!;
    [Part] SceneObject m_playButton = null!;
    [Part] SceneObject m_continueButton = null!;
    [Part] Label m_timerText = null!;
    State m_state;
    bool m_needToShowTutorial;
    bool m_didPressOnPlay;
    bool m_isEventOver;

    protected abstract Tournament tournament { get; }
    protected abstract GenericTutorialOverlay tutorialOverlay { get; }
    protected abstract RewardOverlay trophyOverlay { get; }

    /// <summary>The trophy's name among the rewards.</summary>
    protected abstract string trophySource { get; }

    /// <summary>What stands in the clock's place after the end.</summary>
    protected abstract string finishedTextID { get; }

    protected override void OnInit()
    {
        trophyOverlay.Init();
        tutorialOverlay.Init();
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        Time.scale = 1;
        tournament.RefreshStatus();
        m_needToShowTutorial = !tournament.record.showedTutorial && tournament.status != TournamentManager.Status.OVER;
        m_didPressOnPlay = m_isEventOver = false;
        TimeLeft.Show(m_timerText, () => m_isEventOver || tournament.status != TournamentManager.Status.ACTIVE ? null : tournament.timeRemaining);
        UpdateTimer();
    }

    protected override void OnShown() => SetState(State.FADING_IN);

    protected override void OnButtonClicked(string name)
    {
        if (!IsInputEnabled() || m_state != State.IDLE || tutorialOverlay.sceneObject.activeSelf || AdvertisingManager.fullScreenAdShowing)
            return;
        switch (name)
        {
            case "PlayButton" or "ContinueButton" or "CloseButton":
                m_didPressOnPlay = name == "PlayButton";
                SetState(State.FADING_OUT);
                break;
            case "InfoButton":
                ShowTutorialOverlay();
                break;
            default:
                OnOtherButtonClicked(name);
                break;
        }
    }

    protected virtual void OnOtherButtonClicked(string name) { }

    /// <summary>The screen is seen: what has happened since the last visit comes first.</summary>
    protected virtual void Arrive() => HandleEventOver();

    /// <summary>The trophy if there is one, and on to the next run.</summary>
    protected void HandleEventOver()
    {
        if (tournament.status != TournamentManager.Status.OVER)
        {
            SetState(State.IDLE);
        }
        else if (tournament.GetRewardName(tournament.record.finalRank) == null)
        {
            OnRewardOverlayEnded("");
        }
        else
        {
            SetState(State.SHOW_REWARD_OVERLAY);
            trophyOverlay.Animate(trophySource, OnRewardOverlayEnded);
        }
    }

    void OnRewardOverlayEnded(string rewardType)
    {
        tournament.MoveOn();
        SetState(State.IDLE);
    }

    protected virtual void Leave()
    {
        ScreenManager.Close();
        ScreenManager.SetScreen("mainScreen", "ShowPreGamePopup", m_didPressOnPlay, true);
    }

    protected void SetState(State state)
    {
        m_state = state;
        if (state == State.FADING_IN)
        {
            Fader.FadeIn(0);
            RefreshVisual();
        }
        else if (state == State.FADING_OUT)
        {
            Fader.FadeOut(0);
        }
        else if (state == State.DONE)
        {
            Leave();
        }
    }

    protected override void Update()
    {
        switch (m_state)
        {
            case State.FADING_IN when !Fader.animating:
                Arrive();
                break;
            case State.IDLE:
                Idle();
                break;
            case State.FADING_OUT when !Fader.animating:
                SetState(State.DONE);
                break;
        }
        UpdateTimer();
    }

    protected virtual void RefreshVisual()
    {
        m_standings.Show(tournament.GetPlayers());
        var isOver = tournament.status == TournamentManager.Status.OVER;
        m_playButton.SetActive(!isOver);
        m_continueButton.SetActive(isOver);
    }

    void UpdateTimer()
    {
        if (m_isEventOver || tournament.status != TournamentManager.Status.OVER)
            return;
        m_isEventOver = true;
        m_timerText.text = StringManager.GetString(finishedTextID) ?? "";
    }

    void Idle()
    {
        if (Input.IsPressed(Key.ESCAPE) && IsInputEnabled() && !tutorialOverlay.sceneObject.activeSelf)
        {
            Input.Consume(Key.ESCAPE);
            OnClick("CloseButton");
        }
        if (!m_needToShowTutorial)
            return;
        m_needToShowTutorial = false;
        tournament.record.showedTutorial = true;
        Profile.Save();
        StartRoutine(ShowTutorialOverlayDelayed());
    }

    IEnumerator ShowTutorialOverlayDelayed()
    {
        yield return Wait.RealSeconds(TUTORIAL_DELAY);
        ShowTutorialOverlay();
    }

    void ShowTutorialOverlay() => tutorialOverlay.Animate(null);
}
