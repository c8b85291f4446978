/*
 * Plays the team chest and the team battle through the real home screen, its popups and a level,
 * and compares what is shown with the state of the two contests. Start sets the clock, brings the
 * player home and joins a team; GoTo then moves to a day of the week, and Win, Bring and
 * TakeReward play, deliver keys and open prizes. Nothing happens without simulated time, so
 * actions are followed by a wait for a popup, for home or for some seconds. The contests and the
 * profile are static and are reached through the properties at the top. Popups block each other,
 * so the order in which they are closed matters.
 */
namespace Tumblebox.Tests;

using Status = TeamEventManager.Status;

/// <summary>A week with a team, played in the real game: the chest from Monday to Thursday, the battle from Friday to Monday.</summary>
public sealed class TeamEventsTests
{
    /// <summary>
    /// Monday 13:00 UTC, two hours after the chest begins. Day 4 is Friday 13:00, with the battle
    /// running, and day 7 is the next Monday.
    /// </summary>
    static readonly DateTime MONDAY = new(2030, 5, 20, 13, 0, 0, DateTimeKind.Utc);

    readonly HeadlessHost m_host = new() { clock = MONDAY };

    static ProfileTeams record => Profile.teams;
    /// <summary>
    /// This and its neighbours are read from the managers at each use, so no test holds on to a
    /// contest or profile from before the start.
    /// </summary>
    static ChestContest chest => TeamChestManager.contest;
    static BattleContest battle => TeamBattleManager.contest;

    /// <summary>Somebody at home, who joins a team there.</summary>
    void Start(double day = 0)
    {
        // The clock has to be set before the game starts, or it would start on another day.
        m_host.clock = MONDAY.AddDays(day);
        m_host.StartAt(49, static () =>
        {
            Profile.server.nickname = "Ida";
            Features.SwitchOff("teamChest", "teamBattle");
            Config.SetValue("tutorials.inGameEnabled", false);
            TeamChestManager.RefreshStatus();
            TeamBattleManager.RefreshStatus();
        });
        WaitForHome();
        // Serves as the result and as the sign that the list has come: it stays null until the
        // callback has run.
        int? team = null;
        TeamsManager.SearchTeamList(teams => team = teams![0].team_id, 0);
        Assert.True(m_host.RunUntil(() => team != null));
        TeamsManager.JoinTeam(static _ => { }, team!.Value);
        // Joining is complete when the id is set, not when the request was sent.
        Assert.True(m_host.RunUntil(static () => TeamsManager.teamId != 0));
    }

    /// <summary>
    /// The screen's name changes before home has finished its animations, so both are checked.
    /// </summary>
    void WaitForHome() => Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && !Scene.Find<HomePanel>()!.animating, 20));

    /// <summary>
    /// The message is put together after the wait, so it names the popup that was open at the end
    /// of the 8 seconds.
    /// </summary>
    void WaitForPopup(string name) => Assert.True(m_host.RunUntil(() => PopupManager.currentPopupName == name, 8), $"{PopupManager.currentPopupName} instead of {name}");

    /// <summary>To so many days after Monday.</summary>
    static void GoTo(double day) => ServerClock.GoTo(MONDAY.AddDays(day));

    /// <summary>
    /// Day 0 stands for the chest; any other day gives the battle's button.
    /// </summary>
    static HomePanelButtonBase GetButton(double day) => day == 0 ? Scene.Find<TeamChestButton>()! : Scene.Find<TeamBattleButton>()!;

    /// <summary>
    /// Presses a button of the current popup by name, without a touch on the screen, so a popup has
    /// to be open.
    /// </summary>
    void Tap(string button, double seconds = 1)
    {
        PopupManager.GetCurrentPopup()!.OnClick(button);
        m_host.RunSeconds(seconds);
    }

    /// <summary>Opens and takes what is shown.</summary>
    void TakeReward()
    {
        // From the chest list the opening has to be started first. In the battle's list it begins
        // by itself.
        if (PopupManager.currentPopupName == "teamChestList")
            Tap("ButtonContinue", 0.2);
        // Exactly one reveal may be showing; none or two fail here.
        var reveal = Scene.FindAll<RewardReveal>().Single(static r => r.IsShowing);
        // One tap need not finish a reveal, so it is tapped at each check until it is gone.
        Assert.True(m_host.RunUntil(() =>
        {
            if (reveal.IsShowing)
                reveal.OnButtonClicked();
            return !reveal.IsShowing;
        }, 12));
    }

    /// <summary>Wins a level on the screen, and comes home.</summary>
    void Win(Action<Level>? play = null)
    {
        ScreenManager.SetScreen("game", resetNavigation: true);
        // The level may still be inactive right after the change of screen, hence the search among
        // inactive objects.
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 8));
        // Runs while the level is being played and before it is won, so a test can change the
        // clock or the connection in between.
        play?.Invoke(level);
        level.CheatWin();
        // Clicks on through the completion panel until the screen is home again. Home may still be
        // animating then; use WaitForHome where that matters.
        Assert.True(m_host.RunUntil(() =>
        {
            var panel = Scene.Find<LevelCompletePanel>();
            if (panel != null)
                panel.sceneObject.FindChild("ContinueButton")!.Get<Button>()!.Click();
            return ScreenManager.currentScreenName == "mainScreen";
        }, 30));
    }

    [Theory]
    [InlineData(0, "teamChestOffline", "teamChestList")]
    [InlineData(4, "starTournamentOffline", "teamBattleList")]
    public void WithoutAConnectionHomeSaysWhyAndOpensTheListWhenThereIsOneAgain(double day, string reason, string list)
    {
        Start(day);
        m_host.RunSeconds(2);
        // Closes what announced the event, so that the popup awaited below can only be the reason.
        PopupManager.Close();
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        var button = GetButton(day);
        Assert.False(button.sceneObject.FindChild("TimerPill")!.activeSelf);
        button.Open(Scene.Find<HomePanel>()!);
        WaitForPopup(reason);
        // Nor does it tell of the event by itself, where it can't be opened.
        record.showedPopupForThisTeamChestEvent = record.showedPopupForThisTeamBattleEvent = false;
        Assert.False(TeamChestManager.IsGoingToShowPopup() || TeamBattleManager.IsGoingToShowPopup());
        // Nobody taps again: the request made offline is remembered, and the list opens once the
        // network is back.
        m_host.SetNetwork(ServiceCondition.WORKING);
        WaitForPopup(list);
        Assert.True(button.sceneObject.FindChild("TimerPill")!.activeSelf);
    }

    [Fact]
    public void AWeekOfKeysAndSwords()
    {
        Start();
        WaitForPopup("teamChestStarted");
        PopupManager.GetCurrentPopup()!.Close(true);

        var keys = 0;
        Win(level =>
        {
            var counter = Scene.Find<TeamChestKeysCounter>()!;
            // The counter stays hidden until the first key has been collected.
            Assert.Equal(0, counter.Get<CanvasGroup>()!.alpha);
            m_host.RunSeconds(3);
            Assert.Equal((1f, "1"), (counter.Get<CanvasGroup>()!.alpha, counter.sceneObject.FindChild("Count")!.Get<Label>()!.text));
            // Taken from the level while it runs, to be compared with what home and the server
            // report afterwards.
            keys = TeamChestManager.teamChestKeyCollectCount;
        });
        // Home's button shows what the level brought before the animation is over, so this comes
        // before WaitForHome.
        Assert.Equal(keys, Scene.Find<TeamChestButton>()!.collected);
        WaitForHome();
        Assert.Equal((keys, Status.ACTIVE, Status.ENDED), (chest.run.personalProgress, chest.status, TeamBattleManager.status));

        // One chest during the event, from home's button.
        Bring((int)(chest.run.chest.chest_goal / 3));
        Scene.Find<TeamChestButton>()!.Get<Button>()!.Click();
        WaitForPopup("teamChestList");
        m_host.RunSeconds(1);
        var coins = Profile.player.coins;
        TakeReward();
        // The first chest brings 10 coins, and the list stays open because the event goes on.
        Assert.Equal((1, coins + 10, "teamChestList"), (chest.rewardsCollected, Profile.player.coins, PopupManager.currentPopupName));
        Tap("ButtonClose");

        // The others are waiting when it is over, and each is opened by a tap.
        Bring((int)chest.run.chest.chest_goal);
        // Thursday 15:24, after the chest's end.
        GoTo(3.1);
        WaitForPopup("teamChestList");
        m_host.RunSeconds(1);
        Tap("ButtonContinue");
        // Whoever is called away comes back to the chest that is being opened, not to the list behind it.
        PopupManager.Close();
        PopupManager.Show("teamChestList");
        // The reopened list has to resume the chest whose opening was interrupted, so its button
        // to go on stays hidden.
        Assert.False(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("ButtonContinue")!.activeInHierarchy);
        TakeReward();
        m_host.RunSeconds(1);
        Assert.Equal((2, Status.COLLECTABLE, true), (chest.rewardsCollected, chest.status, PopupManager.GetCurrentPopup()!.sceneObject.FindChild("ButtonContinue")!.activeInHierarchy));
        TakeReward();
        // The second and third chests bring 45 coins together: 10 + 45 = 55. With the last one the
        // contest is over and the list closes by itself.
        Assert.Equal((3, coins + 55, Status.ENDED, false), (chest.rewardsCollected, Profile.player.coins, chest.status, PopupManager.showing));

        // The server goes on telling of them for a day.
        for (var i = 0; i < 2; i++)
        {
            // The server's answer still describes the finished chest. It must not make the prizes
            // collectable a second time.
            TeamEventManager.AskServer(false);
            m_host.RunSeconds(1);
            Assert.Equal(Status.ENDED, chest.status);
        }

        GoTo(4);
        WaitForPopup("teamBattleStarted");
        PopupManager.GetCurrentPopup()!.Close(true);
        Win();
        Assert.Equal(3, Scene.Find<TeamBattleButton>()!.collected);
        WaitForHome();
        // The battle counts a won level as 3 swords, and the finished chest stays ended beside it.
        Assert.Equal((3, Status.ACTIVE, Status.ENDED), (battle.run.personalProgress, battle.status, chest.status));
        Assert.False(Scene.Find<TeamBattleButton>()!.look!.isAvailable);

        // A level that is won after the end brings none. The battle's prizes come before the next chest.
        Win(static _ => GoTo(7));
        Assert.Equal(0, Scene.Find<TeamBattleButton>()!.collected);
        WaitForPopup("teamBattleList");
        m_host.RunSeconds(1);
        // Something else takes the list away while a prize is being opened.
        PopupManager.Close();
        m_host.RunSeconds(1);
        // Whoever wants to leave now reads of everything that would stay behind, and can read it.
        PopupManager.Show("teamsSureLeaveTeam");
        var warning = Assert.Single(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("QuitWarningPanel")!.GetAllInChildren<Label>());
        // The new week's chest already runs while the battle's prizes are still waiting, so the
        // warning has to cover both, in a single label.
        Assert.Equal(("Keys, swords and unopened chests stay with the old team.", Status.ACTIVE), (warning.text, chest.status));
        PopupManager.Close();
        PopupManager.Show("teamBattleList");
        m_host.RunSeconds(1);
        // A team among the first five gets one prize more to open than the others.
        var rewards = battle.run.teamRank <= 5 ? 2 : 1;
        for (var i = 0; i < rewards; i++)
            TakeReward();
        Assert.Equal((rewards, false), (battle.rewardsCollected, battle.hasReward));
        Tap("ButtonClose");
        // The new chest is announced after the battle's prizes have been taken, not before.
        WaitForPopup("teamChestStarted");
        // The three collected chests of last week must not count for the new one.
        Assert.Equal((0, Status.ENDED), (chest.rewardsCollected, battle.status));

        // The last chests had hidden the list behind them.
        PopupManager.GetCurrentPopup()!.Close(true);
        Scene.Find<TeamChestButton>()!.Get<Button>()!.Click();
        WaitForPopup("teamChestList");
        Assert.True(PopupManager.GetCurrentPopup()!.sceneObject.FindChild("ButtonContinue")!.activeInHierarchy);
        Assert.Empty(m_host.errors);
    }

    /// <param name="isOffline">The clock is asked in vain, as when the game comes back to a level without a connection.</param>
    [Theory]
    [InlineData(0, false)]
    [InlineData(4, false)]
    [InlineData(0, true)]
    [InlineData(4, true)]
    public void WhatALevelBroughtIsThereWhenTheServerIsBack(double day, bool isOffline)
    {
        Start(day);
        m_host.RunSeconds(2);
        PopupManager.Close();
        // The connection breaks during the level, so home has to show the win without the server
        // having taken it.
        Win(_ => SetServer(ServiceCondition.FAILING));
        var look = GetButton(day).look!;
        Assert.True(m_host.RunUntil(() => look.wonIcon.sceneObject.activeInHierarchy, 4));
        // Home does not call itself offline at once. After 40 seconds it does so when the whole
        // network is gone, but not when the game's server alone fails.
        Assert.False(look.isOffline);
        m_host.RunSeconds(40);
        Assert.Equal(isOffline, look.isOffline);
        TeamContest contest = day == 0 ? chest : battle;
        // Progress is what the server has confirmed, so it stays at 0 although the win is shown.
        Assert.Equal(0, contest.run.personalProgress);
        SetServer(ServiceCondition.WORKING);
        // Nothing is sent by the test: what was won has to be delivered by the game on its own.
        m_host.RunSeconds(35);
        Assert.Equal(day == 0 ? TeamChestManager.teamChestKeyCollectCount : 3, contest.run.personalProgress);
        Assert.Empty(m_host.errors);

        // Disturbs either everything, the clock included, or the game's server alone.
        void SetServer(ServiceCondition condition)
        {
            if (isOffline)
                m_host.SetNetwork(condition);
            else
                ServiceSettings.Set("server", condition);
        }
    }

    [Fact]
    public void TheListKeepsTheServersOrderAndGivesUpWhenItIsDown()
    {
        Start();
        WaitForPopup("teamChestStarted");
        PopupManager.GetCurrentPopup()!.Close(true);
        var (isDown, collected) = (false, 120);
        // Answers each request to this host alike, whatever was asked. The unix_time is that of
        // the running chest, so the answer is taken for it, and both variables can be changed
        // later because the handler reads them at each request.
        HttpRequest.Serve(ServiceSettings.serverHost, _ => isDown ? new(500, null) : new(200, System.Text.Encoding.UTF8.GetBytes(ServerGame.Pack($$"""
            {"data": {"chest_goal": 300, "chest_collected": {{collected}}, "unix_time": {{record.endTimeOfTeamChest}}, "members": [
            {"nick": "<b>Ann", "stars": 60, "is_participating": true}, {"nick": "Ben", "stars": 30, "is_participating": true},
            {"nick": "Ida", "stars": 30, "is_participating": true, "is_my_user": true}, {"nick": "Cleo", "stars": 0, "is_participating": false}, {"nick": "Dan", "stars": 0, "is_participating": true}] } }
            """))));
        Scene.Find<TeamChestButton>()!.Get<Button>()!.Click();
        m_host.RunSeconds(1);
        var rows = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("ElementContainer")!.transform.children.Select(static row => Read(row.sceneObject));
        // Ben stays before Ida with the same 30 stars, as the server sent them. Cleo comes after
        // Dan although she was sent first, because she does not take part yet. A tag in a nick is
        // shown as plain text.
        Assert.Equal(["1<b>Ann", "2Ben", "3Ida", "Waiting for their first key", "4Dan", "Joining in at the next chest", "5Cleo"], rows);
        // Of 300 keys 120 are there: the first third of 100 is passed, and the next chest at 200
        // needs 80 more.
        Assert.Equal((3, 1, 80), (chest.run.userRank, chest.GetTeamChestLevel(), chest.GetAmountOfKeysLeftToNextChest()));

        // The first message leads back to the list, which asks once more.
        isDown = true;
        Tap("ButtonClose");
        Scene.Find<TeamChestButton>()!.Get<Button>()!.Click();
        // Two messages are expected: one from opening the list, one from its second attempt. After
        // that it gives up, and the chest stays active.
        for (var i = 0; i < 2; i++)
        {
            WaitForPopup("serverResponse");
            PopupManager.GetCurrentPopup()!.Close(true);
        }
        m_host.RunSeconds(1);
        Assert.Equal(("", Status.ACTIVE), (PopupManager.currentPopupName, chest.status));

        // Home doesn't know yet that the team has reached all chests.
        (isDown, collected) = (false, 300);
        Scene.Find<TeamChestButton>()!.Get<Button>()!.Click();
        m_host.RunSeconds(1);
        // The list has to go by the answer it has just received, as home's own state is older.
        Assert.Equal("A chest is ready for you!", PopupManager.GetCurrentPopup()!.sceneObject.FindChild("HeaderCaption")!.Get<Label>()!.text);
        Tap("ButtonClose");

        // There is no event for the player any more, and nobody who would answer.
        Config.SetRawEntry("teamBattle.enabled", false);
        PopupManager.Show("teamBattleList");
        m_host.RunSeconds(1);
        // With no event to ask for, the list must not wait for an answer behind the busy overlay.
        Assert.False(BusyOverlay.showing);
        Tap("ButtonClose");
        Assert.False(PopupManager.showing);
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void ThePinnedRowOfTheOwnTeamLeadsToItToo()
    {
        Start(4);
        m_host.RunSeconds(2);
        PopupManager.Close();
        PopupManager.Show("teamBattleList");
        m_host.RunSeconds(1);
        var pinned = PopupManager.GetCurrentPopup()!.sceneObject.FindChild("UserElementBottomContainer")!;
        // The own team stands below the visible rows, so its pinned copy is showing.
        Assert.True(pinned.activeInHierarchy);
        pinned.FindChild("TeamButton")!.Get<Button>()!.Click();
        m_host.RunFrames(3);
        // The pinned copy has to open the same view as the row in the list would.
        Assert.True(pinned.FindChild("ViewTeamContainer")!.activeInHierarchy);
    }

    [Fact]
    public void WhoDoesMostForTheTeamSeesAllThatItBrings()
    {
        Start(4);
        // 700 swords are enough to make the player the first of the team, which the rank below
        // confirms.
        TeamBattleManager.SendData(49, 1, 700);
        TeamEventManager.AskServer(false);
        m_host.RunSeconds(2);
        PopupManager.Close();
        Scene.Find<HomePanel>()!.ShowShortRewardAnimation("team_battle_players_reward", null);
        m_host.RunSeconds(1);
        Assert.Equal((1, RewardManager.GetRewards("teamBattlePlayers1")!.Length), (battle.run.userRank, Scene.Find<RewardOverlayShort>()!.GetAllInChildren<RewardElement>().Count()));
    }

    [Fact]
    public void TheMakersLearnHowLargeATeamWasWhenItsChestCame()
    {
        Start();
        WaitForPopup("teamChestStarted");
        // Each line of the log is one report in JSON. First throws if the chest was never
        // reported.
        var begun = File.ReadLines(Path.Combine(Folders.persistent, "events.log")).Select(JsonNode.Parse).First(static report => report["event"].asString == "teamChest");
        // At least two, as the player joined a team that already had somebody in it.
        Assert.InRange(begun["teamSize"].asInt, 2, 50);
    }

    [Fact]
    public void AChestThatWaitsDoesSoWhileMoreKeysArrive()
    {
        Start();
        WaitForPopup("teamChestStarted");
        PopupManager.GetCurrentPopup()!.Close(true);
        Bring((int)(chest.run.chest.chest_goal / 3));
        Win();
        var button = Scene.Find<TeamChestButton>()!;
        // Read straight after the win, while the button still shows the new keys: the chest that
        // waits has to be offered at the same time.
        Assert.Equal((true, true), (button.collected > 0, button.look!.isAvailable));
    }

    /// <summary>The server's clock is up to a second behind.</summary>
    [Fact]
    public void TheChestComesWhileOneLooksAtHome()
    {
        Start(-1);
        // 7200.1 seconds before 13:00 is a tenth of a second before 11:00, when the chest begins.
        // After 0.05 seconds it must not have come yet; 8 seconds later it must be there without
        // any tap.
        GoTo(TimeSpan.FromSeconds(-7200.1).TotalDays);
        m_host.RunSeconds(0.05);
        Assert.NotEqual(Status.ACTIVE, chest.status);
        m_host.RunSeconds(8);
        Assert.Equal(Status.ACTIVE, chest.status);
    }

    /// <summary>As after a start, when nothing is known of it yet.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void TheEventComesWhenTheServerCouldNotTellAtFirst(double day)
    {
        Start(day);
        m_host.RunSeconds(1);
        var team = TeamsManager.teamId;
        ServiceSettings.Set("server", ServiceCondition.FAILING);
        // Leaving and taking up the same team again makes the game forget the event while the
        // server cannot tell it.
        TeamsManager.TakeTeam(0);
        TeamsManager.TakeTeam(team);
        m_host.RunSeconds(5);
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        TeamContest contest = day == 0 ? chest : battle;
        Assert.NotEqual(Status.ACTIVE, contest.status);
        // The game has to ask again by itself, as nothing here triggers it.
        m_host.RunSeconds(30);
        Assert.Equal(Status.ACTIVE, contest.status);
    }

    [Fact]
    public void WhoFoundsATeamIsInTheEventAtOnce()
    {
        Start();
        TeamsManager.LeaveTeam(static _ => { });
        // Waits for the chest to go as well, or the check after founding could pass on the old
        // team's state.
        Assert.True(m_host.RunUntil(static () => TeamsManager.teamId == 0 && chest.status != Status.ACTIVE));
        TeamsManager.CreateTeam("Tiny Giants", "", 1, 1, static _ => { });
        Assert.True(m_host.RunUntil(static () => chest.status == Status.ACTIVE));
        // Home need not invite them to a team any more, nor the page of spare lives.
        Assert.False(TeamsManager.IsGoingToShowPopup());
        Assert.Equal("Chat", Scene.Find<LivesBankPanel>()!.sceneObject.FindChild("NoVouchersContainer/Caption")!.Get<Label>()!.text);
    }

    /// <summary>
    /// With a goal of 300 a chest opens at 100, 200 and 300. At 299 two are open and one key is
    /// missing; at 340 the rest is 300 - 340 = -40, so it can go below zero. A goal of 0 gives 0
    /// for both instead of dividing by it.
    /// </summary>
    [Theory]
    [InlineData(300, 99, 0, 1)]
    [InlineData(300, 100, 1, 100)]
    [InlineData(300, 299, 2, 1)]
    [InlineData(300, 340, 3, -40)]
    [InlineData(0, 0, 0, 0)]
    public void AThirdOfTheKeysOpensEachChest(int goal, int collected, int level, int left)
    {
        // This test does not start the host of the class, so a small game is set up to provide the
        // config and the profile.
        using var game = new ServerGame();
        chest.TakeStatus(200, $$"""{"data": {"chest_goal": {{goal}}, "chest_collected": {{collected}}, "unix_time": 1, "members": [] } }""");
        Assert.Equal((level, left), (chest.GetTeamChestLevel(), chest.GetAmountOfKeysLeftToNextChest()));
    }

    /// <summary>Place and name of a member, or what stands between them.</summary>
    static string Read(SceneObject row) => row.Get<TeamEventDivider>() != null ? row.GetInChildren<Label>()!.text
        : row.FindChild("RankText")!.Get<Label>()!.text + row.FindChild("NameText")!.Get<Label>()!.text;

    /// <summary>Keys, as if levels had been won.</summary>
    void Bring(int keys)
    {
        // Sends at most 1000 keys at a time: 2500 go as 1000, 1000 and 500. For 0 or less nothing
        // is sent.
        for (; keys > 0; keys -= 1000)
            TeamChestManager.SendData(49, 1, Math.Min(keys, 1000));
        // Asks for the new status at once, so the contest includes the keys when this returns.
        TeamEventManager.AskServer(false);
        m_host.RunSeconds(1);
    }
}
