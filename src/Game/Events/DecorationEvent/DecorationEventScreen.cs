namespace Tumblebox;

/// <summary>
/// The room, and at each of its places a button: buckets paint it, brushes change its colour. A place that is chosen shows each colour at once, and what was
/// paid for is celebrated, fills the bar and may bring a present. Whoever has painted everything can show it to others.
/// </summary>
public sealed class DecorationEventScreen : Screen
{
    public enum State
    {
        INITIAL,
        FADING_IN,
        INTRO_ANIMATION,
        IDLE,
        BUTTONS_OUT_ANIMATION,
        BUILD_ANIMATION,
        CHOOSE_ANIMATION,
        COLOR_SELECTION_IN,
        IDLE_CHOOSE_SELECTION,
        COLOR_SELECTION_OUT,
        COLOR_SELECTION_OUT_BEFORE_BUILD,
        PARTICLES_FLY_TO_BAR,
        BAR_FILLS,
        SHOW_REWARD_OVERLAY,
        BUTTONS_IN_ANIMATION,
        SHARE_IMAGE_START,
        SHARE_IMAGE,
        FADING_OUT,
        DONE,
    }

    public const string NAME = "decorationEventScreen";

    const float IN_DELAY_BETWEEN_BUTTONS = 0.04f;
    const float BAR_FILLS_DURATION = 0.5f;
    const float MUSIC_FADE_DURATION = 0.5f;
    const float SHARE_IMAGE_START_DURATION = 0.1f;
    const float SHARE_IMAGE_DURATION = 0.6f;

    /// <summary>What is chosen must lie above the colours: the room moves up for it.</summary>
    const float LEAST_HEIGHT_OF_CHOSEN = 610;

    [Part] SceneObject m_decorationEventContainer = null!;
    [Part] SceneObject m_colorSelectionContainer = null!;
    [Part] SceneObject m_topBarPanel = null!;
    [Part] SceneObject m_bottomBarPanel = null!;
    [Part] SceneObject m_backgroundButton = null!;
    [Part] SceneObject m_shareButton = null!;
    [Part] SceneObject m_shareWatermark = null!;
    [Part] Transform m_actionContainerTutorial = null!;
    [Part] SceneObject m_exitButtonTutorialHand = null!;
    [Part] Toast m_tooltipFinished = null!;
    [Part] Toast m_tooltipChoose = null!;
    [Part] Toast m_tooltipCollect = null!;
    [Part] Label m_timerText = null!;
    [Part] StepParticles m_stepFinishedParticles = null!;
    [Part("Progress")] PictureBar m_bar = null!;
    [Part("Progress")] EventPresents m_presents = null!;
    [Part] RewardOverlay m_rewardOverlayDecorationEvent = null!;
    [Part] GenericTutorialOverlay m_decorationEventTutorialOverlay = null!;

    /// <summary>Null when the event's templates can't be read: then nothing can be painted.</summary>
    Animator? m_room;
    ColorSelection? m_colors;
    DecorationStep[] m_steps = [];
    StepButton[] m_buttons = [];
    State m_state;
    float m_timer;

    /// <summary>How long the buttons need in the present state.</summary>
    float m_buttonsDuration;
    int m_currentStepNum;
    int m_currentChoice;
    bool m_isFinished;
    bool m_didShowFinishedTooltip;
    bool m_needToShowExitButtonTutorialHand;
    bool m_didPressOnPlay;

    static ProfileDecorationEvent profile => Profile.decorationEvent;
    static float share => DecorationEventManager.GetStepsAmountDone() / (float)DecorationEventManager.MAX_STEPS;

    /// <summary>The place that is being painted was painted before.</summary>
    bool isRepainting => profile.stepsDone[m_currentStepNum] > 0;
    bool canPaint => isRepainting || DecorationEventManager.IsCurrencyAlreadyFullForStep();
    bool canAct => m_state is State.IDLE or State.IDLE_CHOOSE_SELECTION && IsInputEnabled() && !AdvertisingManager.fullScreenAdShowing
        && !m_decorationEventTutorialOverlay.sceneObject.activeSelf;

    protected override void OnInit()
    {
        var properties = DecorationEventManager.properties;
        var room = ResourcesManager.Load<Template>(properties?.currentEventPrefabPath ?? "");
        var colors = ResourcesManager.Load<Template>(properties?.currentColorSelectionPrefabPath ?? "");
        if (room != null && colors != null)
        {
            m_room = room.Create(m_decorationEventContainer.transform).Get<Animator>()!;
            m_colors = colors.Create(m_colorSelectionContainer.transform).Get<ColorSelection>()!;
            foreach (var button in m_colors.GetAllInChildren<Button>(inactive: true))
                RegisterButton(button, button.name, OnClick);
            m_colors.sceneObject.SetActive(false);
        }
        m_steps = [.. m_decorationEventContainer.GetAllInChildren<DecorationStep>(inactive: true).OrderBy(static step => step.name, StringComparer.Ordinal)];
        m_buttons = [.. m_decorationEventContainer.GetAllInChildren<StepButton>(inactive: true).OrderBy(static button => button.name, StringComparer.Ordinal)];
        foreach (var (step, button) in m_buttons.Index())
            button.Init(() => OnActionButtonClicked(step));
        m_presents.Init(static number => [.. DecorationEventManager.GetRewards(number).Take(DecorationEventManager.REWARDS_PER_PRESENTS[number - 1])]);
        m_rewardOverlayDecorationEvent.Init();
        m_decorationEventTutorialOverlay.Init();
    }

    protected override void OnShow(Dictionary<string, object?>? param)
    {
        Time.scale = 1;
        m_bar.fillAmount = share;
        RefreshPresents();
        m_shareButton.SetActive(false);
        m_shareWatermark.SetActive(false);
        m_backgroundButton.SetActive(false);
        m_exitButtonTutorialHand.SetActive(false);
        m_actionContainerTutorial.sceneObject.SetActive(false);
        m_isFinished = m_didShowFinishedTooltip = m_didPressOnPlay = false;
        // The time stands still when nobody knows it.
        TimeLeft.Show(m_timerText, static () => DecorationEventManager.status == DecorationEventManager.Status.ACTIVE ? DecorationEventManager.timeRemaining : null);
        SetState(State.INITIAL);
    }

    protected override void OnButtonClicked(string name)
    {
        if (!canAct)
            return;
        m_exitButtonTutorialHand.SetActive(false);
        m_presents.OnButtonClicked(name);
        switch (name)
        {
            case "ExitButton":
                SetState(State.FADING_OUT);
                break;
            case "TutorialButton":
                Explain();
                break;
            case "ShareButton":
                AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UIName", "DecorationShare", "UILocation", this.name);
                SetState(State.SHARE_IMAGE_START);
                break;
            case var _ when m_state == State.IDLE_CHOOSE_SELECTION:
                OnSelectionButtonClicked(name);
                break;
        }
    }

    protected override void Update()
    {
        m_timer += Time.unscaledDelta;
        switch (m_state)
        {
            case State.INITIAL:
                SetState(State.FADING_IN);
                break;
            case State.FADING_IN when !Fader.animating:
                SetState(State.INTRO_ANIMATION);
                break;
            case State.INTRO_ANIMATION or State.BUTTONS_IN_ANIMATION when m_timer >= m_buttonsDuration:
                SetState(State.IDLE);
                break;
            case State.IDLE or State.IDLE_CHOOSE_SELECTION:
                Idle();
                break;
            case State.BUTTONS_OUT_ANIMATION:
                SetState(State.COLOR_SELECTION_IN);
                break;
            case State.COLOR_SELECTION_IN when !m_colors!.isMoving:
            case State.CHOOSE_ANIMATION when !m_steps[m_currentStepNum].isChanging:
                SetState(State.IDLE_CHOOSE_SELECTION);
                break;
            case State.COLOR_SELECTION_OUT or State.COLOR_SELECTION_OUT_BEFORE_BUILD when !m_colors!.isMoving:
                m_colors.sceneObject.SetActive(false);
                SetState(m_state == State.COLOR_SELECTION_OUT ? State.BUTTONS_IN_ANIMATION : State.BUILD_ANIMATION);
                break;
            case State.BUILD_ANIMATION when !m_steps[m_currentStepNum].isBuilding:
                SetState(State.PARTICLES_FLY_TO_BAR);
                break;
            case State.PARTICLES_FLY_TO_BAR when !m_stepFinishedParticles.isFlying:
                SetState(State.BAR_FILLS);
                break;
            case State.BAR_FILLS when !m_bar.isRunning:
                m_bar.fillAmount = share;
                SetState(DecorationEventManager.STEPS_AMOUNT_TO_REWARDS.Contains(DecorationEventManager.GetStepsAmountDone()) ? State.SHOW_REWARD_OVERLAY : State.BUTTONS_IN_ANIMATION);
                break;
            case State.SHARE_IMAGE_START when m_timer >= SHARE_IMAGE_START_DURATION:
                SetState(State.SHARE_IMAGE);
                break;
            case State.SHARE_IMAGE when m_timer >= SHARE_IMAGE_DURATION:
                ShowBars(true);
                SetState(State.BUTTONS_IN_ANIMATION);
                break;
            case State.FADING_OUT when !Fader.animating:
                SetState(State.DONE);
                break;
        }
        LiftRoom();
    }

    void SetState(State state)
    {
        m_state = state;
        m_timer = 0;
        switch (state)
        {
            case State.FADING_IN:
                Fader.FadeIn(0);
                MusicManager.CrossFade("decorationLoop", 0);
                foreach (var (step, place) in m_steps.Index())
                    place.Show(profile.stepsDone[step]);
                break;
            case State.INTRO_ANIMATION or State.BUTTONS_IN_ANIMATION:
                ShowButtons(isFirst: state == State.INTRO_ANIMATION);
                break;
            case State.IDLE:
                ShowHints();
                break;
            case State.BUTTONS_OUT_ANIMATION:
                m_shareButton.SetActive(false);
                foreach (var button in m_buttons)
                    button.Leave();
                break;
            case State.COLOR_SELECTION_IN:
                OpenSelection();
                break;
            case State.CHOOSE_ANIMATION:
                SoundEffectManager.Play("decorationColorSwitch");
                break;
            case State.COLOR_SELECTION_OUT or State.COLOR_SELECTION_OUT_BEFORE_BUILD:
                m_backgroundButton.SetActive(false);
                m_bottomBarPanel.SetActive(true);
                m_colors!.Leave();
                break;
            case State.BUILD_ANIMATION:
                m_steps[m_currentStepNum].Build();
                SoundEffectManager.Play("decorationSelect");
                break;
            case State.PARTICLES_FLY_TO_BAR:
                m_stepFinishedParticles.Fly(m_buttons[m_currentStepNum].place, m_bar.end);
                break;
            case State.BAR_FILLS:
                m_bar.Run(share, BAR_FILLS_DURATION);
                break;
            case State.SHOW_REWARD_OVERLAY:
                ShowPresent();
                break;
            case State.SHARE_IMAGE_START:
                ShowBars(false);
                break;
            case State.SHARE_IMAGE:
                ShareImage();
                break;
            case State.FADING_OUT:
                Fader.FadeOut(0);
                MusicManager.CrossFade("loop", MUSIC_FADE_DURATION);
                break;
            case State.DONE:
                ScreenManager.Close();
                ScreenManager.SetScreen("mainScreen", "ShowPreGamePopup", m_didPressOnPlay, resetNavigation: true);
                break;
        }
    }

    void Idle()
    {
        if (!profile.showedTutorialOverlay)
        {
            profile.showedTutorialOverlay = m_needToShowExitButtonTutorialHand = true;
            Profile.Save();
            Explain();
        }
        else if (Input.IsPressed(Key.ESCAPE) && canAct)
        {
            Input.Consume(Key.ESCAPE);
            OnClick("ExitButton");
        }
    }

    /// <summary>Then leads those who are new back to the levels, where the paint is.</summary>
    void Explain() => m_decorationEventTutorialOverlay.Animate(() =>
    {
        m_exitButtonTutorialHand.SetActive(m_needToShowExitButtonTutorialHand && !DecorationEventManager.IsCurrencyAlreadyFullForStep());
        m_needToShowExitButtonTutorialHand = false;
    });

    /// <summary>One after the other.</summary>
    /// <param name="isFirst">What can be painted turns golden before the player's eyes.</param>
    void ShowButtons(bool isFirst)
    {
        m_buttonsDuration = 0;
        foreach (var (step, button) in m_buttons.Index())
        {
            var face = profile.stepsDone[step] > 0 ? StepButton.Face.DONE : DecorationEventManager.IsCurrencyAlreadyFullForStep() ? StepButton.Face.READY : StepButton.Face.WAITING;
            m_buttonsDuration = MathF.Max(m_buttonsDuration, button.Enter(face, step * IN_DELAY_BETWEEN_BUTTONS, turns: isFirst));
        }
        if (m_room == null || DecorationEventManager.IsAnyStepAvailable())
            return;
        m_room.Play("Idle");
        if (!m_isFinished)
            TextLocalization.Show(m_timerText, "decorationEventFinishedText");
        m_isFinished = true;
    }

    void ShowHints()
    {
        m_shareButton.SetActive(m_isFinished);
        if (m_isFinished && !m_didShowFinishedTooltip)
        {
            m_didShowFinishedTooltip = true;
            m_tooltipFinished.Play();
        }
        if (profile.showedTutorialHand || !DecorationEventManager.IsCurrencyAlreadyFullForStep())
            return;
        // The hand must have room beside it.
        var white = m_buttons.Where(static (_, step) => profile.stepsDone[step] == 0).MinBy(static button => MathF.Abs(button.place.X - Display.WIDTH / 2));
        if (white == null)
            return;
        m_actionContainerTutorial.position = white.place;
        m_actionContainerTutorial.sceneObject.SetActive(true);
        profile.showedTutorialHand = true;
        Profile.Save();
    }

    void OnActionButtonClicked(int step)
    {
        if (m_state != State.IDLE || !canAct)
            return;
        m_presents.OnButtonClicked("");
        m_exitButtonTutorialHand.SetActive(false);
        m_actionContainerTutorial.sceneObject.SetActive(false);
        m_currentStepNum = step;
        m_currentChoice = profile.stepsDone[step];
        SetState(State.BUTTONS_OUT_ANIMATION);
    }

    void OpenSelection()
    {
        m_steps[m_currentStepNum].isSelected = !isRepainting;
        m_backgroundButton.SetActive(true);
        m_bottomBarPanel.SetActive(false);
        m_colors!.Open(m_currentStepNum, m_currentChoice);
        // Nobody chooses colours in the dark.
        m_room!.Play("Awake");
    }

    void OnSelectionButtonClicked(string name)
    {
        switch (name)
        {
            case "PlayButton":
                m_didPressOnPlay = true;
                SetState(State.FADING_OUT);
                break;
            case "ColorSelectionButton01":
                Choose(1);
                break;
            case "ColorSelectionButton02":
                Choose(2);
                break;
            case "ColorSelectionButton03":
                Choose(3);
                break;
            case "SelectButton":
                Paint();
                break;
            case "DisabledButton":
                (canPaint ? m_tooltipChoose : m_tooltipCollect).Play();
                break;
            case "CancelButton" or "BackgroundButton":
                HideTooltips();
                m_steps[m_currentStepNum].isSelected = false;
                m_steps[m_currentStepNum].Show(profile.stepsDone[m_currentStepNum]);
                SetState(State.COLOR_SELECTION_OUT);
                break;
        }
    }

    void Choose(int color)
    {
        HideTooltips();
        m_colors!.Allow(canPaint);
        if (color == m_currentChoice)
            return;
        m_currentChoice = color;
        m_steps[m_currentStepNum].isSelected = false;
        m_steps[m_currentStepNum].Turn(color);
        m_colors.Choose(color);
        SetState(State.CHOOSE_ANIMATION);
    }

    void Paint()
    {
        if (isRepainting)
        {
            DecorationEventManager.SwitchChoiceForStep(m_currentStepNum, m_currentChoice);
            SetState(State.COLOR_SELECTION_OUT);
        }
        else if (DecorationEventManager.TryToBuyStep(m_currentStepNum, m_currentChoice))
        {
            SetState(State.COLOR_SELECTION_OUT_BEFORE_BUILD);
        }
        else
        {
            m_tooltipCollect.Play();
        }
    }

    void HideTooltips()
    {
        foreach (var tooltip in new[] { m_tooltipChoose, m_tooltipCollect })
        {
            tooltip.Stop();
            tooltip.Animate(0);
        }
    }

    void LiftRoom()
    {
        if (m_colors == null)
            return;
        var openness = m_colors.sceneObject.activeSelf ? m_colors.openness : 0;
        var place = (RectTransform)m_steps[m_currentStepNum].transform;
        var height = place.anchoredPosition.Y + Math.Min(place.rect.height, LEAST_HEIGHT_OF_CHOSEN) / 2;
        var lift = MathF.Max(LEAST_HEIGHT_OF_CHOSEN - height, 0) * Easing.Apply(0, 1, openness, 1, Easing.Type.OUT_CUBIC);
        ((RectTransform)m_decorationEventContainer.transform).anchoredPosition = new(0, lift);
    }

    void ShowPresent()
    {
        var parameters = DecorationEventManager.Describe();
        parameters["decorationTier"] = DecorationEventManager.currentPresent;
        DecorationEventManager.HandOverPresent();
        m_rewardOverlayDecorationEvent.Animate("decoration_event", _ =>
        {
            RefreshPresents();
            SetState(State.BUTTONS_IN_ANIMATION);
        }, parameters, executeCBBeforeFeedback: true);
    }

    void RefreshPresents() => m_presents.Show(taken: DecorationEventManager.STEPS_AMOUNT_TO_REWARDS.Count(static steps => steps <= DecorationEventManager.GetStepsAmountDone()));

    void ShowBars(bool isShown)
    {
        m_topBarPanel.SetActive(isShown);
        m_bottomBarPanel.SetActive(isShown);
        m_shareWatermark.SetActive(!isShown);
        if (isShown)
            return;
        m_shareButton.SetActive(false);
        m_room!.Play("Portrait");
        foreach (var button in m_buttons)
            button.Hide();
    }

    void ShareImage()
    {
        var text = StringManager.FormatString("decorationEventShareImage", Config.GetValue("decorationEvent.shareLink", "")) ?? "";
        ImageSharingHelper.Share(Display.Capture(), text.Replace("<NOBR>", "", StringComparison.Ordinal).Replace("</NOBR>", "", StringComparison.Ordinal));
    }
}
