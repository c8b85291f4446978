namespace Tumblebox.Tests;

public sealed class GameScreenTests
{
    [Fact]
    public void ANewPlayerGoesFromLevelToLevel()
    {
        using var game = new LevelGame(hasScreen: true);
        // So it is for somebody who has tried the first one again.
        Assert.True(LivesManager.TryToTakeOneLife());
        foreach (var id in new[] { "apple", "banana", "orange" })
            game.Bring(id);
        Assert.True(game.RunUntil(Level.State.VICTORY));
        game.host.RunSeconds(1);
        game.Tap("ContinueButton", 2);
        Assert.Equal((1, Level.State.GAME_ON, 60f), (game.level.index, game.level.state, game.level.duration));

        game.Tap("PauseButton");
        var time = game.level.timeRemaining;
        game.host.RunSeconds(2);
        Assert.Equal((time, 0f, "pause", 2), (game.level.timeRemaining, Time.scale, PopupManager.currentPopupName, App.sceneInterval));
        game.Tap("ResumeButton");
        Assert.True(game.level.timeRemaining < time);

        game.Tap("BuyButton");
        Assert.Equal((0f, "store"), (Time.scale, PopupManager.currentPopupName));
        game.Tap("CloseButton");
        Assert.Equal((1f, Level.State.GAME_ON, 1), (Time.scale, game.level.state, App.sceneInterval));

        // Nobody has paid for these levels: they cost no life.
        game.Tap("PauseButton");
        game.Tap("QuitButton");
        Assert.False(Utils.FindSceneObject(PopupManager.GetCurrentPopup()!.transform, "LivesIcon")!.activeSelf);
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void MoreTimeGetsDearerAndGivingUpShowsFirstWhatIsLost()
    {
        using var game = new LevelGame(hasScreen: true);
        Config.SetArray("game.revive.price", [100, 150, 200]);
        Config.SetArray("game.revive.coinsTimeAdded", [30, 45, 60]);
        Config.SetArray("game.revive.lightningRewardAmount", [0, 0, 0]);
        (Profile.player.coins, Profile.lives.count) = (260, 5);
        for (var i = 0; i < 2; i++)
        {
            RunOut(game);
            game.Tap("BuyButton", 0.1);
        }
        Assert.Equal((10, 2, Level.State.GAME_ON), (Profile.player.coins, game.level.stats.timeUpRevives, game.level.state));
        Assert.InRange(game.level.timeRemaining, 44, 46);
        Assert.Equal("outOfTimePurchase", game.GetReport("powerUpUsed")["powerUpName"]);

        // A finger that was still busy with the toys decides nothing.
        game.level.CheatTimeUp();
        Assert.True(game.RunUntil(Level.State.DEFEAT_TIME_UP));
        game.Tap("CloseButton");
        game.Tap("CloseButton", 2);
        Assert.Equal("timeUp", PopupManager.currentPopupName);
        game.Tap("CloseButton");
        Assert.Equal("levelFailed", PopupManager.currentPopupName);
        Assert.Equal("defeat", game.GetReport("levelEnded")["levelResult"]);
        game.Tap("TryAgainButton");
        Assert.Equal((Level.State.GAME_ON, 4, 1f, 0), (game.level.state, Profile.lives.count, Time.scale, game.level.timeUpShowCount));

        // Where no price is known nothing is sold.
        Config.SetArray<int>("game.revive.price", []);
        RunOut(game);
        Assert.False(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("BuyButton")!.activeInHierarchy);
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void WhoStillTapsAndFlingsWhenTheTimeIsUpBuysNothingAndTurnsNothingDown()
    {
        using var game = new LevelGame(hasScreen: true);
        Profile.player.coins = 1000;
        game.level.CheatTimeUp();
        Assert.True(game.host.RunUntil(static () => PopupManager.showing, 1));
        foreach (var button in new[] { "BuyButton", "CloseButton" })
            game.Tap(button, 0.1);
        Assert.Equal((1000, "timeUp"), (Profile.player.coins, PopupManager.currentPopupName));
        game.host.RunSeconds(1);
        game.host.Touch(0.2, new(20, 20), new(20, 600));
        // The first real one only shows what would be lost, also to who clicks twice out of habit.
        foreach (var popup in new[] { "timeUp", "levelFailed" })
        {
            game.host.RunSeconds(1);
            game.host.Tap(new(20, 20));
            game.host.RunSeconds(0.1);
            game.host.Tap(new(20, 20));
            game.host.RunSeconds(0.1);
            Assert.Equal(popup, PopupManager.currentPopupName);
        }
    }

    [Fact]
    public void WhoClicksTwiceOutOfHabitUsesOneBooster()
    {
        using var game = new LevelGame(hasScreen: true, hasPlainToys: false);
        game.Play(new LevelProperties(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple", "count": 3}]], "board": []}""")));
        Profile.player.magnets = 5;
        foreach (var (pause, left) in new[] { (0.15, 4), (0.4, 4), (0, 3) })
        {
            ScreenManager.GetCurrentScreen()!.OnClick("MagnetButton");
            Assert.Equal(left, Profile.player.magnets);
            game.host.RunSeconds(pause);
        }
    }

    [Fact]
    public void ABoosterThatCantHelpShakesItsHeadAndCostsNothing()
    {
        using var game = new LevelGame(hasScreen: true, hasPlainToys: false);
        Profile.progress.level = 30;
        game.Play(new LevelProperties(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple"}]], "board": []}""")));
        (Profile.player.hints, Profile.player.magnets) = (5, 5);
        var screen = ScreenManager.GetCurrentScreen()!;
        foreach (var (button, shaken) in new[] { ("MagnetButton", ""), ("HintButton", "HintButton"), ("ShuffleButton", "ShuffleButton/Unlocked") })
        {
            screen.OnClick(button);
            game.host.RunFrames(2);
            if (shaken.Length > 0)
                Assert.Equal((button, "Refuse"), (button, Utils.FindTransform(screen.transform, shaken)!.Get<Animator>()!.state));
        }
        Assert.Equal((5, 4), (Profile.player.hints, Profile.player.magnets));
    }

    /// <summary>Somebody buys a bundle in the window before a level, or types a code in its pause.</summary>
    [Fact]
    public void WhatWasGivenAndHasHelpedInALevelDoesNotFlyInAtHome()
    {
        using var game = new LevelGame(hasScreen: true, hasPlainToys: false);
        Profile.progress.level = 60;
        foreach (var (type, amount) in new[] { (Reward.Type.MAGNET, 2), (Reward.Type.EXTRA_TIME, 1), (Reward.Type.HINT, 1) })
            FeedbackManager.Give(new(type, amount));
        Profile.player.extraTime.selected = true;
        game.Play(new LevelProperties(JsonNode.Parse("""{"duration": 300, "goals": [[{"id": "apple", "count": 3}]], "board": []}""")));
        Assert.True(game.host.RunUntil(() => game.level.UseMagnet(free: false) && game.level.stats.magnetsUsed == 1, 5));
        Assert.Equal([(Reward.Type.HINT, 1), (Reward.Type.MAGNET, 1)], Profile.openRewards.unseen.Select(static reward => (reward.type, reward.amount)));
    }

    [Fact]
    public void LeavingCostsTheLevelAndStayingNothing()
    {
        using var game = new LevelGame(hasScreen: true, hasPlainToys: false);
        game.Tap("PauseButton");
        game.Tap("QuitButton");
        game.Tap("CancelButton");
        Assert.Equal((false, 1f), (PopupManager.showing, Time.scale));
        game.level.UseFreezeTime(free: true);
        game.Tap("PauseButton");
        game.Tap("QuitButton");
        game.Tap("ConfirmButton");
        Assert.Equal(("levelFailed", "aborted"), (PopupManager.currentPopupName, game.GetReport("levelEnded")["levelResult"]));
        game.Tap("CloseButton");
        Assert.True(game.host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        // The snow of frozen time would draw home anew in every frame.
        Assert.DoesNotContain(Scene.FindAll<VisualEffect>(), static effect => effect.playing);
        Assert.Empty(game.host.errors);
    }

    [Fact]
    public void TheWindowsCrossAsksOnceBeforeALevelIsLost()
    {
        using var game = new LevelGame(hasScreen: true);
        game.host.CloseWindow();
        var time = game.level.timeRemaining;
        game.host.RunSeconds(1);
        Assert.Equal((true, "levelQuitConfirmation", time), (game.host.isRunning, PopupManager.currentPopupName, game.level.timeRemaining));
        game.Tap("CancelButton");
        Assert.Equal((false, 1f), (PopupManager.showing, Time.scale));

        // The clock stands still already, and goes on standing still.
        game.Tap("PauseButton");
        game.host.CloseWindow();
        game.Tap("CancelButton");
        Assert.Equal(("pause", 0f), (PopupManager.currentPopupName, Time.scale));
        PopupManager.OnBackgroundClicked();
        // Whose time is up may be buying more.
        game.level.CheatTimeUp();
        Assert.True(game.host.RunUntil(static () => PopupManager.currentPopupName == "timeUp"));
        PopupManager.Show(StorePopup.GetCurrentPopup(), null, new() { ["isFullView"] = false, ["coinsNeeded"] = 100 });
        game.host.CloseWindow();
        Assert.True(LevelQuitConfirmationPopup.isAsking);
        game.host.CloseWindow();
        Assert.False(game.host.isRunning);
    }

    [Fact]
    public void WhatLiesOverTheGameMakesRoomForTheQuestion()
    {
        using var game = new LevelGame(hasScreen: true);
        PopupManager.Show(StorePopup.GetCurrentPopup(), null, new() { ["isFullView"] = false, ["coinsNeeded"] = 100 });
        ServiceSettings.Set("purchases", PurchaseAnswer.ASK);
        PurchaseFlow.Start("coinPack01", null, static _ => { });
        game.host.RunSeconds(0.5);
        var till = App.foreground!;
        game.host.CloseWindow();
        Assert.Equal((true, false, false), (LevelQuitConfirmationPopup.isAsking, till.activeSelf, PurchaseLoadingOverlay.showing));
        game.Tap("CancelButton");
        Assert.Equal((till, true, true), (App.foreground, till.activeSelf, PurchaseLoadingOverlay.showing));
    }

    [Fact]
    public void WhoClosesTheWindowInPlaceOfAFilmForMoreTimeIsAskedAndCanWatchOn()
    {
        using var game = new LevelGame(hasScreen: true);
        Profile.settings.general.consent = AdvertisingManager.Consent.GRANTED;
        Assert.True(game.host.RunUntil(static () => AdvertisingManager.CanShowRewardedVideo(true), 10));
        Profile.progress.level = 20;
        game.level.CheatTimeUp();
        Assert.True(game.host.RunUntil(static () => PopupManager.currentPopupName == "timeUp"));
        game.host.RunSeconds(1);
        game.Tap("RewardedVideoButton");
        var film = App.foreground!;
        game.host.CloseWindow();
        Assert.Equal((true, true, false), (game.host.isRunning, LevelQuitConfirmationPopup.isAsking, film.activeSelf));
        game.Tap("CancelButton");
        Assert.Equal((film, true), (App.foreground, film.activeSelf));
        game.host.RunSeconds(12);
        Assert.Equal((Level.State.GAME_ON, false), (game.level.state, PopupManager.showing));
        Assert.True(game.level.timeRemaining > 0);
    }

    [Fact]
    public void WhoPausesInTheVeryLastMomentIsToldAfterwards()
    {
        using var game = new LevelGame(hasScreen: true);
        game.level.CheatTimeUp();
        ScreenManager.GetCurrentScreen()!.OnClick("PauseButton");
        game.host.RunSeconds(1);
        Assert.Equal("pause", PopupManager.currentPopupName);
        game.Tap("ResumeButton");
        Assert.Equal("timeUp", PopupManager.currentPopupName);
    }

    [Fact]
    public void WhoLooksAwayBeforeTheLevelAppearsFindsItPaused()
    {
        using var game = new LevelGame(hasScreen: true);
        ScreenManager.Close();
        HeadlessHost.Focus(false);
        ScreenManager.SetScreen("game");
        Assert.True(game.host.RunUntil(static () => PopupManager.currentPopupName == "pause", 5));
    }

    [Fact]
    public void WhoHasNothingToLoseClosesTheWindowAtOnce()
    {
        using var game = new LevelGame(hasScreen: true);
        game.Tap("PauseButton");
        game.Tap("QuitButton");
        game.Tap("ConfirmButton");
        Assert.Equal("levelFailed", PopupManager.currentPopupName);
        PopupManager.Show("getMoreLives", null, "from_level", true);
        game.host.CloseWindow();
        Assert.False(game.host.isRunning);
        game.Restart();
        game.level.CheatWin();
        Assert.True(game.RunUntil(Level.State.VICTORY));
        game.host.CloseWindow();
        Assert.False(game.host.isRunning);
        game.Restart();
        PopupManager.Show("deleteAccountConfirmation");
        game.host.CloseWindow();
        Assert.False(game.host.isRunning);
    }

    /// <summary>The code is typed in the settings, and those are open during a pause, too.</summary>
    [Fact]
    public void ATesterWhoUnlocksTheMenuInALevelCanWinItAtOnce()
    {
        using var game = new LevelGame(hasScreen: true);
        game.Tap("PauseButton");
        DebugMainPopup.unlocked = true;
        game.Tap("ResumeButton");
        var goals = Utils.FindTransform(ScreenManager.GetCurrentScreen()!.transform, "Goals")!.position;
        game.host.Touch(1.5, new(goals.X, goals.Y), new(goals.X, goals.Y));
        Assert.True(game.RunUntil(Level.State.VICTORY));
    }

    /// <summary>Another one runs meanwhile. Whoever hasn't come so far goes on with the level that they were in.</summary>
    [Theory]
    [InlineData(60, Level.Mode.HOLIDAY_CHALLENGE)]
    [InlineData(10, Level.Mode.STANDARD)]
    public void ATesterIsLedToTheHolidayThatWasChosen(int reached, Level.Mode mode)
    {
        using var game = new LevelGame(hasScreen: true, hasPlainToys: false);
        Config.SetRawEntry("holidayChallenges.enabled", true);
        game.GoTo(new(2027, 12, 18, 11, 0, 0, DateTimeKind.Utc), reached);
        HolidayChallengeManager.CheckEvent();
        DebugMainPopup.unlocked = true;
        game.Tap("PauseButton");
        game.Tap("ResumeButton");
        game.Play();
        var level = Utils.FindTransform(ScreenManager.GetCurrentScreen()!.transform, "LevelPlaque")!.position;
        game.host.Touch(1.5, new(level.X, level.Y), new(level.X, level.Y));
        PopupManager.GetCurrentPopup()!.Close(false, new() { ["mode"] = Level.Mode.HOLIDAY_CHALLENGE, ["level"] = 4, ["challengeID"] = "Halloween2028" });
        Assert.Equal((mode, mode == Level.Mode.HOLIDAY_CHALLENGE, "Halloween2028"), (game.level.mode, HolidayChallengeManager.isInChallengeLevel, Profile.holidayChallenge.currentChallengeID));
        Assert.False(game.level.paused);
    }

    [Fact]
    public void ToysJumpForJoyAndTheStarsThatWereWonAreShown()
    {
        using var game = new LevelGame(hasScreen: true);
        Profile.lives.count = 3;
        LivesManager.TryToTakeOneLife();
        var highest = game.level.board.items!.Max(item => item.transform.position.Y);
        game.level.timeRemaining = game.level.duration * 0.3f;
        game.level.CheatWin();
        game.host.RunSeconds(0.5);
        Assert.True(game.level.board.items!.Max(item => item.transform.position.Y) > highest + 1);
        Assert.True(game.RunUntil(Level.State.VICTORY));
        game.host.RunSeconds(1);
        Assert.Empty(game.host.errors);
        var screen = ScreenManager.GetCurrentScreen()!.transform;
        Assert.Equal([true, true, false], new[] { "StarLeft", "StarCenter", "StarRight" }.Select(name => Utils.FindTransform(screen, name)!.sceneObject.activeInHierarchy));
        Assert.Equal(3, Profile.lives.count);
        Assert.Empty(game.host.errors);
    }

    static void RunOut(LevelGame game)
    {
        game.level.CheatTimeUp();
        Assert.True(game.RunUntil(Level.State.DEFEAT_TIME_UP));
        game.host.RunSeconds(1);
    }
}
