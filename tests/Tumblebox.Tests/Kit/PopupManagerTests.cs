namespace Tumblebox.Tests;

public class PopupManagerTests : ViewsFixture
{
    const string POPUPS = """
        {
          "first": {"prefab": "Prefabs/UI/Popups/GenericPopup"},
          "second": {"prefab": "Prefabs/UI/Popups/GenericPopup", "create": "show", "destroy": "hide"},
          "quit": {"prefab": "Prefabs/UI/Popups/QuitConfirmation", "create": "show"},
          "giveUp": {"prefab": "Prefabs/UI/Popups/MiniGameLevelQuit", "create": "show"},
          "broken": {"prefab": "Test/Nothing", "create": "show"}
        }
        """;

    readonly List<string> m_answers = [];

    public PopupManagerTests()
    {
        StartInterface(popups: POPUPS);
        // The level below stands still.
        Time.scale = 0;
    }

    Popup.ClosedCallback Answer(string name) => (canceled, param) => m_answers.Add($"{name} {(canceled ? "canceled" : "confirmed")} {Popup.GetParam(param, "title", "")}");

    static bool IsSeen(string name) => PopupManager.GetPopup(name) is var popup && popup != null && popup.sceneObject.activeInHierarchy;

    static void Click(string button) => PopupManager.GetCurrentPopup()!.sceneObject.FindChild(button)!.Get<Button>()!.Click();

    [Fact]
    public void ASecondPopupCoversTheFirstAndGivesItBack()
    {
        PopupManager.Show("first", Answer("first"), "title", "One");
        host.RunSeconds(1);
        Assert.Equal(0.75f, Scene.Find<PopupManager>()!.sceneObject.FindChild("Background")!.Get<Picture>()!.color.a, 0.01f);
        PopupManager.Show("second", Answer("second"), "title", "Two");
        Assert.True(IsSeen("second") && !IsSeen("first"));

        Click("ConfirmButton");
        Assert.Equal(["second confirmed Two"], m_answers);
        Assert.True(IsSeen("first"));
        Assert.Null(PopupManager.GetPopup("second"));
        Assert.Equal("One", PopupManager.GetCurrentPopup()!.sceneObject.FindChild("TitleNoBody")!.Get<Label>()!.text);

        Click("CloseButton");
        Assert.Equal("first canceled ", m_answers[1]);
        Assert.False(PopupManager.showing);
        host.RunSeconds(1);
        Assert.Equal(0, Scene.Find<PopupManager>()!.sceneObject.FindChild("Background")!.Get<Picture>()!.color.a, 0.01f);
        Assert.Empty(host.errors);
    }

    [Fact]
    public void NoFrameLacksTheScreenWhenAPopupThatCoveredItGivesWayToAnother()
    {
        PopupManager.Show("first");
        PopupManager.GetCurrentPopup()!.coversScreen = true;
        host.RunSeconds(1);
        var screen = ScreenManager.instance.Get<CanvasGroup>()!;
        Assert.Equal(0, screen.alpha);
        new SceneObject("Till").Add<Refusal>();
        host.RunFrames(1);
        Assert.Equal(("second", 1f), (PopupManager.currentPopupName, screen.alpha));
    }

    [Fact]
    public void AnOpenerHearsOnlyOfItsOwnOpening()
    {
        PopupManager.Show("first", Answer("old"));
        Click("CloseButton");
        PopupManager.Show("first");
        Click("CloseButton");
        Assert.Equal(["old canceled "], m_answers);

        // One popup, opened a second time from itself.
        m_answers.Clear();
        PopupManager.Show("first", Answer("outer"));
        PopupManager.Show("first");
        PopupManager.Show("first", Answer("inner"));
        Click("CloseButton");
        Click("CloseButton");
        Assert.Equal(["inner canceled "], m_answers);
        Click("CloseButton");
        Assert.Equal(["inner canceled ", "outer canceled "], m_answers);
    }

    [Fact]
    public void EscapeAndATapBesideCloseTheTopOneOnly()
    {
        PopupManager.Show("first");
        PopupManager.Show("second");
        host.Press(Key.ESCAPE);
        Assert.True(IsSeen("second"), "It is still appearing.");
        host.RunSeconds(0.5);
        host.Press(Key.ESCAPE);
        host.RunSeconds(0.5);
        Assert.Equal("first", PopupManager.currentPopupName);

        PopupManager.Show("second");
        host.RunFrames(2);
        host.Tap(Display.size / 2);
        Assert.Equal("second", PopupManager.currentPopupName);
        host.Tap(new(20, 20));
        host.Tap(new(20, 20));
        Assert.Equal("first", PopupManager.currentPopupName);
        host.RunSeconds(0.5);
        host.Tap(new(20, 20));
        Assert.False(PopupManager.showing);
    }

    [Theory]
    [InlineData("first", Key.ENTER, "confirmed")]
    [InlineData("first", Key.ESCAPE, "canceled")]
    [InlineData("quit", Key.ENTER, "confirmed")]
    [InlineData("giveUp", Key.ENTER, "confirmed")]
    [InlineData("giveUp", Key.ESCAPE, "canceled")]
    public void AQuestionIsAnsweredByKeys(string question, Key key, string answer)
    {
        PopupManager.Show(question, Answer(question));
        host.RunSeconds(0.5);
        host.Press(key);
        host.RunFrames(2);
        Assert.Equal([$"{question} {answer} "], m_answers);
        Assert.False(PopupManager.showing);
    }

    [Fact]
    public void ABrokenTemplateLeavesTheStackAsItWas()
    {
        PopupManager.Show("first");
        PopupManager.Show("broken");
        PopupManager.Show("unheard of");
        Assert.True(IsSeen("first"));
        Assert.True(PopupManager.Back());
        Assert.False(PopupManager.Back());
        Assert.Collection(host.errors, static e => Assert.Contains("Test/Nothing", e), static e => Assert.Contains("unheard of", e));
    }

    [Fact]
    public void AnIdlePopupAllocatesNothing()
    {
        PopupManager.Show("first", null, "title", "Hello", "body", "There you are");
        host.RunSeconds(3);
        Assert.Equal(0, Memory.CountTaken(() => host.RunFrames(100)));
    }

    [Fact]
    public void ThePanelKeepsWhatItWasNotTold()
    {
        PopupManager.Show("first", null, new() { ["title"] = "Title", ["body"] = "Body", ["confirm"] = "OK", ["cancel"] = "" });
        Assert.Equal(["Title", "Body", "ConfirmButton"], Seen());
        PopupManager.Show("first", null, "title", "Only this");
        Assert.Equal(["TitleNoBody", "ConfirmButton"], Seen());

        static IEnumerable<string> Seen() => new[] { "Title", "TitleNoBody", "Body", "ConfirmButton", "CancelButton" }
            .Where(static name => PopupManager.GetCurrentPopup()!.sceneObject.FindChild(name)!.activeSelf);
    }

    /// <summary>Comes after the popups have had their turn in a frame.</summary>
    sealed class Refusal : Component
    {
        protected internal override void Update() => PopupManager.Show("second");
    }
}
