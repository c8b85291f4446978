/*
 * Checks where rectangles end up under anchors, screen scaling, stacks and grids. Most tests
 * change a property and read the place straight away, since reading must bring the layout up to
 * date without a frame. The last test changes a random tree many times and compares what was kept
 * from earlier reads with a layout computed anew. Its helpers build the tree and choose the
 * changes.
 */
namespace Tumblebox.Tests;

public class LayoutTests : CanvasFixture
{
    /// <summary>
    /// The parent covers 100 to 500 across and 200 to 600 upwards. Size adds to the span of the
    /// anchors: 400 - 20 = 380 wide, centred, leaves 10 on each side. The bar's top is 600 - 5 =
    /// 595, so its bottom is 535.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0, 0, 10, 20, 100, 50, 110, 220, 100, 50)] // hangs on the lower left corner
    [InlineData(0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0.5f, 0, 0, 100, 50, 250, 375, 100, 50)] // in the middle
    [InlineData(0, 0, 1, 1, 0.5f, 0.5f, 0, 0, -20, -40, 110, 220, 380, 360)] // a margin all around
    [InlineData(0, 1, 1, 1, 0.5f, 1, 0, -5, 0, 60, 100, 535, 400, 60)] // a bar along the top
    public void RectangleHangsOnItsAnchors(
        float minX, float minY, float maxX, float maxY, float pivotX, float pivotY, float x, float y, float sizeX, float sizeY,
        float left, float bottom, float width, float height)
    {
        var parent = Make(root, "Parent", 100, 200, 400, 400);
        var child = Make(parent, "Child", 0, 0, 0, 0);
        child.anchorMin = new(minX, minY);
        child.anchorMax = new(maxX, maxY);
        child.pivot = new(pivotX, pivotY);
        child.anchoredPosition = new(x, y);
        child.sizeDelta = new(sizeX, sizeY);
        Assert.Equal((left, bottom, width, height), Place(child));

        // Writing back what is read changes nothing, whatever the anchors are.
        (child.offsetMin, child.offsetMax, child.size, child.position) = (child.offsetMin, child.offsetMax, child.size, child.position);
        Assert.Equal((left, bottom, width, height), Place(child));
    }

    [Fact]
    public void CanvasFillsTheScreen()
    {
        var corner = MakeArea(root, "Corner", 0, 0, 40, 40);
        // The pivot stays at the lower left, so the area begins exactly at the screen's upper
        // right corner and shows where that corner is.
        corner.anchorMin = corner.anchorMax = Vector2.One;
        Assert.Equal((0, 0, 1080, 1920), Place(root));
        Assert.Equal((1080, 1920, 40, 40), Place(corner));
        Display.SetHeight(2200);
        Assert.Equal((0, 0, 1080, 2200), Place(root));
        Assert.Equal((1080, 2200, 40, 40), Place(corner));
    }

    /// <summary>
    /// The screen's ratio is 1080 / 2304, about 0.47. Below the threshold of 0.5 the area keeps its
    /// size and gets 192 above and below; with 0.4 it grows by 2304 / 1920 = 1.2 and sticks out by
    /// 108 on both sides.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0, 192, 1080, 1920)]
    [InlineData(0.4f, -108, 0, 1296, 2304)]
    public void ATallScreenShowsMoreOrEverythingLarger(float threshold, float left, float bottom, float width, float height)
    {
        Display.SetHeight(2304);
        // Stays inactive until both components have their settings, so they wake with them.
        var canvas = (RectTransform)new SceneObject("Screen", root, active: false, onCanvas: true).transform;
        (canvas.anchorMin, canvas.anchorMax) = (Vector2.Zero, Vector2.One);
        canvas.sceneObject.Add<CanvasScaler>().matchWidthOrHeight = 1;
        canvas.sceneObject.Add<TallAspectRatioFixer>().threshold = threshold;
        canvas.sceneObject.SetActive(true);
        var area = Make(canvas, "Area", 0, 0, 1080, 1920);
        area.anchorMin = area.anchorMax = area.pivot = new(0.5f);
        Assert.Equal((0, 0, 1080, 2304), Place(canvas));
        Assert.Equal((left, bottom, width, height), Place(area));
    }

    [Fact]
    public void StackFollowsEveryChangeAtOnce()
    {
        var column = Make(root, "Column", 0, 0, 300, 1000);
        var stack = column.sceneObject.Add<Stack>();
        (stack.vertical, stack.spacing, stack.align, stack.padding) = (true, 10, new(0, 1), new(5, 0, 0, 20));
        var a = Make(column, "A", 0, 0, 100, 50);
        var b = Make(column, "B", 0, 0, 100, 70);
        var c = Make(column, "C", 0, 0, 100, 30);
        // From the top: 1000 - 20 padding - 50 = 930. B follows at 930 - 10 - 70 = 850.
        Assert.Equal((5, 930, 100, 50), Place(a));
        Assert.Equal((5, 850, 100, 70), Place(b));
        b.sceneObject.SetActive(false);
        // A hidden child takes neither room nor a gap, so C moves up to 930 - 10 - 30 = 890.
        Assert.Equal((5, 890, 100, 30), Place(c));
        b.sceneObject.SetActive(true);
        c.SetAsFirstSibling();
        Assert.Equal((5, 950, 100, 30), Place(c));
        Assert.Equal((5, 890, 100, 50), Place(a));
        a.sizeDelta = new(100, 100);
        Assert.Equal((5, 760, 100, 70), Place(b));
        a.sceneObject.Destroy();
        stack.stretchesAcross = true;
        // The destroyed A no longer counts, though no frame has ended: 950 - 10 - 70 = 870.
        // Stretching gives 300 less the padding of 5.
        Assert.Equal((5, 870, 295, 70), Place(b));
    }

    [Fact]
    public void ContentDecidesTheSizeThroughSeveralLevels()
    {
        var outer = Make(root, "Outer", 0, 0, 500, 0);
        var stack = outer.sceneObject.Add<Stack>();
        (stack.vertical, stack.fitsContent, stack.stretchesAcross) = (true, true, true);
        var bubble = Make(outer, "Bubble", 0, 0, 0, 0);
        var inner = bubble.sceneObject.Add<Stack>();
        (inner.vertical, inner.fitsContent, inner.stretchesAcross, inner.padding) = (true, true, true, new(20));
        var text = Make(bubble, "Text", 0, 0, 0, 0);
        var label = text.sceneObject.Add<Label>();
        text.sceneObject.Add<ContentSize>();
        var last = Make(outer, "Last", 0, 0, 0, 30);

        label.text = "One line";
        var line = text.size.Y;
        // The width goes down from outer to text, 500 less 20 on both sides; the height comes back
        // up as the line, 40 of padding and 30 for the last child.
        Assert.Equal(460, text.size.X);
        Assert.Equal(line + 70, outer.size.Y, 0.01f);
        label.text = "This is so much text that it takes several lines in its bubble";
        Assert.Equal(3 * line + 70, outer.size.Y, 0.01f);
        Assert.Equal((0, 0, 500, 30), Place(last));
        // The width now holds the long text in one line. The height of 0 written here is replaced
        // by that of the content.
        outer.sizeDelta = new(2000, 0);
        Assert.Equal(line + 70, outer.size.Y, 0.01f);
        Assert.Empty(host.errors);
    }

    [Fact]
    public void GridWrapsItsCells()
    {
        var box = Make(root, "Box", 0, 0, 330, 100);
        var grid = box.sceneObject.Add<Grid>();
        (grid.cell, grid.gaps, grid.fitsContent) = (new(100, 80), new(10, 5), true);
        var cells = Enumerable.Range(0, 7).Select(i => Make(box, $"Cell{i}", 0, 0, 1, 1)).ToArray();
        // Three columns take 320 of 330, and the spare 10 is split between the sides. Seven cells
        // need three rows: 3 * 80 + 2 * 5 = 250.
        Assert.Equal(250, box.size.Y);
        Assert.Equal((5, 170, 100, 80), Place(cells[0]));
        Assert.Equal((225, 85, 100, 80), Place(cells[5]));
        Assert.Equal((5, 0, 100, 80), Place(cells[6]));
    }

    [Fact]
    public void SizeThatDependsOnItselfIsNamed()
    {
        var column = Make(root, "Column", 0, 0, 100, 100);
        var stack = column.sceneObject.Add<Stack>();
        (stack.vertical, stack.fitsContent) = (true, true);
        var child = Make(column, "Greedy", 0, 0, 50, 40);
        // The child's height now follows the column's while the column's follows the child's. The
        // circle is reported once over two frames, and the child's own 40 decides.
        child.anchorMax = Vector2.One;
        host.RunFrames(2);
        Assert.Contains("Canvas/Column/Greedy", Assert.Single(host.errors));
        Assert.Equal(40, column.size.Y);
    }

    [Fact]
    public void NothingChangesNothingIsAllocated()
    {
        var column = Make(root, "Column", 0, 0, 300, 1000);
        column.sceneObject.Add<Stack>().vertical = true;
        for (var i = 0; i < 50; i++)
            Make(column, $"Row{i}", 0, 0, 100, 10).sceneObject.Add<Button>();
        // Lets first-time work such as starting and layout finish, so that the count covers idle
        // frames alone.
        host.RunFrames(5);
        Assert.Equal(0, Memory.CountTaken(() => host.RunFrames(10)));
    }

    /// <summary>What is kept from earlier reads must never differ from a layout that is made anew.</summary>
    [Fact]
    public void ManyChangesLeaveNothingStale()
    {
        // The fixed seed repeats the same tree and changes, so the round named in a failure can be
        // reached again.
        var random = new Random(7);
        var all = new List<RectTransform> { Make(root, "Top", 0, 0, 900, 1500) };
        for (var i = 0; i < 60; i++)
            all.Add(MakeRandom(random, all[random.Next(all.Count)], i));
        for (var round = 0; round < 400; round++)
        {
            // Begins at 1, so the top rectangle stays as it is.
            var one = all[random.Next(1, all.Count)];
            Change(random, one);
            // Reading a single place first brings just part of the tree up to date, which mixes
            // fresh and kept results before the full read.
            _ = Place(all[random.Next(all.Count)]);
            var seen = all.Select(Place).ToList();
            // Includes inactive arrangers, so that nothing kept from before can enter the second
            // reading.
            foreach (var arranger in root.sceneObject.GetAllInChildren<Arranger>(inactive: true))
                arranger.MarkChanged();
            for (var i = 0; i < all.Count; i++)
                Assert.True(seen[i] == Place(all[i]), $"round {round}, {all[i].name}: {seen[i]} should be {Place(all[i])}");
        }
        Assert.Empty(host.errors);
    }

    static RectTransform MakeRandom(Random random, RectTransform parent, int number)
    {
        var made = Make(parent, $"R{number}", random.Next(50), random.Next(50), random.Next(20, 300), random.Next(20, 300));
        made.pivot = new(random.Next(3) / 2f, random.Next(3) / 2f);
        var above = parent.sceneObject.Get<Stack>();
        // A child may not stretch across a row that takes its width from its children. That would
        // be a size depending on itself, and its error would break the check for an empty error
        // list.
        if (random.Next(2) == 0 && (above == null || above.vertical || !above.fitsContent))
            made.anchorMax = new(1, 0);
        var kind = random.Next(5);
        if (kind < 3)
        {
            var stack = made.sceneObject.Add<Stack>();
            (stack.vertical, stack.spacing, stack.fitsContent, stack.stretchesAcross) = (random.Next(2) == 0, random.Next(20), random.Next(2) == 0, random.Next(2) == 0);
        }
        else if (kind == 3)
        {
            made.sceneObject.Add<Label>().text = new string('x', random.Next(5)) + " some words to wrap";
            made.sceneObject.Add<ContentSize>();
        }
        return made;
    }

    static void Change(Random random, RectTransform one)
    {
        switch (random.Next(5))
        {
            case 0:
                one.sceneObject.SetActive(!one.sceneObject.activeSelf);
                break;
            case 1:
                one.sizeDelta = new(random.Next(20, 300), random.Next(20, 300));
                break;
            case 2:
                one.siblingIndex = random.Next(4);
                break;
            // The var pattern matches null too, hence the comparison. Without a label the guard
            // fails and the default branch changes the pivot instead.
            case 3 when one.sceneObject.Get<Label>() is var label && label != null:
                label.text = string.Concat(Enumerable.Repeat("word ", random.Next(12)));
                break;
            default:
                one.pivot = new(random.Next(3) / 2f, random.Next(3) / 2f);
                break;
        }
    }
}
