namespace Tumblebox;

public partial class GameScreen
{
    /// <summary>What others did meanwhile is known when the next screen is seen.</summary>
    static void AskServer()
    {
        TeamEventManager.AskServer(forceWaitForData: false);
        var isHolidayWaiting = HolidayChallengeManager.status == HolidayChallengeManager.Status.ACTIVE && !CommunityCollectionManager.didGotDetailsFromServer;
        if (isHolidayWaiting || CommunityCollectionManager.status is CommunityCollectionManager.Status.ACTIVE or CommunityCollectionManager.Status.DONE)
            CommunityCollectionManager.GameLeaderboardsSum();
    }

    void MoveOn()
    {
        if (Profile.isLent)
        {
            m_levelCompletePanel.Hide();
            var (left, missing) = (TimeSpan.FromSeconds(m_level.timeRemaining), m_level.goals.remaining);
            ReturnToEditor(m_levelAborted ? $"Not won: {missing} toy{(missing == 1 ? " was" : "s were")} missing" : $"Won with {left:m\\:ss} left");
            return;
        }
        m_level.End();
        m_level.sceneObject.SetActive(false);
        m_levelCompletePanel.Hide();
        if (isHoliday)
        {
            AdvertisingManager.HideBanner();
            HolidayChallengeManager.isInChallengeLevel = false;
            Profile.holidayChallenge.didWinChallengeLevel = !m_levelAborted;
            Profile.Save();
            // Testers end a holiday whenever they like.
            ScreenManager.SetScreen(Profile.holidayChallenge.isEventRunning && HolidayChallengeManager.isCurrentEventLoad ? HolidayChallengeManager.SCREEN : "mainScreen", resetNavigation: true);
            return;
        }
        var isStillLearning = Profile.progress.level <= Config.GetValue("game.exitToMainScreenLevel", 2) - 1 && Profile.meta.sessions <= 1;
        if (!m_levelAborted && isStillLearning)
        {
            ScreenManager.SetScreen("game", resetNavigation: true);
            return;
        }
        if (FirstTryChallengeManager.ShouldOpenScreenFromGamePlay())
        {
            AdvertisingManager.HideBanner();
            ScreenManager.SetScreen(FirstTryChallengeManager.GetScreenName(), "gameParams", GetExitParams(), resetNavigation: true);
        }
        else
        {
            ScreenManager.SetScreen("mainScreen", GetExitParams(), resetNavigation: true);
        }
    }

    /// <summary>What the level has brought, for home to show. A level that was lost brings nothing.</summary>
    Dictionary<string, object?> GetExitParams()
    {
        var stats = m_level.stats;
        return new()
        {
            ["isMiniGame"] = false,
            ["stars"] = stats.starsAwarded,
            ["levelCompleted"] = stats.completed,
            ["teamChestKeys"] = If(m_startedTeamChestActive && !TeamChestManager.contest.isOver, TeamChestManager.teamChestKeyCollectCount),
            ["teamBattleSwords"] = If(m_startedTeamBattleActive && !TeamBattleManager.contest.isOver, stats.starsAwarded),
            ["DecorationEventCurrency"] = If(m_startedDecorationEventActive, DecorationEventManager.currencyCollectCount),
            ["PictureEventCurrency1"] = If(m_startedPictureEventActive, PictureEventManager.currency1CollectCount),
            ["PictureEventCurrency2"] = If(m_startedPictureEventActive, PictureEventManager.currency2CollectCount),
            ["PictureEventCurrency3"] = If(m_startedPictureEventActive, PictureEventManager.currency3CollectCount),
            ["HolidayChallengeCurrency"] = If(m_startedHolidayChallengeActive, HolidayChallengeManager.currencyCollectCount),
            ["CommunityCollectionCurrency"] = If(m_startedCommunityCollectionActive, HolidayChallengeManager.currencyCollectCount),
            ["tournamentStars"] = If(StarTournamentManager.tournament.isCollectedOnLastLevel, stats.starsAwarded),
            ["winStreakCurrency"] = If(WinStreakManager.tournament.isCollectedOnLastLevel, WinStreakManager.GetCurrentMultiplier(stats.currentCrownLevel)),
            ["pearls"] = If(PearlChallengeManager.IsChallengeActive(), stats.pearlsCollected),
            ["coins"] = If(CoinChallengeManager.IsChallengeActive(), stats.coinsCollected),
            ["noLossItem"] = If(NoLossRaceManager.isCollectedOnLastLevel, 1),
            ["firstTryChallengeItem"] = If(FirstTryChallengeManager.isCollectedOnLastLevel, 1),
            ["warmUpItems"] = If(WarmUpChallengeManager.status == WarmUpChallengeManager.Status.ACTIVE, stats.warmUpCollected),
        };

        int If(bool isActive, int amount) => isActive && stats.completed ? amount : 0;
    }
}
