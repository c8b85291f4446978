namespace Tumblebox.Tests;

public sealed class EditorAidsTests : CanvasFixture
{
    [Fact]
    public void ASectionFoldsAndUnfoldsOnce()
    {
        var (title, body) = (MakeArea(root, "Title", 0, 500, 300, 60), Make(root, "Body", 0, 300, 300, 200));
        var button = title.sceneObject.Add<Button>();
        var holder = new SceneObject("Section", root, onCanvas: true, active: false);
        var section = holder.Add<LevelEditorExpander>();
        (section.button, section.expandingTransform, section.arrow) = (button, body, title);
        holder.SetActive(true);
        button.Click();
        host.RunSeconds(0.05);
        Assert.InRange(body.localScale.Y, 0.01f, 0.9f);
        button.Click();
        host.RunSeconds(0.2);
        Assert.Equal((false, 180f), (body.sceneObject.activeSelf, MathF.Round(title.localEulerAngles.Z)));
        button.Click();
        host.RunSeconds(0.2);
        Assert.Equal((true, 1f), (body.sceneObject.activeSelf, body.localScale.Y));
    }

    [Fact]
    public void HelpComesToAMouseThatRests()
    {
        var area = MakeArea(root, "Button", 100, 100, 200, 100);
        var word = Make(root, "Word", 100, 0, 200, 50).sceneObject;
        area.sceneObject.SetActive(false);
        area.sceneObject.Add<Tooltip>().visual = word;
        area.sceneObject.SetActive(true);
        Input.SetTouch(new(150, 150), isDown: false);
        host.RunSeconds(1.4);
        Input.SetTouch(new(900, 900), isDown: false);
        host.RunSeconds(1);
        Assert.False(word.activeSelf);
        Input.SetTouch(new(150, 150), isDown: false);
        host.RunSeconds(1.8);
        Assert.Equal((true, 1f), (word.activeSelf, word.Get<CanvasGroup>()!.alpha));
        Input.SetTouch(new(900, 900), isDown: false);
        host.RunSeconds(0.1);
        Assert.False(word.activeSelf);
    }

    [Fact]
    public void TabWalksThroughTheFieldsAndLeavesCommandsAlone()
    {
        var fields = Enumerable.Range(0, 3).Select(i => MakeArea(root, $"Field{i}", 0, 900 - 100 * i, 300, 60).sceneObject.Add<TextField>()).ToList();
        fields[0].Focus();
        fields[1].SetSilently("12");
        host.Press(Key.TAB);
        host.Type("7");
        Assert.Equal(("7", true), (fields[1].text, fields[1].isFocused));
        host.Press(Key.TAB);
        host.Press(Key.TAB);
        Assert.True(fields[0].isFocused);
        Input.SetKey(Key.SHIFT, isDown: true);
        host.Press(Key.TAB);
        Assert.True(fields[2].isFocused);
    }
}
