namespace Tumblebox.Tests;

/// <summary>Two players with the same past. The clock of one is right, the other's is wrong for a while.</summary>
public sealed class WrongClockTests : IDisposable
{
    readonly TestFolders m_folders = new();
    readonly HeadlessHost m_host = new();

    public void Dispose() => m_folders.Dispose();

    /// <summary>The whole profile counts, and all that home offers: an event that is added is in it by itself.</summary>
    [Theory]
    [InlineData("20300515", 365, 365)]
    [InlineData("20300518", 3, 3)]
    [InlineData("20300520", -5000, -5000)]
    [InlineData("20300515", 365, 0)]
    [InlineData("20300515", -5000, 0)]
    [InlineData("20300515", 365, 180)]
    public void AClockThatWasWrongOnceChangesNothing(string date, int daysAhead, int daysAheadLater)
    {
        var today = JSONUtils.DecodeDate(date).AddHours(12);
        Start("past", today.AddDays(-1));
        (Profile.progress.level, Profile.progress.savedGame) = (120, JsonNode.none);
        Profile.player.adsRemoved = true;
        Profile.Save();
        Start("past", today.AddHours(-1));
        for (var i = 0; i < 3; i++)
        {
            LookAround();
            Win();
        }
        LookAround();
        Leave();
        var stayed = Live("stayed", [today, today.AddHours(1)], [today.AddDays(1)]);
        var travelled = Live("travelled", [today.AddDays(daysAhead), today.AddDays(daysAheadLater).AddHours(1)], [today.AddDays(1)]);
        // What isn't put back is a day younger at most.
        Assert.Equal(stayed, travelled.Select((line, i) => i < stayed.Length && IsNearlySame(line, stayed[i]) ? stayed[i] : line));
    }

    /// <summary>The borrowed profile had heard of the leap, and the player's own one lost what they had done in each event.</summary>
    [Theory]
    [InlineData(365)]
    [InlineData(-5000)]
    public void ItChangesNothingForAMakerWhoTriedALevelMeanwhile(int daysAhead)
    {
        var today = new DateTime(2030, 5, 15, 12, 0, 0, DateTimeKind.Utc);
        Start("maker", today);
        Profile.winStreak.currencyCollected = 7;
        Profile.Save();
        Profile.Lend();
        Leap(today.AddDays(daysAhead));
        Profile.GiveBack();
        m_host.RunSeconds(1);
        Leap(today.AddHours(1));
        Assert.Equal(7, Profile.winStreak.currencyCollected);
    }

    void Leap(DateTime time)
    {
        m_host.Pause(true);
        Clock.Set(time);
        m_host.Pause(false);
        m_host.RunSeconds(1);
    }

    /// <param name="visits">What the clock says when the game is started, and when the player comes back to it.</param>
    /// <returns>What the player has in the end, and what can be reached.</returns>
    string[] Live(string name, params DateTime[][] visits)
    {
        foreach (var file in Directory.GetFiles(m_folders.PathOf("past"), "*", SearchOption.AllDirectories))
            SafeFile.Write(Path.Combine(m_folders.PathOf(name), Path.GetRelativePath(m_folders.PathOf("past"), file)), File.ReadAllBytes(file));
        foreach (var visit in visits)
        {
            Start(name, visit[0]);
            LookAround();
            foreach (var time in visit[1..])
            {
                m_host.Pause(true);
                Clock.Set(time);
                m_host.Pause(false);
                LookAround();
            }
            Leave();
        }
        Profile.meta.sessions = 0;
        return [.. List("", Profile.Serialize()), .. Scene.FindAll<HomePanelButtonBase>().Select(static button => button.name)];
    }

    static IEnumerable<string> List(string path, JsonNode node)
    {
        if (node.isArray)
            return node.SelectMany((element, i) => List($"{path}/{i}", element));
        if (node.isObject)
            return node.members.SelectMany(member => List($"{path}/{member.Key}", member.Value));
        return [$"{path} = {node.asString}"];
    }

    static bool IsNearlySame(string one, string other)
    {
        var dates = new[] { one, other }.Select(static line => JSONUtils.DecodeDate(line[(line.LastIndexOf(' ') + 1)..])).ToArray();
        return !dates.Contains(default) && (dates[0] - dates[1]).Duration() <= TimeSpan.FromHours(26);
    }

    void Start(string name, DateTime time)
    {
        m_host.dataFolder = Path.Combine(m_folders.PathOf(name), "player");
        m_host.clock = time;
        m_host.Start(GameStart.Run);
        Assert.True(m_host.RunUntil(static () => Scene.Find<Loader>() == null && ScreenManager.GetCurrentScreen() != null));
    }

    void Win()
    {
        ScreenManager.SetScreen("game");
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(m_host.RunUntil(() => level.state == Level.State.GAME_ON, 5));
        level.CheatWin();
        var goOn = ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("LevelCompletePanel")!.FindChild("ContinueButton")!.Get<Button>()!;
        Assert.True(m_host.RunUntil(() =>
        {
            goOn.Click();
            return ScreenManager.currentScreenName == "mainScreen";
        }, 60), $"{level.state} {PopupManager.GetCurrentPopup()} {AdvertisingManager.fullScreenAdShowing}");
    }

    /// <summary>Closes whatever opens.</summary>
    void LookAround()
    {
        for (var i = 0; i < 60; i++)
        {
            m_host.RunSeconds(0.5);
            if (PopupManager.showing)
                m_host.Press(Key.ESCAPE);
            else
                m_host.Tap(new(5, 900));
        }
    }

    void Leave()
    {
        App.Quit();
        m_host.RunFrames(2);
    }
}
