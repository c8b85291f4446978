namespace Tumblebox.Tests;

public sealed class WinStreakTests : IDisposable
{
    /// <summary>A Tuesday, as the tournament begins.</summary>
    static readonly DateTime START = new(2030, 5, 14, 11, 0, 0, DateTimeKind.Utc);

    readonly LevelGame m_game = new(hasScreen: true);

    static ProfileWinStreak record => Profile.winStreak;

    public void Dispose() => m_game.Dispose();

    void GoTo(double hours)
    {
        m_game.GoTo(START.AddHours(hours), 45);
        WinStreakManager.RefreshStatus();
    }

    /// <summary>Wins the running level and begins the next.</summary>
    /// <returns>What it brought.</returns>
    int Win()
    {
        var before = record.currencyCollected;
        m_game.level.CheatWin();
        Assert.True(m_game.RunUntil(Level.State.VICTORY));
        m_game.host.RunSeconds(1);
        m_game.Tap("ContinueButton");
        ScreenManager.SetScreen("game");
        Assert.True(m_game.RunUntil(Level.State.GAME_ON));
        return record.currencyCollected - before;
    }

    [Fact]
    public void EachWinCountsByTheCrownsWithWhichItsLevelBegan()
    {
        GoTo(-1);
        Assert.Equal((WinStreakManager.Status.NO_EVENT_AVAILABLE, 0), (WinStreakManager.status, Win()));
        GoTo(20);
        Assert.Equal([2, 4, 6, 9, 9], Enumerable.Range(0, 5).Select(_ => Win()).ToArray());
        Assert.Equal((4, 2, 50), (CrownRushManager.currentLevel, record.userJoinTimeGroup, WinStreakManager.tournament.GetPlayers()!.Length));

        // The fourth crown goes with the tournament.
        GoTo(49);
        Assert.Equal(WinStreakManager.Status.OVER, WinStreakManager.status);
        CrownRushManager.RefreshCrownLevel();
        Assert.Equal((3, 3), (CrownRushManager.currentLevel, Profile.progress.crownRushLevel));
    }

    [Fact]
    public void WhoBeginsWithoutAConnectionKeepsTheFourthCrownAsLongAsTheTournament()
    {
        GoTo(20);
        m_game.host.clock = OnlineTimeManager.utcNow;
        m_game.host.SetServices("""{"network": "OFFLINE"}""");
        m_game.Restart();
        Assert.Equal((false, 4), (OnlineTimeManager.ready, CrownRushManager.maxNumOfLevels));
        m_game.level.End();
        Clock.Set(START.AddHours(49));
        Assert.Equal(3, CrownRushManager.maxNumOfLevels);
    }

    [Fact]
    public void AnInvitationGoesWhenNobodyCanJoinAnyMoreButNotForWantOfAConnection()
    {
        m_game.level.End();
        GoTo(41);
        PopupManager.Show("winStreakStarted");
        m_game.host.RunSeconds(1);
        m_game.host.SetNetwork(ServiceCondition.OFFLINE);
        m_game.host.RunSeconds(2);
        m_game.host.SetNetwork(ServiceCondition.WORKING);
        m_game.host.RunSeconds(5);
        Assert.Equal((true, "winStreakStarted"), (OnlineTimeManager.isReachable, PopupManager.currentPopupName));
        OnlineTimeManager.offset += TimeSpan.FromHours(1);
        m_game.host.RunSeconds(1);
        Assert.False(PopupManager.showing);
    }

    [Theory]
    [InlineData(0, "winStreak1stPlace")]
    [InlineData(9, "winStreak4To10Place")]
    [InlineData(10, "winStreak11To30Place")]
    [InlineData(49, "winStreak31To50Place")]
    [InlineData(50, null)]
    [InlineData(-1, null)]
    public void FiftyPlacesWinSomething(int rank, string? reward) => Assert.Equal(reward, WinStreakManager.GetRewardName(rank));
}
