/*
 * Plays a row list, a toggle group, a slider and a text field with simulated touches and keys in a
 * headless game, then checks what they show and report. The list tests share a row source that
 * records the index each cell was last given. A helper turns that record into the rows in sight
 * with their upper edges, and the tests compare such snapshots before and after a change. Heights
 * count upwards from the bottom of the screen, so later rows have smaller values.
 */
namespace Tumblebox.Tests;

public class ControlTests : CanvasFixture
{
    sealed class Rows(int count) : IRowSource
    {
        /// <summary>
        /// In this initializer the name means the constructor's parameter, in the methods the
        /// field, so a test that assigns count changes what the list is told next.
        /// </summary>
        public int count = count;
        /// <summary>
        /// A reused cell overwrites its entry, so the size is the number of different cells ever
        /// filled. Hidden cells keep their last index, which is why readers filter by
        /// activeInHierarchy.
        /// </summary>
        public readonly Dictionary<SceneObject, int> cells = [];

        public int GetItemCount() => count;

        public void SetCell(SceneObject cell, int index)
        {
            cells[cell] = index;
            var rectangle = (RectTransform)cell.transform;
            rectangle.sizeDelta = rectangle.sizeDelta with { Y = HeightOf(index) };
        }

        /// <summary>
        /// Uneven on purpose of the checks: rows 0, 1 and 2 take 150, 100 and 100, with gaps of 10
        /// that is 380 for three.
        /// </summary>
        public static float HeightOf(int index) => index % 3 == 0 ? 150 : 100;
    }

    RowList MakeList(Rows rows)
    {
        var view = MakeArea(root, "List", 0, 0, 600, 1000);
        view.sceneObject.Add<ScrollView>().content = Make(view, "Content", 0, 0, 600, 0);
        var list = view.sceneObject.Add<RowList>();
        list.rowMaker = static parent => MakeArea((RectTransform)parent, "Row", 0, 0, 600, 100).sceneObject;
        (list.source, list.spacing) = (rows, 10);
        // Comes last because the list needs its row maker, source and spacing before it can lay
        // out rows.
        list.Reload();
        return list;
    }

    /// <summary>Rows in sight, from the top, with the place of their upper edges.</summary>
    static List<(int index, float top)> Seen(Rows rows) =>
        [.. rows.cells.Where(static c => c.Key.activeInHierarchy).Select(static c => (c.Value, Place((RectTransform)c.Key.transform)))
            .Where(static c => c.Item2.y < 1000 && c.Item2.y + c.Item2.height > 0)
            .Select(static c => (c.Value, c.Item2.y + c.Item2.height)).OrderBy(static c => c.Value)];

    /// <summary>
    /// Twenty drags of 700 add up to 14,000, about 110 rows at 380 for three, so passing row 50
    /// leaves a wide margin.
    /// </summary>
    [Fact]
    public void ListShowsTenThousandRowsWithAFew()
    {
        var rows = new Rows(10_000);
        var list = MakeList(rows);
        Assert.Equal((0, 1000), Seen(rows)[0]);
        for (var i = 0; i < 20; i++)
            host.Touch(0.1, new(300, 200), new(300, 900));
        host.RunSeconds(3);
        var seen = Seen(rows);
        Assert.True(seen[0].index > 50);
        for (var i = 1; i < seen.Count; i++)
        {
            Assert.Equal(seen[i - 1].index + 1, seen[i].index);
            // An upper edge lies one height and one gap below the previous one: row 0 at 1000 puts
            // row 1 at 1000 - 150 - 10 = 840.
            Assert.Equal(seen[i - 1].top - Rows.HeightOf(seen[i - 1].index) - 10, seen[i].top, 0.1f);
        }
        list.ScrollTo(9_999);
        Assert.Equal(9_999, Seen(rows)[^1].index);
        // Counts the cells filled during the whole test, so the upper bound fails if scrolling
        // makes new cells instead of reusing old ones.
        Assert.InRange(rows.cells.Count, 9, 16);
    }

    [Fact]
    public void RefreshKeepsThePlaceAndReloadDoesNot()
    {
        var rows = new Rows(100);
        var list = MakeList(rows);
        list.ScrollTo(40);
        var before = Seen(rows);
        rows.count = 200;
        list.Refresh();
        host.RunFrames(2);
        Assert.Equal(before, Seen(rows));
        list.Reload();
        Assert.Equal((0, 1000), Seen(rows)[0]);

        // The finger that rests on a row while the list learns something new still clicks it.
        var (clicks, row) = (0, rows.cells.First(static c => c.Value == 2 && c.Key.activeInHierarchy).Key);
        // The click is heard only if the refresh leaves this very cell object under the finger.
        row.Add<Button>().AddListener(() => clicks++);
        var pressed = Place((RectTransform)row.transform);
        Input.SetTouch(new(300, pressed.y + 50), isDown: true);
        // The press has to be seen by the game before the refresh, or it would not fall in the
        // middle of a touch.
        host.RunFrames(2);
        list.Refresh();
        Input.SetTouch(new(300, pressed.y + 50), isDown: false);
        host.RunFrames(2);
        Assert.Equal(1, clicks);

        rows.count = 2;
        list.Refresh();
        host.RunSeconds(1);
        Assert.Equal([(0, 1000), (1, 840)], Seen(rows));
    }

    /// <summary>
    /// The source's count changes before each Insert or Remove, so the list finds the new number
    /// when it is told.
    /// </summary>
    [Fact]
    public void ARowThatComesOrGoesMovesOnlyWhatIsBelow()
    {
        var rows = new Rows(100);
        var list = MakeList(rows);
        list.ScrollTo(40);
        var before = Seen(rows);
        rows.count++;
        list.Insert(0);
        host.RunFrames(2);
        // Seen reads the recorded indexes, so equality means the same records at the same edges
        // although a row was added far above.
        Assert.Equal(before, Seen(rows));
        rows.count--;
        list.Remove(0);
        host.RunFrames(2);
        Assert.Equal(before, Seen(rows));

        list.ScrollTo(0);
        var third = rows.cells.First(static c => c.Value == 2 && c.Key.activeInHierarchy).Key;
        var top = Place((RectTransform)third.transform).y;
        rows.count++;
        list.Insert(1);
        host.RunFrames(2);
        // The moved cell keeps its height of 100: its lower edge goes from 630 to 520. Given index
        // 3 it would be 150 high and end at 470.
        Assert.Equal(top - Rows.HeightOf(1) - 10, Place((RectTransform)third.transform).y);
        rows.count--;
        list.Remove(1);
        host.RunFrames(2);
        Assert.Equal(top, Place((RectTransform)third.transform).y);
    }

    [Fact]
    public void TapOnARollingListStopsItAndCounts()
    {
        var rows = new Rows(1000);
        MakeList(rows);
        host.Touch(0.1, new(300, 200), new(300, 900));
        var clicked = 0;
        // Buttons go on after the drag, when the cells it brought in exist too.
        foreach (var cell in rows.cells.Keys)
            cell.Add<Button>().AddListener(() => clicked++);
        // Arguments are evaluated from left to right, so this compares the places now with those
        // two frames later: the list still rolls.
        Assert.NotEqual(Seen(rows), After(2));
        host.Tap(new(300, 500));
        Assert.Equal(Seen(rows), After(10));
        Assert.Equal(1, clicked);

        List<(int, float)> After(int frames)
        {
            host.RunFrames(frames);
            return Seen(rows);
        }
    }

    /// <summary>
    /// T0 is switched on silently and later goes off through the group, and neither is heard.
    /// Tapping the lit T1 again reports True once more, until canBeAllOff lets it go off.
    /// </summary>
    [Fact]
    public void OneTapOnAGroupIsToldOnce()
    {
        var heard = new List<string>();
        var holder = Make(root, "Group", 0, 0, 300, 100);
        var group = holder.sceneObject.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i => MakeArea(holder, $"T{i}", i * 100, 0, 100, 100).sceneObject.Add<Toggle>()).ToArray();
        foreach (var toggle in toggles)
            toggle.OnChanged += isOn => heard.Add($"{toggle.name} {isOn}");
        toggles[0].SetSilently(true);
        host.Tap(new(150, 50));
        Assert.Equal([false, true, false], toggles.Select(static t => t.isOn));
        host.Tap(new(150, 50));
        Assert.Equal(["T1 True", "T1 True"], heard);
        group.canBeAllOff = true;
        host.Tap(new(150, 50));
        Assert.Equal("T1 False", heard[^1]);
    }

    /// <summary>
    /// The slider spans 400 from x 100, so 100 units make one step. A tap at 290 gives 1.9, rounded
    /// to 2; the drag starts at 2, which is no change, and ends past the edge at 4.
    /// </summary>
    [Fact]
    public void SliderFollowsTheFingerInWholeNumbers()
    {
        var heard = new List<float>();
        var slider = MakeArea(root, "Slider", 100, 0, 400, 60).sceneObject.Add<Slider>();
        (slider.min, slider.max, slider.wholeNumbers) = (0, 4, true);
        slider.OnChanged += heard.Add;
        slider.SetSilently(2.5f);
        Assert.Equal(2.5f, slider.value);
        host.Tap(new(290, 30));
        host.Touch(0.5, new(300, 30), new(900, 30));
        Assert.Equal([2, 3, 4], heard);
    }

    TextField MakeField()
    {
        var holder = MakeArea(root, "Field", 0, 0, 400, 100);
        // Inactive while it is put together, so that the field wakes with its label already set.
        holder.sceneObject.SetActive(false);
        var field = holder.sceneObject.Add<TextField>();
        field.label = Make(holder, "Text", 0, 0, 400, 100).sceneObject.Add<Label>();
        holder.sceneObject.SetActive(true);
        return field;
    }

    [Fact]
    public void FieldTakesTextKeysAndClipboard()
    {
        var field = MakeField();
        host.Type("lost");
        Assert.Equal("", field.text);
        host.Tap(new(200, 50));
        host.Type("Zoé <b>");
        Assert.Equal("Zoé <b>", LabelTests.Shown(field.label!));
        // The caret steps between b and >, so the next key deletes the b.
        host.Press(Key.LEFT);
        host.Press(Key.BACKSPACE);
        Assert.Equal("Zoé <>", field.text);
        Input.clipboard = "a\nb";
        Input.SetKey(Key.CONTROL, isDown: true);
        host.Press(Key.A);
        host.Press(Key.V);
        Input.SetKey(Key.CONTROL, isDown: false);
        Assert.Equal("a b", field.text);
        // The text has three characters and the emoji takes two UTF-16 units, which makes five and
        // exceeds the limit.
        field.characterLimit = 4;
        host.Type("😀");
        Assert.Equal("a b", field.text); // half an emoji would be rubbish
        string? submitted = null;
        field.OnSubmitted += text => submitted = text;
        host.Press(Key.ENTER);
        Assert.Equal("a b", submitted);
        Assert.False(field.isFocused);
    }

    [Fact]
    public void CaretStaysInSightWhereLinesHaveNoRoom()
    {
        var field = MakeField();
        field.isMultiline = true;
        field.label!.wraps = true;
        host.Tap(new(200, 50));
        host.Type("one\ntwo\nthree\nfour");
        Assert.InRange(HeightOf(field.text.Length), 0, 60);
        // Three steps up from the fourth line bring the caret to the first, where place 0 is.
        for (var i = 0; i < 3; i++)
            host.Press(Key.UP);
        Assert.InRange(HeightOf(0), 0, 60);

        // The caret's height is relative to the label, so the label's own shift inside the field
        // is added.
        float HeightOf(int place) => field.label.rectTransform.anchoredPosition.Y + field.label.FindCaret(place).y;
    }

    [Fact]
    public void TouchElsewhereEndsTyping()
    {
        var field = MakeField();
        var edited = 0;
        field.OnEdited += _ => edited++;
        host.Tap(new(200, 50));
        Assert.True(field.isFocused);
        host.Tap(new(200, 900));
        Assert.False(field.isFocused);
        Assert.Equal(1, edited);
    }
}
