namespace Tumblebox;

public partial class GameScreen
{
    /// <summary>The first wins lead straight to the next level.</summary>
    bool isStillLearning => !m_levelAborted && Profile.progress.level <= Config.GetValue("game.exitToMainScreenLevel", 2) - 1 && Profile.meta.sessions <= 1;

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
        if (isStillLearning)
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
            ["teamChestKeys"] = Won(TeamChestManager.teamChestKeyCollectCount, m_startedTeamChestActive && !TeamChestManager.contest.isOver),
            ["teamBattleSwords"] = Won(stats.starsAwarded, m_startedTeamBattleActive && !TeamBattleManager.contest.isOver),
            ["DecorationEventCurrency"] = Won(DecorationEventManager.currencyCollectCount, m_startedDecorationEventActive),
            ["PictureEventCurrency1"] = Won(PictureEventManager.currency1CollectCount, m_startedPictureEventActive),
            ["PictureEventCurrency2"] = Won(PictureEventManager.currency2CollectCount, m_startedPictureEventActive),
            ["PictureEventCurrency3"] = Won(PictureEventManager.currency3CollectCount, m_startedPictureEventActive),
            ["HolidayChallengeCurrency"] = Won(HolidayChallengeManager.currencyCollectCount, m_startedHolidayChallengeActive),
            ["CommunityCollectionCurrency"] = Won(HolidayChallengeManager.currencyCollectCount, m_startedCommunityCollectionActive),
            ["tournamentStars"] = Won(stats.starsAwarded, StarTournamentManager.tournament.isCollectedOnLastLevel),
            ["winStreakCurrency"] = Won(WinStreakManager.GetCurrentMultiplier(stats.currentCrownLevel), WinStreakManager.tournament.isCollectedOnLastLevel),
            ["pearls"] = Won(stats.pearlsCollected),
            ["coins"] = Won(stats.coinsCollected, CoinChallengeManager.isKnownAsActive),
            ["noLossItem"] = Won(1, NoLossRaceManager.isCollectedOnLastLevel),
            ["firstTryChallengeItem"] = Won(1, FirstTryChallengeManager.isCollectedOnLastLevel),
            ["warmUpItems"] = Won(stats.warmUpCollected),
        };

        int Won(int amount, bool hasCounted = true) => stats.completed && hasCounted ? amount : 0;
    }
}
