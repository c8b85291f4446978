/*
 * Runs as a small state machine: OnShow sets INITIAL, and Update starts the level, waits for the
 * fades and ends in DONE, where MoveOn goes to the main screen. While the level is played, its
 * events steer the rest. A victory brings up the complete panel, whose callback starts the fade
 * out. Running out of time, or quitting from the pause popup, brings up the failed popup, which
 * leads either to the fade out or to another round of the same level. OnInit must come first, as
 * it sets the game's properties and the level index that the later steps use.
 */
namespace Tumblebox;

/// <summary>The screen of the shelves game. It begins the level, asks the player at the turning points, and leads home.</summary>
public sealed class ShelvesGameScreen : PlayingScreen
{
    public enum State { INITIAL, FADING_IN, IDLE, FADING_OUT, DONE }

    [Part] ShelvesLevel m_level = null!;
    [Part("LevelCompletePanel")] ShelvesLevelCompletePanel m_levelCompletePanel = null!;
    [Part] ShelvesTimeCounter m_timeCounter = null!;
    [Part] ShelvesRoom m_room = null!;
    [Part("TimeCounter")] LongPressDetector m_timePress = null!;
    [Part] Transform m_tutorialContainer = null!;
    [Part] Label m_levelText = null!;
    [Part("LevelText")] LongPressDetector m_levelPress = null!;
    State m_state;
    float m_timer;
    ShelvesTutorialGameplay? m_tutorial;
    MiniGameProperties m_gameProperties = null!;
    /// <summary>
    /// Counts from 0. Kept here because a victory makes MiniGamesManager look for the next game,
    /// which changes its own index.
    /// </summary>
    int m_levelIndex;

    protected override bool isIdle => m_state == State.IDLE && m_level.sceneObject.activeSelf && !m_levelCompletePanel.visible;
    protected override bool isRunning => isPlaying && m_level.state == ShelvesLevel.State.GAME_ON;
    /// <summary>
    /// Both halves have to hold: the level is in one of the two states, and the failed popup isn't
    /// up. Once that shows, the round is already given up.
    /// </summary>
    protected override bool isAtStake => m_level.state is ShelvesLevel.State.INTRO or ShelvesLevel.State.GAME_ON && PopupManager.GetCurrentPopup() is not MiniGameLevelFailedPopup;
    protected override bool isHalted { get => m_level.paused; set => m_level.paused = value; }

    protected override Dictionary<string, object?> stakes => new()
    {
        ["levelBadge"] = Level.Badge.NONE,
        ["pearlsCollected"] = 0,
        ["coinsCollected"] = 0,
        ["customConfirmQuitPopup"] = m_gameProperties.levelQuitPopupName,
    };

    /// <summary>
    /// Depends on the profile, not on the level's number, so the lesson comes back with each round
    /// until the game is listed as taught.
    /// </summary>
    public static bool isTutorialLevel() => !Profile.miniGames.tutorialsCompleted.Contains(ShelvesLevel.GAME_ID);

    protected override void OnInit()
    {
        // The catalogue has to contain this game: without it the popups' names and the reward
        // can't be read later.
        m_gameProperties = MiniGamesManager.GetGameProperties(ShelvesLevel.GAME_ID)!;
        // With no game up the index is -1, which becomes the first level here; the label then
        // shows 1.
        m_levelIndex = Math.Max(0, MiniGamesManager.currentGameInnerLevelIndex);
        ShelvesManager.instance!.Init();
        m_level.Init();
        m_timeCounter.Init(m_level);
        m_timeCounter.OnLowTime += m_room.Warn;
        m_levelCompletePanel.Init(() => SetState(State.FADING_OUT));
        TextLocalization.Show(m_levelText, "shelvesLevelFormat", m_levelIndex + 1);
        AddCheat(m_timePress, m_level.CheatTimeUp);
        AddCheat(m_levelPress, m_level.CheatWin);
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        AdvertisingManager.HideBanner();
        // The level doesn't start here but in the next Update.
        SetState(State.INITIAL);
    }

    protected override void OnHide() => DestroyTutorial();

    protected override void OnButtonClicked(string name)
    {
        if (name == "PauseButton" && isPlaying)
            Pause();
    }

    protected override void Enable()
    {
        base.Enable();
        // The events are static, so Disable has to remove each handler, or a screen that is gone
        // would still react to the level.
        ShelvesLevel.OnStarted += OnLevelStarted;
        ShelvesLevel.OnVictory += OnVictory;
        ShelvesLevel.OnDefeatTimeUp += OnDefeatTimeUp;
        ShelvesTutorialGameplay.OnEnded += OnTutorialEnded;
    }

    protected override void Disable()
    {
        base.Disable();
        ShelvesLevel.OnStarted -= OnLevelStarted;
        ShelvesLevel.OnVictory -= OnVictory;
        ShelvesLevel.OnDefeatTimeUp -= OnDefeatTimeUp;
        ShelvesTutorialGameplay.OnEnded -= OnTutorialEnded;
    }

    protected override void Update()
    {
        base.Update();
        // Unscaled, so it runs on even when game time is slowed or stopped.
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            // Has to stand before the plain INITIAL case, which would otherwise start a level that
            // doesn't exist.
            case State.INITIAL when ShelvesManager.instance!.GetNumOfLevels() == 0:
                SetState(State.DONE);
                break;
            case State.INITIAL:
                // The level is started before the fade in begins, so the board isn't still missing
                // when the picture appears.
                Play();
                SetState(State.FADING_IN);
                break;
            case State.FADING_IN when !Fader.animating:
                SetState(State.IDLE);
                break;
            case State.IDLE when isPlaying && Input.IsPressed(Key.ESCAPE):
                // Taken out of the input so that the same key press doesn't also answer the popup
                // it opens. The click then goes the way of the real button.
                Input.Consume(Key.ESCAPE);
                OnClick("PauseButton");
                break;
            case State.FADING_OUT when !Fader.animating:
                SetState(State.DONE);
                break;
        }
    }

    /// <summary>
    /// What belongs to a state's beginning is done here, once per call. DONE leaves the screen
    /// within this very call, and Update has no case for it.
    /// </summary>
    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.FADING_IN:
                Fader.FadeIn(0);
                MusicManager.CrossFade("shelvesLoop", 0.5f);
                break;
            case State.FADING_OUT:
                Fader.FadeOut(0);
                break;
            case State.DONE:
                MoveOn();
                break;
        }
    }

    /// <summary>
    /// Serves the first round and each retry alike, with the same level index; whether it is a
    /// lesson is asked anew.
    /// </summary>
    void Play()
    {
        m_level.sceneObject.SetActive(true);
        m_level.Play(Utils.GetWorldSpaceRect(m_level.rectTransform), isTutorialLevel(), m_levelIndex);
    }

    void MoveOn()
    {
        m_level.End();
        m_levelCompletePanel.Hide();
        // Read before the screen is closed, and handed to the main screen.
        var isWon = m_level.stats.completed;
        ScreenManager.Close();
        // It brings a prize of its own, and nothing for home's events.
        ScreenManager.SetScreen("mainScreen", new() { ["isMiniGame"] = true, ["levelCompleted"] = isWon }, resetNavigation: true);
    }

    protected override void Pause()
    {
        // Between the last three and the victory there is nothing left to stop, or to give up.
        if (m_level.state != ShelvesLevel.State.GAME_ON)
            return;
        m_level.paused = true;
        PopupManager.Show("pause", OnPausePopupClosed, stakes);
    }

    void OnPausePopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        // Lifted first, so that both cancelling and closing without "quit" simply go on with the
        // level.
        m_level.paused = false;
        if (canceled || !GetParam(param, "quit", false))
            return;
        // Quitting stops the level again, so that its time doesn't run out behind the failed
        // popup.
        m_level.paused = true;
        SoundEffectManager.Play("defeat");
        ShowLevelFailed("aborted");
    }

    /// <summary>
    /// Both ways to lose end here, "aborted" from the pause popup and "defeat" when time is up. The
    /// end is reported before the player decides whether to try again.
    /// </summary>
    void ShowLevelFailed(string result)
    {
        m_level.ReportEnd(result);
        PopupManager.Show(m_gameProperties.levelFailedPopupName, OnLevelFailedPopupClosed, "miniGameReward", m_gameProperties.rewardName);
    }

    /// <summary>
    /// Cancelling leads home; any other answer starts the level over without leaving the screen.
    /// </summary>
    void OnLevelFailedPopupClosed(bool canceled, Dictionary<string, object?>? param)
    {
        if (canceled)
            SetState(State.FADING_OUT);
        else
            Play();
    }

    /// <summary>
    /// May be called when there is no lesson. Clearing the field keeps a later call from destroying
    /// the same object twice.
    /// </summary>
    void DestroyTutorial()
    {
        if (m_tutorial != null)
            m_tutorial.sceneObject.Destroy();
        m_tutorial = null;
    }

    void OnLevelStarted(ShelvesLevel level)
    {
        // A retry starts the level again while the lesson of the round before may still be there.
        DestroyTutorial();
        if (isTutorialLevel())
            m_tutorial = ShelvesTutorialGameplay.Load(m_tutorialContainer, level);
    }

    void OnVictory(ShelvesLevel level)
    {
        DestroyTutorial();
        var toys = ShelvesManager.instance!.GetItemsSet(level.levelProperties!.itemsSet);
        // One picture per goal, in the goals' order. If the set isn't found the list keeps its
        // length, with null for each picture.
        m_levelCompletePanel.Show(m_gameProperties.rewardName, [.. level.goals.goalTypes.Select(goal => toys?.GetTexture(goal.indexInSet))]);
    }

    void OnDefeatTimeUp(ShelvesLevel level) => ShowLevelFailed("defeat");

    void OnTutorialEnded(ShelvesTutorialGameplay tutorial) => DestroyTutorial();
}
