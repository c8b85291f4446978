namespace Tumblebox.Tests;

/// <summary>A maker at work on a level of the test's own.</summary>
sealed class EditorGame : IDisposable
{
    const string LEVEL = """
        {
          "duration": 100, "badge": "hard", "assist": 33, "ease": 7, "superEase": 12,
          "segmentationOverrides": [{"source": "pay", "time": 1.25}, {"skill": "group2", "time": 1.17}, {"time": 1.4}],
          "goals": [[{"id": "apple", "count": 3}, {"id": "duck"}], [{"id": "banana", "count": 2, "container": "cage"}]],
          "board": [{"id": "!sweets", "count": 20}, {"id": "panda", "count": 4, "modifier": "spammer"}]
        }
        """;

    public readonly LevelGame game = new(hasPlainToys: false);

    public EditorGame()
    {
        TestFolders.Write(LevelManager.GetPath(11, Level.Difficulty.NORMAL), LEVEL);
        (Profile.progress.level, Profile.progress.matchMade) = (11, false);
        LevelEditorScreen.Open();
        game.host.RunSeconds(1);
    }

    public static string title => Screen("LevelTitle").Get<Label>()!.text;
    public static string toast => Screen("ToastText").Get<Label>()!.text;

    /// <summary>The ids in the heap, as they would be saved.</summary>
    public static IEnumerable<string> board => Scene.Find<BoardEditor>()!.Save().items.Select(static item => item.id);

    public void Dispose() => game.Dispose();

    public static LevelProperties Read(Level.Difficulty difficulty = Level.Difficulty.NORMAL) => LevelManager.GetProperties(11, difficulty, forceEmbedded: true)!;

    public static SceneObject Screen(string name) => ScreenManager.GetScreen("levelEditor")!.sceneObject.FindChild(name)!;

    /// <summary>Clicks a button of the popup that is open, or of the editor.</summary>
    public void Click(string path)
    {
        View view = PopupManager.showing ? PopupManager.GetCurrentPopup()! : ScreenManager.GetCurrentScreen()!;
        Click(view.sceneObject.FindChild(path)!);
    }

    public void Click(SceneObject button)
    {
        button.Get<Button>()!.Click();
        game.host.RunSeconds(0.6);
    }

    /// <summary>Answers the popup that is open with one of its values.</summary>
    public void Choose(string toggle)
    {
        var position = PopupManager.GetCurrentPopup()!.sceneObject.FindChild(toggle)!.transform.position;
        game.host.Tap(new(position.X, position.Y));
        game.host.RunSeconds(0.6);
    }

    /// <summary>Together with Control.</summary>
    public void Strike(Key key)
    {
        Input.SetKey(Key.CONTROL, isDown: true);
        game.host.Press(key);
        Input.SetKey(Key.CONTROL, isDown: false);
        game.host.RunSeconds(0.6);
    }
}
