namespace Tumblebox.Workshop;

// What lies between the levels.
sealed partial class Life
{
    /// <summary>Events that collect are looked at again after so many levels, the others once a day.</summary>
    const int LEVELS_BETWEEN_LOOKS = 4;

    const double CHOOSING_SECONDS = 22;

    /// <summary>Coins that one likes to keep when it is about lives.</summary>
    const int RICH = 900;

    static readonly string[] COLLECTIONS = ["PictureEventButton", "DecorationEventButton", "PearlChallengeButton"];
    static readonly string[] DAILY = ["CardsShuffleButton", "WeeklyChallengeButton", "TeamChestButton"];

    /// <summary>What is tapped where Escape doesn't lead on.</summary>
    static readonly string[] WAYS_ON = ["ExitButton", "CloseButton", "ContinueButton", "ConfirmButton", "AcceptButton", "JoinButton"];

    /// <summary>Buttons at home that were tapped lately.</summary>
    readonly HashSet<string> m_looked = [];
    int m_levelsSinceLook;

    static Screen screen => ScreenManager.GetCurrentScreen()!;

    /// <param name="glances">How long nothing has changed.</param>
    void Act(int glances)
    {
        var prize = Scene.FindAll<RewardReveal>().FirstOrDefault(static reveal => reveal.IsShowing);
        var lesson = Scene.FindAll<GenericTutorialOverlay>().FirstOrDefault(static overlay => overlay.isActiveAndEnabled);
        if (prize != null)
            prize.OnButtonClicked();
        else if (lesson != null)
            lesson.ClaimAndEnd(true);
        else if (TryTap(screen, "Tap"))
            return;
        else if (PopupManager.showing)
            Answer(PopupManager.GetCurrentPopup()!, PopupManager.currentPopupName, glances);
        else
            Look(ScreenManager.currentScreenName, glances);
    }

    void Look(string name, int glances)
    {
        switch (name)
        {
            case "mainScreen":
                GoOn(glances);
                break;
            case "game":
                Play();
                break;
            case "pictureEventScreen" when TryBuild(static step => !Profile.pictureEvent.stepsDone[step]
                && PictureEventManager.StepNumToMainStep(step) == Profile.pictureEvent.currentMainStep && PictureEventManager.IsCurrencyAlreadyFullForStep(step)):
            case "decorationEventScreen" when TryDecorate():
            case var _ when name.StartsWith("cardsShuffle", StringComparison.Ordinal) && TryTurnCard():
                break;
            case "holidayChallengeScreen" when Profile.holidayChallenge is { didRecieveObjectiveRewards: true, didConsumeLevelOption: false }:
                screen.OnClick("PlayButton");
                break;
            default:
                // Something may still move.
                if (glances > 2)
                    Leave(screen, glances);
                break;
        }
    }

    /// <summary>To an event that wants to be looked at, or to the next level.</summary>
    void GoOn(int glances)
    {
        var home = Scene.Find<HomePanel>();
        if (home == null || !home.IsInputEnabled())
        {
            // Another page has been opened.
            if (glances > PATIENCE / 2)
                m_host.Press(Key.ESCAPE);
            return;
        }
        if (m_levelsSinceLook >= LEVELS_BETWEEN_LOOKS)
        {
            m_levelsSinceLook = 0;
            m_looked.ExceptWith(COLLECTIONS);
        }
        var button = home.GetAllInChildren<HomePanelButtonBase>().FirstOrDefault(button => button.isActiveAndEnabled && !m_looked.Contains(button.name)
            && (COLLECTIONS.Contains(button.name) || DAILY.Contains(button.name) || button.look != null && button.look.isAvailable && !IsSale(button)));
        if (button == null)
        {
            home.OnButtonClicked("ButtonPlay");
            return;
        }
        m_looked.Add(button.name);
        home.OnButtonClicked(button.name);

        static bool IsSale(HomePanelButtonBase button) => button.name.Contains("Sale") || button.name.Contains("Offer");
    }

    static bool TryTap(Component view, params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            var button = view.GetAllInChildren<Button>().FirstOrDefault(button => button.name == name && button.isUsable);
            if (TryTap(button))
                return true;
        }
        return false;
    }

    static bool TryTap(Button? button)
    {
        if (button == null || !button.isUsable)
            return false;
        button.Click();
        return true;
    }

    void Leave(Component view, int glances)
    {
        if (glances % 4 < 2 || !TryTap(view, WAYS_ON.AsSpan(glances / 4 % WAYS_ON.Length)))
            m_host.Press(Key.ESCAPE);
        // Somewhere where nothing is: lessons wait for it.
        if (glances % 4 == 3)
            m_host.Tap(Vector2.One);
    }

    static bool TryBuild(Func<int, bool> isReady)
    {
        var buttons = screen.GetAllInChildren<StepButton>(inactive: true).OrderBy(static button => button.name, StringComparer.Ordinal);
        return buttons.Where((_, step) => isReady(step)).Any(static button => TryTap(button.GetInChildren<Button>()));
    }

    bool TryDecorate()
    {
        var colors = screen.GetInChildren<ColorSelection>();
        return colors != null ? TryTap(colors, "SelectButton", $"ColorSelectionButton0{m_random.Next(1, 4)}")
            : DecorationEventManager.IsCurrencyAlreadyFullForStep() && TryBuild(static step => Profile.decorationEvent.stepsDone[step] == 0);
    }

    bool TryTurnCard()
    {
        if (CardsShuffleManager.status == CardsShuffleManager.Status.COOLDOWN)
            return false;
        // After a bad card one goes on only for nothing.
        if (screen.GetAllInChildren<Button>().Any(static button => button.name == "ContinueButton"))
            return CardsShuffleManager.GetCoinsPriceToContinue() == 0 && TryTap(screen, "ContinueButton");
        if (Profile.cardsShuffle.currentStep > 4 && TryTap(screen, "CollectButton") || TryTap(screen, "PlayButton"))
            return true;
        var cards = screen.GetAllInChildren<Button>().Where(static button => button.isUsable && button.name.StartsWith("GameplayCard", StringComparison.Ordinal)).ToList();
        if (cards.Count > 0)
            cards[m_random.Next(cards.Count)].Click();
        return cards.Count > 0;
    }

    void Answer(Popup popup, string name, int glances)
    {
        switch (name)
        {
            case "preGame" or "levelFailed" when Profile.lives.count > 0 || Profile.lives.unlimitedEndTime > OnlineTimeManager.utcNow || name == "preGame":
                ChooseBoosts();
                if (glances == 0)
                    Wait(CHOOSING_SECONDS * Math.Sqrt(m_habits.slowness));
                TryTap(popup, "PlayButton", "TryAgainButton");
                break;
            case "timeUp":
                RunOutOfTime(popup);
                break;
            case "getMoreLives":
                FindLives(popup);
                break;
            case "holidayChallengePreGame":
                TryTap(popup, "StartButton", "DifficultySelectionButton01");
                break;
            case "cardsShuffleQuit" or "miniGameStart":
                TryTap(popup, "QuitButton", "SkipButton");
                break;
            case "dailyBonus" when glances < 4:
                foreach (var button in popup.GetAllInChildren<Button>().Where(static button => button.isUsable && !button.name.Contains("Close")))
                    button.Click();
                break;
            case "teamChestList" or "teamBattleList" or "firstTryChallengeCheckPoint" or "claimRewards" or "birthdayWeekPopup" or "crownRushInfo" or "remoteAssetsDownloadPopup"
                when TryTap(popup, "ClaimButton", "ButtonContinue", "ContinueButton", "ConfirmButton"):
            case var _ when name.EndsWith("Start", StringComparison.Ordinal) && TryTap(popup, "StartButton", "ContinueButton"):
                break;
            default:
                Leave(popup, glances);
                break;
        }
    }

    void FindLives(Popup popup)
    {
        if (LivesManager.livesBankBalance > 0)
        {
            LivesManager.ConsumeVoucher(0);
            popup.Close(false);
            return;
        }
        m_isOutOfLives = Profile.player.coins <= RICH;
        popup.OnClick(m_isOutOfLives ? "CloseButton" : "BuyButton");
    }
}
