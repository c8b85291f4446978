/*
 * Plays the team pages through the running game: buttons are found by their names in the scene and
 * clicked, and the popups, TeamsManager and Profile are checked afterwards. Most tests call Start,
 * which brings up the teams page, and then Join, which puts the player into the first team listed.
 * From there ServiceSettings.Set makes the server or the network slow, failing or offline, and
 * ServerGame.Travel moves the time so that team mates have written, asked or helped. Simulated
 * time passes just while m_host runs, so the seconds after a tap decide whether an answer has
 * arrived yet.
 */
namespace Tumblebox.Tests;

/// <summary>The teams as a player meets them: the game's pages, and behind them its server with all who play there.</summary>
public sealed class TeamsPanelTests
{
    readonly HeadlessHost m_host = new();

    /// <summary>
    /// Looked up at each use and not kept in a field, as some tests start the game a second time
    /// and a kept reference could belong to the earlier run.
    /// </summary>
    static MainScreen main => (MainScreen)ScreenManager.GetScreen("mainScreen")!;
    static TeamsPanel page => main.GetInChildren<TeamsPanel>()!;

    /// <summary>
    /// The defaults suit a player who can use the teams: level 40 is high enough for them, and 250
    /// coins are more than founding a team costs. With spareLives at 0 the bank of lives is empty;
    /// any other number becomes one voucher of that many lives.
    /// </summary>
    void Start(int coins = 250, int spareLives = 0, int level = 40)
    {
        m_host.StartAt(level, () =>
        {
            Profile.player.coins = coins;
            Profile.server.nickname = "Ida";
            // Otherwise the popup for the first unlocking could stand in front of the page that
            // the tests want to tap.
            Profile.teams.showedPopupForFirstUnlocked = true;
            // Two lives leave room below the maximum, so that a life which is used can be seen in
            // the count.
            Profile.lives.count = 2;
            Profile.lives.vouchers.Clear();
            if (spareLives > 0)
                Profile.lives.vouchers.Add(new(LifeVoucher.SourceType.REWARD, spareLives));
            // Switched off first, so that TryToUnlock decides afresh from the level passed in
            // whether the teams are open.
            Features.SwitchOff("teams");
            TeamsManager.TryToUnlock();
        });
        // The home panel has to come to rest before another panel is forced; after 20 seconds
        // without that the test fails here and not somewhere later.
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && !main.GetInChildren<HomePanel>()!.animating, 20));
        main.ForceTeamsPanel();
        m_host.RunSeconds(1.5);
    }

    /// <summary>
    /// Clicks the button directly and then lets time pass. A short time, such as 0.2 seconds,
    /// leaves the request under way; the default of one second lets a working server answer and the
    /// page follow. The name may be a path, as in "AdminPanel/LeaveButton".
    /// </summary>
    void Tap(Component view, string button, double seconds = 1)
    {
        view.sceneObject.FindChild(button)!.Get<Button>()!.Click();
        m_host.RunSeconds(seconds);
    }

    static string Read(Component view, string label) => view.sceneObject.FindChild(label)!.Get<Label>()!.text;

    /// <summary>
    /// Needs the list of teams on the page and a player with a name, as one without is asked for it
    /// first. Checks its own result, so that a test which builds on it doesn't fail later for a
    /// reason that lies here.
    /// </summary>
    void Join()
    {
        page.GetInChildren<TeamListElement>()!.GetInChildren<Button>()!.Click();
        m_host.RunSeconds(1);
        Assert.Equal("teamsInfo", PopupManager.currentPopupName);
        Tap(PopupManager.GetCurrentPopup()!, "ButtonJoin", 1.5);
        Assert.Equal((true, false), (TeamsManager.teamId != 0, PopupManager.showing));
    }

    [Fact]
    public void WhoNeedsLivesStandsWholeBesideTheButtonInEveryLanguage()
    {
        Start();
        Join();
        // The player's own ask is made just to get a row, which is then filled anew for each
        // language.
        Tap(page, "ButtonAsk");
        var row = page.GetInChildren<TeamChatAskForElement>()!;
        var label = row.sceneObject.FindChild("TitleText")!.Get<Label>()!;
        foreach (var language in StringManager.languageIDs)
        {
            StringManager.LoadLanguage(language);
            // A name of 13 characters takes up much of the line, so a long translation shows here
            // as a label without room.
            row.Show(new() { nick = "Grandpa Joe42", msg_type = TeamChatReadEntryResponse.ASK, owner_light_id = -1, ask = new() { desired = 5 } }, page.GetInChildren<TeamChatList>()!);
            Assert.True(label.hasRoom, $"{language}: {label.text}");
        }
    }

    /// <summary>Whoever helps is thanked when the life has arrived, and can try again when it hasn't.</summary>
    [Theory]
    [InlineData("server", ServiceCondition.WORKING, "", 1)]
    [InlineData("server", ServiceCondition.FAILING, "serverResponse", 0)]
    [InlineData("network", ServiceCondition.OFFLINE, "serverResponse", 0)]
    public void NobodyIsThankedForHelpThatDoesNotArrive(string service, ServiceCondition condition, string popup, int lives)
    {
        Start();
        Join();
        // A quarter of an hour gives the team mates time to ask for lives, and the nine seconds
        // after it let the page read the chat again.
        ServerGame.Travel(TimeSpan.FromMinutes(15));
        m_host.RunSeconds(9);
        var row = page.GetAllInChildren<TeamChatAskForElement>().First(static row => row.sceneObject.FindChild("HelpButton")!.activeSelf);
        var ask = TeamsManager.cachedTeamChatData.Find(static line => line.ask is { can_response: true })!.ask!;
        // Noted before the tap, because help that arrives raises the number in this same object.
        var received = ask.received;
        ServiceSettings.Set(service, condition);
        Tap(row, "HelpButton", 0.3);
        // With a working server no popup shows, the ask has one life more and the button is gone.
        // In the other two cases the number is as before and the button is back for another try.
        Assert.Equal((popup, received + lives, lives == 0), (PopupManager.currentPopupName, ask.received, row.sceneObject.FindChild("HelpButton")!.activeSelf));
        // The coin is the player's, wherever it is when the page is left.
        ScreenManager.SetScreen("game", resetNavigation: true);
        m_host.RunSeconds(1);
        // One coin per life given: 251 when the help arrived, 250 when it didn't. Leaving the page
        // while the coin is still shown flying must not lose it.
        Assert.Equal(250 + lives, Profile.player.coins);
        // Nor does it come a second time for whoever is back.
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_host.RunFrames(2);
        Assert.True(page.GetInChildren<CoinsAdded>() == null);
        Assert.Empty(m_host.errors);
    }

    /// <summary>The server has the life, and only its answer got lost.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(10, 0)]
    [InlineData(10, 0, true)]
    [InlineData(10, 4)]
    [InlineData(0.2, 0, false, true)]
    public void WhoHearsNoAnswerIsThankedForTheirHelpOnceAllTheSame(double silence, int received, bool triesAgain = false, bool closesTheGame = false)
    {
        using var folders = new TestFolders();
        // The folder has to be set before Start, since the restarted game finds the unfinished
        // help in what was saved there.
        m_host.dataFolder = folders.PathOf("player");
        Start();
        Join();
        TeamChatReadEntryResponse? entry = null;
        Assert.True(m_host.RunUntil(() =>
        {
            // Moves on by five seconds at a time until somebody's ask has exactly the wanted
            // number of lives. With 4 received of 5 the help is the last life, after which the ask
            // is over for the server.
            ServerGame.Travel(TimeSpan.FromSeconds(5));
            return (entry = TeamsManager.cachedTeamChatData.Find(line => line.ask is { can_response: true } ask && ask.received == received)) != null;
        }, 60));
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        page.GetInChildren<TeamChatList>()!.Help(entry!, default);
        m_host.RunSeconds(silence);
        // The popup comes after somewhat more than a second and before ten, so the cases with a
        // silence of 0.2 or 1 see none. No coin is paid as long as the outcome is unknown.
        Assert.Equal((silence > 8, 250), (PopupManager.currentPopupName == "serverResponse", Profile.player.coins));
        PopupManager.Close();
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        // The server may hold the first life already, so this second help must not earn a second
        // coin: the end result is 251 here as well.
        if (triesAgain)
            page.GetInChildren<TeamChatList>()!.Help(entry!, default);
        if (closesTheGame)
        {
            m_host.Pause(true);
            // Travelling has put the game's time ahead of the host's clock. The next run takes
            // over that time, or it would begin before the help was given.
            m_host.clock = OnlineTimeManager.utcNow;
            m_host.StartAt(40);
        }
        // Nobody taps anything more: the game has to find out by itself that the life arrived.
        m_host.RunSeconds(60);
        Assert.Equal((false, 251), (PopupManager.currentPopupName == "serverResponse", Profile.player.coins));
        Assert.Empty(m_host.errors);
    }

    /// <summary>It takes long to find out. By then a level may be running, a popup be waiting for an answer of its own, or somebody be writing.</summary>
    [Theory]
    [InlineData("game", "")]
    [InlineData("mainScreen", "")]
    [InlineData("mainScreen", "teamsChatSendMessage")]
    public void HelpThatDidNotArriveDisturbsNobodyWhoDoesSomethingElse(string screen, string popup)
    {
        Start();
        Join();
        ServerGame.Travel(TimeSpan.FromMinutes(15));
        m_host.RunSeconds(9);
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        Tap(page.GetAllInChildren<TeamChatAskForElement>().First(static row => row.sceneObject.FindChild("HelpButton")!.activeSelf), "HelpButton");
        // Three ways to be busy: a popup of the player's own, a running level, or an overlay that
        // waits for something else.
        if (popup.Length > 0)
            PopupManager.Show(popup);
        else if (screen == "game")
            ScreenManager.SetScreen(screen, resetNavigation: true);
        else
            BusyOverlay.Show();
        m_host.RunSeconds(10);
        // Eleven seconds after the tap the silence would have brought up "serverResponse". Instead
        // the level still runs, and the popup is the player's own or none.
        Assert.Equal((screen == "game", popup), (Scene.FindAll<Level>().Exists(static level => level.state == Level.State.GAME_ON), PopupManager.currentPopupName ?? ""));
    }

    [Fact]
    public void WhoClosesTheGameBeforeTheTeamHasHeardTheirAskCanAskAgain()
    {
        using var folders = new TestFolders();
        m_host.dataFolder = folders.PathOf("player");
        Start();
        Join();
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        // After 0.2 seconds the slow server hasn't answered, so the ask counts as made in this run
        // but isn't confirmed.
        Tap(page, "ButtonAsk", 0.2);
        Assert.False(TeamsManager.CanAskForLives());
        m_host.Pause(true);
        m_host.StartAt(40);
        m_host.RunSeconds(5);
        // Had the unconfirmed ask been kept over the restart as a made one, the player would wait
        // for lives that nobody was asked for.
        Assert.True(TeamsManager.CanAskForLives());
    }

    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "teamsInfo")]
    public void WhoHasNoNameIsAskedForOneBeforeTheyJoin(bool isFull, string popup)
    {
        Start();
        Profile.server.nickname = "";
        page.GetInChildren<TeamListElement>()!.GetInChildren<Button>()!.Click();
        m_host.RunSeconds(1);
        if (isFull)
            TeamsManager.currTeamDetails.members_max = TeamsManager.currTeamDetails.members_total;
        Tap(PopupManager.GetCurrentPopup()!, "ButtonJoin");
        Assert.Equal("nickname", PopupManager.currentPopupName);
        Tap(PopupManager.GetCurrentPopup()!, "ButtonConfirm", 1.5);
        // With a free place, confirming the name goes straight on to the join and closes the
        // popups. With a full team the player is back at its card, with a name but without a team.
        Assert.Equal((popup, isFull), (PopupManager.currentPopupName, TeamsManager.teamId == 0));
    }

    /// <summary>Only what the game proposes is typed over.</summary>
    [Fact]
    public void WhoseNameDidNotArriveTypesOn()
    {
        Start();
        Profile.server.nickname = "";
        PopupManager.Show("nickname");
        m_host.RunSeconds(1);
        // Typing replaces the name that the game proposes. That is right the first time, when the
        // player hasn't written anything yet.
        m_host.Type("Otto");
        ServiceSettings.Set("network", ServiceCondition.OFFLINE);
        m_host.Press(Key.ENTER);
        m_host.RunSeconds(1);
        Assert.Equal("serverResponse", PopupManager.currentPopupName);
        m_host.Press(Key.ENTER);
        m_host.RunSeconds(1);
        m_host.Type("kar");
        // After the failed attempt the text is the player's own, so typing adds to it. If it were
        // selected again as a whole, "kar" alone would remain.
        Assert.Equal("Ottokar", PopupManager.GetCurrentPopup()!.GetInChildren<TextField>()!.text);
    }

    /// <summary>It stays the old team without a word when the server can't be reached: the player may well be in the new one.</summary>
    [Theory]
    [InlineData(ServiceCondition.WORKING, true)]
    [InlineData(ServiceCondition.FAILING, false)]
    public void WhoIsInATeamIsAskedBeforeTheyGoToAnotherOne(ServiceCondition condition, bool changes)
    {
        Start();
        Join();
        var (team, other) = (TeamsManager.teamId, 0);
        // The other team needs a free place, or the join would fail for a reason that isn't tested
        // here.
        TeamsManager.SearchTeamList(teams => other = teams!.First(one => one.team_id != team && one.members_total < one.members_max).team_id, 0);
        m_host.RunSeconds(1);
        TeamsInfoPopup.Open(other);
        m_host.RunSeconds(1);
        Tap(PopupManager.GetCurrentPopup()!, "ButtonJoin");
        Assert.Equal(("teamsChange", team), (PopupManager.currentPopupName, TeamsManager.teamId));
        // Set just before the answer, because the card and the question have to come up with a
        // working server first.
        ServiceSettings.Set("server", condition);
        Tap(PopupManager.GetCurrentPopup()!, "YesButton", 2);
        // No popup is left in either case; what differs is whether the team is the new one or
        // still the old.
        Assert.Equal((false, changes ? other : team), (PopupManager.showing, TeamsManager.teamId));
    }

    /// <summary>The server falls silent just when the player has changed.</summary>
    [Fact]
    public void NoTeamStandsAboveTheChatOfAnother()
    {
        Start();
        Join();
        var old = Read(page, "ChatSubHeader/TeamNameText");
        TeamsManager.SearchTeamList(static teams => TeamsInfoPopup.Open(teams!.First(static one => one.team_id != TeamsManager.teamId && one.members_total < one.members_max).team_id), 0);
        m_host.RunSeconds(2);
        Tap(PopupManager.GetCurrentPopup()!, "ButtonJoin");
        // Held in a variable so that the same delegate can be taken off again below. The event is
        // static and would otherwise carry it into other tests.
        var silence = static () => ServiceSettings.Set("server", ServiceCondition.FAILING);
        // The event comes when the old chat is cleared, which lies between the change of team and
        // the reading of the new team's details. From then on those details can't be loaded.
        TeamsManager.OnForceCleanChat += silence;
        Tap(PopupManager.GetCurrentPopup()!, "YesButton", 2);
        TeamsManager.OnForceCleanChat -= silence;
        // Without the new details the header may show anything but the old team's name.
        Assert.NotEqual(old, Read(page, "ChatSubHeader/TeamNameText"));
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        m_host.RunSeconds(9);
        // When the server is back the page catches up by itself: the details belong to the current
        // team, and the header shows their name.
        Assert.Equal((TeamsManager.teamId, TeamsManager.myTeamDetails.team_name), (TeamsManager.myTeamDetails.team_id, Read(page, "ChatSubHeader/TeamNameText")));
    }

    /// <summary>They were out of lives, and have been promised all of them for a team.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHearsNoAnswerFindsThemselvesInTheTeamAllTheSame(bool closesTheGame)
    {
        using var folders = new TestFolders();
        m_host.dataFolder = folders.PathOf("player");
        Start();
        Profile.teams.userHasSeenNoLifesNoTeamPopup = true;
        // Saved right away, so that the promise is still there when the game is closed and started
        // again.
        Profile.Save();
        page.GetInChildren<TeamListElement>()!.GetInChildren<Button>()!.Click();
        m_host.RunSeconds(1);
        // Slow from here on, after the card has been loaded: the join goes out, but its answer
        // doesn't come in time.
        ServiceSettings.Set("server", ServiceCondition.SLOW);
        Tap(PopupManager.GetCurrentPopup()!, "ButtonJoin", 5);
        Assert.Equal(("serverResponse", 0), (PopupManager.currentPopupName, TeamsManager.teamId));
        PopupManager.Close();
        ServiceSettings.Set("server", ServiceCondition.WORKING);
        if (closesTheGame)
        {
            m_host.Pause(true);
            m_host.StartAt(40);
        }
        m_host.RunSeconds(35);
        m_host.Tap(new(540, 1500));
        m_host.RunSeconds(1);
        // The team is found without another tap on join, and the promised lives are filled up to
        // the maximum as if the answer had come at once.
        Assert.Equal((true, LivesManager.maxLivesRechargeCap), (TeamsManager.teamId != 0, Profile.lives.count));
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoHelpsTooLateHearsOfNoTrouble()
    {
        Start();
        Join();
        ServerGame.Travel(TimeSpan.FromMinutes(15));
        m_host.RunSeconds(9);
        var over = TeamsManager.cachedTeamChatData.Find(static line => line.ask is { can_response: true })!;
        // Under this number the server doesn't have the ask that the player sees, as if it had
        // been over before the help came.
        over.ask!.req_id = 5;
        var row = page.GetAllInChildren<TeamChatAskForElement>().First(static row => row.sceneObject.FindChild("HelpButton")!.activeSelf);
        Tap(row, "HelpButton");
        // The outdated ask is taken out of the chat quietly: no popup, and no coin, because no
        // life was given.
        Assert.Equal((false, false, 250), (PopupManager.showing, TeamsManager.cachedTeamChatData.Contains(over), Profile.player.coins));
    }

    /// <summary>The server never tells of it: when the chat is read again, it is over.</summary>
    [Fact]
    public void WhoAsksAndLeavesFindsTheAskGoneOnceTheTeamHasHelped()
    {
        Start();
        Join();
        m_host.RunSeconds(4);
        // The page is left before the chat is read again, so the ask stays a line that exists just
        // on this side.
        Tap(page, "ButtonAsk", 0.2);
        main.SetPanel(MainScreen.PanelType.HOME);
        m_host.RunSeconds(1);
        Assert.Contains(TeamsManager.cachedTeamChatData, static line => line.isOnlyHere);
        ServerGame.Travel(TimeSpan.FromHours(30));
        main.ForceTeamsPanel();
        m_host.RunSeconds(45);
        // The line isn't in the server's answers any more, so nothing would edit or delete it.
        // Reading the chat anew has to drop it.
        Assert.DoesNotContain(TeamsManager.cachedTeamChatData, static line => line is { isMine: true, ask: not null });
    }

    /// <summary>The server takes it out of the chat only later.</summary>
    [Fact]
    public void WhoeverGivesTheLastLifeDoesNotMeetThatAskAgain()
    {
        Start();
        Join();
        ServerGame.Travel(TimeSpan.FromMinutes(15));
        m_host.RunSeconds(9);
        var ask = TeamsManager.cachedTeamChatData.Find(static line => line.ask is { can_response: true })!.ask!;
        // Changed on this side alone, to 4 of 5: the tap gives what the game takes for the last
        // life, while the server still regards the ask as open.
        ask.received = ask.desired - 1;
        Tap(page.GetInChildren<TeamChatAskForElement>()!, "HelpButton", 1.5);
        // Going to another tab and back builds the chat again, which is where an ask that is
        // merely hidden would return.
        Tap(page, "MiddleTab");
        Tap(page, "LeftTab");
        Assert.Equal((ask.desired, 0), (ask.received, page.GetAllInChildren<TeamChatAskForElement>().Count));
    }

    /// <summary>It goes by on the way to the ranks, and a finger draws it out from behind the window's edge.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoOnlyPassesSeesNoEmptyPage(bool isDrawn)
    {
        Start();
        // Going through a level and back puts the main screen on another panel than the teams, so
        // that their page starts out of sight.
        ScreenManager.SetScreen("game", resetNavigation: true);
        m_host.RunSeconds(1);
        ScreenManager.SetScreen("mainScreen", resetNavigation: true);
        m_host.RunSeconds(4);
        var teams = page.sceneObject.FindChild("TeamsListPanel")!;
        Assert.False(teams.activeSelf);
        if (isDrawn)
            m_host.Touch(1, new(900, 1250), new(500, 1250));
        else
            main.SetPanel(MainScreen.PanelType.LEADERBOARDS);
        // Checked half a second later, as the list has to be there while the page is still going
        // by.
        m_host.RunSeconds(0.5);
        Assert.True(teams.activeSelf);
    }

    [Fact]
    public void MembersComeWhenTheConnectionIsBack()
    {
        Start();
        Join();
        ServiceSettings.Set("network", ServiceCondition.OFFLINE);
        Tap(page, "MiddleTab");
        Assert.True(page.sceneObject.FindChild("ServerCantBeReachedPanel")!.activeInHierarchy);
        // Stays offline for a while, so that it isn't just the first attempt that fails.
        m_host.RunSeconds(10);
        ServiceSettings.Set("network", ServiceCondition.WORKING);
        m_host.RunSeconds(6);
        // No tab is tapped again: within six seconds the page asks anew, takes the notice away and
        // leaves no busy overlay behind.
        Assert.Equal((false, false), (BusyOverlay.showing, page.sceneObject.FindChild("ServerCantBeReachedPanel")!.activeInHierarchy));
        Assert.NotEmpty(page.GetAllInChildren<TeamMemberListElement>());
    }

    [Fact]
    public void TheTeamAnswersAndItsGiftsWaitInTheBank()
    {
        Start();
        Assert.InRange(page.GetAllInChildren<TeamListElement>().Count, 6, 16);
        Join();
        Assert.InRange(page.GetAllInChildren<TeamChatRow>().Count, 4, 16);

        // Whoever changes the language can read what was said before, too.
        var said = ReadOldestMessage();
        StringManager.LoadLanguage("de");
        m_host.RunSeconds(1);
        Assert.NotEqual(said, ReadOldestMessage());
        StringManager.LoadLanguage("en");
        m_host.RunSeconds(1);

        Tap(page, "ButtonChat");
        // The opened tag must come out as typed, so the label may not take what a player writes
        // for markup.
        PopupManager.GetCurrentPopup()!.GetInChildren<TextField>()!.text = "Hello, <b>friends";
        Tap(PopupManager.GetCurrentPopup()!, "SendButton");
        var own = page.GetInChildren<TeamChatMyMessageElement>()!;
        Assert.Equal(("Ida", "Hello, <b>friends", "0s ago"), (Read(own, "MyNameText"), Read(own, "MessageText"), Read(own, "TimeAgoText")));

        Tap(page, "ButtonAsk");
        Assert.Equal("Ida needs lives!", Read(page.GetInChildren<TeamChatAskForElement>()!, "TitleText"));
        Assert.False(page.sceneObject.FindChild("ButtonAsk")!.activeSelf);
        // Ten hours let the team answer the ask. The 65 seconds after it cover one round of the
        // reading of gifts, which comes about once a minute.
        ServerGame.Travel(TimeSpan.FromHours(10));
        m_host.RunSeconds(65);
        var gifts = Profile.lives.vouchers;
        // An ask is for 5 lives, so at least one and no more than five gifts can have come from
        // it.
        Assert.InRange(gifts.Count, 1, 5);
        Assert.All(gifts, static gift => Assert.Equal((LifeVoucher.SourceType.TEAM_MATE, 1, true), (gift.sourceType, gift.count, gift.sourceData.Length > 0)));

        main.ForceLivesBankPanel();
        m_host.RunSeconds(1);
        var (bank, count) = (main.GetInChildren<LivesBankPanel>()!, gifts.Count);
        Assert.Contains(gifts[0].sourceData, Read(bank, "LivesSourceText"));
        // Set back to 2, as lives may have grown during the ten hours. One gift then makes exactly
        // 3 and leaves the bank one voucher shorter.
        Profile.lives.count = 2;
        Tap(bank, "UseButton");
        Assert.Equal((3, count - 1), (Profile.lives.count, Profile.lives.vouchers.Count));

        // The clock was ahead: nobody has said anything tomorrow.
        ServerGame.Travel(TimeSpan.FromHours(-9));
        main.ForceTeamsPanel();
        m_host.RunSeconds(9);
        // The newest line stands first. After the step back it may not lie in the future, and it
        // has to be from the last day.
        Assert.InRange(TeamsManager.cachedTeamChatData[0].createdAt, OnlineTimeManager.utcNow.AddDays(-1), OnlineTimeManager.utcNow);

        // Whoever asked yesterday has been helped by now, or has gone without.
        Assert.Contains(TeamsManager.cachedTeamChatData, IsOldAsk(OnlineTimeManager.utcNow));
        main.SetPanel(MainScreen.PanelType.HOME);
        m_host.RunSeconds(1);
        ServerGame.Travel(TimeSpan.FromHours(30));
        m_host.Pause(true);
        // Coming back from the background is enough to have the chat read again, although the
        // teams page isn't open.
        m_host.Pause(false);
        m_host.RunSeconds(2);
        // Asks older than a day are gone, while the check before the pause made sure that there
        // were asks to lose.
        Assert.DoesNotContain(TeamsManager.cachedTeamChatData, IsOldAsk(OnlineTimeManager.utcNow.AddDays(-1)));
        Assert.Empty(m_host.errors);

        // The newest lines come first, so the last match from the end is the oldest message.
        static string ReadOldestMessage() => TeamsManager.cachedTeamChatData.FindLast(static line => line.msg_type == TeamChatReadEntryResponse.MESSAGE)!.text;

        static Predicate<TeamChatReadEntryResponse> IsOldAsk(DateTime time) => line => line.ask != null && line.createdAt < time;
    }

    [Fact]
    public void WhoHasChangedTheirTeamOnAnotherDeviceFindsItHereToo()
    {
        Start();
        Join();
        // The game is made to believe first that it has no team and then that it has a wrong one.
        // The array is built once, before the loop, so the second number comes from the team that
        // was really joined.
        foreach (var known in (int[])[0, TeamsManager.teamId + 8])
        {
            TeamsManager.TakeTeam(known);
            // The answer to this tells the true team, and the page has to go from the list or the
            // wrong chat to the right one.
            ServerManager.AppOpen();
            m_host.RunSeconds(1.5);
            Assert.Empty(page.GetAllInChildren<TeamListElement>());
            Assert.InRange(page.GetAllInChildren<TeamChatRow>().Count, 4, 16);
        }
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void LivesThatWereThereAtTheStartCanBeUsed()
    {
        Start(spareLives: 2);
        main.ForceLivesBankPanel();
        m_host.RunSeconds(1);
        Tap(main.GetInChildren<LivesBankPanel>()!, "UseButton");
        // The two spare lives are one voucher, which is used as a whole: 2 + 2 = 4, and none is
        // left.
        Assert.Equal((4, 0), (Profile.lives.count, Profile.lives.vouchers.Count));
        Assert.Empty(m_host.errors);
    }

    [Theory]
    [InlineData(12, 0, false)]
    [InlineData(40, 0, true)]
    [InlineData(12, 2, false)]
    [InlineData(40, 2, true)]
    public void ThePageOfSpareLivesSendsNobodyToTeamsThatAreNotOpen(int level, int spareLives, bool open)
    {
        Start(spareLives: spareLives, level: level);
        main.ForceLivesBankPanel();
        m_host.RunSeconds(1);
        var team = main.GetInChildren<LivesBankPanel>()!.GetInChildren<LivesBankJoinTeamElement>()!.sceneObject;
        // The card shows with and without spare lives, but at level 12 it has no button to join
        // with.
        Assert.Equal((true, open), (team.activeInHierarchy, team.FindChild("ButtonJoin")!.activeSelf));
        // In place of the button the text names the level from which the teams are open.
        Assert.Equal(!open, team.FindChild("Text")!.Get<Label>()!.text.Contains("31"));
    }

    [Fact]
    public void ATeamIsFoundedForCoinsAndLedByWhoPaid()
    {
        // Founding costs 100, so 90 coins aren't enough: a popup comes up, and no team is made.
        Start(coins: 90);
        Tap(page, "MiddleTab");
        page.sceneObject.FindChild("TeamNameInput")!.Get<TextField>()!.text = "Tiny Giants";
        Tap(page, "ButtonRequiredLevelRight");
        Tap(page, "ButtonCreateTeam");
        Assert.Equal((0, true), (TeamsManager.teamId, PopupManager.showing));
        PopupManager.Close();

        // They were out of lives, and have been promised all of them for a team.
        Profile.teams.userHasSeenNoLifesNoTeamPopup = true;
        Profile.player.coins = 130;
        Tap(page, "ButtonCreateTeam", 2);
        m_host.Tap(new(540, 1500));
        m_host.RunSeconds(1);
        // 130 - 100 = 30 coins are left. One tap on the arrow had set the required level to 10,
        // and both it and the name have outlived the failed attempt.
        Assert.Equal((30, "Tiny Giants", 10, true), (Profile.player.coins, TeamsManager.myTeamDetails.team_name, TeamsManager.myTeamDetails.required_level, TeamsManager.IsUserTeamLeader));
        Assert.Equal(LivesManager.maxLivesRechargeCap, Profile.lives.count);
        Assert.Equal("Ida", Read(page, "MemberNameText"));

        // Its card can be met on another page, too.
        main.SetPanel(MainScreen.PanelType.LEADERBOARDS);
        m_host.RunSeconds(1.5);
        TeamsInfoPopup.Open(TeamsManager.teamId);
        m_host.RunSeconds(1);
        // Opened from the leaderboards, so the button also has to bring the player back to the
        // teams page, where the form is.
        Tap(PopupManager.GetCurrentPopup()!, "ButtonEdit", 1.5);
        page.sceneObject.FindChild("EditDescriptionInput")!.Get<TextField>()!.text = "We find everything.";
        // Minimised and back, and a look into the settings: the form is as it was.
        m_host.Pause(true);
        m_host.Pause(false);
        Tap(main, "SettingsButton");
        PopupManager.Close();
        m_host.RunSeconds(1);
        Assert.True(page.sceneObject.FindChild("EditTeamPanel")!.activeInHierarchy);
        Tap(page, "EditButtonSave", 2);
        Assert.Equal("We find everything.", TeamsManager.myTeamDetails.description);

        Tap(page, "ButtonDetails");
        Tap(PopupManager.GetCurrentPopup()!, "AdminPanel/LeaveButton");
        Tap(PopupManager.GetCurrentPopup()!, "YesButton", 1.5);
        Assert.Equal((0, false), (TeamsManager.teamId, PopupManager.showing));
        // Without a team the page shows the list again, not the chat that was just left.
        Assert.NotEmpty(page.GetAllInChildren<TeamListElement>());
        Assert.Empty(m_host.errors);
    }

    [Fact]
    public void WhoHasAskedTheTeamIsNotSentToAskAgain()
    {
        Start();
        Join();
        main.ForceLivesBankPanel();
        m_host.RunSeconds(1);
        var bank = main.GetInChildren<LivesBankPanel>()!;
        // The button in the bank leads to the teams page, where the ask itself is made.
        Tap(bank, "AskLivesContainer/AskLivesButton", 1.5);
        Tap(page, "ButtonAsk");
        // The bank has to notice the ask although it was made on another page.
        Assert.False(bank.sceneObject.FindChild("AskLivesContainer")!.activeSelf);
    }

    /// <summary>A list that was left before its answer, and one that the server refused.</summary>
    [Fact]
    public void NoListIsOutOfReachBecauseAnotherWas()
    {
        Start();
        m_host.RunSeconds(30);
        // After 0.02 seconds the list's answer is still on its way. When it is abandoned for the
        // next tab, that must not be taken for a server that can't be reached.
        Tap(page, "LeftTab", 0.02);
        Tap(page, "RightTab", 7);
        var outOfReach = page.sceneObject.FindChild("ServerCantBeReachedPanel")!;
        Assert.False(outOfReach.activeInHierarchy);

        var input = page.sceneObject.FindChild("SearchInput")!.Get<TextField>()!;
        ServiceSettings.Set("server", ServiceCondition.FAILING);
        input.text = "team";
        Tap(page, "ButtonSearch");
        Assert.True(outOfReach.activeInHierarchy);
        input.text = "te";
        Tap(page, "ButtonSearch");
        // The server still fails here, so the notice of the refused search has to go without any
        // good answer having come in between.
        Assert.False(outOfReach.activeInHierarchy);
    }
}
