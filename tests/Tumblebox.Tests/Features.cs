namespace Tumblebox.Tests;

static class Features
{
    /// <summary>For tests of what lies below them: events greet the player in their own.</summary>
    /// <param name="spared">The only ones that stay on.</param>
    public static void SwitchOff(params string[] spared)
    {
        // The files are read anew when the player turns out to be of another kind.
        Config.OnLoaded += Apply;
        Apply();

        void Apply()
        {
            foreach (var key in Config.rawEntries.Keys.Where(key => key.EndsWith(".enabled", StringComparison.Ordinal) && !spared.Contains(key[..^".enabled".Length])).ToArray())
                Config.SetRawEntry(key, false);
            // Teams have no switch of their own.
            if (!spared.Contains("teams"))
                Config.SetRawEntry("teams.minimumLevel", int.MaxValue);
        }
    }

    /// <summary>Wins a level and comes home.</summary>
    /// <param name="find">Notes down what was found in it.</param>
    public static void WinLevel(HeadlessHost host, Action find)
    {
        ScreenManager.SetScreen("game");
        var level = Scene.Find<Level>(inactive: true)!;
        Assert.True(host.RunUntil(() => level.state == Level.State.GAME_ON, 5));
        find();
        level.CheatWin();
        var goOn = ScreenManager.GetCurrentScreen()!.sceneObject.FindChild("LevelCompletePanel")!.FindChild("ContinueButton")!;
        Assert.True(host.RunUntil(() =>
        {
            goOn.Get<Button>()!.Click();
            return ScreenManager.currentScreenName == "mainScreen";
        }, 15));
    }
}
