namespace Tumblebox.Tests;

public class PointerTests : CanvasFixture
{
    readonly List<string> m_heard = [];

    sealed class Listener : Component, IPointerDown, IPointerUp, IPointerClick, IPointerCross
    {
        public List<string> heard = [];

        public void PointerDown(PointerEvent e) => heard.Add("down");
        public void PointerUp(PointerEvent e) => heard.Add("up");
        public void PointerClick(PointerEvent e) => heard.Add("click");
        public void PointerEnter(PointerEvent e) => heard.Add("enter");
        public void PointerExit(PointerEvent e) => heard.Add("exit");
    }

    Button MakeButton(RectTransform parent, string name, float x, float y, float width, float height)
    {
        var button = MakeArea(parent, name, x, y, width, height).sceneObject.Add<Button>();
        button.AddListener(() => m_heard.Add(name));
        return button;
    }

    [Fact]
    public void NearestButtonUpTheTreeIsClicked()
    {
        var row = MakeButton(root, "row", 0, 0, 600, 200);
        var inner = MakeButton(row.rectTransform, "inner", 400, 50, 100, 100);
        MakeArea(inner.rectTransform, "icon", 20, 20, 60, 60);
        host.Tap(new(450, 100));
        host.Tap(new(100, 100));
        host.Tap(new(800, 100));
        inner.interactable = false;
        host.Tap(new(450, 100));
        Assert.Equal(["inner", "row"], m_heard);
    }

    [Fact]
    public void AButtonWithoutAPictureIsFeltAllOver()
    {
        Make(root, "bare", 0, 0, 200, 200).sceneObject.Add<Button>().AddListener(() => m_heard.Add("bare"));
        host.Tap(new(100, 100));
        host.Tap(new(300, 100));
        Assert.Equal(["bare"], m_heard);
    }

    /// <summary>A wide window shows the shade there, and not the next page.</summary>
    [Fact]
    public void BesideTheScreenLiesOnlyWhatReachesAcrossIt()
    {
        var shade = MakeButton(root, "shade", 0, 0, 1080, 1920);
        MakeButton(MakeArea(root, "page", -1080, 0, 1080, 1920), "page", 0, 0, 1080, 1920);
        MakeButton(root, "button", 0, 0, 600, 200);
        host.Tap(new(-300, 100));
        host.Tap(new(1500, 900));
        host.Tap(new(300, -200));
        shade.sceneObject.SetActive(false);
        host.Tap(new(-300, 100));
        Assert.Equal(["shade", "shade", "shade"], m_heard);
    }

    [Fact]
    public void ADoubleClickDoesNotHitWhatItsFirstHalfHasOpened()
    {
        var below = MakeButton(root, "below", 0, 0, 200, 200);
        var above = MakeButton(root, "above", 0, 0, 1080, 1920);
        above.sceneObject.SetActive(false);
        below.AddListener(() => above.sceneObject.SetActive(true));
        host.Tap(new(100, 100));
        host.Tap(new(104, 100));
        Assert.Equal(["below"], m_heard);
        host.Tap(new(600, 600));
        host.RunSeconds(0.4);
        host.Tap(new(100, 100));
        host.Tap(new(100, 100));
        Assert.Equal(["below", "above", "above", "above"], m_heard);
    }

    [Fact]
    public void WhatLiesAboveCatchesTheTouch()
    {
        var button = MakeButton(root, "below", 0, 0, 200, 200);
        var veil = MakeArea(root, "veil", 0, 0, 1080, 1920);
        host.Tap(new(100, 100));
        Assert.Empty(m_heard);
        veil.sceneObject.Add<CanvasGroup>().catchesTouches = false;
        host.Tap(new(100, 100));
        Assert.Single(m_heard);

        var group = root.sceneObject.Add<CanvasGroup>();
        group.interactable = false;
        host.Tap(new(100, 100));
        Assert.Single(m_heard);
        group.interactable = true;

        // A canvas with an order of its own is drawn, and touched, above the rest.
        var layer = button.sceneObject.Add<Canvas>();
        (layer.overrideSorting, layer.sortingOrder) = (true, 5);
        veil.Get<CanvasGroup>()!.catchesTouches = true;
        host.Tap(new(100, 100));
        Assert.Equal(2, m_heard.Count);

        // Above the rest of its canvas, that is, not above the next one.
        var screens = Make(root, "screens", 0, 0, 1080, 1920);
        screens.sceneObject.Add<Canvas>();
        button.transform.SetParent(screens);
        MakeArea(root, "popups", 0, 0, 1080, 1920).sceneObject.Add<Canvas>();
        host.Tap(new(100, 100));
        Assert.Equal(2, m_heard.Count);
    }

    [Fact]
    public void WhatIsSqueezedToNothingCatchesNothing()
    {
        MakeButton(root, "below", 0, 0, 200, 200);
        var squeezed = MakeArea(root, "squeezed", 0, 0, 200, 200);
        squeezed.pivot = new(0.5f);
        squeezed.localScale = Vector3.Zero;
        host.Tap(new(50, 50));
        Assert.Single(m_heard);
        squeezed.localScale = new(1, 1, 0);
        host.Tap(new(50, 50));
        Assert.Single(m_heard);
    }

    [Fact]
    public void MaskedPartsAreOutOfReach()
    {
        var window = Make(root, "window", 0, 0, 200, 200);
        window.sceneObject.Add<RectMask>();
        MakeButton(window, "row", 0, 100, 200, 200);
        host.Tap(new(100, 250));
        Assert.Empty(m_heard);
        host.Tap(new(100, 150));
        Assert.Single(m_heard);
    }

    [Fact]
    public void PressThatLeavesIsNoClick()
    {
        var listener = MakeArea(root, "area", 0, 0, 200, 200).sceneObject.Add<Listener>();
        host.Touch(0.2, new(100, 100), new(500, 100));
        Assert.Equal(["down", "exit", "up"], listener.heard);
        listener.heard.Clear();
        host.Touch(0.4, new(100, 100), new(500, 100), new(100, 100));
        Assert.Equal(["down", "exit", "enter", "up", "click"], listener.heard);
    }

    [Fact]
    public void ScrollingIsNoClickAndGoesToTheListThatMovesThatWay()
    {
        var pages = MakeArea(root, "pages", 0, 0, 1080, 1000);
        var pager = pages.sceneObject.Add<PageScroll>();
        var strip = Make(pages, "strip", 0, 0, 2160, 1000);
        pager.content = strip;
        var first = Make(strip, "first", 0, 0, 1080, 1000);
        Make(strip, "second", 1080, 0, 1080, 1000);
        var view = MakeArea(first, "view", 0, 0, 1080, 1000);
        var scroll = view.sceneObject.Add<ScrollView>();
        scroll.content = Make(view, "content", 0, 0, 1080, 3000);
        var row = MakeButton(scroll.content, "row", 0, 0, 1080, 3000).sceneObject.Add<Listener>();

        host.Touch(0.3, new(500, 300), new(500, 600));
        Assert.Empty(m_heard);
        Assert.Equal(["down", "up"], row.heard);
        Assert.Equal(0, pager.page);
        host.RunSeconds(1);
        Assert.Equal(0, scroll.normalizedPosition.Y, 0.001f); // pulled past its end, and back
        host.Touch(0.3, new(800, 500), new(200, 500));
        host.RunSeconds(1);
        Assert.Equal(1, pager.page);
        Assert.Equal(-1080, strip.anchoredPosition.X, 0.01f);
        Assert.Empty(m_heard);
    }

    [Fact]
    public void ManyTapsAtOnceAreNotPlayedBackForSeconds()
    {
        MakeButton(root, "button", 0, 0, 600, 200);
        for (var i = 0; i < 400; i++)
        {
            Input.SetTouch(new(100, 100), isDown: true);
            Input.SetTouch(new(100, 100), isDown: false);
        }
        host.RunFrames(10);
        Assert.Equal(3, m_heard.Count);
        host.Tap(new(100, 100));
        Assert.Equal(4, m_heard.Count);
    }

    [Fact]
    public void BoardBehindTheCanvasIsFree()
    {
        MakeArea(root, "bar", 0, 0, 1080, 200);
        host.Tap(new(500, 100));
        Assert.True(Pointer.isOverCanvas);
        host.Tap(new(500, 900));
        Assert.False(Pointer.isOverCanvas);
    }
}
