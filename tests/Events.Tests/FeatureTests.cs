/*
 * Tests that go over many features at once instead of naming them, so that a new one is covered
 * without a change here. The managers are found by reflection and asked for their state by
 * property name, and the buttons are taken from the running scene. Each test starts the host at a
 * chosen level and waits for the main screen before it looks at anything.
 */
using System.Reflection;

namespace Tumblebox.Tests;

/// <summary>What holds for every feature, also for the next one.</summary>
public sealed class FeatureTests
{
    readonly HeadlessHost m_host = new();

    static IEnumerable<Type> managers => typeof(GameStart).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(ManagerBase)) && !type.IsAbstract);

    [Fact]
    public void AFeatureOpensByItselfWhenThePlayerReachesItsLevel()
    {
        m_host.StartAt(1);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 5));
        // Ask gives null for a manager without the property, and null is not false, so such
        // managers drop out. The array fixes the choice now; a lazy query would be worked out
        // again after the level has risen, and find other managers.
        var features = managers.Where(static type => Ask(type, "isUnlocked") is false && $"{Ask(type, "status")}" == "LOCKED").ToArray();
        // With few or no features found, the checks below would pass without testing anything.
        Assert.True(features.Length > 15, $"only {features.Length} features wait for their level");
        Profile.progress.level = 250;
        m_host.RunSeconds(0.1);
        // Nobody is sold a chain of offers on the way.
        Assert.Equal([nameof(ChainSaleManager)], GetLocked());
        // Eight hours in the background and a return are enough for the one that was still locked.
        m_host.Pause(true);
        Clock.Set(Clock.utcNow.AddHours(8));
        m_host.Pause(false);
        m_host.RunSeconds(0.1);
        Assert.Empty(GetLocked());

        // Worked out afresh at each call: the features whose level is reached but whose status
        // hasn't followed.
        IEnumerable<string> GetLocked() => features.Where(static type => Ask(type, "isUnlocked") is true && $"{Ask(type, "status")}" == "LOCKED").Select(static type => type.Name);
    }

    /// <summary>Between them, these days have every event, and most sales.</summary>
    [Theory]
    [InlineData("2027-12-23 08:00")]
    [InlineData("2027-12-15 12:00")]
    [InlineData("2027-01-15 12:00")]
    [InlineData("2027-01-25 12:00")]
    public void WhoTapsAButtonUnderACloudIsToldWhy(string day)
    {
        m_host.clock = ServerClock.Read(day);
        m_host.StartAt(150, static () => Profile.communityCollection.didFulfillReqToUnlock = true);
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen" && OnlineTimeManager.ready, 10));
        WeeklyChallengeManager.HandlePopup();
        m_host.RunSeconds(8);
        m_host.SetNetwork(ServiceCondition.OFFLINE);
        m_host.RunSeconds(1);
        var clouded = Scene.FindAll<HomePanelButtonBase>(inactive: true).Where(static button => button.isWanted && button.look != null && button.look.isOffline).ToList();
        // Makes sure that the loop has something to go through, and names the buttons if it
        // hasn't.
        Assert.True(clouded.Count > 2, string.Join(' ', clouded));
        foreach (var button in clouded)
        {
            // The window of the button before must be gone, or it would answer for this one.
            PopupManager.Close();
            button.Open(Scene.Find<HomePanel>()!);
            Assert.True(PopupManager.currentPopupName == "starTournamentOffline", button.name);
        }
    }

    /// <summary>So the makers learn which events players look for.</summary>
    [Theory]
    [InlineData("2027-01-24 12:00", "starTournament", "StarTournamentButton")]
    [InlineData("2027-01-22 12:00", "pearlChallenge", "PearlChallengeButton")]
    [InlineData("2027-01-22 12:00", "weeklyChallenge", "WeeklyChallengeButton")]
    public void WhoTapsAnEventAtHomeIsCounted(string day, string feature, string button)
    {
        m_host.clock = ServerClock.Read(day);
        m_host.StartAt(150, () => Features.SwitchOff(feature));
        Assert.True(m_host.RunUntil(static () => ScreenManager.currentScreenName == "mainScreen", 10));
        // Home doesn't listen yet.
        Tap();
        // What it has to say by itself comes first.
        Assert.True(m_host.RunUntil(static () => PopupManager.showing, 10));
        PopupManager.GetCurrentPopup()!.OnClick(Popup.CLOSE_BUTTON);
        m_host.RunSeconds(1);
        Tap();
        var reports = File.ReadLines(Path.Combine(Folders.persistent, "events.log")).Select(JsonNode.Parse);
        // Both taps press the same button, but exactly one report may be found: the tap before the
        // first popup doesn't count, the one after it was closed does.
        Assert.Single(reports, report => report["event"].asString == "uiInteraction" && report["UIName"].asString == button);

        void Tap() => ScreenManager.GetCurrentScreen()!.sceneObject.FindChild(button)!.Get<Button>()!.Click();
    }

    /// <summary>
    /// Finds public static properties declared on the manager itself, not those of its base class.
    /// A missing one gives null, which is neither true nor false and turns into an empty text in
    /// the comparison with LOCKED.
    /// </summary>
    static object? Ask(Type manager, string property) => manager.GetProperty(property, BindingFlags.Static | BindingFlags.Public)?.GetValue(null);
}
