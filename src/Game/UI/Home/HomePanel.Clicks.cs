namespace Tumblebox;

// Where each button leads.
public sealed partial class HomePanel
{
    /// <summary>From here on levels may hold toys that are downloaded.</summary>
    const int REMOTE_ITEMS_LEVEL = 50;

    /// <param name="fromPreGame">The pre-level popup opens again when the player comes back.</param>
    public void MoveToFirstTryScreen(bool fromPreGame) => MoveTo(NextScreen.FIRST_TRY_CHALLENGE, fromPreGame);
    public void MoveToNoLossRaceScreen(bool fromPreGame) => MoveTo(NextScreen.NO_LOSE, fromPreGame);
    public void MoveToFirstTryChallengeScreen() => LeaveFor(NextScreen.FIRST_TRY_CHALLENGE);

    void MoveTo(NextScreen screen, bool fromPreGame)
    {
        m_autoPreGamePopup = fromPreGame;
        LeaveFor(screen);
    }

    /// <param name="name">The button's.</param>
    public void OnButtonClicked(string name)
    {
        if (m_canSkipHomeButtonsAnimations ? name != "ButtonPlay" : m_state is not (State.FEEDBACK_ANIMATION or State.IDLE))
            return;
        switch (name)
        {
            case "ButtonPlay":
                Play();
                break;
            case "DailyButton":
                PopupManager.Show("dailyBonus");
                break;
            case "SaleButton" when InAppPurchaseOfferManager.IsMapButtonAvailable():
                PopupManager.Show("inAppPurchaseOffer", OnPopupClosed);
                break;
            case "NoAdsButton":
                BuyNoAds();
                break;
            case "WeeklyChallengeButton":
                ReportClick(name);
                PopupManager.Show("weeklyChallengeTiers", OnEventPopupClosed);
                break;
            case "WeeklyChallengeLockedButton":
                PopupManager.Show("weeklyChallenge");
                break;
            case "WeeklyChallengeSaleButton" when WeeklyChallengeManager.IsSaleActive():
                PopupManager.Show("weeklySale", OnEventPopupClosed);
                break;
            case "SeasonalEventSaleButton" when SeasonalEventManager.IsSaleActive():
                PopupManager.Show(SeasonalEventManager.current!.salePopupID, OnPopupClosed);
                break;
            case "EndlessSaleButton" when EndlessSaleManager.status != EndlessSaleManager.Status.OFFLINE:
                ShowSeasonalPopup(SeasonalEventManager.current?.endlessPopupID, "endlessSale");
                break;
            case "PickOneSaleButton" when PickOneSaleManager.status != PickOneSaleManager.Status.OFFLINE:
                ShowSeasonalPopup(SeasonalEventManager.current?.pickOnePopupID, "pickOneSale");
                break;
            case "ChainSaleButton" when ChainSaleManager.status == ChainSaleManager.Status.ACTIVE:
                PopupManager.Show(ChainSaleManager.currentSale!.popupName, OnPopupClosed);
                break;
            case "CustomEndlessSaleButton" when CustomEndlessSaleManager.status == CustomEndlessSaleManager.Status.ACTIVE:
                PopupManager.Show(CustomEndlessSaleManager.currentSale!.popupName, OnPopupClosed);
                break;
            case "SegmentedSaleButton" when SegmentedSaleManager.IsActive:
                PopupManager.Show("segmentedSale", OnPopupClosed);
                break;
            case "GeneralStoreSaleButton" when GeneralStoreSaleManager.status == GeneralStoreSaleManager.Status.ACTIVE:
            case "SeasonalStoreSaleButton" when SeasonalStoreSaleManager.status == SeasonalStoreSaleManager.Status.ACTIVE:
                m_mainScreen.SetPanel(MainScreen.PanelType.STORE);
                break;
            case "PearlChallengeButton" when PearlChallengeManager.status != PearlChallengeManager.Status.OFFLINE:
                ReportClick(name);
                PopupManager.Show("pearlChallenge", OnChallengePopupClosed);
                break;
            case "CoinChallengeButton" when CoinChallengeManager.IsTierFull():
                ShowCoinChallengeRewardAnimation();
                break;
            case "CoinChallengeButton" when CoinChallengeManager.IsChallengeActive():
                ShowCoinChallenge();
                break;
            case "WarmUpChallengeButton" when WarmUpChallengeManager.atLeastOneChestAvailable:
                ShowRewardAnimation("warmup_challenge", true, OnClaimRewardsEnded);
                break;
            case "WarmUpChallengeButton" when WarmUpChallengeManager.status == WarmUpChallengeManager.Status.ACTIVE:
                PopupManager.Show(WarmUpChallengeManager.currentEvent!.popupName, OnChallengePopupClosed);
                break;
            case "LevelChestButton":
                OpenChest(LEVEL_CHEST, Profile.chests.levelsLeftToWin);
                break;
            case "StarChestButton":
                OpenChest(STAR_CHEST, Profile.chests.starsLeftToCollect);
                break;
            case "InviteFriendsButton":
                OnInviteFriendsButtonPressed();
                break;
            case "TeamChestButton":
                OnTeamChestButtonPressed();
                break;
            case "TeamBattleButton":
                OnTeamBattleButtonPressed();
                break;
            case "StarTournamentButton":
                ReportClick(name);
                OnTournamentButtonPressed();
                break;
            case "WinStreakButton":
                OnWinStreakButtonPressed();
                break;
            case "NoLossRaceButton":
                OnNoLossRaceButtonPressed();
                break;
            case "FirstTryChallengeButton":
                OnFirstTryChallengeButtonPressed();
                break;
            case "CardsShuffleButton":
                OnCardsShuffleButtonClicked();
                break;
            case "HolidayChallengeButton":
                OnHolidayChallengeButtonClicked();
                break;
            case "CommunityCollectionButton":
                OnCommunityCollectionButtonClicked();
                break;
            case "PictureEventButton":
                OnPictureEventButtonClicked();
                break;
            case "DecorationEventButton":
                OnDecorationEventButtonClicked();
                break;
        }
    }

    void Play()
    {
        if (MiniGamesManager.IsActiveOnLevel())
        {
            PopupManager.Show(MiniGamesManager.currentGame!.preGamePopupName, (canceled, _) =>
            {
                if (canceled)
                    Refresh();
                else
                    LeaveFor(NextScreen.GAMEPLAY_MINI_GAME);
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
            PopupManager.Show("remoteAssetsDownloadPopup", IfWanted(ShowPreGame));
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
        m_nextScreen = NextScreen.GAMEPLAY;
        SetState(State.FADING_OUT);
    }

    void ReportClick(string button) => AnalyticsManager.ReportEvent("uiInteraction", "UIType", "button", "UILocation", name, "UIName", button);

    /// <summary>Sales dress up for the season.</summary>
    static void ShowSeasonalPopup(string? seasonalPopup, string popup)
    {
        if (SeasonalEventManager.IsEventActive() && !string.IsNullOrEmpty(seasonalPopup))
            PopupManager.Show(seasonalPopup, null, "seasonalID", SeasonalEventManager.current!.id);
        else
            PopupManager.Show(popup, null, "seasonalID", "");
    }

    void OpenChest(string type, int left)
    {
        if (left < 1)
            ShowRewardAnimation(type, false, OnClaimRewardsEnded);
        else
            PopupManager.Show("chestObjective", null, "chest_type", type);
    }

    void BuyNoAds()
    {
        if (!StoreManager.CanPurchase(NoAdsButton.REMOVE_ADS_PRODUCT_ID))
            return;
        ReportClick("NoAdsButton");
        PurchaseFlow.Start(NoAdsButton.REMOVE_ADS_PRODUCT_ID, null, success =>
        {
            PurchaseFlow.ShowResult(success, OnEventPopupClosed);
            RefreshButtons();
        });
    }

    void OnInviteFriendsButtonPressed() => PopupManager.Show("inviteFriends");

    void OnTeamChestButtonPressed()
    {
        if (TeamChestManager.IsTeamChestActive() || TeamChestManager.status == TeamChestManager.Status.COLLECTABLE && TeamChestManager.atLeastOneChestAvailable())
            PopupManager.Show("teamChestList", OnTeamChestListClosed);
        else if (TeamChestManager.status == TeamChestManager.Status.OFFLINE)
            PopupManager.Show("teamChestOffline");
    }

    void OnTeamChestListClosed(bool canceled, Dictionary<string, object?>? param)
    {
        RefreshButtons();
        if (!canceled)
            m_mainScreen.TryToForceFeedbackSequence(Play);
    }

    void OnTeamBattleButtonPressed()
    {
        if (TeamBattleManager.status is TeamBattleManager.Status.ACTIVE or TeamBattleManager.Status.COLLECTABLE)
            PopupManager.Show("teamBattleList", OnPopupClosed);
    }

    void OnTournamentButtonPressed() => EnterTournament(static () => StarTournamentManager.status == StarTournamentManager.Status.ACTIVE,
        static () => StarTournamentManager.status == StarTournamentManager.Status.OVER, Profile.starTournament.starsCollected > 0, "starTournamentStarted", NextScreen.STAR_TOURNAMENT);

    void OnWinStreakButtonPressed() => EnterTournament(static () => WinStreakManager.status == WinStreakManager.Status.ACTIVE,
        static () => WinStreakManager.status == WinStreakManager.Status.OVER, Profile.winStreak.currencyCollected > 0, "winStreakStarted", NextScreen.WIN_STREAK);

    /// <summary>Whoever has collected nothing yet had better play first.</summary>
    void EnterTournament(Func<bool> isActive, Func<bool> isOver, bool hasBegun, string startPopup, NextScreen screen)
    {
        if (isActive() && !hasBegun)
            PopupManager.Show(startPopup, IfWanted(Play));
        else if (isActive() || isOver())
            AskForName(() => LeaveIf(isActive() || isOver(), screen), isNeeded: !isOver());
    }

    void OnNoLossRaceButtonPressed() => AskForName(() =>
    {
        if (NoLossRaceManager.status == NoLossRaceManager.Status.PENDING)
            PopupManager.Show("noLossRaceStart", OnPopupClosed);
        else
            LeaveIf(NoLossRaceManager.status is NoLossRaceManager.Status.ACTIVE or NoLossRaceManager.Status.OVER, NextScreen.NO_LOSE);
    });

    void OnFirstTryChallengeButtonPressed() => AskForName(() =>
    {
        switch (FirstTryChallengeManager.status)
        {
            case FirstTryChallengeManager.Status.PENDING:
                PopupManager.Show("firstTryChallengeStart", OnPopupClosed);
                break;
            case FirstTryChallengeManager.Status.COOLDOWN:
                PopupManager.Show("firstTryChallengeCooldown", OnPopupClosed);
                break;
            case FirstTryChallengeManager.Status.ACTIVE:
                LeaveFor(NextScreen.FIRST_TRY_CHALLENGE);
                break;
            case FirstTryChallengeManager.Status.OVER when FirstTryChallengeManager.handleTimeUpPopup():
                FirstTryChallengeManager.ResetCurrentChallenge();
                FirstTryChallengeManager.RefreshStatus(false);
                Profile.firstTryChallenge.startPopupShown = true;
                Profile.Save();
                PopupManager.Show("firstTryChallengeOutOfTime", OnPopupClosed);
                break;
            case FirstTryChallengeManager.Status.OVER:
                LeaveIf(FirstTryChallengeManager.HandlePopup(), NextScreen.FIRST_TRY_CHALLENGE);
                break;
        }
    }, isNeeded: FirstTryChallengeManager.status != FirstTryChallengeManager.Status.OVER);

    void OnCardsShuffleButtonClicked() => LeaveIf(CardsShuffleManager.status != CardsShuffleManager.Status.OFFLINE, NextScreen.CARDS_SHUFFLE);

    void OnHolidayChallengeButtonClicked() => LeaveIf(HolidayChallengeManager.status != HolidayChallengeManager.Status.OFFLINE, NextScreen.HOLIDAY_CHALLENGE);

    void OnCommunityCollectionButtonClicked() => LeaveIf(CommunityCollectionManager.status != CommunityCollectionManager.Status.OFFLINE, NextScreen.COMMUNITY_COLLECTION);

    void OnDecorationEventButtonClicked() => LeaveIf(DecorationEventManager.status is DecorationEventManager.Status.ACTIVE or DecorationEventManager.Status.DONE, NextScreen.DECORATION_EVENT);

    void OnPictureEventButtonClicked()
    {
        if (PictureEventManager.status == PictureEventManager.Status.EXTEND_POTENTIAL)
            PopupManager.Show("pictureEventExtend");
        else
            LeaveIf(PictureEventManager.status is PictureEventManager.Status.ACTIVE or PictureEventManager.Status.DONE, NextScreen.PICTURE_EVENT);
    }

    /// <summary>Others will see the player's name there: whoever has none yet is asked for it first.</summary>
    static void AskForName(Action goOn, bool isNeeded = true)
    {
        if (!isNeeded || HasName())
            goOn();
        else
            PopupManager.Show("nickname", IfWanted(() =>
            {
                if (HasName())
                    goOn();
            }));

        static bool HasName() => !ServerManager.IsNullEmptyOrNullText(Profile.server.nickname);
    }

    void LeaveIf(bool isOpen, NextScreen screen)
    {
        if (isOpen)
            LeaveFor(screen);
    }

    void LeaveFor(NextScreen screen)
    {
        m_nextScreen = screen;
        SetState(State.DONE);
    }

    void MoveOn()
    {
        var screen = m_nextScreen;
        m_nextScreen = NextScreen.NONE;
        if (screen > NextScreen.GAMEPLAY_MINI_GAME && screen != NextScreen.NO_LOSE)
            AdvertisingManager.HideBanner();
        if (screen == NextScreen.COMMUNITY_COLLECTION)
            CommunityCollectionScreen.cameFromHomePanel = true;
        ScreenManager.SetScreen(screen switch
        {
            NextScreen.GAMEPLAY => "game",
            NextScreen.GAMEPLAY_MINI_GAME => MiniGamesManager.currentGame!.gameScreenName,
            NextScreen.STAR_TOURNAMENT => "starTournamentScreen",
            NextScreen.WIN_STREAK => "winStreakScreen",
            NextScreen.NO_LOSE => "noLossRace",
            NextScreen.CARDS_SHUFFLE => CardsShuffleManager.GetCurrentScreenName(),
            NextScreen.HOLIDAY_CHALLENGE => "holidayChallengeScreen",
            NextScreen.COMMUNITY_COLLECTION => "communityCollectionScreen",
            NextScreen.PICTURE_EVENT => "pictureEventScreen",
            NextScreen.DECORATION_EVENT => "decorationEventScreen",
            _ => FirstTryChallengeManager.GetScreenName(),
        }, resetNavigation: screen != NextScreen.NO_LOSE);
        if (ScreenManager.GetCurrentScreen() == m_mainScreen)
            SetState(State.INITIAL);
    }
}
