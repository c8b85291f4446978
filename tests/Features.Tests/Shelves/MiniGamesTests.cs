/*
 * Follows the shelves mini-game from the level where it is offered, through its start popup,
 * lesson, play and prize, back to the popup of the ordinary level. The first test only calculates;
 * the others steer a ShelvesGame by tapping buttons by name and letting simulated time pass. They
 * read the outcome from static state in PopupManager, ScreenManager, MiniGamesManager and Profile.
 * The order of the taps matters, as each button belongs to the popup that the step before has
 * opened.
 */
namespace Tumblebox.Tests;

public sealed class MiniGamesTests
{
    /// <summary>
    /// The properties count levels from 1 and the result from 0, so level 10 is found as 9. Beyond
    /// 35 a game comes every 15 levels, at 50 and 65. There inner is 3 plus the whole intervals
    /// since 35: 41 gives 3 and 50 gives 4, though both find 49.
    /// </summary>
    [Theory]
    [InlineData(9, 9, 0)]
    [InlineData(10, 9, 0)]
    [InlineData(11, 19, 1)]
    [InlineData(35, 34, 2)]
    [InlineData(41, 49, 3)]
    [InlineData(50, 49, 4)]
    [InlineData(65, 64, 5)]
    public void TheNextGameIsFoundFromAnyLevel(int number, int next, int inner)
    {
        MiniGameProperties.ActiveLevelsSetProperties set = new(JsonNode.Parse("""{"activeLevel": [10, 20, 35], "levelsIntervalAfterMax": 15}"""));
        Assert.Equal(new(next, inner), MiniGamesManager.CalcActiveLevels(set, number));
        MiniGameProperties.ActiveLevelsSetProperties once = new(JsonNode.Parse("""{"activeLevel": [10, 20, 35]}"""));
        // Without an interval nothing comes after the last listed level, which -1 and -1 stand
        // for; up to 35 the results are the same.
        Assert.Equal(number > 35 ? new(-1, -1) : new(next, inner), MiniGamesManager.CalcActiveLevels(once, number));
    }

    [Fact]
    public void TheGameLeadsFromHomeOverItsPrizeToTheLevelProper()
    {
        var game = new ShelvesGame(isTaught: false);
        var coins = Profile.player.coins;
        game.Tap("ButtonPlay");
        Assert.Equal("miniGameStart", PopupManager.currentPopupName);
        game.Tap("StartButton", 2.5);
        Assert.Equal(("shelvesGame", false, 180f), (ScreenManager.currentScreenName, PopupManager.showing, game.level.timeRemaining));

        // Only what the hand shows can be tapped, and the clock waits.
        game.Tap(game.Find(1, 1, 0).transform);
        Assert.Null(game.level.selection.selected);
        // The lesson wants this toy, in row 2, column 2, to go to the shelf in row 1, column 1,
        // where it completes three. The clock still shows the full 180 s after that match.
        game.Tap(game.Find(2, 2, 1).transform);
        game.host.RunSeconds(0.8);
        game.Tap(game.Find(1, 1, 2).transform);
        game.host.RunSeconds(2.5);
        Assert.Equal((1, 180f), (game.level.matchesMade, game.level.timeRemaining));
        // With this tap the player is on their own: the clock now runs, and the lesson is noted as
        // completed.
        game.Tap(game.board.shelves.First(static shelf => !shelf.empty).transform);
        game.host.RunSeconds(2);
        Assert.True(game.level.timeRemaining < 180);
        Assert.Equal(["shelves"], Profile.miniGames.tutorialsCompleted);

        new Tidier(game).Play();
        game.host.RunSeconds(2.5);
        game.Tap("ContinueButton", 2);
        game.RestAtHome();
        // The prize is 15 coins. Once it is collected, the play button leads to the ordinary
        // level.
        Assert.Equal((coins + 15, ""), (Profile.player.coins, Profile.miniGames.availableRewardGameId));
        game.Tap("ButtonPlay");
        Assert.Equal("preGame", PopupManager.currentPopupName);

        // The second one waits at its own level, and is another one.
        Profile.progress.level = 35;
        MiniGamesManager.OnRegularLevelVictory();
        Assert.Equal((true, true, 1), (MiniGamesManager.IsActiveOnLevel(), MiniGamesManager.needMapAppearsAnimation, MiniGamesManager.currentGameInnerLevelIndex));
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void WhoeverDragsTheFirstToyAtOnceHasUnderstoodTheLesson()
    {
        var game = new ShelvesGame(isTaught: false);
        game.Enter();
        game.host.RunSeconds(1.5);
        var (from, to) = (game.Find(2, 2, 1).transform.position, game.Find(1, 1, 2).transform.position);
        // One drag does what the lesson asks for in two taps, and the lesson must move on to its
        // next message rather than wait for them.
        game.host.Touch(0.3, new(from.X, from.Y), new(to.X, to.Y));
        game.host.RunSeconds(2);
        Assert.Equal((1, ShelvesTutorialGameplay.State.GOALS_MESSAGE), (game.level.matchesMade, Scene.Find<ShelvesTutorialGameplay>()!.state));
    }

    [Fact]
    public void WhoSkipsTheGameAtHomeFindsTheLevelProperThere()
    {
        var game = new ShelvesGame();
        game.Tap("ButtonPlay");
        // Closing only puts the game off: the play button has to offer it again, or there would be
        // no SkipButton to tap. After skipping, the same button opens the ordinary level.
        game.Tap("CloseButton", 2);
        Assert.False(PopupManager.showing);
        game.Tap("ButtonPlay");
        game.Tap("SkipButton", 2);
        Assert.False(PopupManager.showing);
        game.Tap("ButtonPlay");
        Assert.Equal("preGame", PopupManager.currentPopupName);
    }

    [Theory]
    [InlineData(20, 50, "preGame")]
    [InlineData(30, 35, "miniGameStart")]
    public void WhomSupportTakesToAnotherLevelFindsWhatIsUpThere(int from, int to, string popup)
    {
        var game = new ShelvesGame(level: from);
        // The message counts levels from 1 and the test from 0, hence the + 1. Level 35 has a
        // mini-game waiting and 50 has none.
        UserSupportInputPopup.Claim(new(AnalyticsManager.userID, UserSupportMessage.Payload.Type.LEVEL, to + 1));
        game.Tap("ButtonPlay");
        Assert.Equal(popup, PopupManager.currentPopupName);
    }

    [Fact]
    public void WhoGivesUpCanTryAgainOrGoOnWithoutAPrize()
    {
        var game = new ShelvesGame();
        game.Enter();
        game.Tap("PauseButton");
        game.Tap("QuitButton");
        Assert.Equal("miniGameLevelQuit", PopupManager.currentPopupName);
        game.Tap("CancelButton");
        // Changing one's mind must leave no trace of the pause, so the time scale has to be back
        // at 1.
        Assert.Equal((ShelvesLevel.State.GAME_ON, 1f, false), (game.level.state, Time.scale, PopupManager.showing));

        game.Tap("PauseButton");
        game.Tap("QuitButton");
        game.Tap("ConfirmButton");
        Assert.Equal("miniGameLevelFailed", PopupManager.currentPopupName);
        game.Tap("ReplayButton", 2);
        // Entering was the first attempt and the replay is the second; the cancelled quit didn't
        // count.
        Assert.Equal((ShelvesLevel.State.GAME_ON, 1f, 2), (game.level.state, Time.scale, Profile.miniGames.levelAttempts));

        game.level.CheatTimeUp();
        game.host.RunSeconds(1);
        game.Tap("SkipButton", 2);
        // Declining after a defeat ends this game for good: it is no longer active on the level,
        // and no prize is waiting at home.
        Assert.Equal(("mainScreen", false, false, 1f), (ScreenManager.currentScreenName, MiniGamesManager.IsActiveOnLevel(), MiniGamesManager.HandleRewardPopup(), Time.scale));
        Assert.Empty(game.host.errors);
    }
}
