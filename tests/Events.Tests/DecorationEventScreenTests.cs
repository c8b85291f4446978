/*
 * Drives the decoration event's screen on a headless host, the way a player would: by pressing
 * buttons, tapping and letting time pass. Start brings the game up at home with a prepared
 * profile, Open goes on to the event's screen, and Choose and Click work on the places and buttons
 * there. The tests check the scene and the profile side by side, since a colour may be on show
 * without being bought. Dispose fails a test that left errors on the host.
 */
namespace Tumblebox.Tests;

public sealed class DecorationEventScreenTests : IDisposable
{
    const string SCREEN = "decorationEventScreen";

    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new() { clock = new(2027, 1, 24, 12, 0, 0, DateTimeKind.Utc) };

    /// <summary>
    /// Both are looked up anew at each use, so they also hold after a second Start in the middle of
    /// a test.
    /// </summary>
    static ProfileDecorationEvent room => Profile.decorationEvent;
    static SceneObject screen => ScreenManager.GetScreen(SCREEN)!.sceneObject;

    public void Dispose()
    {
        Assert.Empty(m_host.errors);
        m_folders.Dispose();
    }

    /// <summary>Somebody at home on the event's second day, who has painted so many places.</summary>
    void Start(int painted, int currency)
    {
        // The folder has the same name at each Start of a test, so a second call goes on from the
        // profile that the first one left.
        m_host.dataFolder = m_folders.PathOf("player");
        m_host.SetServices($$"""{"picturesFolder": "{{m_folders.PathOf("pictures")}}"}""");
        // No advertisements yet.
        m_host.StartAt(50, () =>
        {
            Features.SwitchOff("decorationEvent");
            DecorationEventManager.TryToUnlock();
            // Zero in stepsDone is a white place, and the colours count from one.
            for (var step = 0; step < painted; step++)
                room.stepsDone[step] = 1;
            // The invitation and the explanation count as seen once something is painted. With
            // painted at 0 nothing is written here, not even the currency, so the profile stays as
            // it was.
            if (painted > 0)
                (room.currency, room.showedStartPopup, room.showedTutorialOverlay) = (currency, true, true);
        });
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && DecorationEventManager.status != DecorationEventManager.Status.OFFLINE, 20));
    }

    void Open(int painted, int currency)
    {
        Start(painted, currency);
        m_host.RunSeconds(3);
        // Sets the screen directly, without the button at home.
        ScreenManager.SetScreen(SCREEN);
        m_host.RunSeconds(2);
    }

    void Click(string button, double seconds = 0.5)
    {
        // A name that isn't in the scene fails right here. The time afterwards lets what the click
        // began play on, so slower steps ask for more than half a second.
        screen.FindChild(button)!.Get<Button>()!.Click();
        m_host.RunSeconds(seconds);
    }

    /// <summary>Brings up the colours of a place.</summary>
    void Choose(int step)
    {
        // Steps count from zero and the scene's names from one, in two digits: step 9 is
        // Step10Action.
        screen.FindChild($"Step{step + 1:D2}Action")!.GetInChildren<Button>()!.Click();
        m_host.RunSeconds(1);
    }

    static Rect GetArea(string name) => Utils.GetWorldSpaceRect((RectTransform)screen.FindChild(name)!.transform);

    /// <summary>
    /// How visible each of the three coloured pictures of a place is: 0, 1, 0 shows the second
    /// colour, and three zeros a white place.
    /// </summary>
    static float[] GetColors(int step) => [.. Enumerable.Range(1, 3).Select(color => screen.FindChild($"Step{step + 1:D2}")!.FindChild($"State{color:D2}")!.Get<CanvasGroup>()!.alpha)];

    [Fact]
    public void TheFirstVisitBeginsWithAnInvitationAndAnExplanation()
    {
        Start(0, 0);
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "decorationEventStart", 10));
        m_host.RunSeconds(1);
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        // The close button pressed just before must not spoil the way in: this one still has to
        // lead to the room.
        PopupManager.GetCurrentPopup()!.OnClick("StartButton");
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == SCREEN, 5));
        m_host.RunSeconds(4);
        Assert.True(screen.FindChild("DecorationEventTutorialOverlay")!.activeSelf);
        // Three taps lead through the explanation, after which a hand points at the exit.
        for (var i = 0; i < 3; i++)
        {
            m_host.Tap(new(540, 900));
            m_host.RunSeconds(1);
        }
        Assert.Equal((false, true), (screen.FindChild("DecorationEventTutorialOverlay")!.activeSelf, screen.FindChild("ExitButtonTutorialHand")!.activeSelf));
    }

    [Fact]
    public void ColoursAreTriedOnForNothing()
    {
        // A place costs 20, so with 10 the second place can only be tried on.
        Open(painted: 1, currency: 10);
        Choose(1);
        Click("ColorSelectionButton02");
        Assert.Equal([0f, 1f, 0f], GetColors(1));
        // There isn't paint enough: the button is grey, and the colour goes with the panel.
        Assert.False(screen.FindChild("SelectButton")!.activeSelf);
        Click("DisabledButton");
        var (words, paint) = (GetArea("TooltipCollect"), GetArea("ColorSelectionContainer/BedroomColors/Currency"));
        // The tooltip's lower edge has to lie at or above the upper edge of the paint counter.
        Assert.True(words.y >= paint.y + paint.height, "How much there is can't be read.");
        Click("CancelButton", 1.5);
        Assert.Equal([0f, 0f, 0f], GetColors(1));
        // The first place is painted already, so its new colour is free: it goes from 1 to 3 and
        // the paint stays at 10. The second is still 0, because its colour was cancelled.
        Choose(0);
        Click("ColorSelectionButton03");
        Click("SelectButton", 1.5);
        Assert.Equal((3, 0, 10), (room.stepsDone[0], room.stepsDone[1], room.currency));
        // The way back to the levels.
        Choose(2);
        Click("PlayButton", 0.1);
        Assert.True(m_host.RunUntil(static () => PopupManager.currentPopupName == "preGame", 10));
    }

    /// <summary>
    /// The third place takes 20 of the 30, and its present is worth 10 coins. Whether it is tapped
    /// open or the game starts anew in between, the coins must come exactly once and no prize may
    /// be left over in openRewards.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheThirdPlaceBringsAPresentEvenIfTheWindowCloses(bool isKilled)
    {
        Open(painted: 2, currency: 30);
        var coins = Profile.player.coins;
        Choose(2);
        Click("ColorSelectionButton01");
        Click("SelectButton", 1);
        // The paint is gone but the coins haven't come yet, which is the moment at which the
        // killed game breaks off.
        Assert.Equal((10, coins), (room.currency, Profile.player.coins));
        if (isKilled)
        {
            // With zeros, Start leaves the room alone and only brings the game up again on the
            // saved profile, and that has to pay the present.
            Start(0, 0);
        }
        else
        {
            m_host.RunSeconds(4);
            // Taps until the present is gone. The limit of eight lets a present that never goes
            // fail the test instead of hanging it.
            for (var i = 0; i < 8 && screen.FindChild("Present01")!.activeSelf; i++)
            {
                m_host.Tap(new(540, 900));
                m_host.RunSeconds(1);
            }
        }
        Assert.Equal((coins + 10, 0), (Profile.player.coins, Profile.openRewards.prizes.Count));
    }

    /// <summary>The last present lies over the room, and would hide it.</summary>
    [Fact]
    public void TheLightGoesOutBeforeTheLastPresentComes()
    {
        Open(painted: 9, currency: 30);
        // Step 9 is the tenth place and the only white one left, so this finishes the room.
        Choose(9);
        Click("ColorSelectionButton01");
        Click("SelectButton");
        Assert.True(m_host.RunUntil(static () => screen.FindChild("RewardOverlayDecorationEvent")!.activeSelf, 10));
        // This local hides the property of the same name: it is the animator of the room on show,
        // not the profile's record.
        var room = screen.FindChild("DecorationEventContainer")!.GetInChildren<Animator>()!;
        Assert.Equal("Sleep", room.state);
        for (var i = 0; i < 8 && screen.FindChild("RewardOverlayDecorationEvent")!.activeSelf; i++)
        {
            m_host.Tap(new(540, 900));
            m_host.RunSeconds(1);
        }
        // Nobody switches it on again.
        Assert.Equal((true, "Sleep"), (m_host.RunUntil(static () => screen.FindChild("ShareButton")!.activeSelf, 3), room.state));
    }

    [Fact]
    public void AFinishedRoomIsSharedAndDoesNotEndUnderThePlayersEyes()
    {
        Open(painted: 10, currency: 0);
        // An hour past the end with the screen still open: the status stays DONE, and turns to
        // OVER only after the player has left through the exit below.
        ServerClock.GoTo(room.endTime.AddHours(1));
        m_host.RunSeconds(8);
        Assert.Equal((SCREEN, DecorationEventManager.Status.DONE), (ScreenManager.currentScreenName, DecorationEventManager.status));
        Click("ShareButton", 2);
        Assert.Equal("shared", PopupManager.currentPopupName);
        // Start pointed the pictures at this folder, and sharing once leaves one file in it.
        Assert.Single(Directory.GetFiles(m_folders.PathOf("pictures"), "*.png", SearchOption.AllDirectories));
        PopupManager.Close();
        m_host.RunSeconds(2);
        Click("ExitButton", 8);
        Assert.Equal((DecorationEventManager.Status.OVER, false), (DecorationEventManager.status, room.isEventRunning));
        // Nobody gets to a room that isn't there, whatever is left over.
        room.currency = 99;
        // The search takes in inactive objects, as the button may be hidden when no event runs.
        Scene.Find<DecorationEventButton>(inactive: true)!.Get<Button>()!.Click();
        m_host.RunSeconds(2);
        Assert.Equal("mainScreen", ScreenManager.currentScreenName);
    }
}
