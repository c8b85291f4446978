namespace Tumblebox.Tests;

/// <summary>The widgets as templates make them, in the looks that the game gives them.</summary>
public sealed class WidgetTests : ViewsFixture
{
    int m_made;

    /// <summary>Puts a piece of a template into the middle of the screen.</summary>
    T Make<T>(string xml) where T : Component
    {
        var path = $"Prefabs/Probe{m_made++}";
        TestFolders.Write(path + ".xml", $"<Canvas>{xml}</Canvas>");
        var widget = Resources.Load<Template>(path)!.Create().GetInChildren<T>(inactive: true)!;
        host.RunFrames(2);
        return widget;
    }

    static Vector2 PlaceOf(Component widget, string? child = null)
    {
        var rectangle = (RectTransform)(child == null ? widget.transform : Utils.FindTransform(widget.transform, child)!);
        return Utils.GetWorldSpaceRect(rectangle).center;
    }

    [Theory]
    [InlineData("", 0.5f, 50, true)]
    [InlineData("", 1.5f, 100, false)]
    [InlineData("initialDelay='0.5'", 1, 50, true)]
    [InlineData("mode='pingPong'", 0.25f, 50, true)]
    [InlineData("mode='pingPong'", 1.5f, 0, false)]
    [InlineData("loop='true'", 1.25f, 25, true)]
    [InlineData("loop='true' repeatDelay='0.5'", 1.25f, 100, false)]
    [InlineData("loop='true' mode='pingPong'", 1.25f, 75, true)]
    [InlineData("loop='true' mode='pingPong' repeatDelay='0.5'", 0.5f, 100, true)]
    [InlineData("loop='true' mode='pingPong' repeatDelay='0.5'", 1.25f, 0, false)]
    [InlineData("loop='true' mode='pingPong' repeatDelay='0.5'", 2, 100, true)]
    public void TweenersKeepTheirTime(string settings, float seconds, float expected, bool isPlaying)
    {
        host.frameTime = 0.01;
        var tweener = Make<Tweener>($"<Object name='Toast'><TweenAnchoredPosition to='100 0' easingType='linear' {settings}/></Object>");
        tweener.Play();
        Time.scale = 0;
        host.RunSeconds(seconds);
        Assert.Equal(expected, tweener.rectTransform.anchoredPosition.X, 5f);
        Assert.Equal(isPlaying, tweener.playing);
    }

    [Fact]
    public void ATimeThatIsLeftIsWrittenWhenItReadsDifferently()
    {
        new SceneObject("Strings").Add<StringManager>().Init();
        var label = Make<Label>("<Label name='TimerText' text='Soon'/>");
        var (end, written) = (Time.unscaledNow + 86_400 + 90, 0);
        TimeSpan? left = null;
        TimeLeft.Show(label, () => left == null ? null : TimeSpan.FromSeconds(end - Time.unscaledNow));
        Assert.Equal("Soon", label.text);
        Label.OnTextChanged += _ => written++;
        left = default(TimeSpan);
        host.RunSeconds(10);
        Assert.Equal(("1d 0h 1m", 1), (label.text, written));
        Assert.Equal(0, Memory.CountTaken(() => host.RunFrames(100)));
        StringManager.LoadLanguage("ru");
        host.RunSeconds(90);
        Assert.StartsWith("23ч 59м", label.text);
        label.sceneObject.SetActive(false);
        end += 3600 * 24;
        label.sceneObject.SetActive(true);
        Assert.StartsWith("1д 23ч", label.text);
    }

    [Fact]
    public void ARingGrowsAndSaysWhenItHasArrived()
    {
        var ring = Make<ProgressRing>("<progressRing name='Ring' least='0.1' most='0.9' fillAmount='0.25'/>");
        Assert.Equal(0.3f, ring.fill.fillAmount, 0.001f);
        var arrived = 0;
        ring.Run(2, 0.5f, () => arrived++);
        host.RunSeconds(0.25);
        Assert.True(ring.spark!.activeSelf && ring.fill.fillAmount is > 0.5f and < 0.7f);
        host.RunSeconds(0.5);
        Assert.Equal((1, 1f, 0.9f, false), (arrived, ring.fillAmount, ring.fill.fillAmount, ring.spark.activeSelf));
    }

    [Fact]
    public void AHeldButtonCountsFasterAndMissesNothing()
    {
        var button = Make<RepeatingButton>("<RepeatingButton name=\"More\" size=\"200\"><Picture/></RepeatingButton>");
        var (sum, most) = (0, 0);
        button.OnRepeated += count => (sum, most) = (sum + count, Math.Max(most, count));
        host.Touch(2, PlaceOf(button), PlaceOf(button));
        Assert.InRange(sum, 7, 9);
        Assert.Equal(1, most);
        var before = sum;
        host.RunSeconds(1);
        Assert.Equal(before, sum);

        host.frameTime = 0.7;
        host.Touch(3, PlaceOf(button), PlaceOf(button));
        Assert.InRange(most, 3, 4);
    }

    [Fact]
    public void ASwitchTurnsOnceATap()
    {
        var toggle = Make<ToggleSwitch>("<switch name=\"Music\"/>");
        var heard = new List<bool>();
        toggle.OnValueChanged += heard.Add;
        toggle.Set(true);
        Assert.True(toggle.isOn);
        Assert.Empty(heard);
        host.Tap(PlaceOf(toggle));
        host.Tap(PlaceOf(toggle));
        host.RunSeconds(0.3);
        Assert.Equal([false], heard);

        // One who listens may not want it.
        toggle.OnValueChanged += _ => toggle.Set(false);
        host.Tap(PlaceOf(toggle));
        host.RunSeconds(0.3);
        Assert.Equal([false, true], heard);
        Assert.False(toggle.isOn);
    }

    [Fact]
    public void OnlyOneDropdownIsOpen()
    {
        const string LIST = "<Object name=\"List\"><option name=\"Toys\"/></Object>";
        var first = Make<ToggleDropdown>($"<dropdown name=\"First\" position=\"-250 0\">{LIST}</dropdown><dropdown name=\"Second\" position=\"250 0\">{LIST}</dropdown>");
        var second = first.transform.parent!.GetChild(1).Get<ToggleDropdown>()!;
        Open(first);
        Assert.True(first.panel.sceneObject.activeSelf);
        host.Tap(PlaceOf(first, "Toys"));
        host.RunSeconds(0.4);
        Assert.True(first.panel.sceneObject.activeSelf);
        Assert.True(first.GetInChildren<Toggle>()!.isOn);

        Open(second);
        Assert.Equal((false, true), (first.panel.sceneObject.activeSelf, second.panel.sceneObject.activeSelf));
        host.Tap(new(500, 1800));
        host.RunSeconds(0.4);
        Assert.False(second.panel.sceneObject.activeSelf);

        // A slow finger on the button closes it once, too.
        Open(second);
        host.Touch(0.6, PlaceOf(second), PlaceOf(second));
        host.RunSeconds(0.4);
        Assert.False(second.panel.sceneObject.activeSelf);

        void Open(ToggleDropdown dropdown)
        {
            host.Tap(PlaceOf(dropdown));
            host.RunSeconds(0.4);
        }
    }

    [Fact]
    public void ARangeFollowsTheFinger()
    {
        var slider = Make<MinMaxSlider>("<rangeSlider name=\"Price\" wholeNumbers=\"true\" maxLimit=\"10\" minValue=\"2\" maxValue=\"6\"/>");
        var unit = Utils.GetWorldSpaceRect(slider.sliderBounds!).width / 10;
        var (min, max) = (PlaceOf(slider, "MinHandle"), PlaceOf(slider, "MaxHandle"));
        Assert.Equal(4 * unit, max.X - min.X, 0.1f);

        Drag(min, 3);
        Assert.Equal(new(5, 6, 0, 10), slider.Values);
        Drag(PlaceOf(slider, "MinHandle"), 4);
        Assert.Equal(new(6, 6, 0, 10), slider.Values);

        // Two that lie on each other at an end come apart again.
        slider.SetValues(0, 0);
        Drag(PlaceOf(slider, "MinHandle"), 3);
        Assert.Equal(new(0, 3, 0, 10), slider.Values);
        slider.SetValues(10, 10);
        Drag(PlaceOf(slider, "MaxHandle"), -3);
        Assert.Equal(new(7, 10, 0, 10), slider.Values);

        slider.SetValues(2.5f, 5.5f);
        Assert.Equal(new(2, 6, 0, 10), slider.Values);
        // Between the handles both move, until one meets the end and the other goes on.
        Drag(new(min.X + 2 * unit, min.Y), 5);
        Assert.Equal(new(7, 10, 0, 10), slider.Values);
        slider.SetValues(-5, 50);
        Assert.Equal((-5f, 50f, 10 * unit), (slider.minValue, slider.maxValue, MathF.Round(PlaceOf(slider, "MaxHandle").X - PlaceOf(slider, "MinHandle").X, 1)));

        void Drag(Vector2 from, float units) => host.Touch(0.3, from, from + new Vector2(units * unit, 0));
    }

    [Fact]
    public void ARangeLeavesTheWayUpToItsList()
    {
        var slider = Make<MinMaxSlider>("""
            <scroll name="List" size="800 600"><Object name="Content" anchor="stretchTop" pivot="top" size="0 2000"><rangeSlider name="Price" anchor="top" position="0 -400"/></Object></scroll>
            """);
        var start = PlaceOf(slider, "MinHandle");
        host.Touch(0.3, start, start + new Vector2(5, 300));
        Assert.Equal(MinMaxSlider.MinMaxValues.DEFUALT, slider.Values);
        Assert.True(PlaceOf(slider).Y > start.Y + 200);
    }

    [Fact]
    public void ABarGrowsFromItsEnd()
    {
        var bar = Make<SlicedProgressBar>("<Plate name=\"Bar\" size=\"400 40\" position=\"100 0\"><SlicedProgressBar fillDirection=\"rightToLeft\" minimumSize=\"40\" initialFill=\"0.5\"/></Plate>");
        var area = Utils.GetWorldSpaceRect(bar.rectTransform);
        Assert.Equal((640f, 840f), (area.xMin, area.xMax));
        bar.fillAmount = -1;
        area = Utils.GetWorldSpaceRect(bar.rectTransform);
        Assert.Equal((800f, 840f), (area.xMin, area.xMax));
    }

    [Fact]
    public void TextsAreCutAndCounted()
    {
        var limit = Make<TextWidthLimit>("<text name=\"Name\" text=\"A very long name for a very small teddy\"><TextWidthLimit maxWidth=\"300\"/></text>");
        var label = limit.Get<Label>()!;
        Assert.EndsWith("…", label.text);
        Assert.InRange(label.preferredWidth, 200, 300);
        label.text = "Another long name for another small teddy";
        limit.maxWidth = 200;
        Assert.Matches("^Anoth.*…$", label.text);
        label.text = "Teddy";
        host.RunFrames(1);
        Assert.Equal("Teddy", label.text);

        var highlight = Make<TextHighlight>("<text name=\"Goal\" text=\"Find [3 apples]!\"><TextHighlight highlightColor=\"#ff8000\"/></text>").Get<Label>()!;
        Assert.Equal("Find <color=#ff8000>3 apples</color>!", highlight.text);
        highlight.text = "[Now]";
        Assert.Equal("<color=#ff8000>Now</color>", highlight.text);
    }

    [Fact]
    public void AnOverlayWaitsForItsReader()
    {
        var overlay = Make<GenericTutorialOverlay>("""
            <GenericTutorialOverlay name="Lesson" anchor="stretch" size="0"><CanvasGroup/><Animator machine="Overlays/Tutorial" unscaled="true"/><Button name="Back" anchor="stretch" size="0"><Picture/></Button></GenericTutorialOverlay>
            """);
        var ended = 0;
        overlay.Init();
        overlay.Animate(() => ended++);
        Tap();
        Assert.True(IsShown(3));
        Tap();
        Assert.False(IsShown(1));
        Assert.Equal(1, ended);

        overlay.Animate(() => ended++);
        host.RunSeconds(0.2);
        host.Pause(true);
        host.Pause(false);
        Assert.False(IsShown(1));
        Assert.Equal(2, ended);

        // What it explains closes by itself, and comes back some day.
        overlay.Animate(null);
        overlay.transform.parent!.sceneObject.SetActive(false);
        overlay.transform.parent.sceneObject.SetActive(true);
        Assert.False(IsShown(0));

        void Tap() => host.Tap(new(500, 900));

        bool IsShown(double after)
        {
            host.RunSeconds(after);
            return overlay.sceneObject.activeSelf;
        }
    }

    [Fact]
    public void ListsScrollToTheirChildren()
    {
        var scroll = Make<ScrollView>("""
            <scroll name="List" size="800 600"><Object name="Content" anchor="stretchTop" pivot="top" size="0 2000"><Object name="Child" anchor="top" pivot="top" position="0 -900" size="100"/></Object></scroll>
            """);
        var child = (RectTransform)Utils.FindTransform(scroll.transform, "Child")!;
        ScrollViewHelper.ScrollToChildVertical(scroll, child, ScrollViewHelper.ChildAlignment.TOP);
        Assert.Equal(scroll.rectTransform.position.Y + 300, Utils.GetWorldSpaceRect(child).yMax, 0.1f);
        ScrollViewHelper.ScrollToChildVertical(scroll, child, ScrollViewHelper.ChildAlignment.BOTTOM);
        Assert.Equal(scroll.rectTransform.position.Y - 300, Utils.GetWorldSpaceRect(child).yMin, 0.1f);
        Assert.Equal(scroll.normalizedPosition.Y, ScrollViewHelper.GetChildScrollPositionVertical(scroll, child, ScrollViewHelper.ChildAlignment.LEFT));
    }
}
