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
        var home = new Dictionary<string, object?> { ["isMiniGame"] = false, ["stars"] = stats.starsAwarded, ["levelCompleted"] = stats.completed };
        if (stats.completed)
        {
            foreach (var levelEvent in m_events)
                levelEvent.Tell(home, stats);
        }
        return home;
    }
}
